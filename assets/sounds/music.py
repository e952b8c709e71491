"""The soundtrack: 32 bars of swing in D minor, AABA, that lead back into their own beginning."""
import re

import numpy as np

from kit import RATE, Sound, fade, filtered, glide, high, low, noise, sine, struck, times

BEAT = .5
BAR = 4 * BEAT
BARS = 32
SWING = 2 / 3  # where in the beat the second eighth falls

# Eight eighths in each bar: a note, "-" to hold it, "." to be silent.
vibraphone = """
 .   D4 F4 A4 G#4 - A4  .  | .   .   .   .   F4 - D4 . | .  G4 Bb4 D5  C#5 -  D5  .   | .   .  .  .   Bb4 -   G4  .
 A4  .  A4 .  F5  - E5  D5 | D5  -   Ab4 -   .  . F4 . | G4 -  Bb4 -   A4  -  C#5 .   | D5  .  .  .   A4  -   .   .
 .   D4 F4 A4 G#4 - A4  .  | .   .   .   .   F4 - D4 . | .  G4 Bb4 D5  C#5 -  D5  .   | .   E5 .  C#5 .   Bb4 .   G4
 A4  .  F5 .  E5  - D5  A4 | Bb4 -   Ab4 F4  -  . D5 . | E5 -  D5  Bb4 A4  G4 E4  C#4 | D4  -  -  .   .   .   .   C5
 D5  -  -  -  C5  - Bb4 -  | .   E4  G4  Bb4 A4 - G4 . | C5 -  -   -   A4  -  F4  -   | .   D4 F4 A4  G4  -   F4  .
 Bb4 -  -  -  G4  - E4  -  | .   C#4 E4  G4  F4 - E4 . | A4 .  F4  .   D4  .  A3  .   | C#4 .  E4 .   G4  .   Bb4 .
 .   .  .  .  .   . .   .  | .   .   D5  .   F4 - D4 . | .  .  .   .   .   .  .   .   | .   .  G5 .   Bb4 -   G4  .
 A4  .  A4 .  F5  - E5  D5 | D5  -   Ab4 -   .  . F4 . | G4 -  Bb4 -   A4  -  C#5 .   | D5  -  -  -   .   .   .   .
"""
bass = """
 D2 -  .   .  F2  - .   A1 | D2  - .   . A2 - Ab2 - | G2 -  .   .  Bb2 - .  G2 | A2  - .  . E2  - C#2 -
 D2 -  F2  -  A2  - B2  -  | Bb2 - Ab2 - F2 - D2  - | E2 -  Bb2 -  A2  - G2 -  | D2  - .  . A1  - C#2 -
 D2 -  .   .  F2  - .   A1 | D2  - .   . A2 - Ab2 - | G2 -  .   .  Bb2 - .  G2 | A2  - .  . E2  - C#2 -
 D2 -  F2  -  A2  - B2  -  | Bb2 - Ab2 - F2 - D2  - | E2 -  Bb2 -  A2  - G2 -  | D2  - A2 - D3  - F#2 -
 G2 -  Bb2 -  D3  - C#3 -  | C3  - Bb2 - G2 - E2  - | F2 -  G2  -  A2  - C3 -  | Bb2 - A2 - F2  - D2  -
 E2 -  G2  -  Bb2 - D3  -  | C#3 - A2  - G2 - E2  - | D2 -  A2  -  F2  - D2 -  | A2  - .  . A1  - .   C#2
 .  D2 F2  A2 G#2 - A2  .  | D2  - .   . .  . .   . | .  G2 Bb2 D3 C#3 - D3 .  | G2  - .  . E2  - C#2 -
 D2 -  F2  -  A2  - B2  -  | Bb2 - Ab2 - F2 - D2  - | E2 -  Bb2 -  A2  - G2 -  | D2  - A2 - Bb2 - A2  E2
"""
# The chord that is touched shortly in each half of a bar.
harmony = """
 Dm .  | Dm  .  | Gm .  | A7 .
 Dm .  | Bb7 .  | Em A7 | Dm .
 Dm .  | Dm  .  | Gm .  | A7 .
 Dm .  | Bb7 .  | Em A7 | Dm D7
 Gm Gm | C7  C7 | F  F  | Bb Bb
 Em Em | A7  A7 | Dm .  | A7 .
 Dm .  | Dm  .  | Gm .  | A7 .
 Dm .  | Bb7 .  | Em A7 | Dm A7
"""
chords = {
    "Dm": "F3 A3 B3", "Gm": "G3 Bb3 E4", "A7": "G3 Bb3 C#4", "Bb7": "Ab3 D4 F4", "Em": "G3 Bb3 D4",
    "D7": "F#3 C4 E4", "C7": "Bb3 D4 E4", "F": "A3 C4 D4", "Bb": "A3 D4 F4", ".": "",
}


def hertz(name):
    letter, sign, octave = re.fullmatch(r"([A-G])([#b]?)(\d)", name).groups()
    semitone = dict(C=0, D=2, E=4, F=5, G=7, A=9, B=11)[letter] + {"#": 1, "b": -1, "": 0}[sign]
    return 440 * 2 ** (int(octave) - 4 + (semitone - 9) / 12)


def at(eighth):
    """The second at which an eighth of the piece begins."""
    return BEAT * (eighth // 2 + SWING * (eighth % 2))


def played(part):
    """(start, length, pitch) of each note."""
    tokens = part.replace("|", " ").split()
    assert len(tokens) == 8 * BARS
    for i, token in enumerate(tokens):
        if token not in "-.":
            end = next((j for j in range(i + 1, len(tokens)) if tokens[j] != "-"), len(tokens))
            yield at(i), at(end) - at(i), hertz(token)


class Track:
    """A loop of silence to lay sounds on: what hangs over its end goes on at its start."""

    def __init__(self):
        self.samples = np.zeros(round(BARS * BAR * RATE))

    def add(self, start, sound):
        places = np.arange(round(start * RATE), round(start * RATE) + len(sound)) % len(self.samples)
        self.samples[places] += sound


def damped(t, length):
    """A finger on the string or bar when the note is over."""
    return np.where(t < length, 1, fade(t - length, .05))


def bar_of_metal(length, pitch, strength):
    t = times(min(length, 1.5) + .3)
    hum = 1 + .18 * np.sin(2 * np.pi * 5.2 * t)
    ring = struck(t, pitch, (1, 1, .9), (3.98, .16 * strength, .12), (9.7, .03 * strength, .02))
    return strength * ring * hum * damped(t, length) * (1 - fade(t, .0015))


def string(length, pitch, strength):
    t = times(min(length, .9) + .2)
    pitch = glide(t, pitch * 1.015, pitch, .03)
    ring = sum(np.sin(k * np.pi * .23) / k ** .7 * sine(t, k * pitch) * fade(t, .8 / k ** .8) for k in range(1, 13))
    finger = low(noise(t), 700) * fade(t, .012)
    return strength * np.tanh(ring + finger) * damped(t, length * .9) * (1 - fade(t, .002))


def brush(time, strength, seed):
    t = times(.3)
    return strength * noise(t, seed) * fade(t, time) * (1 - fade(t, .004))


def room(x, seed):
    """The same small room for all, heard by one ear."""
    t = times(BARS * BAR)
    echo = low(noise(t, seed) * fade(t, .16) * (t > .012), 2500, loop=True)
    spectrum = np.fft.rfft(echo / np.sqrt((echo ** 2).sum()))
    return filtered(x, lambda f: spectrum, loop=True)


def recorded(t):
    human = np.random.default_rng(64)
    vibes, touches, strings, drums, stirring = (Track() for _ in range(5))

    for start, length, pitch in played(vibraphone):
        vibes.add(start + human.uniform(0, .012), bar_of_metal(length, pitch, human.uniform(.75, 1)))
    for start, length, pitch in played(bass):
        strings.add(start + human.uniform(0, .008), string(length, pitch, human.uniform(.85, 1)))
    for half, name in enumerate(harmony.replace("|", " ").split()):
        for note in chords[name].split():
            touches.add(at(4 * half + 3), bar_of_metal(.12, hertz(note), human.uniform(.75, 1)))

    for beat in range(4 * BARS):
        tap = beat % 2
        drums.add(beat * BEAT, brush(.05 if tap else .02, .9 if tap else .35, beat))
        if tap:
            drums.add((beat + SWING) * BEAT, brush(.018, .4, beat + 500))
    circles = .5 + .5 * np.cos(2 * np.pi * t / BEAT - 2)
    stirring.samples = noise(t, 1) * circles ** 2 * .12

    brushes = low(high(drums.samples + stirring.samples, 350, loop=True), 3200, loop=True)
    return {"bass": strings.samples, "vibraphone": vibes.samples, "chords": touches.samples, "brushes": brushes}


# How loud, how far to the left, and how much of it the room gives back.
desk = {
    "bass":       (1.1,  .00, .04),
    "vibraphone": (0.55, .25, .30),
    "chords":     (0.32, -.40, .35),
    "brushes":    (3.5,  .15, .25),
}


def soundtrack(t):
    tracks = {name: desk[name][0] * samples for name, samples in recorded(t).items()}
    into_room = sum(desk[name][2] * samples for name, samples in tracks.items())
    return tuple(low(sum((1 + side * desk[name][1]) * samples for name, samples in tracks.items())
                     + room(into_room, seed), 6000, loop=True)
                 for side, seed in ((1, 10), (-1, 11)))


sounds = {"Soundtrack17": Sound(BARS * BAR, soundtrack, peak=-1)}
