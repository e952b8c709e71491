"""Tricks in which the nearest thing to hit is the wrong one."""
from kit import GROUND, HEIGHT


def two_ropes(level, x=48, height=136, apart=72, drop=120, size=48, width=48):
    """A weight hangs between two hooks: without the far one it swings his way."""
    top = GROUND - height
    middle, low = x + apart + 16, top - HEIGHT / 2
    hook = low - drop
    level.mass(x - width / 2, top, x + width / 2)
    level.villain(x, top)
    load = level.box(middle - size / 2, low - size / 2, middle + size / 2, low + size / 2, hv=True)
    for side in -1, 1:
        at = middle + side * apart
        held = level.box(at - 16, hook - 32, at + 16, hook, f=True, br=True)
        level.rope(load, middle, low - size / 2, at, hook, to=held)
    level.point = middle + apart - 16, hook - 12


def thick_skin(level, x=112, height=136, radius=34, rope=96, hits=5, width=88):
    """Two balloons carry him: the near one takes many hits, the far one a single one."""
    top = GROUND - height
    left, right = x - width / 2, x + width / 2
    basket = level.blocks([(left, top - 20, left + 6, top), (left, top, right, top + 10),
                           (right - 6, top - 20, right, top)])
    for side in -1, 1:
        centre = top - HEIGHT - rope - radius
        at = x + side * (width / 2 - 4)
        ball = level.ball(at, centre, radius, ig=True, br=True, **{"ct": hits} if side < 0 else {})
        level.rope(basket, at, top, at, centre + radius, to=ball)
        level.rope(basket, at, top + 10, at, GROUND)
    level.villain(x, top)
    level.point = x + width / 2 - 4, centre - radius + 4
