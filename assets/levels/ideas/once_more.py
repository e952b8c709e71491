"""Turns for the last steps of missions: the trick that stands so far once more, or the other way round."""
import copy

from ideas.ways import _hang
from kit import BOTTOM, EDGE, GROUND, height_at, mirrored


def _pieces(level):
    return {"switches": level.switches, "poly": level.poly, "pins": level.pins}


def _moved(level, dx, turned=False, number=0):
    """A copy of all pieces, turned first, whose numbers are higher."""
    pieces = mirrored({"j": _pieces(level)})["j"] if turned else copy.deepcopy(_pieces(level))
    for piece in (piece for kind in pieces.values() for piece in kind):
        if piece["t"] not in (3, 5):
            piece["ce"] = [piece["ce"][0] + dx, piece["ce"][1]]
        for key in "la", "lb":
            if key in piece:
                piece[key] = [piece[key][0] + dx, piece[key][1]]
        for key in "i", "pia", "pib":
            if piece.get(key, -1) >= 0:
                piece[key] += number
        if "swi" in piece:
            piece["swi"] = [body + number for body in piece["swi"]]
    return pieces


def _ends(level):
    """From where to where the trick reaches."""
    sides = []
    for piece in level.poly:
        x = piece["ce"][0]
        for part in piece["p"]:
            if piece.get("b"):
                sides += [x - part[2], x + part[2]]
            elif len(part) > 4:
                sides += [x + side for side in part[::2]]
            else:
                sides += [x - 20, x + 20]  # a person
    return min(sides), max(sides)


def about_face(level, right=152, wall=200):
    """It stands the other way round, before a wall: over it, and back."""
    left, end = _ends(level)
    dx = right + left  # its left end comes to the right
    pieces = _moved(level, dx, turned=True)
    level.switches, level.poly, level.pins = pieces["switches"], pieces["poly"], pieces["pins"]
    level.point = dx - level.point[0], level.point[1]
    level.last = dx - level.last
    level.left = dx - end
    with level.beside_trick():
        level.mass(wall, -BOTTOM, EDGE)


def face_to_face(level, x=0):
    """The same hangs over the shooter, who can hit himself."""
    level.front = x - _ends(level)[0]
    pieces = _moved(level, x, turned=True, number=level.count)
    for piece in pieces["poly"]:
        if piece.pop("vi", False):
            piece.update(hki=True, rh=False)
            level.shoulder = piece["ce"][0] - 16, piece["ce"][1] - 16
    for press in pieces["switches"]:
        press["swci"] = (press["swci"] + 1) % 4  # each its own colour
    level.count *= 2
    level.switches += pieces["switches"]
    level.poly += pieces["poly"]
    level.pins += pieces["pins"]


def over_his_head(level, y=-200, length=96, chest=44):
    """Now the hostage stands in the line: over his head, by way of the roof."""
    level.stand()
    (x, start_y), (end_x, end_y) = level.shoulder, level.point
    touch = 8 * round((x + (end_x - x) * (start_y - y) / (start_y - y + end_y - y)) / 8)
    _hang(level, touch - length / 2, touch + length / 2, y)
    feet = min(4 * round((height_at(touch, level.shoulder, level.point) + chest) / 4), GROUND)
    with level.beside_trick():
        level.plinth(touch - 20, touch + 20, feet)
        level.hostage(touch, feet)
