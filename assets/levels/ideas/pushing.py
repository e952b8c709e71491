"""Tricks in which a bullet pushes something over or off."""
from kit import EDGE, GAP, GROUND


def ledge(level, x=160, roof=40, to=112, size=40):
    """A block at the edge of a roof, and he waits below."""
    edge = x - to
    level.mass(edge - size - 16, roof, edge)
    level.box(edge - size, roof - size, edge, roof)
    level.villain(x)
    level.point = edge - size, roof - size / 2


def slab(level, x=48, on=GROUND, height=160, to=None):
    """A standing stone that falls on him."""
    level.plinth(x - 24, EDGE, on)
    level.box(x - 12, on - height, x + 12, on, hv=True)
    level.villain(x + height - 24 if to is None else to, on)
    level.point = x - 12, on - height + 16


def cards(level, x=56, on=GROUND, floors=3, to=112):
    """A tower of loose stones beside him."""
    level.plinth(x - 32, EDGE, on)
    for i in range(floors):
        level.box(x - 16, on - 64 * (i + 1), x + 16, on - 64 * i, hv=i == floors - 1)
    level.villain(x + to, on)
    level.point = x - 16, on - 64 * floors + 24


def snowman(level, x=24, on=GROUND, to=112):
    """Two balls stand fast, but the head is loose."""
    level.plinth(x - 48, EDGE, on)
    level.ball(x, on - 44, 44, f=True)
    level.ball(x, on - 116, 32, f=True)
    level.box(x - 24, on - 152, x + 24, on - 144, f=True)
    level.ball(x, on - 176, 24)
    level.villain(x + to, on)
    level.point = x - 24, on - 180


def dominoes(level, x=-8, on=120, count=5, step=28, height=64, to=48):
    """Each fells the next, and the last one falls off the wall."""
    last = x + step * (count - 1) + 8
    level.mass(x - 16, on, last)
    for i in range(count):
        level.box(x + i * step, on - height, x + i * step + 8, on)
    level.villain(last + to)
    level.point = x, on - height + 8


def gate(level, x=40, on=GROUND, height=152):
    """A door on a hinge in the ground."""
    level.plinth(x - 24, EDGE, on)
    door = level.box(x, on - height, x + 16, on - GAP, hv=True)
    level.pin(door, x + 16, on)
    level.villain(x + height - 16, on)
    level.point = x, on - height + 16


def flowerpots(level, x=128, on=GROUND, height=200, count=3):
    """They stand on a board at a wall, and the board turns."""
    top = on - height
    level.plinth(x - 64, EDGE, on)
    level.mass(x + 64, top - 40, EDGE, on)
    board = level.box(x - 56, top, x + 56, top + 8)
    level.pin(board, x + 48, top + 4)
    level.box(x - 56, top + 8 + GAP, x - 36, top + 32, f=True, br=True)
    for i in range(count):
        level.box(x - 44 + 32 * i, top - 28, x - 20 + 32 * i, top, hv=True)
    level.villain(x - 16, on)
    level.point = x - 56, top + 20


def column(level, x=-8, on=GROUND, stones=4, to=152):
    """The stones of a ruin lean on nothing."""
    level.plinth(x - 32, EDGE, on)
    for i in range(stones):
        level.box(x - 20, on - 48 * (i + 1), x + 20, on - 48 * i)
    level.box(x - 32, on - 48 * stones - 16, x + 32, on - 48 * stones, hv=True)
    level.villain(x + to, on)
    level.point = x - 32, on - 48 * stones - 8


def shove(level, x=88, height=136, size=80, width=56):
    """A weightless block, and he stands between it and the edge."""
    top = GROUND - height
    level.mass(x - width / 2 - 40, top, x + width / 2 + 44)
    level.box(x - width / 2 - 24, top - size, x + width / 2 - 24, top, rg=True)
    level.villain(x + width / 2 + 16, top)
    level.point = x - width / 2 - 24, top - size / 2


def bookcase(level, x=56, on=GROUND, height=176, to=120):
    """A tall case full of loose things."""
    level.plinth(x - 32, EDGE, on)
    level.blocks([(x - 24, on - height, x - 16, on), (x - 16, on - height, x + 24, on - height + 8),
                  (x - 16, on - height / 2, x + 24, on - height / 2 + 8), (x - 16, on - 8, x + 24, on)])
    for shelf in on - height / 2, on - 8:
        level.box(x - 8, shelf - 40, x + 16, shelf, hv=True)
    level.villain(x + to, on)
    level.point = x - 24, on - height + 16


def lighthouse(level, x=40, on=GROUND, height=144, to=136):
    """Its lamp room only stands on it."""
    top = on - height
    level.plinth(x - 40, EDGE, on)
    level.shape([(x - 32, on), (x + 32, on), (x + 20, top), (x - 20, top)], f=True)
    level.box(x - 28, top - 56, x + 28, top)
    level.villain(x + to, on)
    level.point = x - 28, top - 40


def puck(level, x=128, height=144, way=120, size=40):
    """A weightless block floats across and pushes him over the edge."""
    top = GROUND - height
    level.mass(x - 20, top, x + 24)
    left = x - 20 - way - size
    level.mass(left + 4, top + 16, left + size - 4)
    level.box(left, top - 24 - size, left + size, top - 24, rg=True)
    level.villain(x, top)
    level.point = left, top - 24 - size / 2
