"""Tricks in which he is walled in, and a blast reaches through the wall."""
from kit import EDGE, GROUND


def bunker(level, x=128, on=GROUND, size=56, roof=112):
    """A bomb lies on its roof."""
    top = on - roof
    level.plinth(x - 48, EDGE, on)
    level.blocks([(x - 48, top - 16, x - 36, on), (x - 36, top, x + 36, top + 12), (x + 36, top - 16, x + 48, on)],
                 f=True)
    level.box(x - size / 2, top - size, x + size / 2, top, bo=True)
    level.villain(x, on)
    level.point = x - size / 2, top - size / 2 - 8


def depth_charge(level, x=72, depth=208, size=40, width=56):
    """It falls down the shaft beside his cell."""
    top, half = GROUND - depth, width / 2
    level.mass(x - half - 16, top, x - half)
    level.mass(x + half, top, x + half + 12)
    level.wall(x + half + 12, GROUND - 120, EDGE, GROUND - 104)
    level.box(x - half - 28, top - 16, x + half + 12, top, f=True, br=True)
    level.box(x - size / 2, top - 16 - size, x + size / 2, top - 16, bo=True, hv=True)
    level.villain(x + half + 40)
    level.point = x - half - 28, top - 8
