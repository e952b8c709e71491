"""What every sound is made with. A sound is an array of samples; t holds the time of each in seconds."""
from typing import Callable, NamedTuple

import numpy as np

RATE = 44100


class Sound(NamedTuple):
    length: float              # seconds
    make: Callable             # t -> samples, or a pair of them for left and right
    peak: float = -6           # dB below full scale


def times(length):
    return np.arange(round(length * RATE)) / RATE


def sine(t, pitch):
    """Pitch in Hz: a number or a curve over t."""
    return np.sin(2 * np.pi * np.cumsum(np.broadcast_to(pitch, t.shape)) / RATE)


def noise(t, seed=0):
    return np.random.default_rng(seed).standard_normal(len(t)) / 3


def fade(t, time):
    """Falls from 1 to a third in the given time, and so on."""
    return np.exp(-np.maximum(t, 0) / time) * (t >= 0)


def glide(t, start, end, time):
    return end + (start - end) * fade(t, time)


def path(t, *values):
    """Runs through positive values at equal steps of time."""
    return np.exp(np.interp(t, np.linspace(0, t[-1], len(values)), np.log(values)))


def filtered(x, response, loop=False):
    """A loop's end rings on into its start."""
    size = len(x) if loop else 2 * len(x)
    return np.fft.irfft(np.fft.rfft(x, size) * response(np.fft.rfftfreq(size, 1 / RATE)), size)[:len(x)]


def low(x, cutoff, order=2, loop=False):
    return filtered(x, lambda f: (1 + 1j * f / cutoff) ** -order, loop)


def high(x, cutoff, order=2, loop=False):
    return filtered(x, lambda f: (1j * f / cutoff / (1 + 1j * f / cutoff)) ** order, loop)


def hiss(t, centre, width, seed=0):
    """As loud as noise, but in a band that can move."""
    return low(noise(t, seed), width / 2) * sine(t, centre) * 1.6 * (RATE / width) ** .5


def struck(t, pitch, *modes):
    """A body that rings after a blow: modes are (multiple of the pitch, strength, fading time)."""
    return sum(strength * sine(t, pitch * multiple) * fade(t, time) for multiple, strength, time in modes)


def dense(make, drive=2):
    """As loud as before with a lower peak, so that others fit beside it."""
    return lambda t: np.tanh(drive * make(t))


def after(t, delay, make):
    """A sound that begins later: make gets the time since then."""
    start = round(delay * RATE)
    return np.concatenate([np.zeros(start), make(t[:len(t) - start])])
