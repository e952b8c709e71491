"""Small signs: links, moods, switches, white marks."""
import props
from kit import INK, SKIN, Drawing, ellipse, polygon, rect
from props import GOLD, GREEN, GUNMETAL, RED, STEEL
from things import alone

WHITE = "#ffffff"
BLUE = "#5fa8e8"


def disc(colour, paint):
    """A white sign on a coloured disc."""
    def draw(d):
        d.toned(ellipse(0, 0, 48), colour, 7)
        paint(d)
    return lambda: alone(draw, 1)


def two_heads(d):
    d.shape(ellipse(15, -11, 9) + "M1 24Q1 4 15 4T29 24z", WHITE, ink=None)
    d.shape(ellipse(-10, -8, 12) + "M-30 28Q-30 7 -10 7T10 28z", WHITE)


def camera(d):
    d.shape("M-28 -15H-13L-8 -23H8L13 -15H28Q31 -15 31 -12V20Q31 23 28 23H-28Q-31 23 -31 20V-12Q-31 -15 -28 -15z", WHITE, ink=None)
    d.shape(ellipse(0, 3, 11), "none", ink=GUNMETAL, line=6)


def megaphone(d):
    d.shape("M-30 -8L16 -26V22L-30 8zM-22 12L-8 16L-4 30H-17z", WHITE, ink=None)
    d.shape("M25 -12Q32 -2 25 8", ink=WHITE, line=5)


def film(d):
    d.shape(rect(-30, -22, 60, 44, 4), WHITE, ink=None)
    holes = "".join(rect(x, y, 6, 6, 1) for x in (-26, 20) for y in (-17, -3, 11))
    d.shape(holes + polygon((-8, -13), (13, 0), (-8, 13)), GUNMETAL, ink=None)


def globe(d):
    d.shape(ellipse(0, 0, 30) + ellipse(0, 0, 13, 30) + "M-30 0H30M-26 -15H26M-26 15H26", ink=WHITE, line=4.5)


def mood(paint, colour=GOLD):
    """A round face with the characters' eyes."""
    def draw(d):
        d.toned(ellipse(0, 0, 47), colour, 8)
        paint(d)
    return lambda: alone(draw, 1, 4)


def eyes(d, look=(2, 0), high=12):
    for x in (-16, 16):
        d.shape(ellipse(x, -10, 11, high), WHITE, line=3)
        d.shape(ellipse(x + look[0], -10 + look[1], 5), INK, ink=None)


def open_mouth(d, path, tongue=True):
    d.shape(path, "#7c2430", line=3)
    if tongue:
        d.clipped(path, lambda d: d.shape(ellipse(0, 36, 14, 10), RED, ink=None))


def laugh(d):
    d.shape("M-27 -6Q-17 -20 -7 -6M7 -6Q17 -20 27 -6", line=5)
    open_mouth(d, "M-26 8H26Q22 36 0 36T-26 8z")


def wink(d):
    d.shape(ellipse(-16, -10, 11, 12), WHITE, line=3).shape(ellipse(-13, -9, 5), INK, ink=None)
    d.shape("M6 -8Q16 -16 27 -8M-20 14Q2 34 24 10", line=5)


def cry(d):
    eyes(d, (0, 4))
    d.shape("M-16 26Q0 12 16 26M-31 -22L-14 -31M31 -22L14 -31", line=5)
    for x in (-24, 24):
        d.toned(f"M{x} 2C{x + 9} 14 {x + 8} 26 {x} 26S{x - 9} 14 {x} 2z", BLUE, 3, line=3)


def rage(d):
    eyes(d, (0, 3))
    d.shape("M-32 -30L-6 -18M32 -30L6 -18", line=7)
    d.shape(rect(-20, 14, 40, 15, 5), WHITE, line=3)
    d.shape("M-10 14V29M0 14V29M10 14V29M-20 21.5H20", line=2.4)


def sleep(d):
    d.shape("M-27 -6Q-17 4 -7 -6M7 -6Q17 4 27 -6", line=5)
    d.shape(ellipse(0, 22, 8, 6), "#7c2430", line=3)
    d.toned(ellipse(23, 22, 13), "#cfeefc", 4, line=3)


def shock(d):
    eyes(d, (0, 0), high=15)
    open_mouth(d, ellipse(0, 25, 11, 13), tongue=False)


def thumb_up(d):
    d.toned(rect(-42, -2, 20, 44, 4), "#3d6291", 6)
    d.toned("M-24 2L-8 -14L-4 -38Q-2 -46 6 -44Q15 -41 13 -28L9 -10H32Q42 -9 41 0Q40 6 37 7Q42 14 34 20Q37 28 29 31Q29 40 20 40H-10L-24 36z",
            SKIN, 6)
    d.shape("M20 7H37M18 20H34M16 31H29", line=3)


def white_flag(d):
    d.tube("M-28 -42V44", props.WOOD, 8)
    d.toned("M-24 -40Q-6 -50 10 -40T44 -40V4Q28 -6 10 4T-24 4z", WHITE, 7)


def speech_bubble(d):
    d.toned("M-34 -40H34Q46 -40 46 -28V8Q46 20 34 20H2L-20 42V20H-34Q-46 20 -46 8V-28Q-46 -40 -34 -40z", WHITE, 6)
    d.shape("".join(ellipse(x, -10, 6) for x in (-21, 0, 21)), INK, ink=None)


def switch(on):
    d = Drawing(100, 60, 3)
    d.toned(rect(2, 2, 96, 56, 28), GREEN if on else "#a7afba", 4)
    return d.toned(ellipse(70 if on else 30, 30, 21), WHITE, 4)


def warning(d):
    """A triangle with a spark: no letter."""
    d.toned(polygon((0, -44), (48, 42), (-48, 42), r=12), GOLD, 6)
    d.shape("M6 -16L-12 14H-1L-6 34L13 4H2z", INK, ink=None)


def clock():
    d = Drawing(100, 100)
    d.shape(ellipse(50, 54, 38) + "M50 54V32M50 54L64 62M50 16V8M40 6H60M81 22L86 17", ink=WHITE, line=8)
    return d


def broken_cup(d):
    jag = "L-8 -30L6 -16L-6 0L8 14L-2 50"
    d.clipped("M-99 -60H4" + jag + "H-99z", lambda d: d.put(-4, 1, 0.94, props.cup, turn=-7))
    d.clipped("M99 -60H12L0 -30L14 -16L2 0L16 14L6 50H99z", lambda d: d.put(6, 1, 0.94, props.cup, turn=8))


def half_cups(d):
    """One half for each of the two."""
    d.clipped(rect(-60, -60, 56, 120), lambda d: d.put(-4, 0, 0.92, props.cup))
    d.clipped(rect(4, -60, 56, 120), lambda d: d.put(4, 0, 0.92, lambda d: props.cup(d, STEEL)))
    d.shape("M-4 -44V44M4 -44V44")


def glow():
    d = Drawing(100, 100)
    d.add('<radialGradient id="glow"><stop stop-color="#ffffff"/><stop offset=".35" stop-color="#ffffff" stop-opacity=".55"/>'
          '<stop offset="1" stop-color="#ffffff" stop-opacity="0"/></radialGradient>')
    return d.shape(ellipse(50, 50, 50), "url(#glow)", ink=None)


def hammer():
    d = Drawing(64, 64)
    d.shape("M9 55L37 27", ink=WHITE, line=11)
    return d.shape(polygon((16, 16), (30, 3), (62, 32), (48, 46), r=5), WHITE, ink=None)


def white_star(d):
    d.shape(polygon(*props.star_points(50), r=9), WHITE, ink=None)


pictures = {
    "Social/facebook.png": disc("#6c63c7", two_heads),
    "Social/instagram.png": disc(GREEN, camera),
    "Social/twitter.png": disc("#f08a24", megaphone),
    "Social/youtube.png": disc("#35b3a6", film),
    "Social/website.png": disc(BLUE, globe),
    "PVP/emoji1.png": mood(laugh),
    "PVP/emoji2.png": mood(wink),
    "PVP/emoji3.png": mood(cry),
    "PVP/emoji4.png": mood(rage, "#f0603f"),
    "PVP/emoji5.png": mood(sleep),
    "PVP/emoji6.png": mood(shock),
    "PVP/emoji7.png": lambda: alone(thumb_up, 1, 4),
    "PVP/emoji8.png": lambda: alone(white_flag, 1, 4),
    "PVP/emoji_button_icon.png": lambda: alone(speech_bubble, 1, 4),
    "Symbols/switch_on.png": lambda: switch(True),
    "Symbols/switch_off.png": lambda: switch(False),
    "Symbols/warning.png": lambda: alone(warning, 1, 3),
    "Misc/timer.png": clock,
    "Misc/defeat.png": lambda: alone(broken_cup, 0.88, 3),
    "Misc/draw.png": lambda: alone(half_cups, 1, 3),
    "Misc/glow.png": glow,
    "Misc/pulse_effect_circle.png": lambda: Drawing(100, 100).shape(ellipse(50, 50, 46), ink=WHITE, line=8),
    "Misc/upgrade_hammer.png": hammer,
    "Misc/SpeechBubbleSource.png": lambda: Drawing(64, 64).shape("M0 0H64L32 64z", WHITE, ink=None),
    "PowerUps/powerup_tutorial_hand.png": lambda: Drawing(80, 100, 2).put(40, 99, 0.8, props.hand, turn=180),
}

# Bursts of stars; lengths in points, times in seconds, angles in degrees
bursts = {
    "reward_exp": dict(count=40, speed=260, startSize=22),
    "Misc/SecretBase/decoration_upgrade_particle_star": dict(count=24, speed=180, startSize=16),
}
pictures |= {f"{name}.png": lambda: Drawing(64, 64).put(32, 34, 0.6, white_star) for name in bursts}
descriptions = {f"{name}.plist": {"picture": f"{name}.png", "duration": 0.1, "life": 0.9, "angle": 90, "spread": 180,
                                  "gravity": [0, -320], "endSize": 4, "startColor": [1, 0.85, 0.3, 1],
                                  "endColor": [1, 0.7, 0.1, 0], **burst} for name, burst in bursts.items()}
