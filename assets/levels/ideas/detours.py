"""More that stands in the way, for missions that go on with a trick."""
from math import asin, atan2, degrees, pi

from ideas.ways import _hang
from kit import EDGE, GROUND, Misfit, height_at


def off_floor(level, width=40, before=24, gap=20):
    """The straight way is closed: off the floor and up."""
    left, right = level.room(width, before)
    (x, y), (end_x, end_y) = level.shoulder, level.point
    touch = x + (end_x - x) * (GROUND - y) / (2 * GROUND - y - end_y)
    rise = (GROUND - end_y) / (end_x - touch)
    low = GROUND - 24 * rise - 2 * gap
    if left < touch + 24 or height_at(touch, level.shoulder, level.point) > low - gap:
        raise Misfit
    middle = 8 * round(touch / 8)
    level.mass(left, 4 * round((GROUND - (left - touch) * rise + gap) / 4), right)
    _hang(level, middle - 24, middle + 24, 4 * round(low / 4))


def curtain(level, x=0, y=-96, width=32):
    """A wall that hangs from the sky, anywhere."""
    with level.beside_trick():
        _hang(level, x - width / 2, x + width / 2, y)


def fence(level, x=-64, height=160, width=24):
    """A wall that stands anywhere."""
    with level.beside_trick():
        level.mass(x - width / 2, GROUND - height, x + width / 2)


def _seat(level, x, on, right):
    """A place for a shooter who can hit himself; it goes on to the right where it is raised."""
    with level.beside_trick():
        level.plinth(-EDGE, right, on)
        level.shooter(x, on, kind="hki")
    level.front = x + 20


def bent_wall(level, x=-160, on=GROUND, before=24, gap=20, thick=16, farthest=200):
    """A wall bent round the shooter sends back what comes too low."""
    radius = min(level.left - before - thick - x + 16, farthest)
    if radius < 72:
        raise Misfit
    _seat(level, x, on, x - 16 + radius + thick)
    shoulder = level.shoulder
    line = atan2(shoulder[1] - level.point[1], level.point[0] - shoulder[0])
    with level.beside_trick():
        level.arc(shoulder, radius, degrees(-asin(60 / (radius + thick))), degrees(line - gap / radius), thick,
                  degrees(24 / radius))


def canopy(level, x=-160, on=GROUND, radius=128, gap=24, end=112, thick=16):
    """A roof bent round the shooter sends back what comes too high."""
    if not level.shoulder:
        _seat(level, x, on, x + 36)
    shoulder = level.shoulder
    start = atan2(shoulder[1] - level.point[1], level.point[0] - shoulder[0]) + gap / radius
    if start > end * pi / 180 - 0.4:
        raise Misfit
    with level.beside_trick():
        level.arc(shoulder, radius, degrees(start), end, thick, degrees(24 / radius))
