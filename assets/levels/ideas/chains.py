"""Tricks in which one thing sets off another."""
from kit import EDGE, GROUND, HEIGHT


def forest(level, x=-48, on=GROUND, height=80, crown=48, step=88, count=2, grow=16):
    """One tree fells the next."""
    level.plinth(x - crown / 2, EDGE, on)
    for i in range(count):
        middle, top, half = x + step * i, on - height - grow * i, crown / 2 + grow * i / 4
        level.blocks([(middle - 8, top, middle + 8, on), (middle - half, top - 2 * half, middle + half, top)])
    last = height + grow * (count - 1)
    level.villain(x + step * (count - 1) + last + crown / 2, on)
    level.point = x - crown / 2, on - height - crown / 2


def missing_bomb(level, x=-40, on=136, count=5, gap=2, step=44, size=32, low=64, hook=-136):
    """One link of the fuse hangs above its place."""
    last = x + step * (count - 1)
    level.mass(x - 24, on, last + 24)
    for i in range(count):
        if i != gap:
            level.box(x + step * i - size / 2, on - size, x + step * i + size / 2, on, bo=True, f=True)
    middle = x + step * gap
    held = level.box(middle - 16, hook - 32, middle + 16, hook, f=True, br=True)
    bomb = level.box(middle - size / 2, hook + 40, middle + size / 2, hook + 40 + size, bo=True, hv=True)
    level.rope(bomb, middle, hook + 40, middle, hook, to=held)
    level.mass(last + 24, on + low, EDGE)
    level.villain(last + 52, on + low)
    level.point = middle - 16, hook - 16


def pulled_back(level, x=112, on=GROUND, height=112, rope=168, reach=128, size=40):
    """A bomb on a line, and another line keeps it from swinging his way."""
    top = on - height
    low = top - HEIGHT / 2
    hook = low - rope
    up = hook + (rope ** 2 - reach ** 2) ** 0.5
    at = x - 16 - reach
    level.plinth(at - 64, EDGE, on)
    level.mass(x - 24, top, x + 24, on)
    level.villain(x, top)
    level.wall(x - 40, hook - 24, x, hook)
    bomb = level.box(at - size / 2, up - size / 2, at + size / 2, up + size / 2, bo=True)
    level.rope(bomb, at, up, x - 16, hook)
    peg = level.box(at - 64, up - 14, at - 36, up + 14, f=True, br=True)
    level.rope(bomb, at - size / 2, up, at - 40, up, to=peg)
    level.mass(at - 60, up + 14, at - 40, on)
    level.point = at - 64, up


def castle(level, x=40, on=GROUND, height=136, lean=24, deep=72):
    """The bridge is up: first let it down, then in at the gate."""
    level.plinth(x - height, EDGE, on)
    top = on - height
    bridge = level.shape([(x - 14, on - 4), (x - 2, on - 4), (x - 2 - lean, top), (x - 14 - lean, top)], hv=True)
    level.pin(bridge, x - 8, on - 8)
    held = level.box(x + 4, top - 48, x + 36, top - 16, f=True, br=True)
    level.rope(bridge, x - 8 - lean, top + 4, x + 8, top - 28, to=held)
    level.mass(x + 4, top - 16, EDGE, on - HEIGHT - 24)
    level.villain(x + deep, on)
    level.mass(x + deep + 40, on - HEIGHT - 24, EDGE, on)
    level.point = x + 4, top - 32
