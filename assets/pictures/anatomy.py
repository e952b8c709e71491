"""What all characters share: measures, limbs, hands and faces. A figure is 100 units high.

A limb is drawn about its own origin: x = 0 in its middle, y = 0 on top of its physics box.
The colour fills the box, the ink lies around it. A head's origin is the chin.
"""
from kit import INK, SKIN, ellipse, mix, rect

LINE = 2.6
MARGIN = 100 / 12  # free space around every box
ARM, LEG, TORSO, HEAD = (9, 20), (9, 17.5), (36, 39.26), (23.4, 25.74)
SHOULDERS, SHOULDER, ARM_TOP = (-18, 18), 6.47, 4.5  # on the torso: x of front and back, y; on the arm
HIPS = (-6.75, 6.75)
GRIP = 15.5  # on the forearm
HALF = 5.8  # from a limb's middle to the middle of its ink


def piece(d, path, colour, details=None, shift=2, ink=INK, line=LINE):
    """Clothing or skin in two tones; details are cut along the path."""
    return d.toned(path, colour, shift, ink, line, details)


def fine(d, path, ink=INK, line=1.4, fill="none"):
    """A thin line or a small form on top."""
    return d.shape(path, fill, ink, line)


def upper_limb(d, length, colour, details=None, top=None):
    """Open at the joint below, so that the lower limb seems to grow out of it; also at the top unless inked from there."""
    arc = f"a{HALF} {HALF} 0 0 1 "
    y = top or 0
    sides = f"M{-HALF} {length}V{y}" + (f"{arc}{2 * HALF} 0" if top else f"M{HALF} {y}") + f"V{length}"
    piece(d, f"M{-HALF} {length}V{y}{arc}{2 * HALF} 0V{length}{arc}{-2 * HALF} 0z", colour, details, ink=None)
    return d.shape(sides, line=LINE)


def lower_limb(d, length, colour, details=None):
    """Round about the joint above, straight at the end, where hand or shoe follow."""
    return piece(d, f"M{-HALF} {length}V0a{HALF} {HALF} 0 0 1 {2 * HALF} 0V{length}z", colour, details)


# Faces look right. Eyes and mouths are the same for everybody.
NEAR_EYE, FAR_EYE = (1.6, -13.6), (9.4, -13.6)


def skull(d, skin=SKIN, details=None):
    return piece(d, ellipse(0, -13, 12.6, 13), skin, details, shift=2.4)


def eyes(d, pupil=1.7, look=(1.1, 0.3), white="#ffffff"):
    for x, y, rx in ((*NEAR_EYE, 3.5), (*FAR_EYE, 3)):
        fine(d, ellipse(x, y, rx, 4.1), line=1.2, fill=white)
        d.shape(ellipse(x + look[0], y + look[1], pupil, pupil * 1.25), INK, ink=None)


def crossed_eyes(d):
    for x, y in (NEAR_EYE, FAR_EYE):
        fine(d, f"M{x - 2.5} {y - 2.5}l5 5m0 -5l-5 5", line=2)


def brows(d, near, far, line=2.2, ink=INK):
    """Heights of the outer and inner ends over the eyes."""
    fine(d, f"M-2.6 {near[0]}L4.4 {near[1]}M6.9 {far[0]}L12 {far[1]}", ink, line)


def hero_face(d):
    eyes(d)
    brows(d, (-18.6, -18.4), (-20.6, -21.4))
    fine(d, "M2.4 -4.8H9", line=1.8)


def villain_face(d):
    eyes(d, look=(1.2, 0.9))
    brows(d, (-20.4, -16.8), (-16.8, -19.6), line=3)
    fine(d, "M.6 -6.8Q6 -4 11 -8.2Q10.4 -2.6 5.4 -2.6Q1.8 -2.8 .6 -6.8z", fill="#ffffff")


def dead_face(d):
    crossed_eyes(d)
    fine(d, ellipse(5.6, -5, 3, 2.9), fill="#7d2a2a")


def frightened_face(d):
    eyes(d, pupil=1.1, look=(0.4, 0))
    brows(d, (-18.6, -21.2), (-21.2, -19.2), line=1.8)


def stubble(d, skin=SKIN):
    d.shape("M-14 -9Q-6 -9 -2 -7Q5.5 -12.5 14 -8V4H-14z", mix(skin, "#4a4650", 0.38), ink=None)
