"""All heads: a face under its headgear. Killers have the hero's face, victims the villain's, alive and dead."""
from dataclasses import dataclass
from typing import Callable

from anatomy import (AFRAID, DEAD, DEVIL, EYES, HERO, LINE, MARTIAN, VILLAIN, VISITOR, ZOMBIE, brows, ear, eye, eyes,
                     face, fine,
                     flat, mouth, piece, skull, stubble)
from kit import INK, SKIN, Drawing, ellipse, rect, shade

GOLD, BRASS, STEEL, RED, WHITE, LEATHER = "#f2b92c", "#d9a441", "#aab4bf", "#c8362e", "#ffffff", "#7a4a2a"
BLACK, GINGER, SILVER, PINK = "#3a3844", "#d2692c", "#e9ebee", "#f3a6bd"


def nothing(d):
    pass


@dataclass
class Head:
    """One row. The order from back to front: behind, skull, under (beards, paint), face, gear."""
    gear: Callable = nothing
    skin: str = SKIN
    under: Callable = nothing
    behind: Callable = nothing
    face: Callable = face
    hair: str = INK  # of the brows
    shaved: bool = False  # else victims have stubble
    ears: bool = True
    skull: Callable = skull

    def paint(self, d, mood):
        self.behind(d)
        rough = mood != HERO and not self.shaved
        self.skull(d, self.skin, (lambda d: stubble(d, self.skin)) if rough else None)
        if self.ears:
            ear(d, self.skin)
        self.under(d)
        self.face(d, mood, self.skin, self.hair)
        self.gear(d)

    def picture(self, mood):
        d = Drawing(40.07, 42.41, LINE)
        return d.placed("translate(20.03 34.07)", lambda d: self.paint(d, mood))


def dome(y, top=-30.4, width=13.2):
    """A cap on the skull, down to y."""
    left, right = f"M{-width:g} {y:g}C{-width - 1:g} {y - 5:g}", f"S{width + 1:g} {y - 5:g} {width:g} {y:g}z"
    return f"{left} {-width:g} {top:g} 0 {top:g}{right}"


def both(*paints):
    return lambda d: [paint(d) for paint in paints]


# Hair and beards

SLICK = "M-12.6 -11.6Q-14 -28.2 1 -28.2Q13.6 -28.2 12.6 -18.6Q11 -21.8 6 -21.8Q-1 -21.4 -4.6 -20.4Q-6.4 -17 -6.2 -11.6z"


def hair(colour, path=SLICK):
    return lambda d: piece(d, path, colour)


MESSY = ("M-12.4 -10Q-15 -19 -13 -22L-15 -25L-10 -26L-9 -29.4L-3 -27.8L1.4 -31.4L4.6 -27.8L9.8 -28.6L9.8 -24.8L14 -22.4"
         "L11 -19.6L8 -22L4 -20.2L0 -22L-4 -19.4L-6.2 -19.8L-6.4 -10z")
PARTED = ("M-12.6 -9.6Q-15 -28.6 -2 -28.8L-.6 -26.8Q12.6 -30 13 -18Q8 -18.8 -.6 -23.4Q-3.4 -19 -6 -18"
          "Q-6.8 -14 -6.4 -9.6z")
BOB = "M-9 -2.6Q-15.8 -3 -15 -13Q-15 -29 0 -29Q14.6 -29 13.6 -17.4Q8 -17.6 4 -22Q-1 -18.6 -4.8 -18.6Q-3.4 -8 -5.4 -3.4z"
FRINGE = ("M-15.6 -3L-14.6 -7Q-16 -28 0 -28.6Q15.6 -28.6 14.8 -10L13 -13L12 -19.4L8.6 -18L6.4 -20.4L3 -18.4L0 -20.6"
          "L-3.6 -18.2L-6 -19L-6.4 -6L-9.6 -2L-11.4 -4z")
THINNING = "M-12.4 -13Q-15.4 -28 -2 -28.6L4 -30L3 -27.6L9 -28L5.6 -24L1 -25.6L-3.4 -23.4L-7 -24L-9.6 -19L-9.4 -13z"
WIDOWS_PEAK = "M-12.6 -11Q-14.4 -29.4 0 -29.4Q14.4 -29.4 12.6 -16L10.4 -22.4L5 -17.8L-1.4 -22.4L-6.4 -18.6L-7 -11z"


def beard(colour, length=4):
    """Full beard; eyes and mouth lie on it, so that its upper edge has no ink."""
    outside = f"M-12.6 -13Q-14.2 -2 -5.6 {length:g}Q1.6 {length + 2.4:g} 8.4 {length - 1:g}Q14.2 -3 12.6 -13"

    def paint(d):
        piece(d, outside + "Q11.4 -7.4 7.6 -8.4Q5.2 -9 4 -7.4Q1 -9.4 -3.4 -7.6Q-7.4 -7.4 -8.4 -15L-11.4 -15.6z", colour,
              ink=None)
        d.shape(outside)
    return paint


def moustache(colour, drop=0):
    """With drop, its ends hang down."""
    ends = f"{-3.8 + drop:g}"
    return lambda d: piece(d, f"M5 -8.4Q8 -9.2 10.2 {ends}Q7.6 -5 5 -5.8Q1.8 -5 -2.6 {ends}Q1 -9.2 5 -8.4z", colour,
                           shift=0.5, line=1.3)


def chin_beard(colour, length=5.4):
    return lambda d: piece(d, f"M-.6 -1.8Q5 0 11 -2.4Q10 {length - 2:g} 5.4 {length:g}Q.4 {length - 2:g} -.6 -1.8z",
                           colour, shift=0.8, line=1.8)


# Hats stand on the forehead, at y = -21.

def brimmed(colour, band, brim=17.6, top=-32, waist=10.6, curl=2):
    def paint(d):
        piece(d, f"M{-waist:g} -21L{1 - waist:g} {top + 1:g}Q-4 {top - .6:g} 0 {top + 1.2:g}"
                 f"Q4 {top - .6:g} {waist - 1.4:g} {top + 1:g}L{waist:g} -21z",
              colour, lambda d: flat(d, rect(-20, -25.6, 40, 6), band))
        piece(d, f"M{-brim:g} {-21.4 - curl:g}Q0 {-21 + curl:g} {brim:g} {-21.4 - curl:g}"
                 f"Q{brim - .4:g} -19.6 0 -18.8Q{.4 - brim:g} -19.6 {-brim:g} {-21.4 - curl:g}z", colour, shift=1)
    return paint


def cowboy_hat(d):
    brimmed("#a8713c", "#5b3a20", brim=18.6, curl=4.4)(d)


def neckerchief(colour):
    return lambda d: piece(d, "M-9.6 -3.4Q2 3.2 11 -3.8L10.6 .4L5 6.4L-1 2.4Q-8 1 -9.6 -3.4z", colour, shift=1, line=2)


def knitted_cap(colour, brim, bobble=None, y=-19.6):
    def paint(d):
        if bobble:
            piece(d, ellipse(0, -30, 2.4), bobble, shift=1, line=2)
        piece(d, dome(y - 2), colour,
              lambda d: fine(d, "M-7 -30V-20M-2.4 -30V-20M2.4 -30V-20M7 -30V-20", shade(colour, 0.8), 1.2))
        piece(d, rect(-13, y - 3.4, 26, 5, 2.2), brim, shift=1, line=2)
    return paint


def peaked_cap(colour, badge=GOLD):
    def paint(d):
        piece(d, "M-13 -20.4L-15 -26.4Q-13 -31.6 0 -31.6Q14 -31.6 15.4 -26.8L12.4 -20.4z", colour)
        piece(d, "M-12.4 -24H13.4L12.4 -20H-12.4z", shade(colour, 0.8), shift=0, line=1.6)
        piece(d, "M1 -20.6H12.8Q17.6 -19.6 17.8 -17.4Q10 -19 1 -18.4z", "#1d1e23", shift=0, line=1.8)
        fine(d, "M5 -29.6L8 -28L7.4 -24.6L5 -23L2.6 -24.6L2 -28z", line=1.2, fill=badge)
    return paint


def crown(d):
    piece(d, "M-11.4 -20.6L-13.4 -30.6L-7 -26.4L-3 -32L1 -26.6L6 -32L8.6 -26.4L14 -30.6L11.6 -20.6"
             "Q0 -18.8 -11.4 -20.6z", GOLD, shift=1.6)
    for x, colour in ((-6.4, RED), (0.6, "#2f9bd8"), (7.4, RED)):
        fine(d, ellipse(x, -23, 1.4), line=1, fill=colour)


def helmet(colour, rim=None, y=-19.8):
    def paint(d):
        piece(d, dome(y), colour)
        piece(d, rect(-14, y - 2.6, 28, 4.2, 1.4), rim or shade(colour, 0.8), shift=0.6, line=1.8)
    return paint


def centurion(d):
    piece(d, dome(-19.8, -27.6), BRASS)
    piece(d, rect(-14, -22.4, 28, 4.2, 1.4), shade(BRASS, 0.8), shift=0.6, line=1.8)
    piece(d, "M-11.6 -19H-6.2L-6.4 -10L-3.4 -3.4Q-8 -2 -10.4 -5.4Q-13.6 -10 -11.6 -19z", BRASS, shift=1, line=1.8)
    piece(d, "M-18.4 -13Q-19.4 -32.6 -1 -32.6Q8.6 -32.4 11.4 -26.6L7 -24.6Q-10.6 -30 -13.4 -13.4z", RED, lambda d: fine(
        d, "M-20 -17L-12 -18M-18 -24L-11 -21M-12 -31L-8 -25M-3 -34L-2 -26M5 -33L3 -26", shade(RED, 0.7), 1.4))


def iron_cap(d):
    for x in (-12.4,):
        piece(d, f"M{x - 2.8} -14H{x + 2.8}L{x + 2.2} 1L{x} 5.6L{x - 2.2} 1z", GOLD,
              lambda d: fine(d, f"M{x - 3} -9l6 3m-6 1l6 3m-6 1l6 3", shade(GOLD, .7), 1.2), shift=0.8, line=1.8)
    helmet(STEEL)(d)
    fine(d, "M0 -27V-22", line=1.6)
    piece(d, "M2.4 -20H6.6L6 -9.4L4.4 -8.2L3 -9.4z", STEEL, shift=0.6, line=1.6)


def fur_cap(d):
    piece(d, "M-12 -21Q-19.6 -19 -18 -8Q-17.4 0 -13 1.4Q-10.6 -6 -11 -17z", "#8a6542",
          lambda d: [flat(d, rect(-21, y, 14, 2.6), "#4a3424") for y in (-14, -8.4, -2.8)], shift=1)
    piece(d, "M-13 -18.6Q-15.6 -31 0 -31Q15.6 -31 13 -18.6L9 -20.4L5.6 -18L1.4 -20.4L-3 -18L-7 -20.4z", "#8a6542",
          lambda d: fine(
        d, "M-8 -27l1 3M-2 -28l.6 3M4 -27l-.4 3M9 -26l-1 3", "#5b3d26", 1.4))


def hard_hat_with_net(d):
    piece(d, dome(-19, -31.4, 13.8), "#6f7a45", lambda d: fine(
        d, "".join(f"M{x} -30l12 12M{x} -30l-12 12" for x in range(-18, 20, 6)), "#4b5430", 1.2))
    piece(d, "M-15.8 -19.8H15.8Q16.4 -17.4 13 -17.6H-13Q-16.4 -17.4 -15.8 -19.8z", "#6f7a45", shift=0.6, line=2)
    fine(d, "M-10.6 -17.4L-7 -4Q-2 -.6 4 -.4", LEATHER, 1.6)


def headscarf(d):
    piece(d, "M-12 -19L-18.6 -15L-17 -10.6L-12.4 -14.4L-13.6 -7L-9.4 -7.6L-9 -18z", RED, shift=1, line=2)
    piece(d, dome(-19.6), RED,
          lambda d: [flat(d, ellipse(x, y, 1.4), WHITE) for x, y in ((-7, -23), (-1, -25.6), (4, -22), (9, -22.6))])


def eye_patch(d):
    fine(d, "M-12 -17L7 -15.4L12.6 -18", line=1.5)
    piece(d, "M4.2 -16H11.4Q12 -10 8 -8Q4 -10 4.2 -16z", "#2b2b33", shift=0.6, line=1)


def ninja_ends(d):
    piece(d, "M-11 -15L-18.4 -19.4L-18.6 -14L-12.4 -11L-18 -6.6L-15 -3L-9 -9z", RED, shift=1, line=2)


def slit(colour, eyes_only=True):
    """A face behind a slit in a hood or helmet."""
    def paint(d, mood, skin, brow):
        d.clipped(ellipse(0, -13, 12.7, 13),
                  lambda d: piece(d, rect(-6.6, -19, 24, 11.8, 4.6), skin, shift=0, line=1.8))
        eyes(d, mood, skin)
        d.clipped(rect(-6, -18.4, 19, 12), lambda d: brows(d, mood, brow))
    return paint


def in_colour(colour, details=None):
    """A skull all in one cloth or metal."""
    return lambda d, skin, rough: skull(d, colour, details)


def visor(d):
    piece(d, "M-3 -26.6Q-13 -33.6 -17.6 -25Q-13 -26 -11 -21.6Q-8 -26.4 -3 -26.6z", RED, shift=1, line=2)
    fine(d, "M5 -26V-19.4M-7.4 -18.8L-10 -7L-6 -2", line=1.6)
    for x, y in ((2, -4.4), (5.6, -4), (9.2, -4.6)):
        flat(d, ellipse(x, y, 0.9, 1.3), INK)
    flat(d, ellipse(-8.6, -13, 1.2), INK)


def topknot(d):
    piece(d, ellipse(-4, -29.6, 4, 2.6), BLACK, shift=0.8, line=2)
    hair(BLACK, "M-12.6 -10Q-15 -27.6 0 -27.8Q14 -27.6 12.8 -20H-6L-6.4 -10z")(d)
    piece(d, "M-13 -23.4Q0 -20.6 13 -23.4V-19.4Q0 -17.4 -13 -19.4z", "#8d97a3", shift=0.8, line=1.8)
    fine(d, "M-.4 -20.8L2.6 -27.6L6 -20.8z", line=1.4, fill=GOLD)


def shaggy(d):
    hair("#7a4a2a", FRINGE)(d)
    piece(d, "M-9.4 -24.4Q-13 -23.4 -12.6 -26Q-13.4 -29 -9.6 -28.4L7.6 -26Q10.4 -28.6 11.6 -26Q13.8 -24 10.4 -23"
             "Q9.4 -20.6 7 -22.4z", "#f6f0e0", shift=0.8, line=1.8)


def pointed_hat(d):
    piece(d, "M-10.4 -20.6L-7 -27.4L-9 -32.4Q4 -33.4 10.6 -20.6z", "#5b3d7a",
          lambda d: flat(d, rect(-20, -24.4, 40, 6), GOLD))
    piece(d, "M-18.4 -20.4Q0 -24 18.4 -20.4Q10 -17.6 0 -17.8Q-10 -17.6 -18.4 -20.4z", "#5b3d7a", shift=1)


def long_hair(colour):
    return lambda d: piece(d, "M-13 -20Q-18 -8 -16 4L-11 1.6L-7 4.6L-4 -6L-5.6 -20z", colour)


def festival_cap(d):
    fine(d, "M-4 -29Q-16 -29 -16 -18", GOLD, 2)
    piece(d, "M-17.6 -18H-14.4L-13.8 -10H-18.2z", GOLD, shift=0.6, line=1.5)
    piece(d, "M-12.4 -19.6L-11 -29Q0 -31.4 11 -29L12.4 -19.6Q0 -18 -12.4 -19.6z", RED,
          lambda d: flat(d, "M-20 -23.6Q0 -21.6 20 -23.6V-17H-20z", GOLD))
    piece(d, ellipse(0, -30.4, 2), GOLD, shift=0.6, line=1.6)


def curls(colour, low=True):
    def paint(d):
        points = [(-12, -15), (-13.4, -21), (-9, -26), (-3, -28.4), (3.4, -28.4), (9, -25.6), (12, -21)]
        if low:
            points = [(-12.4, -3.4), (-13.6, -9)] + points
        for x, y in points:
            piece(d, ellipse(x, y, 4), colour, shift=1, line=2)
        flat(d, "M-11 -21Q-8 -27 0 -27.4Q9 -27 10.6 -22L4 -22.6L-4 -21.4L-9 -15z", colour)
        fine(d, "M-8 -23.4q2.4 -1.6 4 0M0 -25q2.4 -1.4 4 0", shade(colour, 0.75), 1.2)
    return paint


HEART = "M0 4.4C-7.4 -1 -5 -5.8 -2 -4.8Q-.4 -4.2 0 -2.8Q.4 -4.2 2 -4.8C5 -5.8 7.4 -1 0 4.4z"


def heart_eyes(d, mood, skin, brow):
    """Glasses whose lenses are hearts."""
    fine(d, "M-4.6 -14.4L-9 -15", "#c8264e", 2)
    for x, size in ((0, 1.2), (8.2, 1)):
        d.placed(f"translate({x} -11.6) scale({size})", lambda d: d.shape(HEART, "#ffd3e0", line=2.2, ink="#c8264e"))
        if mood == DEAD:
            fine(d, f"M{x - 2} -14.4l4 4m0 -4l-4 4", line=1.8)
        else:
            flat(d, ellipse(x + .8, -12.6, 1.5, 1.9), INK)
    brows(d, mood, brow)
    mouth(d, mood)


def tinted_glasses(colour="#b5652c", opacity=0.5):
    def paint(d):
        for x, y, rx in EYES:
            d.shape(rect(x - rx - .6, y - 4, 2 * rx + 1.2, 7.8, 3), colour, line=1.6, extra=f'fill-opacity="{opacity}"')
            fine(d, f"M{x - rx + 1.2:g} {y}l2 -2.6", WHITE, 1)
        fine(d, "M-3.8 -13.6L-9 -14.4", line=1.6)
    return paint


def round_glasses(colour=GOLD):
    def paint(d):
        for ink, width in ((INK, 3.4), (colour, 1.5)):
            fine(d, "M-3.8 -13L-8.6 -14" + "".join(ellipse(x, y, rx + 0.5, rx * 1.15 + 0.4) for x, y, rx in EYES), ink,
                 width)
    return paint


def goggles(d):
    for ink, width in ((INK, 4), (BRASS, 2)):
        fine(d, "M-12.2 -14.6L-4 -12.8" + "".join(ellipse(x, y, rx + 0.8, rx * 1.15 + 0.7) for x, y, rx in EYES), ink,
             width)


def low_hat(d):
    brimmed("#3f9a4a", "#2b2b33", brim=15.6, top=-31.4, curl=0.4)(d)
    fine(d, rect(-.4, -25.4, 5.4, 4.6, 0.6), GOLD, 1.5)


def folded_ears(d):
    piece(d, "M-9 -22Q-13.4 -33 -5.6 -32.4Q1.4 -31 -1 -23z", "#c9b7a6",
          lambda d: flat(d, "M-7 -22Q-9 -30 -5.4 -30Q-1.6 -29 -2.8 -22z", PINK), shift=1)
    piece(d, "M3 -23.4Q2 -32.6 9 -32.2Q18.6 -30 17.8 -20.6Q17 -17.4 14.4 -20.6Q12.6 -25 10 -25z", "#c9b7a6", shift=1)


def front_teeth(d):
    piece(d, rect(3, -4.2, 5, 4.2, 0.8), WHITE, shift=0, line=1.2)
    fine(d, "M5.5 -4V-.4", line=1)


def feelers(colour, *tips):
    def paint(d):
        for x0, x, y in tips:
            for ink, width in ((INK, 4.2), (colour, 1.6)):
                fine(d, f"M{x0} -23Q{x0} {y + 3} {x} {y}", ink, width)
            piece(d, ellipse(x, y, 2.5), colour, shift=0.8, line=1.8)
    return paint


def three_eyed(d, mood, skin, brow):
    eye(d, 3.6, -20.4, 2.8, mood, skin)
    for place in EYES:
        eye(d, *place, mood, skin, near=place is EYES[0])
    mouth(d, mood)


def one_eyed(d, mood, skin, brow):
    eye(d, 4.2, -14, 6, mood, skin)
    mouth(d, mood)


def uneven(d, mood, skin, brow):
    """The zombie's."""
    eye(d, -0.2, -12.6, 4.6, mood, skin)
    eye(d, 8, -12.2, 2.5, mood, skin, near=False)
    brows(d, mood, brow)
    mouth(d, mood)
    fine(d, "M2 -23.4L10 -19.4M3.6 -24.4l-1.2 3M6.4 -23.2l-1.2 3.2M9 -21.6l-1.2 3", shade(skin, 0.5), 1.2)


def fanged(d, mood, skin, brow):
    face(d, mood, skin, brow)
    for x in (3.6, 7):
        fine(d, f"M{x - 1} -4.4h2l-1 3z", line=0.9, fill=WHITE)


def gagged(d, mood, skin, brow):
    mood = AFRAID if mood == VILLAIN else mood
    eyes(d, mood, skin)
    brows(d, mood, brow)
    piece(d, "M-2 -7.6L12.4 -6.8L11.8 -1.6L-1.8 -1.8z", "#c9ced6", shift=1, line=1.4)


def loose_end(d):
    piece(d, "M-11 -8L-18.6 -3L-17 .6L-18 4L-14 3.6L-8 -2z", "#d9cfae", shift=1, line=2)


def one_eye_free(d, mood, skin, brow):
    piece(d, ellipse(0.4, -12.2, 6.4, 5), shade(skin, 0.62), shift=0, line=1.6)
    eye(d, *EYES[0], mood, skin)
    mouth(d, mood)


def carved(d, mood, skin, brow):
    lit = "#ffe26a"
    if mood == DEAD:
        for x in (-1, 8):
            fine(d, f"M{x - 2.6} -16.4l5.2 5.2m0 -5.2l-5.2 5.2", "#5b2a0c", 2.4)
        return fine(d, "M0 -6.4L3 -5L5 -6.8L8 -5L11 -6.8Q10 -1.6 5.4 -1.4Q1 -1.6 0 -6.4z", line=1.5, fill="#5b2a0c")
    tilt = 2.6 if mood == VILLAIN else 0.6
    fine(d, f"M-5 {-16 - tilt}L2.6 -14.8L1 -10.4H-3.6zM5.4 -14.8L11.4 {-16 - tilt}L10.6 -10.4H6.4z", line=1.5, fill=lit)
    fine(d, "M-4 -8L0 -6.4L2 -7.6L5 -5.6L7.4 -7.4L9 -6.2L12 -8.4Q10.6 -1.4 5 -1.4Q-1.6 -1.6 -4 -8z" if mood == VILLAIN
         else "M-1 -6.4H3L4 -4.8L5.4 -6.4H11Q9.4 -2.6 5 -2.6Q.6 -2.6 -1 -6.4z", line=1.5, fill=lit)


def gourd(d, skin, rough):
    piece(d, "M-2 -25Q-3 -30 -6 -31.4L-1 -32.4Q2 -30 2.4 -25z", "#5a8a3c", shift=0.8, line=2)
    piece(d, "M0 -25.6Q8 -28 12 -22.6Q15.4 -17 13.4 -8Q10 .4 3 -.4Q0 .6 -3 -.4Q-10 .4 -13.4 -8Q-15.4 -17 -12 -22.6"
             "Q-8 -28 0 -25.6z", skin)
    fine(d, "M-4 -25Q-9.4 -13 -4.6 -1M5 -25Q9.4 -22 10.6 -18", shade(skin, 0.75), 1.3)


def beaked(beak, wattle=RED):
    def paint(d, mood, skin, brow):
        eyes(d, mood, skin)
        brows(d, mood, brow)
        if wattle:
            piece(d, "M5 -4Q10.6 -4 9.6 1.4Q8.4 5.6 6 3.6Q3.4 5 3 1Q2.6 -3 5 -4z", wattle, shift=0.8, line=1.8)
        piece(d, "M2 -9.4Q9 -12 18.4 -5.4Q9 -3.4 3 -4z", beak, shift=0.8, line=1.8)
        if mood == VILLAIN:
            fine(d, "M3.6 -5.4Q9 -6 13 -7.4", line=1.2)
        elif mood == HERO:
            fine(d, "M3.6 -6.4H13.4", line=1.2)
    return paint


def tail_feathers(d):
    for i in range(7):
        d.placed(f"translate(-1.2 -12) rotate({-112 + i * 28})", lambda d: piece(
            d, "M-3 0L-4.6 -14Q0 -21.4 4.6 -14L3 0z", (RED, "#f08a24", GOLD)[i % 3], shift=1, line=2))


def comb(d):
    piece(d, "M-8 -23Q-12 -30 -7 -29.6Q-6 -33.4 -2 -31Q1 -34 4 -30.6Q9.4 -31.6 8 -23z", RED, shift=1)


def ribbon(colour):
    def paint(d):
        piece(d, "M-4 -26L-13 -31.4L-13.4 -22zM-4 -26L5 -31.4L5.4 -22z", colour, shift=1, line=2)
        piece(d, ellipse(-4, -26.2, 2.3), colour, shift=0.6, line=1.8)
    return paint


def crest(d):
    piece(d, "M-14.6 -14L-18.6 -20L-13.4 -20.6L-15.4 -27L-9.6 -26L-8.6 -32.2L-3 -28.6L1 -32.6L4 -28L9.4 -30L9 -22"
             "Q2 -25.6 -4 -23Q-10 -20 -10.4 -13z", "#5cc04a")
    fine(d, ellipse(-8.4, -6.4, 1.7), GOLD, 1.3)


def tufts(d):
    for x, y in ((-13.4, -12), (-15, -17), (-11, -19.6)):
        piece(d, ellipse(x, y, 3.6), "#f08a24", shift=1, line=2)
    for x, y in ((10.6, -22.6), (14.2, -19.6)):
        piece(d, ellipse(x, y, 3.4), "#f08a24", shift=1, line=2)


def red_nose(d):
    piece(d, ellipse(5.4, -8.4, 2.5), "#e23c34", shift=0.7, line=1.4)


def cheeks(colour):
    return lambda d: d.clipped(ellipse(0, -13, 11.5, 11.8),
                               lambda d: flat(d, ellipse(-4.6, -6.4, 2.6) + ellipse(11.4, -6.6, 2, 2.4), colour))


def swim_cap(d):
    piece(d, dome(-19.6), "#2f9bd8", lambda d: fine(d, "M-16 -22.6Q0 -26 16 -22.6", WHITE, 2.4))
    fine(d, "M-12.4 -14.6L-3 -12.6", INK, 2.6)
    for x, y, rx in EYES:
        d.shape(ellipse(x, y, rx + 1, 4.4), "#7fe0d0", line=1.8, extra='fill-opacity=".35"')


def striped_cap(d):
    piece(d, "M-12.6 -19.8L-12 -28.6Q0 -31.4 12 -28.6L12.6 -19.8Q0 -18.2 -12.6 -19.8z", "#e9e4d4",
          lambda d: [flat(d, rect(x, -34, 3, 18), "#3a3a40") for x in (-11.4, -5, 1.4, 7.8)])


def gift_cap(d):
    piece(d, "M-11.6 -20L-10 -27Q-2 -35 8 -30Q16 -27 16.4 -17.6L12 -18L10 -22z", "#2f7d4f", shift=1.6)
    piece(d, ellipse(15, -15.6, 3), WHITE, shift=0.8, line=2)
    piece(d, rect(-13.6, -23.6, 27, 5.2, 2.6), WHITE, shift=1, line=2)


def space_helmet(d):
    piece(d, ellipse(0, -13.2, 18.2, 18.2), "#f4f4f0", shift=2)
    for x, y in ((-15.6, -13), (0, -29), (15.6, -13)):
        flat(d, ellipse(x, y, 0.9), INK)


def ape(d, skin, rough):
    piece(d, ellipse(-11.4, -12, 3, 3.6), "#d2a781", shift=0.8, line=1.8)
    skull(d, skin)
    flat(d, ellipse(0.6, -14, 5.4, 5.4) + ellipse(8, -14, 4.2, 5.2) + ellipse(5, -5.6, 8, 5), "#d2a781")
    fine(d, "M4.6 -8.4v.6M6.8 -8.4v.6", line=1.4)


def long_muzzle(d, skin, rough):
    """The rat's."""
    for x, y, r in ((-9.6, -25, 6.6), (8.6, -26, 5.4)):
        piece(d, ellipse(x, y, r), skin, lambda d: flat(d, ellipse(x + .4, y + .6, r * .55), PINK), shift=1)
    piece(d, "M0 -26Q12 -26 12.6 -14L18 -8Q18 -4.6 13 -3Q8 0 0 0Q-12.6 -.6 -12.7 -13Q-12.6 -26 0 -26z", skin, shift=2.4)
    piece(d, ellipse(16.4, -7.8, 2.2), PINK, shift=0.6, line=1.6)
    fine(d, "M8 -6L1 -7.4M8 -4.6L1.4 -3.6", shade(skin, 0.6), 1)


def pig_skull(d, skin, rough):
    for path in ("M-11.6 -19L-14.6 -30L-3 -25.6z", "M12 -19L14.6 -29.6L4 -25.6z"):
        piece(d, path, skin, shift=1)
    skull(d, skin)


def pig_snout(d):
    piece(d, ellipse(6.6, -6.4, 4.6, 3.4), shade(PINK, 0.92), shift=0.6, line=1.6)
    flat(d, ellipse(5.2, -6.4, 0.8, 1.3) + ellipse(8.4, -6.4, 0.8, 1.3), INK)
    piece(d, "M-4 -24A5 5 0 0 1 6 -24z", GOLD, shift=0.8, line=1.8)
    fine(d, "M-5.4 -23.4H7.4", line=2.8)


def swirl(d, skin, rough):
    piece(d, "M-3 -22Q2 -25 .4 -31.6Q9 -30 7.6 -21z", skin, shift=1)
    piece(d, rect(-9.4, -24.6, 19, 9, 4.5), skin, shift=1.4)
    piece(d, rect(-12.4, -17.6, 25, 10.6, 5.3), skin, shift=1.6)
    piece(d, rect(-14.6, -9, 29.4, 9.6, 4.8), skin, shift=1.6)
    flat(d, rect(-9, -15, 18.4, 9.4), skin)


def egg(d, skin, rough):
    piece(d, "M0 -27.4Q12.6 -25 13 -11.4Q12.6 0 0 0Q-12.6 0 -13 -11.4Q-12.6 -25 0 -27.4z", skin, shift=2.6)
    fine(d, "M-6.6 -18Q-5 -21.6 -1.6 -22.8", WHITE, 2.2)


def horns(d):
    for path in ("M-10.4 -20.6Q-14 -26 -11 -31Q-9 -26 -4.6 -25.4z", "M10 -20.6Q14 -26 11.4 -31Q9 -26 4.4 -25.4z"):
        piece(d, path, "#f2e2c0", shift=0.8, line=2)


def bare_bones(d, mood, skin, brow):
    for (x, y, _), w in zip(EYES, (4.4, 3.6)):
        flat(d, ellipse(x, y, w, w * 1.05), INK)
        flat(d, ellipse(x + .8, y + .4, 1.3), RED)
    flat(d, "M4.4 -8.6l1.6 2.4h-3.2z", INK)
    fine(d, "M-2.6 -3.8H8.6M-.4 -5.2v2.8M2.6 -5.2v2.8M5.6 -5.2v2.8", line=1.4)
    fine(d, "M-4 -25L-2 -21.6L-5 -20L-3 -17.4", line=1.4)


def lamp_eye(d, mood, skin, brow):
    piece(d, rect(-6, -18.6, 18, 8.8, 3), INK, shift=0, line=1)
    piece(d, ellipse(5, -14.2, 3.4), "#f0483c", lambda d: flat(d, ellipse(4, -15.4, 1), WHITE), shift=0.6, line=1)
    fine(d, "M-.6 -5.2H9.6M2 -6.6v2.8M4.6 -6.6v2.8M7.2 -6.6v2.8", line=1.3)


def box_head(d, skin, rough):
    fine(d, "M0 -25V-29.4", line=3)
    piece(d, ellipse(0, -30, 2.3), RED, shift=0.6, line=1.8)
    piece(d, rect(-15, -16, 4, 8, 1.6), "#6b7480", shift=0.6, line=2)
    piece(d, rect(-12.4, -25.6, 25, 25.4, 3.4), skin)
    for x in (-9.4, 9.6):
        for y in (-22.4, -3.4):
            flat(d, ellipse(x, y, 1), INK)


everybody = {
    "hostage": Head(hair("#8a5a32", MESSY), face=gagged, shaved=True, hair="#5b3a20"),
    "ninja": Head(skull=in_colour("#3b3f6b"), face=slit("#3b3f6b"), behind=ninja_ends, ears=False),
    "zombie": Head(hair("#5a6348", THINNING), ZOMBIE, face=uneven, shaved=True),
    "punk": Head(crest, hair="#2f7a2a"),
    "cowboy": Head(both(cowboy_hat, neckerchief(RED)), hair="#5b3a20"),
    "lumberjack": Head(knitted_cap("#4b5a70", RED), under=beard("#8a4a24"), hair="#6a3618"),
    "armor": Head(visor, skull=in_colour(STEEL), face=slit(STEEL), ears=False),
    "samurai": Head(topknot),
    "caveman": Head(shaggy, hair="#4b2e1a"),
    "martian": Head(skin=MARTIAN, behind=feelers(MARTIAN, (-5, -9, -29), (5, 9.4, -29)), face=three_eyed, shaved=True,
                    ears=False),
    "pirate": Head(both(headscarf, eye_patch)),
    "vampire": Head(hair("#4a4458", WIDOWS_PEAK), "#d9dbe6", face=fanged, shaved=True),
    "roman": Head(centurion),
    "trapper": Head(fur_cap, hair="#5b3a20"),
    "clown": Head(both(tufts, red_nose), "#fbf7f2", under=cheeks("#f3a6bd"), shaved=True),
    "mummy": Head(skull=in_colour("#d9cfae", lambda d: fine(d, "M-14 -22L14 -19M-14 -17L14 -22M-14 -10L14 -6M-14 -4"
                                                               "L14 -8M-10 -1L8 -3", "#8f8462", 1.2)),
                  behind=loose_end, face=one_eye_free, ears=False, skin="#d9cfae"),
    "viking": Head(iron_cap, under=beard(GOLD), hair="#a87a1a"),
    "rick": Head(both(goggles, moustache(GINGER)), hair=GINGER),

    "santa": Head(gift_cap, under=beard(WHITE, 5), hair="#b9bec6"),
    "witch": Head(pointed_hat, behind=long_hair("#d2562c"), hair="#8a3214", shaved=True),
    "chinese": Head(both(festival_cap, moustache(BLACK, 1))),
    "valentine": Head(curls("#f5cf5a"), face=heart_eyes, hair="#b98a1e", shaved=True),
    "leprechaun": Head(low_hat, under=beard(GINGER, 4), hair="#a84a1a"),
    "bunny": Head(front_teeth, "#c9b7a6", behind=folded_ears, shaved=True, ears=False),
    "kong": Head(skin="#5c4a40", behind=space_helmet, skull=ape, shaved=True, ears=False),
    "pumpkin": Head(skin="#f08a2c", skull=gourd, face=carved, ears=False),
    "turkey": Head(skin="#a8714a", behind=tail_feathers, face=beaked("#f2b92c"), ears=False, shaved=True),
}
victims = {
    "gangster": Head(both(brimmed("#3a3d47", RED),
                          lambda d: fine(d, "M.4 -7.2Q3 -8.6 4.6 -7.8Q6.4 -9 9.4 -8", line=1.4))),
    "prisoner": Head(striped_cap),
    "swimmer": Head(swim_cap),
}
killers = {
    "killer": Head(hair(BLACK)),
    "chicken": Head(comb, "#f6f0e0", face=beaked("#f2a02c"), ears=False),
    "chicken2": Head(ribbon("#e2569b"), "#d29a66", face=beaked("#f2a02c"), ears=False),
    "nicky_larson": Head(brimmed("#8a5f3c", "#3b2a22"), behind=nothing,
                         under=hair(GINGER, "M-12.6 -8Q-14 -20 -10 -22H-5L-6.4 -8z"), hair="#a84a1a"),
    "hitman": Head(knitted_cap("#4b525c", "#3a3d45"),
                   under=lambda d: d.clipped(ellipse(0, -13, 11.4, 11.7), lambda d: stubble(d, "#c9c0b8")),
                   hair="#6b7480"),
    "pulp_fiction": Head(both(curls(BLACK, low=False), tinted_glasses())),
    "dovrak": Head(hair("#c3c9d2", PARTED), hair="#7d8590"),
    "old": Head(both(hair(SILVER, PARTED), moustache(SILVER)), hair="#a9afb8"),
    "girl": Head(hair("#9a2f2a", BOB), hair="#6a1d1a"),
    "girl_old": Head(both(hair("#b9bec6", BOB), round_glasses()),
                     behind=lambda d: piece(d, ellipse(-6, -28, 5.4, 4), "#b9bec6", shift=1), hair="#7d8590",
                     shaved=True),
    "robot": Head(skin=STEEL, skull=box_head, face=lamp_eye, ears=False),
    "rat": Head(skin="#9aa0a8", skull=long_muzzle, ears=False),
    "skull": Head(skin="#f6f0e0", face=bare_bones, ears=False),
    "cop": Head(peaked_cap("#33415c")),
    "black_cop": Head(both(tinted_glasses("#1d1e23", 1), peaked_cap("#2c303a", STEEL))),
    "homer": Head(round_glasses(), behind=lambda d: piece(d, ellipse(-11, -11, 4.6, 6.4), "#7a4a2a"), hair="#7a4a2a"),
    "soldier": Head(hard_hat_with_net),
    "poop": Head(skin="#8a5a34", skull=swirl, ears=False),
    "no_face": Head(skin="#5fa8e0", skull=egg, face=lambda *_: None, ears=False),
    "devil": Head(chin_beard("#2b2b33"), DEVIL, behind=horns),
    "pig": Head(pig_snout, PINK, skull=pig_skull, ears=False),
    "king": Head(crown, under=beard("#8a5a32", 1), hair="#5b3a20"),
    "old_king": Head(crown, under=beard(WHITE, 5.4), hair="#a9afb8"),
    "purple_martian": Head(skin=VISITOR, behind=feelers(VISITOR, (-6, -11, -27.6), (0, 0, -30), (6, 11, -27.6)),
                           face=one_eyed, ears=False),
}

# Name of the picture without "_head" -> head and mood.
heads = {}
for _key, _head in (everybody | victims).items():
    heads |= {_key: (_head, VILLAIN), f"{_key}_dead": (_head, DEAD)}
for _key, _head in (everybody | killers).items():
    heads[_key if _key == "killer" else f"killer_{_key}"] = (_head, HERO)


def paint(d, name):
    head, mood = heads[name]
    head.paint(d, mood)


def file_name(name):
    if name.endswith("_dead"):
        return f"Characters/{name[:-5]}_head_dead.png"
    return f"Characters/{'Killer/' if name.startswith('killer') else ''}{name}_head.png"


pictures = {file_name(name): lambda h=head, m=mood: h.picture(m) for name, (head, mood) in heads.items()}
