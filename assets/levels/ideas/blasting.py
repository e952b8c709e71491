"""Tricks with bombs: the reach of a blast is one and a half times the bomb's width, from its middle."""
from kit import EDGE, GAP, GROUND, HEIGHT


def fuse(level, x=-8, on=136, count=4, step=44, size=32, low=64):
    """One sets off the next, and the last one lies beside him."""
    last = x + step * (count - 1)
    level.mass(x - 24, on, last + 24)
    for i in range(count):
        level.box(x + step * i - size / 2, on - size, x + step * i + size / 2, on, bo=True, f=True)
    level.mass(last + 24, on + low, EDGE)
    level.villain(last + 52, on + low)
    level.point = x - size / 2, on - size / 2


def airmail(level, x=120, top=-40, size=32, depth=192):
    """A bomb lighter than air, under a lid."""
    level.mass(x - 64, top, x - 24, top + 40)
    level.mass(x + 24, top, EDGE, top + 40)
    level.box(x - 24, top, x + 24, top + 10, f=True)
    low = top + depth + 8 + GAP
    level.box(x - size / 2, low, x + size / 2, low + size, bo=True, ig=True)
    level.box(x - 40, top + depth - 8, x + 40, top + depth + 8, f=True, br=True)
    level.villain(x, top)
    level.point = x - 40, top + depth


def lantern(level, x=120, on=GROUND, size=48, drop=120, hook=-184, block=32):
    """A bomb does no harm up there, until its hook breaks."""
    bomb_top = on - HEIGHT - drop - size
    level.plinth(x - 40, x + 40, on)
    held = level.box(x - block / 2, hook - block, x + block / 2, hook, f=True, br=True)
    bomb = level.box(x - size / 2, bomb_top, x + size / 2, bomb_top + size, bo=True, hv=True)
    level.rope(bomb, x, bomb_top, x, hook, to=held)
    level.villain(x, on)
    level.point = x, hook - block / 2


def keg(level, x=96, on=GROUND, height=152, size=40):
    """A bomb in the cellar of a tower of crates."""
    top = on - height
    level.plinth(x - 48, EDGE, on)
    level.box(x - 40, top, x - 24, on, br=True)
    level.box(x + 24, top, x + 40, on, br=True)
    level.box(x - 48, top - 12, x + 48, top)
    level.box(x - size / 2, on - size, x + size / 2, on, bo=True, f=True)
    level.villain(x, top - 12)
    level.point = x - 40, on - size
