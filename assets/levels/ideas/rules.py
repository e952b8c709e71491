"""Rules: who must live. They stand between a trick and its way in, or in the way's place."""
from ideas.ways import _height, _room
from kit import EDGE, GROUND, HEIGHT



def past(level, width=48, before=24, gap=12):
    """A hostage stands where a wall would."""
    left, right = _room(level, width, before)
    head = max(_height(level.shoulder, level.point, side) for side in (left, right)) + gap
    feet = min(4 * round((head + HEIGHT) / 4), GROUND)
    level.plinth(left, right, feet)
    level.hostage((left + right) / 2, feet)


def neighbour(level, dx=56, on=GROUND):
    """A hostage beside the last villain."""
    level.plinth(level.last + dx - 24, level.last + dx + 24, on)
    level.hostage(level.last + dx, on)


def niche(level, x=-152, roof=56, depth=56, on=GROUND):
    """The shooter can hit himself, and stands where shots come back."""
    level.front = x + depth
    trick = level.left
    top = on - HEIGHT - roof
    level.plinth(-EDGE, x + depth, on)
    level.blocks([(-EDGE, top - 32, x + depth, top), (-EDGE, top, x - 32, on)], f=True)
    level.shooter(x, on, kind="hki")
    level.left = trick


def pit(level, x=-136, depth=72, width=88, rim=64, on=GROUND):
    """The shooter can hit himself, and stands between two walls."""
    trick = level.left
    level.plinth(-EDGE, x + width / 2 + rim, on)
    level.mass(-EDGE, on - depth, x - width / 2)
    level.mass(x + width / 2, on - depth, x + width / 2 + rim)
    level.shooter(x, on, kind="hki")
    level.left, level.front = trick, x + width / 2 + rim


def awning(level, x=-160, height=152, width=144, thick=40, on=GROUND):
    """The shooter can hit himself, under a roof that hangs from the sky."""
    trick = level.left
    level.plinth(-EDGE, x + 40, on)
    level.mass(-EDGE, on - height - thick, x + width - 60, on - height)
    level.shooter(x, on, kind="hki")
    level.left, level.front = trick, x + 40


def column_before(level, x=-160, gap=64, height=152, width=32, on=GROUND):
    """The shooter can hit himself, and a wall stands right before him."""
    trick = level.left
    level.plinth(-EDGE, x + gap + width + 16, on)
    level.mass(x + gap, on - height, x + gap + width)
    level.shooter(x, on, kind="hki")
    level.left, level.front = trick, x + gap + width


def onlooker(level, x=0, on=GROUND, width=48):
    """A hostage anywhere, on the ground or on a pillar."""
    trick = level.left
    level.plinth(x - width / 2, x + width / 2, on)
    level.hostage(x, on)
    level.left = trick


def balcony(level, x=120, on=0, width=80):
    """A hostage on a board in the air."""
    trick = level.left
    level.wall(x - width / 2, on, x + width / 2, on + 16)
    level.hostage(x, on)
    level.left = trick


def lookout(level, x=-152, roof=48, depth=48):
    """The shooter can hit himself, level with the trick's point: a straight hit comes straight back."""
    niche(level, x, roof, depth, min(8 * round((level.point[1] + 60) / 8), GROUND))
