"""Tricks in which something slides or rolls away."""
from kit import EDGE, GROUND


def ore_wagon(level, x=-16, on=GROUND, rise=152, length=136, to=48):
    """A push sends it down the track."""
    top = on - rise
    level.plinth(x - 72, EDGE, on)
    level.mass(x - 72, top, x, on)
    level.shape([(x, on), (x + length, on), (x, top)], f=True)
    cart = level.blocks([(x - 64, top - 52, x - 56, top - 20), (x - 64, top - 20, x, top - 12),
                         (x - 8, top - 52, x, top - 20)])
    for wheel in x - 52, x - 12:
        level.pin(level.ball(wheel, top - 10, 10), wheel, top - 10, to=cart)
    level.box(x - 52, top - 56, x - 12, top - 20, hv=True)
    level.villain(x + length + to, on)
    level.point = x - 64, top - 36


def plunger(level, x=104, height=144, length=136, width=56):
    """A beam through the wall pushes him off."""
    top = GROUND - height
    left = x - width / 2 - length
    level.mass(left + 16, top, x + width / 2)
    level.box(left, top - 44, x - width / 2, top - 20)
    level.wall(left + 32, top - 20, left + 64, top)
    level.wall(x - width / 2 - 40, top - 20, x - width / 2 - 8, top)
    level.wall(left + 40, -248 if left < 30 else -400, x - width / 2 - 16, top - 52)
    level.villain(x + 4, top)
    level.point = left, top - 32


def anchor(level, x=112, height=152, size=40):
    """It is tied to the board under his feet."""
    top = GROUND - height
    edge = x - 52
    level.mass(edge, top, x + 72)
    board = level.box(edge + 4, top - 10, x + 44, top)
    level.box(edge - size - 8, top + 56, edge, top + 80, f=True, br=True)
    weight = level.box(edge - size - 4, top + 56 - size, edge - 4, top + 56, hv=True)
    level.rope(weight, edge - 4 - size / 2, top + 56 - size, edge + 8, top - 5, to=board)
    level.villain(x + 8, top - 10)
    level.point = edge - size - 8, top + 68


def snow_slip(level, x=64, on=GROUND, eaves=-24, run=136, rise=88, to=-8):
    """Snow on the roof, kept by a gutter, and he waits below."""
    level.plinth(x - 40, EDGE, on)
    level.mass(x + 40, eaves + 24, x + run, on)
    level.shape([(x, eaves), (x, eaves + 24), (x + run, eaves + 24), (x + run, eaves - rise)], f=True)
    slope = rise / run
    level.shape([(x + 5, eaves - 5 * slope - 1), (x + 85, eaves - 85 * slope - 1), (x + 85, eaves - 85 * slope - 35),
                 (x + 5, eaves - 5 * slope - 35)], hv=True)
    level.box(x - 28, eaves - 32, x + 4, eaves, f=True, br=True)
    level.villain(x + to, on)
    level.point = x - 28, eaves - 16
