"""What all characters share: measures, limbs and faces. A figure is 100 units high.

A limb is drawn about its own origin: x = 0 in its middle, y = 0 on top of its physics box.
The colour fills the box, the ink lies around it. A head's origin is the chin.
"""
from kit import INK, SKIN, ellipse, mix, polygon, rect, shade

LINE = 2.6
TORSO = (36, 39.26)
SHOULDERS, SHOULDER, ARM_TOP = (-18, 18), 6.47, 4.5  # on the torso: x of near and far, y; on the arm
HIPS = (-6.75, 6.75)
GRIP = 15.5  # on the forearm
ZOMBIE, MARTIAN, VISITOR, DEVIL = "#9dbb86", "#8ccf5a", "#9a6cc4", "#d9483c"  # skins of their own
HALF = 5.8  # from a limb's middle to the middle of its ink


def piece(d, path, colour, details=None, shift=2, ink=INK, line=LINE):
    """Clothing or skin in two tones; details are cut along the path."""
    return d.toned(path, colour, shift, ink, line, details)


def fine(d, path, ink=INK, line=1.4, fill="none"):
    """A thin line or a small form on top."""
    return d.shape(path, fill, ink, line)


def flat(d, path, colour):
    return d.shape(path, colour, ink=None)


def seam(colour):
    """Lines inside a dark piece are light, or nobody would see them."""
    dark = sum(int(colour[i:i + 2], 16) for i in (1, 3, 5)) < 240
    return mix(colour, "#ffffff", 0.22) if dark else INK


def limb(d, length, colour, details=None, y=0, open_top=False, open_end=False, half=HALF, end=None):
    """From the joint at y down. An open end is round and without ink: the next part seems to grow out of it."""
    end, inner = end or half, half - LINE / 2
    top = inner if open_top else half

    def inside(d):
        if details:
            details(d)
        d.shape(rect(inner - 2, -9, 20, 50), "#000000", ink=None, extra='fill-opacity=".15"')

    piece(d, f"M{-half:g} {y:g}H{-top:g}A{top:g} {top:g} 0 0 1 {top:g} {y:g}H{half:g}L{end:g} {length:g}"
          + (f"H{inner:g}A{inner:g} {inner:g} 0 0 1 {-inner:g} {length:g}" if open_end else "")
          + f"H{-end:g}z", colour, inside, shift=0, ink=None)
    return d.shape(f"M{-end:g} {length:g}L{-half:g} {y:g}"
                   + (f"M{half:g} {y:g}" if open_top else f"A{half:g} {half:g} 0 0 1 {half:g} {y:g}")
                   + f"L{end:g} {length:g}" + ("" if open_end else f"H{-end:g}"), line=LINE)


def fist(d, colour):
    piece(d, ellipse(0, 15.2, 5.6), colour, shift=1.4)
    fine(d, "M.6 12.6Q3.4 13.6 2.6 16.8", seam(colour), 1.2)


# Faces look right; everybody has the same eyes and mouths. Moods:
HERO, VILLAIN, DEAD, AFRAID = range(4)
EYES = ((-0.7, -12.6, 4.2), (7.4, -12.6, 3.5))  # near and far: x, y, half width


def skull(d, skin=SKIN, details=None):
    return piece(d, ellipse(0, -13, 12.7, 13), skin, details, shift=2.4)


def ear(d, skin=SKIN):
    piece(d, ellipse(-8.2, -10.6, 2.3, 3), skin, shift=0.9, line=1.4)


def eye(d, x, y, rx, mood, skin=SKIN, near=True):
    """Lids tell the mood: each has a height over its outer and its inner end."""
    if mood == DEAD:
        return fine(d, f"M{x - 2.4:g} {y - 2.4:g}l4.8 4.8m0 -4.8l-4.8 4.8", line=2)
    ry = rx * 1.08
    lids = {HERO: ((-1.8, -1.4), (-2.8, -3.2)), VILLAIN: ((-3.8, -0.2), (-0.4, -3.8)),
            AFRAID: ((-9, -9), (-9, -9))}[mood]
    left, right = lids[0 if near else 1]
    pupil, dx, dy = {HERO: (1.8, 1.2, 0.9), VILLAIN: (1.6, 1.1, 1.2), AFRAID: (1.2, 0.4, 0.2)}[mood]

    def inside(d):
        flat(d, ellipse(x + dx, y + dy, pupil, pupil * 1.25), INK)
        piece(d, polygon((x - 9, y - 9), (x + 9, y - 9), (x + rx, y + right), (x - rx, y + left)), shade(skin, 0.9),
              line=1.4)
    piece(d, ellipse(x, y, rx, ry), "#ffffff", inside, shift=0, line=1.2)


def eyes(d, mood, skin=SKIN):
    for place in EYES:
        eye(d, *place, mood, skin, near=place is EYES[0])


def brows(d, mood, colour=INK):
    near, far, line = {HERO: ((-18, -17.8), (-19.2, -20.2), 2), VILLAIN: ((-19.4, -16.2), (-16.2, -18.8), 3),
                       AFRAID: ((-17.6, -20), (-20, -18), 1.8), DEAD: ((-18.4, -17), (-17, -18.4), 2.6)}[mood]
    fine(d, f"M-3.8 {near[0]}L3 {near[1]}M5.4 {far[0]}L10.2 {far[1]}", colour, line)


def mouth(d, mood, x=5, y=-4.4):
    if mood == HERO:
        fine(d, f"M{x - 3.4:g} {y:g}H{x + 3:g}", line=1.7)
    elif mood == VILLAIN:
        grin = (f"M{x - 5.4:g} {y - 1.8:g}Q{x:g} {y + 0.4:g} {x + 5:g} {y - 3.2:g}"
                f"Q{x + 5:g} {y + 2.4:g} {x - 0.2:g} {y + 2.8:g}"
                f"Q{x - 4.6:g} {y + 2.4:g} {x - 5.4:g} {y - 1.8:g}z")
        piece(d, grin, "#ffffff", lambda d: flat(d, rect(x - 2.6, y - 3, 2, 8), "#e8b23a"), shift=0, line=1.3)
    elif mood == DEAD:
        piece(d, ellipse(x, y, 3, 2.7), "#7d2a2a", lambda d: flat(d, ellipse(x, y + 2.6, 2.6, 1.8), "#e07a70"), shift=0,
              line=1.4)
    else:
        fine(d, f"M{x - 3:g} {y:g}q1.5 -1.6 3 0t3 0", line=1.7)


def stubble(d, skin=SKIN):
    flat(d, "M-14 -8.6Q-7 -8.4 -3 -6.4Q5 -9 14 -8V4H-14z", mix(skin, "#4a4650", 0.32))


def face(d, mood, skin=SKIN, brow=INK):
    eyes(d, mood, skin)
    brows(d, mood, brow)
    mouth(d, mood)
