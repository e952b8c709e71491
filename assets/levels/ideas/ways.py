"""Ways in: where the shooter stands, and what leads his bullet to the trick's point. The shot is drawn first, the
walls around it."""
from kit import BOTTOM, EDGE, GROUND


def _between(a, b, x):
    """How high the line through two points is at x."""
    return a[1] + (b[1] - a[1]) * (x - a[0]) / (b[0] - a[0])


def start(level, x=-160, on=GROUND, width=72, kind="ki"):
    """The shooter, on the ground or on a pillar; at the field's edge the pillar goes on outside."""
    if on < GROUND:
        left = -EDGE if x - width / 2 < -200 else x - width / 2
        level.mass(left, on, x + width / 2)
    level.shooter(x, on, kind=kind)


def over(level, x=-40, width=32, gap=24):
    """A wall up to the line of the shot."""
    if not level.shoulder:
        start(level)
    top = _between(level.shoulder, level.point, x if level.point[1] > level.shoulder[1] else x + width)
    level.mass(x, 8 * round((top + gap) / 8), x + width)


def under(level, x=-40, width=48, gap=24, top=-BOTTOM):
    """A wall that hangs down to the line of the shot."""
    if not level.shoulder:
        start(level)
    end = _between(level.shoulder, level.point, x + width if level.point[1] > level.shoulder[1] else x)
    level.mass(x, top, x + width, 8 * round((end - gap) / 8))


def window(level, x=-40, width=32, gap=40, top=-BOTTOM):
    """A wall with a gap for the shot."""
    over(level, x, width, gap / 2)
    under(level, x, width, gap / 2, top)


def roof(level, y=-232, length=96, thick=24):
    """Up to a roof and down to the point."""
    if not level.shoulder:
        start(level)
    (x, sy), (px, py) = level.shoulder, level.point
    touch = x + (px - x) * (sy - y) / (sy - y + py - y)
    middle = 8 * round(touch / 8)
    level.wall(middle - length / 2, y - thick, middle + length / 2, y)


def corner(level, y=None, size=80):
    """Straight up, and a slanted mirror sends it across to the point."""
    if not level.shoulder:
        start(level)
    x, y = level.shoulder[0], level.point[1]
    half = size / 2
    level.shape([(x - half, y + half), (x - half, y - half), (x + half, y - half)], f=True)
