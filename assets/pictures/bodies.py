"""The wardrobe: a body sheet holds the nine limbs of a figure, which the game cuts apart and joins again."""
from dataclasses import dataclass
from typing import Callable

from anatomy import HALF, LINE, MARGIN, fine, lower_limb, piece, upper_limb
from kit import INK, SKIN, Drawing, ellipse, polygon, rect

# Each limb's place on the sheet: the top of its box, in its middle.
SHEET = {
    "front_arm": (12.83, 8.33), "front_forearm": (12.83, 45), "back_arm": (91.17, 8.33), "back_forearm": (91.17, 45),
    "torso": (52, 8.33), "front_thigh": (38.5, 64.26), "front_shin": (38.5, 98.43),
    "back_thigh": (65.5, 64.26), "back_shin": (65.5, 98.43),
}


def shoe(d, colour):
    piece(d, "M-6 16.6V11Q-6 9 -4 9H3.4Q5 11.4 8 11.8Q11 12.4 11 16.6z", colour, shift=1.4)


@dataclass
class Costume:
    """One row of the wardrobe. Sleeves and trousers end so many units down the arm or leg."""
    coat: Callable
    top: str
    legs: str
    shoes: str
    hands: str = SKIN
    sleeve: float = 31
    trousers: float = 31
    shoe: Callable = shoe
    over_legs: bool = False

    def paint(self, d, limb):
        side, _, part = limb.rpartition("_")
        getattr(self, part)(d)

    def arm(self, d):
        upper_limb(d, 20, self.top, top=4.5)

    def forearm(self, d):
        piece(d, ellipse(0, 15.2, 5.6), self.hands, shift=1.4)
        lower_limb(d, self.sleeve - 20, self.top)

    def thigh(self, d):
        upper_limb(d, 17.5, self.legs)

    def shin(self, d):
        self.shoe(d, self.shoes)
        lower_limb(d, self.trousers - 17.5 - 2, self.legs)

    def torso(self, d):
        self.coat(d, self)

    def sheet(self):
        d = Drawing(104, 124.26, LINE)
        for limb, (x, y) in SHEET.items():
            d.placed(f"translate({x} {y})", lambda d: self.paint(d, limb))
        return d


def seat(d, colour):
    """The trousers' upper end, out of which the thighs grow."""
    piece(d, "M-14 26H14L12.55 39H-12.55z", colour)


def suit(tie, shirt="#ffffff"):
    def coat(d, c):
        seat(d, c.legs)
        piece(d, "M-9 .6Q-16.4 1.4 -17.4 6L-15.6 32.4H15.6L17.4 6Q16.4 1.4 9 .6z", c.top)
        fine(d, "M-4 .6L4.6 20L12 .6z", fill=shirt)
        fine(d, "M3 1H7L6.2 4.4L7.4 13L4.8 18.4L2.6 13L4 4.4z", line=1, fill=tie)
        fine(d, "M4.6 20V32")
        for y in (23.4, 28.4):
            d.shape(ellipse(1.4, y, 1.1), INK, ink=None)
    return coat


def roped_shirt(d, c):
    seat(d, c.legs)
    piece(d, "M-9 .6Q-16.4 1.4 -17.4 6L-15.6 32.4H15.6L17.4 6Q16.4 1.4 9 .6z", c.top)
    for y in (14, 21):
        piece(d, rect(-18, y, 36, 4.4, 2), "#c99a52", shift=1, line=1.6)


costumes = {
    "blue_suit": Costume(suit("#22304a"), "#3d6291", "#3d6291", "#2b2b33"),
    "black_suit": Costume(suit("#c8362e"), "#33353d", "#33353d", "#1d1e23"),
    "hostage": Costume(roped_shirt, "#f2efe6", "#9a7b5a", "#5b4636"),
}

pictures = {f"Characters/{name}_body.png": costume.sheet for name, costume in costumes.items()}
