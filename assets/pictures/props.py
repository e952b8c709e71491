"""Things that several pictures show. Each is painted about the origin, 100 units along its longer side."""
import math

from kit import INK, REWARD_GROUND, SKIN, Drawing, ellipse, mix, polygon, rect, shade

GOLD, COPPER, STEEL, GUNMETAL = "#ffc233", "#d9793c", "#aab4bf", "#4d5564"
RED, GREEN, OLIVE, CREAM, WOOD = "#e2493f", "#4cb35f", "#7d9a4a", "#fff4d6", "#b98a58"


def reward(paint, line=1.2):
    """A square tile with one thing on calm rays; numbers and badges lie over its top and its foot."""
    d = Drawing(100, 100, line)
    d.shape(rect(0, 0, 100, 100), REWARD_GROUND, ink=None)
    rays(d, 50, 46, 41, mix(REWARD_GROUND, "#ffffff", 0.3))
    return d.put(50, 46, 0.6, paint)


def rays(d, x, y, r, colour, count=12):
    """Wedges about a point, as wide as the gaps between them."""
    tips = [(x + r * math.sin(a), y - r * math.cos(a)) for a in (i * math.pi / count for i in range(2 * count))]
    d.shape("".join(f"M{x:g} {y:g}L{a[0]:.2f} {a[1]:.2f}A{r:g} {r:g} 0 0 1 {b[0]:.2f} {b[1]:.2f}z"
                    for a, b in zip(tips[::2], tips[1::2])), colour, ink=None)


def star_points(r, inner=0.52, tips=5):
    turns = [(i * math.pi / tips, (r, inner * r)[i % 2]) for i in range(2 * tips)]
    return [(r * math.sin(a), -r * math.cos(a)) for a, r in turns]


def star(d, colour=GOLD):
    d.toned(polygon(*star_points(50), r=9), colour, 7)


def bullet(d, casing=GOLD, tip=COPPER):
    """Tip up."""
    d.toned("M-18 -8C-18 -28 -9 -43 0 -50C9 -43 18 -28 18 -8z", tip, 7)
    d.toned(rect(-18, -10, 36, 50), casing, 7)
    d.toned(rect(-22, 38, 44, 12, 4), casing, 6)


def pistol(d, colour=GUNMETAL, grip=None):
    """To the right, 71 units high; muzzle on the right edge, the barrel's axis 25 above the centre."""
    d.tube("M-12 -6C-10 14 16 14 18 -8", colour, 6)
    d.tube("M0 -10C4 -4 3 0 -1 4", shade(colour), 4)
    d.toned(polygon((-40, -16), (-7, -16), (-15, 35), (-46, 35), r=6), grip or colour, 5)
    d.shape("M-35 2L-39 26M-27 2L-31 26M-19 2L-23 26", ink=shade(grip or colour, 0.6))
    d.toned(polygon((-42, -18), (40, -18), (40, -7), (-42, -7), r=3), colour, 4)
    d.toned(polygon((-48, -35), (49, -35), (49, -15), (-44, -15), (-49, -22), r=3), colour, 5)
    d.shape(rect(-2, -31, 20, 7, 2), shade(colour, 0.6))
    d.shape("M-38 -29v9M-31 -29v9M-24 -29v9")


def grenade(d, colour=OLIVE, band=None):
    """A ball 2/3 as wide as the whole, in its exact centre; lever and pin stand out."""
    r = 100 / 3 - d.line / 2
    ring = 9 if band else 7
    d.tube(ellipse(-24, -38, ring), GOLD, 4)
    d.shape("M-20 -38H10", ink=INK, line=4)
    d.toned(rect(-9, -43, 18, 16, 2), STEEL, 4)
    d.toned("M-12 -48.5H10C32 -48 45 -30 46 -4L39 -3C37 -24 27 -38 10 -39H-12z", STEEL, 3)
    d.toned(ellipse(0, 0, r), colour, 6)
    groove = shade(colour, 0.65)
    if band:
        d.clipped(ellipse(0, 0, r - d.line / 2), lambda d: d.toned("M-40 -9Q0 4 40 -9V9Q0 22 -40 9z", band, 3))
    else:
        d.clipped(ellipse(0, 0, r - d.line / 2), lambda d: d.shape(
            "M-40 -13Q0 -4 40 -13M-40 8Q0 20 40 8M-10 -40Q-20 0 -10 40M12 -40Q22 0 12 40", ink=groove, line=2.6))


def rocket(d, colour=RED, body=CREAM):
    """Nose to the right, 50 units high."""
    d.toned(rect(-47, -7, 12, 14, 2), GUNMETAL, 3)
    for side in (-1, 1):
        d.toned(polygon((-49, 24 * side), (-33, 24 * side), (-10, 11 * side), (-40, 9 * side), r=2), colour, 3)
    d.toned("M-40 -12.5H14Q40 -12 49.5 0Q40 12 14 12.5H-40z", body, 5)
    d.toned("M14 -12.5Q40 -12 49.5 0Q40 12 14 12.5z", colour, 5)
    d.toned(rect(-24, -12.5, 9, 25), colour, 3)
    d.toned(polygon((-49, -3), (-20, -3), (-14, 0), (-20, 3), (-49, 3), r=1), colour, 2)


def launcher(d, colour=OLIVE):
    """To the right, with a rocket in it."""
    d.toned(polygon((-14, 8), (-1, 8), (-6, 36), (-19, 36), r=3), GUNMETAL, 4)
    d.toned(polygon((14, 8), (24, 8), (22, 28), (12, 28), r=3), GUNMETAL, 4)
    d.toned("M30 -11Q44 -9 50 0Q44 9 30 11z", RED, 4)
    d.toned(polygon((-50, -17), (-36, -11), (-36, 11), (-50, 17), r=2), GUNMETAL, 5)
    d.toned(rect(-38, -12, 68, 24, 3), colour, 6)
    d.toned(rect(26, -15, 9, 30, 3), GUNMETAL, 4)
    d.toned(rect(-26, -12, 7, 24), GUNMETAL, 3)
    d.toned(polygon((-4, -28), (12, -28), (12, -20), (6, -12), (-2, -12), r=2), GUNMETAL, 3)


def coin(d, emblem=True):
    d.toned(ellipse(0, 0, 50 - d.line / 2), GOLD, 6)
    d.shape(ellipse(0, 0, 37), mix(GOLD, "#ffffff", 0.3), ink=shade(GOLD, 0.7), line=4)
    if emblem:
        d.shape("M-9 18V-6Q-8 -17 0 -24Q8 -17 9 -6V18z", shade(GOLD, 0.7), ink=None)


def ticket(d, colour=RED):
    """56 units high."""
    d.toned("M-46 -28H46Q50 -28 50 -24V-11A11 11 0 0 0 50 11V24Q50 28 46 28H-46Q-50 28 -50 24V11A11 11 0 0 0 -50 -11V-24"
            "Q-50 -28 -46 -28z", colour, 5)
    d.shape("M-29 -20V20M29 -20V20", ink=CREAM, extra='stroke-dasharray="1 7"', line=3)
    d.put(0, 0, 0.34, lambda d: d.shape(polygon(*star_points(50), r=9), CREAM, ink=None))


def gift(d, colour=RED, ribbon=GOLD, emblem=None):
    d.tube("M0 -24C-12 -50 -34 -48 -30 -34C-28 -26 -10 -24 0 -24C10 -24 28 -26 30 -34C34 -48 12 -50 0 -24", ribbon, 8)
    d.toned(rect(-39, -8, 78, 57, 3), colour, 7)
    d.toned(rect(-9, -8, 18, 57), ribbon, 5)
    d.toned(rect(-46, -25, 92, 20, 3), colour, 6)
    d.toned(rect(-10, -25, 20, 20), ribbon, 5)
    if emblem:
        d.put(0, 24, 0.42, emblem)


def cup(d, colour=GOLD):
    d.tube("M-26 -36H-42C-46 -12 -36 0 -20 2M26 -36H42C46 -12 36 0 20 2", colour, 7)
    d.toned(polygon((-6, 8), (6, 8), (9, 32), (-9, 32)), colour, 4)
    d.toned("M-29 -48H29C30 -10 20 12 0 14C-20 12 -30 -10 -29 -48z", colour, 8)
    d.toned(rect(-24, 30, 48, 18, 3), WOOD, 5)
    d.put(0, -20, 0.32, lambda d: d.shape(polygon(*star_points(50), r=9), CREAM, ink=None))


def crown(d, colour=GOLD):
    """70 units high."""
    d.toned("M-42 30L-48 -18L-22 2L0 -32L22 2L48 -18L42 30Q0 38 -42 30z", colour, 7)
    d.toned("M-42 30L-43.5 16Q0 24 43.5 16L42 30Q0 38 -42 30z", RED, 4)
    for x, y in ((-47, -20), (0, -33), (47, -20)):
        d.toned(ellipse(x * 0.95, y, 5), CREAM, 2)


def hand(d, sleeve="#3d6291"):
    """One finger points up; its tip is the origin, the cuff ends at 120."""
    d.toned(rect(-18, 88, 50, 32, 4), sleeve, 7)
    d.toned(rect(-21, 80, 56, 14, 5), "#ffffff", 5)
    d.toned("M-10 10A10 10 0 0 1 10 10V40C13 34 23 35 24 42C28 37 36 39 37 46C41 43 47 46 47 52V62C47 74 38 83 28 84H-8"
            "C-16 80 -22 72 -28 62C-33 53 -24 47 -18 52L-10 59z", SKIN, 6)
    d.shape("M10 39V53M24 42V54M37 46V56")


def target(d):
    for r, colour in ((50, RED), (35, "#ffffff"), (20, RED), (7, "#ffffff")):
        d.toned(ellipse(0, 0, r - d.line / 2), colour, 4) if r == 50 else d.shape(ellipse(0, 0, r), colour, ink=None)


def capsule(d, upper="#8d63c9", lower="#ffd257"):
    r = 50 - d.line / 2
    d.toned(ellipse(0, 0, r), lower, 8)
    d.toned(f"M{-r} 0A{r} {r} 0 0 1 {r} 0z", upper, 6)


def crate(d, colour=WOOD):
    d.toned(rect(-49, -49, 98, 98, 4), shade(colour), 5)
    d.clipped(rect(-34, -34, 68, 68), lambda d: d.tube("M-50 50L50 -50", colour, 17))
    for x, y, w, h in ((-49, -49, 98, 16), (-49, 33, 98, 16), (-49, -33, 16, 66), (33, -33, 16, 66)):
        d.toned(rect(x, y, w, h, 3), colour, 3)


def heart(d, colour=RED):
    d.toned("M0 44C-30 22 -48 4 -48 -18C-48 -46 -12 -50 0 -24C12 -50 48 -46 48 -18C48 4 30 22 0 44z", colour, 7)


def blast(d, colours=(RED, "#ff9c2e", "#ffe36e")):
    """An explosion of three jagged stars."""
    for r, colour in zip((50, 37, 22), colours):
        points = [(x * (1 - 0.12 * (i % 3)), y * (1 - 0.12 * (i % 3)))
                  for i, (x, y) in enumerate(star_points(r, 0.66, 11))]
        d.shape(polygon(*points, r=2), colour, ink=INK if r == 50 else None)


def bricks(d, x, y, w, h, colour="#b9604a", courses=8, line=None):
    """A wall between plain edges; every other course is shifted by half a brick."""
    d.shape(rect(x, y, w, h), colour, line=line)
    high = h / courses
    wide = 2.2 * high
    joints = "".join(f"M{x:g} {y + i * high:g}h{w:g}" for i in range(1, courses))
    for i in range(courses):
        at = x + (wide if i % 2 else wide / 2)
        while at < x + w - 0.2 * wide:
            joints += f"M{at:g} {y + i * high:g}v{high:g}"
            at += wide
    d.shape(joints, ink=shade(colour, 0.7), line=d.line * 1.2)
    d.shape(rect(x, y, w, h), line=line)


def leaf(d, emblem=None):
    """The top leaf of a calendar."""
    d.toned(rect(-40, -38, 84, 84, 5), shade(CREAM, 0.8), 4)
    d.toned(rect(-44, -42, 84, 84, 5), CREAM, 5)
    d.toned("M-44 -18V-37Q-44 -42 -39 -42H35Q40 -42 40 -37V-18z", RED, 4)
    for x in (-24, 20):
        d.tube(f"M{x} -50V-32", STEEL, 7)
    d.put(-2, 12, 0.42, emblem or star)


def winged_bullet(d, up=True):
    """Flies to the right; 70 units high with either stroke of the wings."""
    def wing(d):
        d.toned("M14 4C16 -18 4 -33 -24 -35C-20 -29 -19 -27 -20 -25C-26 -26 -30 -25 -34 -23C-29 -19 -27 -17 -27 -14"
                "C-31 -14 -35 -13 -38 -10C-26 2 -8 8 14 4z", "#ffffff", 5)
    d.put(0, 0, 0.96, bullet, turn=90)
    d.put(-4, 0, 0.94, wing if up else lambda d: d.placed("scale(1 -1)", wing))


def ambulance(d, turn=0, light=RED):
    """To the right, 69 units high; turn: degrees of the wheels."""
    d.toned(rect(8, -34, 12, 8, 3), light, 3)
    d.toned("M-46 20Q-49 20 -49 16V-24Q-49 -28 -45 -28H18Q22 -28 24 -25L36 -4L46 1Q49 3 49 7V16Q49 20 45 20z", "#ffffff", 5,
            details=lambda d: d.shape(rect(-60, 2, 120, 7), RED, ink=None))
    d.shape("M8 -20H17Q19 -20 20 -18L28 -3H8z", "#9fdcf5")
    d.shape("M3 -26V19", line=d.line * 0.8)
    d.put(-24, -11, 0.2, heart)
    d.toned(rect(43, 6, 6, 6, 2), GOLD, 1)
    for x in (-28, 28):
        d.toned(ellipse(x, 22, 11.5), GUNMETAL, 3)
        d.shape(ellipse(x, 22, 5), STEEL)
        d.placed(f"translate({x} 22) rotate({turn})", lambda d: d.shape("M0 -4V4M-4 0H4", line=d.line * 0.8))
