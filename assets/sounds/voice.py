"""A mouth that sings and shouts, and the cries of those who are hit."""
import numpy as np

from kit import RATE, Sound, fade, hiss, low, noise, path

# Three resonances in Hz, then how much voice and how much breath.
mouths = {
    "a": (860, 1350, 2750, 1.0, .01),
    "o": (520,  900, 2600, 1.0, .01),
    "u": (340,  820, 2400, 0.8, .01),
    "e": (570, 1900, 2700, 1.0, .01),
    "i": (310, 2350, 3100, 0.8, .01),
    "m": (260, 1000, 2200, 0.7, .00),
    "h": (750, 1400, 2700, 0.3, .15),
    "f": (900, 2800, 6000, 0.0, .12),
    "'": (500, 1300, 2600, 0.0, .00),
}


def resonance(f, centre, width):
    return centre ** 2 / np.hypot(centre ** 2 - f ** 2, f * width)


def voice(t, letters, pitch, size=1.0, tilt=1.2):
    """Says the letters in equal steps. A small size makes a small head, a small tilt a strained voice."""
    step = t[-1] / len(letters)
    corners = np.concatenate([((i + .25) * step, (i + .8) * step) for i in range(len(letters))])
    *centres, loudness, breath = (
        np.interp(t, corners, np.repeat([mouths[letter][part] for letter in letters], 2)) for part in range(5))
    resonances = [*zip(centres, (130, 160, 200)), (3600, 250), (4700, 350)]

    phase = 2 * np.pi * np.cumsum(pitch) / RATE
    sung, power = np.zeros_like(t), np.zeros_like(t)
    for k in range(1, int(9000 / pitch.min()) + 1):
        f = k * pitch
        gain = k ** -tilt * np.clip((9500 - f) / 1500, 0, 1)
        for centre, width in resonances:
            gain = gain * resonance(f, centre / size, width)
        sung += gain * np.sin(k * phase + 1.2 * k * k)  # without high peaks, as they never swing together
        power += gain ** 2
    blown = sum(hiss(t, centre / size, 1200, seed) for seed, centre in enumerate(centres))
    return sung / np.sqrt(power) * loudness ** 2 + blown * breath


def cry(letters, *pitches, size=1.0, shake=(0, 1), rough=0, tilt=-0.3):
    """Pitches in Hz at equal steps; shake is how far and how often a second the pitch wavers."""
    def make(t):
        depth, rate = shake
        wobble = 1 + depth * np.sin(2 * np.pi * rate * t) + low(noise(t, len(letters)), 30)
        throat = 1 - rough * (.5 + .5 * np.sin(2 * np.pi * 68 * t))
        breath = (1 - fade(t, .012)) * (1 - (t / t[-1]) ** 5)  # the blow is heard first
        return voice(t, letters, path(t, *pitches) * wobble, size, tilt) * throat * breath
    return make


cries = (
    Sound(.45, cry("a",      420, 540, 260)),
    Sound(.35, cry("ouf",    270, 200, 150)),
    Sound(.50, cry("iau",    340, 620, 240)),
    Sound(.40, cry("ua",     230, 500, 460,           size=.9)),
    Sound(.55, cry("eeh",    480, 470, 380,           shake=(.07, 11))),
    Sound(.75, cry("aiaiai", 500, 640, 520, 660, 420, size=.85)),
    Sound(.50, cry("oo",     640, 560, 210)),
    Sound(.80, cry("uuoo",   950, 820, 500, 230,      size=.8, shake=(.03, 7))),
    Sound(.30, cry("aa'",    430, 520, 560)),
    Sound(.35, cry("mmf",    330, 280, 170)),
    Sound(.40, cry("hea",    300, 420, 360,           rough=.4)),
    Sound(.45, cry("uou",    180, 330, 160,           size=1.15)),
    Sound(.80, cry("aaaa'",  380, 600, 640, 700,      shake=(.04, 8))),
    Sound(.30, cry("ii",     900, 1250, 800,          size=.65)),
    Sound(.45, cry("oho",    260, 390, 240)),
    Sound(.45, cry("ueh",    240, 190, 120,           rough=.7, size=1.1)),
    Sound(.60, cry("haaa",   300, 350, 330, 190,      rough=.8)),
    Sound(.35, cry("ei'",    520, 840, 900,           size=.8)),
    Sound(.80, cry("auauau", 560, 420, 520, 380, 300, 190, shake=(.05, 6))),
    Sound(.40, cry("oi",     210, 460, 400)),
    Sound(.50, cry("uao",    280, 560, 220,           size=.75, shake=(.04, 13))),
    Sound(.35, cry("umf",    200, 160, 110,           size=1.2)),
    Sound(.70, cry("aoaoao", 330, 520, 400, 560, 310, shake=(.02, 5))),
    Sound(.55, cry("iee",    700, 620, 350,           size=.7, shake=(.1, 16))),
    Sound(.80, cry("houu",   170, 200, 130, 75,       size=1.25)),
)

sounds = {f"Screams/scream-{number:02}": sound._replace(peak=-10) for number, sound in enumerate(cries, 1)}
