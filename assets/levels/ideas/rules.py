"""Rules: who must live. They stand between a trick and its way in, or in the way's place."""
from kit import EDGE, GROUND, HEIGHT, height_at


def past(level, width=48, before=24, gap=12):
    """A hostage stands where a wall would."""
    left, right = level.room(width, before)
    head = max(height_at(side, level.shoulder, level.point) for side in (left, right)) + gap
    feet = min(4 * round((head + HEIGHT) / 4), GROUND)
    level.plinth(left, right, feet)
    level.hostage((left + right) / 2, feet)


def neighbour(level, dx=56, on=GROUND):
    """A hostage beside the last villain."""
    level.plinth(level.last + dx - 24, level.last + dx + 24, on)
    level.hostage(level.last + dx, on)


def onlooker(level, x=0, on=GROUND, width=48):
    """A hostage anywhere, on the ground or on a pillar."""
    with level.beside_trick():
        level.plinth(x - width / 2, x + width / 2, on)
        level.hostage(x, on)


def niche(level, x=-152, roof=56, depth=56, on=GROUND):
    """The shooter can hit himself, and stands where shots come back."""
    top = on - HEIGHT - roof
    with level.beside_trick():
        level.plinth(-EDGE, x + depth, on)
        level.blocks([(-EDGE, top - 32, x + depth, top), (-EDGE, top, x - 32, on)], f=True)
        level.shooter(x, on, kind="hki")
    level.front = x + depth


def lookout(level, x=-152, roof=48, depth=48):
    """The same, level with the trick's point: a straight hit comes straight back."""
    niche(level, x, roof, depth, min(8 * round((level.point[1] + 60) / 8), GROUND))


def pit(level, x=-136, depth=72, width=88, rim=64, on=GROUND):
    """The shooter can hit himself, and stands between two walls."""
    level.front = x + width / 2 + rim
    with level.beside_trick():
        level.plinth(-EDGE, level.front, on)
        level.mass(-EDGE, on - depth, x - width / 2)
        level.mass(x + width / 2, on - depth, level.front)
        level.shooter(x, on, kind="hki")


def awning(level, x=-160, height=152, width=144, thick=40, on=GROUND):
    """The shooter can hit himself, under a roof."""
    level.front = x + 40
    with level.beside_trick():
        level.plinth(-EDGE, level.front, on)
        level.mass(-EDGE, on - height - thick, x + width - 60, on - height)
        level.shooter(x, on, kind="hki")


def column_before(level, x=-160, gap=64, height=152, width=32, on=GROUND):
    """The shooter can hit himself, and a wall stands right before him."""
    level.front = x + gap + width
    with level.beside_trick():
        level.plinth(-EDGE, level.front + 16, on)
        level.mass(x + gap, on - height, level.front)
        level.shooter(x, on, kind="hki")
