"""The wardrobe: a body sheet holds the nine limbs of a figure, which the game cuts apart and joins again."""
import math
from dataclasses import dataclass, field
from typing import Callable

from anatomy import ARM_TOP, DEVIL, HALF, LINE, MARTIAN, VISITOR, ZOMBIE, fine, fist, flat, limb, piece, seam
from kit import INK, SKIN, Drawing, ellipse, mix, polygon, rect, shade

# Each part's place on the sheet: the top of its box, in its middle.
SHEET = {
    "front_arm": (12.83, 8.33), "front_forearm": (12.83, 45), "back_arm": (91.17, 8.33), "back_forearm": (91.17, 45),
    "whole_torso": (52, 8.33), "front_thigh": (38.5, 64.26), "front_shin": (38.5, 98.43),
    "back_thigh": (65.5, 64.26), "back_shin": (65.5, 98.43),
}

GOLD, STEEL, LEATHER, RED, WHITE, ROPE = "#f2b92c", "#c3ccd6", "#7a4a2a", "#c8362e", "#ffffff", "#c99a52"


# Patterns: each gives a function that paints over a whole piece, on any limb. They go on across the elbow,
# 20 down the arm, and the knee, 17.5 down the leg, when these are whole numbers of their pitch.
KNEE_PITCH = 17.5 / 3


def stripes(colour, width=2.6, pitch=5, y=-8):
    def paint(d):
        for i in range(12):
            flat(d, rect(-30, y + i * pitch, 60, width), colour)
    return paint


def dots(colour, r=1.3, pitch=6):
    def paint(d):
        for row in range(-2, 10):
            for column in range(-5, 6):
                flat(d, ellipse((column + row % 2 / 2) * pitch, row * pitch * 0.8, r), colour)
    return paint


def checks(colour, pitch=20 / 3, width=2.2):
    def paint(d):
        for i in range(-5, 9):
            for d_path in (rect(i * pitch - width / 2, -10, width, 70), rect(-30, i * pitch - width / 2, 60, width)):
                d.shape(d_path, colour, ink=None, extra='fill-opacity=".45"')
    return paint


def spots(colour):
    def paint(d):
        for x, y, r in ((-12, 6, 2.4), (-3, 14, 2), (6, 8, 2.6), (13, 17, 2.2), (-11, 22, 2.6), (1, 25, 2.4),
                        (10, 31, 2.6), (-5, 35, 2.2), (-15, 36, 2), (4, 41, 2)):
            flat(d, ellipse(x, y, r, r * 0.75), colour)
    return paint


def wraps(colour, pitch=5):
    """Bandages round a limb or a chest."""
    def paint(d):
        for i in range(11):
            y, slope = i * pitch - 6, 2.5 if i % 2 else -2.5
            fine(d, f"M-20 {y + slope:g}L20 {y - slope:g}", colour, 1.1)
    return paint


def rings(colour):
    """Ring mail."""
    def paint(d):
        for row in range(-3, 17):
            for column in range(-7, 8):
                x = (column + row % 2 / 2) * 4
                fine(d, f"M{x - 1.8:g} {row * 3:g}q1.8 2.6 3.6 0", colour, 0.9)
    return paint


def glints(d):
    for x, y, length in ((-14, 24, 12), (-10, 24, 6), (-3, 12, 6), (9, 32, 7)):
        fine(d, f"M{x} {y}l{length * .6:g} {-length}", WHITE, 1.8)


def facets(d):
    for path, part in (("M-20 0L-6 12L-20 22z", .6), ("M-6 12L-20 22L-4 33z", .3), ("M20 6L8 20L20 30z", .6),
                       ("M8 20L-4 33H18z", .4),
                       ("M-6 5L6 8L-6 13z", .6), ("M6 9L-3 13L6 17z", .5)):
        flat(d, path, mix("#a9e3f2", WHITE, part))


def band(d, y, height, colour):
    """Over a limb, inside its ink and in its two tones."""
    flat(d, rect(-4.5, y, 7, height), colour)
    flat(d, rect(2.5, y, 2, height), shade(colour))


# Footwear covers the lower end of a leg; the sole is at 17.5.

def shoe(d, colour, toe=11.2):
    piece(d, f"M-6 16.4V12H4.2Q{toe / 2:g} 12.6 {toe - 3.2:g} 13Q{toe:g} 13.6 {toe:g} 16.4z", colour, shift=1)


def boot(d, colour, shaft=6.2):
    piece(d, f"M-6.2 16.4V{shaft:g}H6.2V11.4Q11.2 11.8 11.2 16.4z", colour, shift=1.4)


def spurred_boot(d, colour):
    piece(d, star(-8.6, 12, 3.4), GOLD, shift=0, line=1.4)
    boot(d, colour)
    fine(d, "M-3 6.4Q0 9.6 3 6.4", seam(colour), 1.2)


def fur_boot(d, colour):
    boot(d, colour, 8)
    piece(d, rect(-7.2, 5.6, 14.4, 4.6, 2.3), "#d8c3a0", shift=0.8, line=1.8)


def foot(d, colour):
    piece(d, "M-6 16.4V12.4L5.8 11Q11.4 12 11.2 16.4z", colour, shift=1)
    band(d, 8, 5.8, colour)
    fine(d, "M8.2 13.8V15.4", line=1)


def sandal(strap, shafts=(13.2,)):
    def paint(d, colour):
        foot(d, SKIN)
        for y in shafts:
            fine(d, f"M-3.8 {y - .4:g}L3.8 {y + .8:g}", strap, 1.8)
        fine(d, "M7.6 12.6L6.4 15.4", strap, 1.8)
        fine(d, "M-5.4 16.2H10.4", strap, 1.8)
    return paint


def slipper(d, colour):
    shoe(d, colour)
    piece(d, ellipse(7.6, 12.8, 2), WHITE, shift=0.5, line=1.2)


def heel(d, colour):
    foot(d, SKIN)
    piece(d, "M-6 16.4V13L-2 13.4Q3 14.8 5.4 12.4Q11 12.6 11.2 16.4H-1L-2.6 15.4L-3 16.4z", colour, shift=1)


def buckled_shoe(d, colour):
    shoe(d, colour)
    fine(d, rect(3.4, 12.4, 3.6, 3), GOLD, 1.3)


def hoof(d, colour):
    piece(d, "M-5 11.4H5.6L9.4 16.4H-6z", colour, shift=1)
    fine(d, "M4.6 13.4L5.4 16.4", seam(colour), 1.2)


def paw(d, colour):
    piece(d, "M-6.4 16.4Q-7 10.4 0 10.6Q11.4 10.2 11.2 16.4z", colour, shift=1)
    fine(d, "M4.6 13.4V15.6M7.8 13.6V15.6", line=1.1)


def straight_shoe(d, colour):
    shoe(d, colour)
    fine(d, "M-6 16.2H11", WHITE, 1.2)


# Hands at the end of the forearm; the grip is at 15.5.

def three_fingers(d, colour):
    for x in (-3.6, 0, 3.6):
        piece(d, ellipse(x, 18, 1.9, 4), colour, shift=0.6, line=1.8)
    piece(d, ellipse(0, 14, 5), colour, shift=1)


def pincer(d, colour):
    piece(d, "M-3 10H3L5.8 14.6L3.6 20.6L1.6 19.4L2.4 15.6H-2.4L-1.6 19.4L-3.6 20.6L-5.8 14.6z", colour, shift=1,
          line=2)


@dataclass
class Costume:
    """One row of the wardrobe. Sleeves and trousers end so many units down the arm or leg."""
    coat: Callable  # paints the torso: (drawing, costume)
    top: str
    legs: str
    shoes: str
    skin: str = SKIN
    gloves: str = None
    sleeves: str = None  # else as the top
    sleeve: float = 31
    trousers: float = 31
    stockings: str = None
    weave: Callable = None  # patterns of top and legs
    leg_weave: Callable = None
    footwear: Callable = shoe
    hand: Callable = fist
    flare: float = HALF  # half width of the trousers' lower end
    over_legs: bool = False
    marks: dict = field(default_factory=dict)  # by limb or by front and back limb: what is painted on top

    def paint(self, d, part):
        name = part.split("_")[1]
        getattr(self, name)(d)
        for mark in (name, part):
            if mark in self.marks:
                self.marks[mark](d)

    def torso(self, d):
        self.coat(d, self)

    def arm(self, d):
        cloth = self.sleeves or self.top
        if self.sleeve >= 20:
            return limb(d, 20, cloth, self.weave, y=ARM_TOP, open_end=True)
        limb(d, 20, self.skin, y=ARM_TOP, open_end=True)
        if self.sleeve:
            limb(d, self.sleeve, cloth, self.weave, y=ARM_TOP, half=HALF + 0.4)

    def forearm(self, d):
        self.hand(d, self.gloves or self.skin)
        if self.sleeve < 31:
            limb(d, 11, self.skin, open_end=True)
        if self.sleeve > 20:
            limb(d, self.sleeve - 20, self.sleeves or self.top, self.weave)

    def thigh(self, d):
        if self.trousers >= 17.5:
            limb(d, 17.5, self.legs, self.leg_weave, open_top=True, open_end=True)
        else:
            limb(d, 17.5, self.skin, open_top=True, open_end=True)
            if self.trousers:
                limb(d, self.trousers, self.legs, self.leg_weave, open_top=True, half=HALF + 0.4)

    def shin(self, d):
        if self.trousers < 31:
            limb(d, 13, self.stockings or self.skin)
        if self.trousers > 17.5:
            limb(d, self.trousers - 17.5, self.legs, self.leg_weave, end=self.flare)
        self.footwear(d, self.shoes)

    def sheet(self):
        d = Drawing(104, 124.26, LINE)
        for part, (x, y) in SHEET.items():
            d.placed(f"translate({x} {y})", lambda d: self.paint(d, part))
        return d


# Coats. The figure is turned a little: its front's middle is at x = 4.
MIDDLE = 4
TRUNK = "M-9 .6Q-16.4 1.4 -17.4 6L-15.8 33H15.8L17.4 6Q16.4 1.4 9 .6z"


def seat(d, c):
    """The trousers' upper end, out of which the thighs grow."""
    piece(d, "M-14 26H14L12.55 39H-12.55z", c.legs, c.leg_weave)


def trunk(d, c, details=None, path=TRUNK, colour=None):
    def inside(d):
        for paint in (c.weave, details):
            if paint:
                paint(d)
    piece(d, path, colour or c.top, inside)


def belt(d, colour=LEATHER, buckle=GOLD, y=30.2, height=3.8):
    piece(d, rect(-16.4, y, 32.8, height, 1), colour, shift=1, line=1.8)
    if buckle:
        fine(d, rect(MIDDLE - 2.4, y, 4.8, height, 0.6), buckle, 1.5)


def buttons(d, colour, ys, x=MIDDLE, r=1.1):
    for y in ys:
        flat(d, ellipse(x, y, r), colour)


def tie(d, colour, length=19):
    fine(d, f"M2.6 1.2H6L5.4 4.6L6.8 {length - 5}L4.2 {length}L1.8 {length - 5}L3.2 4.6z", line=1, fill=colour)


def bow(d, colour):
    fine(d, "M4 4L-.6 1.6V6.6zL8.6 1.6V6.6z", line=1.1, fill=colour)


def suit(neck=tie, neck_colour="#22304a", shirt=WHITE, lapels=None, waistcoat=None, tails=False):
    def coat(d, c):
        line, lapel = seam(c.top), lapels or shade(c.top, 1.16)
        if tails:
            piece(d, "M-15.8 28L-20.6 45.4L-13.6 43.6L-9 30z", c.top, shift=1)
        seat(d, c)
        trunk(d, c)
        flat(d, "M-4.6 1L4 22L12.6 1z", shirt)
        if waistcoat:
            piece(d, "M-4 9L4 16L11.6 9L10 26L7 33H1L-2 26z", waistcoat, shift=1, line=1.4)
            buttons(d, GOLD, (20, 24.4, 28.8))
        neck(d, neck_colour)
        fine(d, "M-4.6 .6L-8.6 3.6L-7 7.6L-8.8 9L4 22L-1.4 9.6z", line, 1.2, lapel)
        fine(d, "M12.6 .6L14.6 3.6L13.2 7.6L14.2 9L4 22L8.4 10z", line, 1.2, lapel)
        if not waistcoat:
            fine(d, "M4 22V32", line)
            buttons(d, line, (25, 29.4), x=1)
    return coat


def roped_shirt(d, c):
    seat(d, c)
    trunk(d, c)
    fine(d, "M-1 .8L4 6L9 .8M4 6V12")
    for y in (13, 20.4):
        piece(d, rect(-17.6, y, 35.2, 4.4, 2), ROPE, shift=0, line=1.8,
              details=lambda d: fine(d, "".join(f"M{x} {y}l2.6 4.4" for x in range(-18, 20, 4)), shade(ROPE, 0.7), 1))


def bare_chest(d, c):
    seat(d, c)
    trunk(d, c, lambda d: fine(d, "M-6 13.4Q-1 16 3 13.4M6 13.4Q10 15.6 13.4 13.2M4.4 24.6v1.4",
                               shade(c.skin, 0.6), 1.3), colour=c.skin)
    piece(d, rect(-15.2, 30.4, 30.4, 3.6, 1), shade(c.legs, 0.92), shift=0, line=1.6)


def wrapped_jacket(d, c):
    seat(d, c)
    trunk(d, c)
    flat(d, "M0 1L4 9L9.6 1z", "#d9dbe6")
    fine(d, "M-1 .8L5 11L14 30M9.8 .8L5 11L-3 24", seam(c.top), 1.8)
    piece(d, rect(-16.6, 22.6, 33.2, 6, 1.6), RED, shift=1)
    piece(d, "M7 27L4.6 37.6L9 36.6L11 38.6L12.4 27z", RED, shift=1, line=1.8)
    piece(d, rect(6, 21.6, 7.4, 7.6, 2.4), RED, shift=1, line=1.8)


def torn_shirt(d, c):
    seat(d, c)
    piece(d, "M-9 .6H9.4L5 14z", c.skin)
    trunk(d, c, path="M-9 .6Q-16.4 1.4 -17.4 6L-16.2 31L-11 35L-7 30.4L-1 34L4 29.6L8.4 34L12 30.6L16 33L17.4 6"
                     "Q16.4 1.4 9 .6L4 8z")
    fine(d, "M-12 16L-7 13.6L-5 17L-.6 16.4L-3 21L-8 20L-10.6 23z", line=1.4, fill=c.skin)
    fine(d, "M8 20L13 18L14 24L10 25.6z", line=1.4, fill=c.skin)


def open_vest(vest, shirt=None, studs=None, stitch=None):
    """A vest over a shirt, or over the bare chest."""
    def coat(d, c):
        seat(d, c)
        trunk(d, c, colour=shirt or c.top)
        for path in ("M-9 .6Q-16.4 1.4 -17.4 6L-15.8 33H-4L-3 14L-5 .8z",
                     "M11 .8L10.6 14L12 33H15.8L17.4 6Q16.4 1.4 11 .8z"):
            piece(d, path, vest, shift=1, line=1.8)
        if studs:
            buttons(d, studs, (5, 10, 15, 20, 25, 30), x=-6.4, r=1)
            buttons(d, studs, (6, 11, 16, 21, 26, 31), x=13.4, r=1)
        if stitch:
            fine(d, "M-13.6 10H-7M-13.6 10V14H-7", stitch, 1.2)
    return coat


def cowboy_outfit(d, c):
    open_vest(LEATHER, stitch="#b98a58")(d, c)
    fine(d, "M4 6V29", line=1.2)
    belt(d, "#4b2f1c", None)
    fine(d, star(MIDDLE, 32, 4.6), line=1.3, fill=GOLD)


def star(x, y, r, inner=0.45):
    return polygon(*((x + r * (inner if i % 2 else 1) * math.sin(i * math.pi / 5),
                      y - r * (inner if i % 2 else 1) * math.cos(i * math.pi / 5)) for i in range(10)))


def braced_shirt(braces):
    def coat(d, c):
        seat(d, c)
        trunk(d, c)
        fine(d, "M-1 .8L4 6.4L9 .8M4 6.4V32")
        for x, lean in ((-9.6, 1.4), (11, -1)):
            piece(d, f"M{x} 1H{x + 3.4}L{x + 3.4 + lean} 33H{x + lean}z", braces, shift=0.6, line=1.5)
    return coat


def plate(d, c):
    trunk(d, c, path="M-13 28L-15.4 39H15.4L13 28z", colour=c.legs)
    fine(d, "M-5 33V38M5 33V38")
    trunk(d, c, path="M-9 .6Q-16.4 1.4 -17.6 6Q-18 19 -13.6 31H13.6Q18.4 19 17.6 6Q16.4 1.4 9 .6z")
    fine(d, "M-8 1Q2 8.4 10 1M4 5.6L6 17L4 30.6")
    buttons(d, seam(c.top), (8.6, 15, 22), x=-9.6, r=1)
    buttons(d, seam(c.top), (8.6, 15, 22), x=13, r=1)


def laced_plates(d, c):
    seat(d, c)
    trunk(d, c)
    for y in (10, 17, 24):
        fine(d, f"M-17 {y}H17", line=1.6)
        fine(d, "".join(f"M{x} {y - 2}v4" for x in range(-12, 16, 5)), GOLD, 1.5)
    flat(d, "M-3 1L4 6.6L10 1z", "#f2efe6")
    fine(d, "M-4 .8L4 7L11 .8")
    piece(d, rect(-16.6, 29, 33.2, 4.4, 1.4), "#d2b277", shift=1, line=1.8)


def fur_over_shoulder(d, c):
    trunk(d, c, lambda d: fine(d, "M5 14.4Q10 16.4 13.4 14", shade(SKIN, 0.6), 1.3), colour=SKIN)
    piece(d, "M-17 4Q-13 0 -7 .6L17 20L17.6 42L12 39.6L8 45L2 40.6L-4 45.4L-9 40.4L-14 44.4L-17.6 41z", c.top,
          spots("#8a5428"))


def ringed_suit(d, c):
    seat(d, c)
    trunk(d, c)
    fine(d, "M-6 1Q4 7 11 1", line=1.6)
    fine(d, ellipse(MIDDLE, 15.6, 6), "#f2e27a", 3)
    fine(d, ellipse(MIDDLE, 15.6, 7.8))
    fine(d, ellipse(MIDDLE, 15.6, 4.2))


def pirate_coat(d, c):
    seat(d, c)
    trunk(d, c, stripes("#b8443c", 3, 6, 4), colour="#f2efe6")
    for path in ("M-9 .6Q-16.4 1.4 -17.4 6L-16.6 33.6H-6L-2.4 16L-5 .8z",
                 "M11 .8L10 16L12.6 33.6H16.6L17.4 6Q16.4 1.4 11 .8z"):
        piece(d, path, c.top, shift=1)
    buttons(d, GOLD, (8, 14, 20, 26, 31), x=-8, r=1.2)
    piece(d, "M-6.4 26.4H12.2L12.6 32.8H-7z", RED, shift=1, line=1.8)


def leather_breastplate(d, c):
    for i, x in enumerate(range(-17, 17, 5)):
        piece(d, f"M{x} 29H{x + 5}L{x + 5.4 + i * .1} 44.6H{x - .6 + i * .1}z",
              shade(c.top, 0.86) if i % 2 else "#8a3a2a", shift=1, line=1.6)
        flat(d, ellipse(x + 2.5, 41, 1), GOLD)
    trunk(d, c)
    fine(d, "M-9 13.4Q-2 18 3.6 13.6Q9 17.4 14 13.4M4 14V26M-1.4 20Q4 22.4 9.4 20", shade(c.top, 0.55), 1.4)
    fine(d, "M-6 .8Q4 8 10 .8", GOLD, 2)
    belt(d, LEATHER, GOLD, y=28.4)


def fringes(y, x0=-16, x1=16, colour="#d8b17c"):
    return lambda d: fine(d, "".join(f"M{x} {y}v4.6" for x in range(x0, x1 + 1, 3)), colour, 1.5)


def hide_jacket(d, c):
    seat(d, c)
    trunk(d, c, lambda d: [fine(d, "M-18 12.4Q4 18.4 18 12.4"), fringes(15.6)(d), fringes(28.8)(d)])
    fine(d, "M0 .8L4 12L9 .8M2 5.4L7 7M2.6 8.6L6.4 9.8")
    belt(d, "#5b3d26", None, y=24.4, height=3.4)


def clown_suit(d, c):
    seat(d, c)
    trunk(d, c, lambda d: flat(d, rect(MIDDLE, -2, 20, 40), c.legs))
    for y in (11.4, 19.2, 27):
        piece(d, ellipse(MIDDLE, y, 3), c.shoes, shift=0.8, line=1.6)
    ruff = "".join(f"{'M' if i == 0 else ''}{'-14 2' if i == 0 else ''}q2 6.4 4.7 0" for i in range(6))
    piece(d, ruff + "Q0 -6 -14 2z", WHITE, shift=1, line=1.6)


def prison_shirt(d, c):
    seat(d, c)
    trunk(d, c)
    fine(d, "M-2 .8Q4 6.6 9 .8", line=1.8)
    piece(d, rect(6, 10, 8.4, 5.6, 0.6), WHITE, shift=0.6, line=1.4)


def bandages(d, c):
    trunk(d, c, path="M-13 26L-14.4 39H14.4L13 26z")
    trunk(d, c)
    piece(d, "M9 26L14 25.4L17.6 37.4L14.6 36.4L13.4 39.4z", c.top, shift=1, line=1.6)


def ring_mail(d, c):
    seat(d, c)
    trunk(d, c, rings(shade(c.top, 0.68)))
    piece(d, "M-15.4 3.4Q-16 -2 -8 .6H10Q16.4 -2 15.4 4Q14 9.6 10.6 7.6Q8.6 11.4 4 9Q0 12 -3.6 8.6Q-8 11 -9.6 7.4"
             "Q-14 8.6 -15.4 3.4z", "#7b5a44", shift=1.4, line=2)
    belt(d, "#5b4030", None, y=26.4, height=5.6)
    piece(d, ellipse(MIDDLE, 29.2, 4), GOLD, shift=0.8, line=1.6)


def apron(d, c):
    seat(d, c)
    trunk(d, c)
    fine(d, "M-4.4 9V.8M12.6 9V.8", "#c89a1e", 2.4)
    piece(d, "M-5.6 8H13.4L14.4 16Q15.4 26 13.4 33.6H-9.4Q-11 26 -8 16z", "#f5cf3a", shift=1.6)
    piece(d, rect(-2.4, 20.6, 13, 7.4, 1.4), "#f5cf3a", shift=0.8, line=1.4)


def robe(d, c, border=None, width=18.4, long=False):
    """Falls over the thighs; a long one goes on there (see skirt) and has no ink below."""
    sides = f"M-{width:g} 45L-16.4 26L-17.4 6Q-16.4 1.4 -9 .6H9Q16.4 1.4 17.4 6L16.4 26L{width:g} 45"
    piece(d, sides + "z", c.top, border and (lambda d: piece(d, rect(-30, 39.6, 60, 9), border, shift=0, line=1.8)),
          shift=0 if long else 2, ink=None)
    d.shape(sides + ("" if long else "z"), line=LINE)


def skirt(colour, length=15, border=None):
    """Marks for both thighs: the near half overlaps the far one in a fold. The game darkens the far
    thigh, which the far half makes up for: it's one cloth."""
    def half(way):
        cloth, hem = (c and shade(c, 1.25 if way > 0 else 1) for c in (colour, border))

        def paint(d):
            piece(d, polygon((7.4 * way, -1), (-10.6 * way, -1), (-10.6 * way, length), (10 * way, length)), cloth,
                  shift=0, ink=None,
                  details=hem and (lambda d: piece(d, rect(-20, length - 4.6, 40, 9), hem, shift=0, line=1.8)))
            fine(d, f"M{-10.6 * way:g} 6V{length}")
            d.shape(f"M{7.4 * way:g} -1L{10 * way:g} {length}H{-10.6 * way:g}", line=LINE)
        return paint
    return {"front_thigh": half(-1), "back_thigh": half(1)}


def gift_coat(d, c):
    robe(d, c, border=WHITE)
    piece(d, rect(1.4, 1, 5.4, 39, 2), WHITE, shift=0.8, line=1.6)
    piece(d, "M-10 2.4Q-9 -1 -4 0H11Q14.6 -.4 14 3.4Q11 8.4 4 7Q-7 8.6 -10 2.4z", WHITE, shift=1, line=1.8)
    belt(d, LEATHER, GOLD, y=24.6, height=5)


def patched_dress(d, c):
    robe(d, c, width=15, long=True)
    fine(d, "M-2 .8L4 8L9 .8M4 8V13M1.6 10.4H6.4")
    piece(d, rect(-11, 32, 8, 7.4), "#4f9a8c", shift=0.8, line=1.5)
    piece(d, polygon((7, 35), (13.4, 34), (14, 40.6), (8, 41.2)), "#d8577a", shift=0.8, line=1.5)
    belt(d, "#3c2a52", GOLD, y=22.6, height=4)


def festival_jacket(d, c):
    seat(d, c)
    trunk(d, c, lambda d: fine(d, "".join(ellipse(x, y, 4) for x, y in ((-9, 14), (13, 20), (-9, 27))),
                               shade(c.top, 0.72), 1.6))
    piece(d, "M-3 -.6H10L9 4H-1.6z", GOLD, shift=0.6, line=1.5)
    fine(d, "M4 4V32")
    for y in (9, 15.4, 21.8, 28.2):
        fine(d, f"M.4 {y}H7.6", GOLD, 2.2)
        flat(d, ellipse(MIDDLE, y, 1.5), GOLD)
    fine(d, "M-15.4 31.4H15.4", GOLD, 2)


HEART = "M0 4.6C-8.6 -1 -5 -6.6 -1.9 -5.6Q-.4 -5 0 -3.4Q.4 -5 1.9 -5.6C5 -6.6 8.6 -1 0 4.6z"


def heart_tunic(d, c):
    robe(d, c)
    fine(d, "M-4 .8Q4 8 11 .8", WHITE, 2)
    d.placed("translate(4 16) scale(1.35)", lambda d: piece(d, HEART, "#d8344f", shift=0.8, line=1.4))
    belt(d, "#d8577a", None, y=26, height=3.6)
    fine(d, "M-17 41.4H17", "#d8577a", 1.8)


def clover_waistcoat(d, c):
    seat(d, c)
    trunk(d, c, colour=c.sleeves)
    piece(d, "M-8 .8Q-14 2 -14.4 6L-14 31L-4 35L4 31L10 35L14.4 31L15 6Q14 2 11 .8L4 14z", c.top, shift=1.4, line=2)
    buttons(d, GOLD, (18, 22.6, 27.2), r=1.3)
    bow(d, "#f08a24")


def fur_suit(belly):
    def coat(d, c):
        seat(d, c)
        trunk(d, c, path="M-9 .6Q-16.4 1.4 -17.4 6Q-18.4 24 -14.4 33.4H14.4Q18.4 24 17.4 6Q16.4 1.4 9 .6z")
        flat(d, ellipse(MIDDLE - .4, 20.6, 9.6, 12), belly)
        fine(d, "M2 12.4L4 14.6L6.4 12.4M1.4 18.4L4 20.8L6.8 18.4", shade(belly, 0.75), 1.3)
    return coat


def harness(d, c):
    fur_suit("#7a6456")(d, c)
    for path in ("M-10 1H-5.4L-1 16H-6z", "M10 1H14L11 16H7z"):
        piece(d, path, "#f08a24", shift=0.8, line=1.6)
    belt(d, "#f08a24", None, y=28, height=4.6)
    piece(d, rect(-3.4, 13.4, 15, 9.4, 1.6), WHITE, shift=1, line=1.8)
    for x, colour in ((0, RED), (4, GOLD), (8, "#4c9a57")):
        flat(d, ellipse(x, 18, 1.4), colour)


def riveted(d, c):
    suit(neck_colour=RED, shirt="#dfe6ec")(d, c)
    for x, y in ((-13, 8), (-13, 29), (13.2, 14), (12.6, 29), (-13, 18)):
        flat(d, ellipse(x, y, 1), INK)


def fitted_jacket(d, c):
    piece(d, "M-12 27L-14.4 45H14.4L12 27z", c.legs, shift=0, ink=None)
    d.shape("M-14.4 45L-12 27H12L14.4 45", line=LINE)
    trunk(d, c, path="M-9 .6Q-15.4 1.4 -16.4 6Q-16 14 -12.6 20Q-13.4 26 -15.4 32H15.4Q13.4 26 12.6 20Q16 14 16.4 6"
                     "Q15.4 1.4 9 .6z")
    flat(d, "M-3 1L4 16L11 1z", WHITE)
    line = seam(c.top)
    fine(d, "M-3 .6L-7 4L4 17.4L0 9z", line, 1.2, shade(c.top, 1.16))
    fine(d, "M11 .6L14 4L4 17.4L8 9z", line, 1.2, shade(c.top, 1.16))
    fine(d, "M4 17.4V31", line)
    buttons(d, line, (20.6, 25), x=1.4)


def short_coat(d, c):
    seat(d, c)
    trunk(d, c, lambda d: fine(d, "M-6 14H14M-6 20H14M-6 26H14", shade(c.top, 0.8), 1.2))
    for path in ("M-9 .6Q-16.4 1.4 -17.4 6L-16.4 33.4H-5L-2.4 12L-6 .8z",
                 "M12 .8L10.6 12L12.4 33.4H16.4L17.4 6Q16.4 1.4 12 .8z"):
        piece(d, path, c.sleeves, shift=1, line=2)
    piece(d, rect(-5, -1, 16.6, 6, 2.6), c.top, shift=1, line=1.8)


def wide_collar(d, c):
    seat(d, c)
    trunk(d, c)
    flat(d, "M-2 1L4 14L10 1z", SKIN)
    fine(d, "M1.4 1.4Q4 9 7 1.4", GOLD, 1.2)
    for path in ("M-2.4 .6L-10 2.4L-8 10L4 14z", "M10.4 .6L15.4 2.4L13.8 10L4 14z"):
        fine(d, path, fill=c.top)
    fine(d, "M4 14V30")
    belt(d, c.shoes, GOLD)


def bib_overalls(shirt):
    def coat(d, c):
        seat(d, c)
        trunk(d, c, colour=shirt)
        piece(d, "M-7 12.6H14L15.6 24V35H-15.4V24Q-9 21 -7 12.6z", c.legs, shift=1.4, line=2)
        for path in ("M-11 1H-7L-4 14.6H-8z", "M12 1H15.4L14.6 14.6H10.6z"):
            piece(d, path, c.legs, shift=0.6, line=1.6)
        buttons(d, GOLD, (13.4,), x=-5.6, r=1.7)
        buttons(d, GOLD, (13.4,), x=12.4, r=1.7)
        fine(d, rect(-.4, 15.6, 9, 6, 1.2))
        belt(d, LEATHER, GOLD, y=27.4, height=4.4)
        piece(d, rect(-12.6, 27, 6.4, 8, 1.4), "#9a6a3c", shift=0.8, line=1.5)
        fine(d, "M-10 27V23.4M-8 27V24.4", STEEL, 1.8)
    return coat


def trench_coat(d, c):
    seat(d, c)
    trunk(d, c, path="M-9 .6Q-16.4 1.4 -17.4 6L-15 25L-16.8 33.4H16.8L15 25L17.4 6Q16.4 1.4 9 .6z")
    flat(d, "M-2 1L4 11L10 1z", WHITE)
    tie(d, "#5d6a4a", 13)
    fine(d, "M-4 .4L-10.4 2.6L-8 10.4L4 14L0 7z", fill=shade(c.top, 1.1))
    fine(d, "M11.6 .4L15.6 2.6L14 9.4L4 14L8 7z", fill=shade(c.top, 1.1))
    fine(d, "M4 14L4.6 33")
    for x in (-1.4, 9):
        buttons(d, INK, (17, 21.4, 30.6), x=x)
    belt(d, shade(c.top, 0.78), GOLD, y=24.2, height=4)


def field_jacket(rope=False, vest=None):
    def coat(d, c):
        seat(d, c)
        trunk(d, c)
        fine(d, "M-3 .8L-6 4L0 8.6L4 4.6L8 8.6L12.6 4L10 .8", fill=shade(c.top, 1.1))
        fine(d, "M4 5V30")
        for x in (-11.4, 6.6):
            piece(d, rect(x, 11.4, 7.6, 7.4, 1), c.top, shift=0.8, line=1.5)
            fine(d, f"M{x} 14h7.6", line=1.2)
        if rope:
            fine(d, "M-13.4 3L14 28", INK, 5.4)
            fine(d, "M-13.4 3L14 28", ROPE, 3)
            fine(d, "".join(f"M{x} {y}l.6 2.6" for x, y in ((-9, 5.4), (-4, 10), (1, 14.6), (6, 19), (11, 23.6))),
                 shade(ROPE, 0.7), 1)
        belt(d, "#4b3a28" if vest is None else vest)
        if vest:
            for x in (-14, -7, 9):
                piece(d, rect(x, 28.6, 5.8, 7, 1), shade(c.top, 0.86), shift=0.8, line=1.6)
    return coat


def belly_jumper(d, c):
    seat(d, c)
    trunk(d, c, path="M-9 .6Q-16.4 1.4 -17.4 6Q-20.6 24 -14.6 33Q0 34.4 15.4 33Q21.6 22 17.4 6Q16.4 1.4 9 .6z")
    fine(d, "M-4 .8L4 7.4L11 .8", fill=WHITE)


def bones(d, c):
    trunk(d, c, path="M-14 26H14L12.55 39H-12.55z")
    trunk(d, c)
    fine(d, "M4 4V31", WHITE, 2.8)
    for y, w in ((7, 9), (12.4, 10), (17.8, 9), (23.2, 6.4)):
        fine(d, f"M{4 - w} {y + 2.4}Q{4 - w * .6:g} {y - 1} 4 {y}Q{4 + w * .6:g} {y - 1} {4 + w} {y + 2.4}", WHITE, 2.4)
    fine(d, "M-5.6 33Q4 28 13 33Q9 37 4 34.6Q-1 37 -5.6 33z", WHITE, 1.4, WHITE)


def bone(y0, y1):
    return lambda d: (flat(d, "".join(ellipse(x, y, 1.9) for x in (-1.5, 1.5) for y in (y0, y1)), WHITE),
                      fine(d, f"M0 {y0}V{y1}", WHITE, 2.4))


def uniform(vest=None):
    def coat(d, c):
        seat(d, c)
        trunk(d, c)
        line = seam(c.top)
        fine(d, "M-3 .8L-5 4L1 8L4 4L7.4 8L12 4L10 .8", line, 1.3, shade(c.top, 1.12))
        tie(d, "#22304a" if vest is None else "#111318", 20)
        if vest:
            piece(d, "M-8 6L-1 11H9L14 6L15 30H-14.4L-13.6 9z", vest, shift=1.4, line=1.8)
            fine(d, "M4 11V30", line)
            for x in (-11, 6.6):
                piece(d, rect(x, 20, 7, 6.4, 1), vest, shift=0.8, line=1.4)
        else:
            fine(d, "M-12 11.4H-5V17H-12zM-12 13H-5", line, 1.2)
        fine(d, "M9 11.4L12 10.2L15 11.4Q15 16 12 17.8Q9 16 9 11.4z", line=1.2, fill=GOLD)
        belt(d, "#1d1e23", STEEL)
    return coat


def jersey(d, c):
    seat(d, c)
    trunk(d, c)
    fine(d, "M-3.4 .8L4 8.4L11 .8", fill=WHITE)


def frock_coat(d, c):
    fine(d, "M-13 34Q-22.4 38 -22.6 30Q-22.6 26 -20.4 23", INK, 4.4)
    fine(d, "M-13 34Q-22.4 38 -22.6 30Q-22.6 26 -20.4 23", c.top, 1.8)
    piece(d, "M-20.6 17L-16.8 24.4H-24.6z", c.top, shift=0.8, line=1.6)
    suit(bow, "#2b2b33", waistcoat="#2b2b33", tails=True)(d, c)


def target(d, x=MIDDLE, y=16.4, r=8.4):
    for i, colour in enumerate((RED, WHITE, RED)):
        d.shape(ellipse(x, y, r - i * r / 3), colour, line=1.2, ink=None if i else INK)


def t_shirt(d, c):
    seat(d, c)
    trunk(d, c)
    fine(d, "M-3.4 .8Q4 8 11 .8", line=1.6)
    fine(d, ellipse(MIDDLE, 16.6, 9), WHITE, 1.6)
    target(d)


def royal_robe(worn=False):
    def ermine(d, path):
        piece(d, path, "#fbf7ea" if not worn else "#dcd6c4", lambda d: [
            flat(d, ellipse(x, y, 0.9, 1.5), INK) for x in range(-20, 22, 5) for y in (3, 8, 14, 20, 26, 32, 38, 43)],
            shift=1, line=1.8)

    def coat(d, c):
        robe(d, c, width=15, long=True)
        flat(d, "M-1 5H9L9 45H-1z", "#f2d15a" if not worn else "#8d97a3")
        ermine(d, "M-1.6 5L-3.4 45H1.4L3 8z")
        ermine(d, "M9.4 5L10.8 45H6L5 8z")
        ermine(d, "M-9 .4Q-16.6 1.4 -17 7.4Q-9 13 4 12.4Q14 12.4 17 7.4Q16.6 1.4 9 .4z")
        if worn:
            piece(d, polygon((-14.6, 20), (-8.4, 19), (-7.6, 26), (-14, 26.6)), "#a9864a", shift=0.8, line=1.5)
    return coat


def caped_suit(d, c):
    piece(d, "M-14 2L-24.6 42L-18 45.4L-12 38L12 38L18 45.4L24.6 42L15 2z", RED)
    seat(d, c)
    trunk(d, c, lambda d: [flat(d, "M-20 0H-11.4V40H-20zM13.6 0H20V40H13.6z", c.legs)])
    piece(d, "M-10 .6Q4 10.6 12 .6z", RED, shift=0.6, line=1.6)
    target(d, y=18)
    belt(d, "#2b2b33", GOLD)


def target_suit(d, c):
    seat(d, c)
    trunk(d, c, glints)
    piece(d, rect(-4.6, -1, 16, 5.2, 2.4), c.skin, shift=0.8, line=1.6)
    target(d)


# Marks on single limbs.

def cuff(colour, y=8.4, height=4.4):
    return lambda d: piece(d, rect(-6.8, y, 13.6, height, 1.8), colour, shift=0.8, line=1.8)


def lines(path, colour, width=1.5):
    return lambda d: fine(d, path, colour, width)


def patch(path, colour):
    return lambda d: fine(d, path, line=1.4, fill=colour)


def shoulder_plate(colour, lace=None):
    def paint(d):
        piece(d, "M-7 2.4Q0 -5 7 2.4V13H-7z", colour, shift=1.2, line=2)
        fine(d, "M-6.4 5H6.4M-6.4 9H6.4", lace or INK, 1.4)
    return paint


def rivets(*points):
    return lambda d: [flat(d, ellipse(x, y, 1), INK) for x, y in points]


def rolled_stocking(colour):
    """Ends below the knee."""
    return lambda d: (band(d, 0, 5, SKIN), band(d, 5, 2, colour))


SPIRAL = "M-3.6 5.6L3.6 6.8M-3.6 9L3.6 10.2"
BLUE, GRAY, JEANS = "#3d6291", "#8a8f98", "#4f6f9c"


def plumber(colour, shirt):
    return Costume(bib_overalls(shirt), shirt, colour, "#6b4226", gloves=WHITE, footwear=boot)


def girl(colour):
    dark = shade(colour, 0.9)
    return Costume(fitted_jacket, colour, dark, "#2b2b33", trousers=0, footwear=heel, over_legs=True, marks=skirt(dark))


def duel_shirt(colour):
    return Costume(t_shirt, colour, JEANS, "#d43c36" if colour != "#d43c36" else WHITE, sleeve=13,
                   footwear=straight_shoe)


costumes = {
    "blue_suit": Costume(suit(), BLUE, BLUE, "#2b2b33"),
    "black_suit": Costume(suit(neck_colour=RED), "#33353d", "#33353d", "#1d1e23"),
    "hostage": Costume(roped_shirt, "#f2efe6", "#9a7b5a", "#5b4636", sleeve=27, marks={"forearm": cuff("#f2efe6", 4)}),

    "ninja": Costume(wrapped_jacket, "#3b3f6b", "#3b3f6b", "#23253f",
                     marks={"shin": lines(SPIRAL, "#c9cbe0"), "forearm": lines(SPIRAL, "#c9cbe0")}),
    "zombie": Costume(torn_shirt, "#8c9a76", "#6a6258", "#4b4540", skin=ZOMBIE, sleeve=26,
                      marks={"front_thigh": patch("M-4 12L-1 10L2 12.4L4 10.6V18L1 20L-2 18L-4 19.4z", ZOMBIE)}),
    "swimmer": Costume(bare_chest, SKIN, "#f08a24", SKIN, sleeve=0, trousers=12, leg_weave=dots(WHITE), footwear=foot),
    "punk": Costume(open_vest("#4a6a8f", "#2b2b33", WHITE), "#4a6a8f", "#6f7580", "#2b2b33", sleeve=0, footwear=boot,
                    marks={"front_thigh": patch("M-4 9L4 8V12L-3 13z", SKIN),
                           "forearm": lambda d: (cuff("#2b2b33", 6)(d),
                                                 [flat(d, ellipse(x, 8.2, .9), WHITE) for x in (-3.6, 0, 3.6)])}),
    "cowboy": Costume(cowboy_outfit, "#c98f52", JEANS, "#6b4226", footwear=spurred_boot),
    "lumberjack": Costume(braced_shirt("#4b5a70"), "#c4473a", "#4b5a70", "#5b4030", weave=checks("#5a1f22"),
                          footwear=boot),
    "armor": Costume(plate, "#aab4bf", "#8d97a3", "#6b7480", gloves="#8d97a3", footwear=boot,
                     marks={"arm": shoulder_plate("#aab4bf"), "forearm": rivets((-2.6, 8), (2.6, 8)),
                            "thigh": lambda d: piece(d, ellipse(0, 17, 6.4, 4.6), "#aab4bf", shift=1, line=2)}),
    "samurai": Costume(laced_plates, "#8e3b46", "#3c4a63", "#d2b277", sleeves="#3c4a63", trousers=30, flare=7.6,
                       footwear=sandal("#a8854a"), marks={"arm": shoulder_plate("#8e3b46", GOLD)}),
    "caveman": Costume(fur_over_shoulder, "#d89b4a", SKIN, SKIN, sleeve=0, trousers=0, footwear=foot, over_legs=True),
    "martian": Costume(ringed_suit, "#5fb8b0", "#5fb8b0", "#3c7d78", skin=MARTIAN, hand=three_fingers, footwear=boot),
    "pirate": Costume(pirate_coat, "#3f7f8c", "#7b5a44", "#3b2a22", footwear=boot,
                      marks={"forearm": cuff("#2f616b", 7)}),
    "vampire": Costume(suit(bow, RED, waistcoat="#8e2436", tails=True), "#2c2a33", "#2c2a33", "#18171c",
                       marks={"forearm": cuff(WHITE, 8.6, 3)}),
    "roman": Costume(leather_breastplate, "#b5523b", SKIN, "#8a5a32", sleeve=10, trousers=0, over_legs=True,
                     footwear=sandal("#8a5a32", (6, 9.6, 13.2))),
    "trapper": Costume(hide_jacket, "#b98a58", "#8a6542", "#6b4a30", footwear=fur_boot,
                       marks={"arm": fringes(12, -3, 3)}),
    "clown": Costume(clown_suit, "#f2c230", "#e2569b", "#2f9bd8", gloves=WHITE),
    "prisoner": Costume(prison_shirt, "#e9e4d4", "#e9e4d4", "#3a3a40", weave=stripes("#3a3a40"),
                        leg_weave=stripes("#3a3a40", pitch=KNEE_PITCH),
                        marks={"front_shin": cuff("#8d97a3", 7.4, 3.6)}),
    "mummy": Costume(bandages, "#d9cfae", "#d9cfae", "#d9cfae", gloves="#d9cfae", weave=wraps("#8f8462"),
                     leg_weave=wraps("#8f8462", 17.5 / 4),
                     footwear=paw),
    "viking": Costume(ring_mail, "#8f979f", "#7b5a44", "#5b4030", sleeves="#7b5a44", footwear=fur_boot,
                      marks={"forearm": cuff(LEATHER, 4, 7)}),
    "rick": Costume(apron, "#8b95a1", "#8b95a1", "#2f7d4f", gloves="#2f9a5c", footwear=boot,
                    marks={"forearm": cuff("#2f9a5c", 7)}),

    "santa": Costume(gift_coat, "#2f7d4f", "#2f7d4f", "#4b3426", gloves="#8a5a32", over_legs=True, footwear=boot,
                     marks={"forearm": cuff(WHITE, 7)}),
    "witch": Costume(patched_dress, "#6c4a8f", "#e8b23a", "#2b2b33", leg_weave=stripes("#6c4a8f", 2.8, KNEE_PITCH),
                     over_legs=True, footwear=buckled_shoe, marks=skirt("#6c4a8f", 12)),
    "chinese": Costume(festival_jacket, RED, "#33353d", "#1d1e23", marks={"forearm": cuff(GOLD, 8, 3.4)}),
    "valentine": Costume(heart_tunic, "#f3a6bd", SKIN, "#d8577a", sleeve=11, trousers=0, over_legs=True,
                         footwear=sandal("#d8577a", (6, 9.6, 13.2))),
    "leprechaun": Costume(clover_waistcoat, "#3f9a4a", "#7b5a34", "#2b2b33", sleeves="#f2efe6", trousers=24,
                          stockings=WHITE, footwear=buckled_shoe),
    "bunny": Costume(fur_suit("#efe6dc"), "#c9b7a6", "#c9b7a6", "#efe6dc", gloves="#efe6dc", footwear=paw),
    "kong": Costume(harness, "#5c4a40", "#5c4a40", "#8a7a6e", gloves="#8a7a6e", footwear=paw),

    "red_suit": Costume(suit(), "#c43a35", "#c43a35", "#2b2b33"),
    "gray_suit": Costume(suit(), GRAY, GRAY, "#2b2b33"),
    "green_suit": Costume(suit(), "#4c9a57", "#4c9a57", "#2b2b33"),
    "gold_suit": Costume(suit(neck_colour="#8a5a14"), GOLD, GOLD, "#8a5a14", weave=glints, leg_weave=glints),
    "silver_suit": Costume(suit(), STEEL, STEEL, "#5b6470", weave=glints, leg_weave=glints),
    "diamond_suit": Costume(suit(neck_colour="#2f7fa8"), "#a9e3f2", "#a9e3f2", "#4f9ab5", weave=facets,
                            leg_weave=facets),
    "robot_suit": Costume(riveted, "#8d97a3", "#6b7480", "#4b525c", gloves=STEEL, hand=pincer,
                          marks={"arm": rivets((0, 4), (0, 15)), "shin": rivets((0, 1), (0, 9))}),
    "blue_girl_suit": girl(BLUE),
    "gray_girl_suit": girl(GRAY),
    "hitman": Costume(short_coat, "#5a5f69", "#3a3d45", "#1d1e23", gloves="#1d1e23", sleeves="#3a3d45"),
    "pulp_fiction": Costume(wide_collar, "#f0e2c0", "#8a4f2d", "#5b3420", flare=8.4,
                            marks={"forearm": cuff("#f0e2c0", 7.4)}),
    "dovrak": Costume(suit(bow, "#2b2b33", lapels="#dcdcd6"), "#f4f4f0", "#2b2b33", "#18171c"),
    "mario": plumber("#f08a24", WHITE),
    "luigi": plumber("#2aa39a", "#f2d15a"),
    "nicky_larson": Costume(trench_coat, "#cdb48a", "#5a5148", "#3b2a22", marks={"forearm": cuff("#b39a70", 7.4, 3)}),
    "underware": Costume(bare_chest, SKIN, "#f6f0e0", "#33353d", sleeve=0, trousers=12, leg_weave=dots(RED),
                         marks={"shin": lambda d: (piece(d, rect(-6, 6, 12, 7), "#33353d", shift=1, line=1.6),
                                                   fine(d, "M-3.6 8.4H3.6", RED, 1.6))}),
    "lara_croft": Costume(field_jacket(rope=True), "#b9a56a", "#5f6b45", "#5b4030", sleeve=27, footwear=boot,
                          marks={"forearm": cuff("#a08d55", 4)}),
    "homer": Costume(belly_jumper, "#5aa0a8", "#8a7a5e", "#c4473a", weave=stripes("#f0e2c0", 3, 20 / 3, -7),
                     footwear=slipper),
    "skull": Costume(bones, "#2b2b33", "#2b2b33", "#2b2b33", gloves="#f2efe6",
                     marks={"arm": bone(6, 18), "forearm": bone(2, 8), "thigh": bone(3, 15), "shin": bone(1, 9)}),
    "cop": Costume(uniform(), "#7fa9d6", "#33415c", "#1d1e23", sleeve=13),
    "black_cop": Costume(uniform("#454b57"), "#2c303a", "#2c303a", "#18171c", gloves="#18171c", footwear=boot),
    "footballer": Costume(jersey, "#2f9b5c", "#f4f4f0", "#2b2b33", weave=stripes("#f4f4f0", 5, 10, -6), sleeve=13,
                          trousers=12,
                          stockings="#2f9b5c", marks={"shin": rolled_stocking(WHITE)}),
    "soldier": Costume(field_jacket(vest="#4b4630"), "#6f7a45", "#5f6b3c", "#3b3426", footwear=boot),
    "devil": Costume(frock_coat, "#b8262c", "#7d1a20", "#2b2b33", skin=DEVIL, footwear=hoof,
                     marks={"forearm": cuff(WHITE, 8.6, 3)}),
    "duel_t_shirt": duel_shirt("#f4f4f0"),
    "duel_red_t_shirt": duel_shirt("#d43c36"),
    "duel_pink_t_shirt": duel_shirt("#f08fb4"),
    "duel_king": Costume(royal_robe(), RED, "#33353d", "#6b4226", over_legs=True, footwear=boot,
                         marks={"forearm": cuff("#fbf7ea", 7), **skirt(RED, 14, "#fbf7ea")}),
    "duel_king_body_2": Costume(royal_robe(worn=True), "#7a4a94", "#33353d", "#6b4226", over_legs=True, footwear=boot,
                                marks={"forearm": cuff("#dcd6c4", 7), **skirt("#7a4a94", 14, "#dcd6c4")}),
    "super_duelist": Costume(caped_suit, "#f2c230", "#2b2b33", "#2b2b33", gloves=RED, footwear=boot),
    "duel_alien": Costume(target_suit, STEEL, STEEL, VISITOR, skin=VISITOR, hand=three_fingers, footwear=boot),
}
costumes["gangster"] = costumes["black_suit"]

pictures = {f"Characters/{name if '_body' in name else name + '_body'}.png": costume.sheet
            for name, costume in costumes.items()}
