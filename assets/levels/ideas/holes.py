"""Scenes for grenades that leave one way in."""
from kit import EDGE, GROUND, HEIGHT


def sinkhole(level, x=112, mouth=8, width=160, hole=56, depth=64, thick=112, stand=GROUND):
    """Two slopes lead into the shaft."""
    level.start(on=stand, kind="gki")
    for side, far in (-1, min(x - hole / 2 - thick, x - width / 2 - 16)), (1, EDGE):
        inner, outer = x + side * hole / 2, x + side * width / 2
        level.shape([(far, GROUND), (inner, GROUND), (inner, mouth + depth), (outer, mouth), (far, mouth)], f=True)
    level.villain(x)


def loophole(level, x=24, y=40, gap=64, width=32, to=152, on=GROUND, stand=GROUND):
    """Through the hole in the tall wall."""
    level.start(on=stand, kind="gki")
    level.mass(x, y + gap / 2, x + width)
    level.mass(x, -248, x + width, y - gap / 2)
    level.plinth(to - 40, EDGE, on)
    level.mass(to + 48, on - 160, EDGE, on)
    level.villain(to, on)


def gatehouse(level, x=-16, deep=152, roof=32, door=28):
    """Wood closes his tunnel: one opens it, another one follows."""
    level.start(kind="gki")
    level.mass(x, roof, EDGE, GROUND - HEIGHT - 24)
    level.box(x + 4, GROUND - HEIGHT - 24, x + 4 + door, GROUND, f=True, br=True)
    level.villain(x + deep)


def back_door(level, x=-64, top=32, width=168, slope=96, to=140):
    """His cave opens on the far side."""
    level.start(kind="gki")
    level.blocks([(x, top, x + width, top + 40), (x, top + 40, x + 40, GROUND)], f=True)
    level.shape([(x + to + 32, GROUND), (EDGE, GROUND), (EDGE, GROUND - 1.6 * slope)], f=True)
    level.villain(x + to, left=False)
