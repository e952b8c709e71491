"""The short sounds of play and menus. Musical ones keep to F major, the bright side of the music's key."""
import numpy as np

from kit import Sound, after, dense, fade, glide, high, hiss, low, noise, path, sine, struck
from voice import voice

D4, F4, A4, C5, D5, F5, A5, C6, D6, F6 = 293.7, 349.2, 440, 523.3, 587.3, 698.5, 880, 1046.5, 1174.7, 1396.9

wood = (1, 1, .022), (2.42, .5, .010), (4.1, .25, .005)
plank = (1, 1, .035), (1.73, .7, .022), (2.9, .5, .012), (5.2, .3, .006)
bell = (1, 1, .25), (2, .5, .18), (3.01, .25, .09), (4.2, .12, .05)
chime = (1, 1, .16), (3.98, .22, .04), (9.6, .06, .012)
latch = (1, 1, .006), (1.61, .8, .004), (2.7, .5, .003)
coin = (1, 1, .07), (1.51, .6, .05), (2.33, .35, .03), (3.4, .2, .015)


def notes(*pitches, step, body, strengths=(1,) * 8):
    """One blow after the other, all ringing on."""
    return lambda t: sum(
        after(t, i * step, lambda t: strength * struck(t, pitch, *body))
        for i, (pitch, strength) in enumerate(zip(pitches, strengths)))


# Shots and what they meet

def shoot(t):
    crack = high(noise(t), 1200) * fade(t, .008) + hiss(t, 900, 1500, 1) * fade(t, .028)
    thump = sine(t, glide(t, 260, 80, .025)) * fade(t, .035)
    return np.tanh(4 * crack + 2 * thump)


def ricochet(t):
    pitch = glide(t, 3300, 1500, .09)
    return (sine(t, pitch) + .4 * sine(t, 1.51 * pitch)) * fade(t, .045) + high(noise(t), 2500) * fade(t, .002)


def bomb(t):
    """The higher a part of the noise, the sooner it is gone."""
    boom = sine(t, glide(t, 190, 48, .08)) * fade(t, .2)
    bands = (4000, .04), (1500, .1), (600, .18), (250, .25)
    blast = sum(hiss(t, centre, centre, seed) * fade(t, time) for seed, (centre, time) in enumerate(bands))
    return np.tanh(boom + 3 * blast)


def breaking(t):
    """Splinters, close together at first."""
    chance = np.random.default_rng(7)
    splinters = sum(after(t, .26 * chance.random() ** 2,
                          lambda t: chance.uniform(.3, 1) * struck(t, chance.uniform(380, 1500), *plank))
                    for _ in range(14))
    return splinters + 2 * struck(t, 210, *plank) + 1.5 * hiss(t, 1800, 2500) * fade(t, .012)


def drop(t):
    drip = lambda t: sine(t, path(t, 550, 3500)) * fade(t, .04) * (1 - fade(t, .008))
    return drip(t) + after(t, .07, drip) * .5 + hiss(t, 1100, 1200) * fade(t, .02)


def thud(pitch):
    return lambda t: np.tanh(sine(t, glide(t, 2.2 * pitch, pitch, .015)) * fade(t, .03)
                             + 5 * hiss(t, 7 * pitch, 1000, pitch) * fade(t, .015))


# Rounds and rewards

def horn(t):
    """Three sinking notes through a hand that opens and shuts."""
    pitch = np.select([t < .3, t < .6], [D5 / 2, C5 / 2], A4 / 2 * path(t, 1, 1, 1.02, .85))
    tongue = np.interp(t, (0, .04, .285, .3, .34, .585, .6, .64), (0, 1, 1, 0, 1, 1, 0, 1))
    trembling = 1 + .008 * np.sin(2 * np.pi * 6 * t)
    return voice(t, "uauauaou", pitch * trembling, tilt=1.1) * tongue * path(t, 1, 1, .8, .1)


def whirl(t):
    pitch = path(t, 300, 1900, 700) * (1 + .08 * np.sin(2 * np.pi * 31 * t))
    return (.25 * sine(t, pitch) + hiss(t, 1.5 * pitch, 500)) * path(t, .5, 1, .1)


def swish(t):
    pitch = path(t, 500, 1300, 4200)
    return (hiss(t, pitch, 900) + .1 * sine(t, pitch / 2)) * path(t, .25, 1, .03)


def shimmer(t):
    """The same forwards and backwards, so that it serves coming and going."""
    half = notes(F5, A5, C6, D6, F6, 2 * A5, 2 * C6, step=.022, body=((1, 1, .014), (2, .4, .01)))(t)
    return half + half[::-1]


def buzz(t):
    pulse = sum(sine(t, 131 * k) / k ** .5 for k in (1, 3, 5, 7, 9, 11))
    return pulse * low((t < .11) | (t > .16), 150) * fade(t, .3)


def blip(start, end):
    return lambda t: sine(t, path(t, start, end)) * fade(t, .012)


def drum(pitch):
    return lambda t: struck(t, glide(t, 1.4 * pitch, pitch, .02), (1, 1, .03), (1.59, .6, .02), (2.92, .4, .012))


sounds = {
    # A kill starts a scream and three of these in one frame, an explosion more: each leaves room for the others.
    "shoot":                 Sound(.25, shoot),
    "ricochet":              Sound(.30, ricochet, peak=-10),
    "empty":                 Sound(.08, dense(notes(2100, 1500, step=.025, body=latch)), peak=-11),
    "bomb":                  Sound(.90, bomb, peak=-9),
    "tovlek-jump-1":         Sound(.10, dense(notes(620, step=0, body=wood)), peak=-11),
    "zedavur-blockbreak-3":  Sound(.40, dense(breaking, .5), peak=-11),
    "switch":                Sound(.15, dense(notes(1700, 900, step=.06, body=latch, strengths=(.6, 1))), peak=-10),
    "gem":                   Sound(.35, shimmer, peak=-9),
    "blood-01":              Sound(.20, drop, peak=-11),
    **{f"impact-body-{number:02}": Sound(.15, thud(pitch), peak=-13)
       for number, pitch in enumerate((130, 155, 115, 175, 142), 1)},

    "minipile-gameover-1":   Sound(.80, notes(A4, F4, D4, step=.17, body=chime)),
    "tovlek-gameover":       Sound(1.2, horn, peak=-10),
    "win-nostar":            Sound(1.0, notes(C5, F5, A5, C6, step=.12, body=chime)),
    "win-star":              Sound(.70, notes(F5, A5, C6, F6, step=.015, body=bell)),
    "restart":               Sound(.30, whirl),
    "next":                  Sound(.30, swish),
    "open":                  Sound(.25, notes(240, 320, step=.1, body=plank)),
    "close":                 Sound(.25, notes(320, 240, step=.1, body=plank)),
    "Poum-3":                Sound(.15, dense(drum(310)), peak=-11),
    "Poum-2":                Sound(.15, dense(drum(220)), peak=-11),
    "DT8_30c":               Sound(.08, blip(900, 1900)),
    "DT8_29c":               Sound(.08, blip(1500, 700)),
    "NoCoin":                Sound(.30, buzz, peak=-12),
    "UseItemGood":           Sound(.40, notes(C5, F5, step=.1, body=chime), peak=-8),
    "white":                 Sound(.20, notes(2 * C6, step=0, body=coin)),
    "clac-clac-4":           Sound(.05, notes(1150, step=0, body=wood)),
    "rematch_notification":  Sound(.50, notes(F5, C6, step=.12, body=bell)),
}
