"""Tricks with balls."""
from kit import EDGE, GAP, GROUND, HEIGHT, Misfit


def _drop(rope, reach):
    """How far below its hook a weight hangs that is pulled aside."""
    if reach > 0.9 * rope:
        raise Misfit
    return 4 * round((rope ** 2 - reach ** 2) ** 0.5 / 4)


def ramp(level, x=168, on=GROUND, length=120, height=160, radius=24):
    """A ball on a slope, stopped by a wedge."""
    foot, top = x - 48, on - height
    level.plinth(foot - length - 64, EDGE, on)
    level.shape([(foot - length, on), (foot, on), (foot - length, top)], f=True)
    level.mass(foot - length - 56, top, foot - length, on)
    level.ball(foot - length - 24, top - radius, radius, hv=True)
    level.villain(x, on)
    level.point = foot - length - 24, top - radius


def barrels(level, x=-8, on=128, radius=20, to=72):
    """Three barrels in a tray, and the upper one is loose."""
    right = x + 4 * radius + 24
    level.mass(x - 12, on, right)
    level.wall(x - 12, on - 24, x, on)
    level.wall(right - 12, on - 24, right, on)
    for at in x + radius, right - 12 - radius:
        level.ball(at, on - radius, radius)
    high = on - radius - ((2 * radius) ** 2 - (radius + 6) ** 2) ** 0.5
    level.ball(x + 2 * radius + 6, high, radius)
    level.villain(right + to)
    level.point = x + radius, on - 2.74 * radius


def wrecker(level, x=112, height=112, rope=184, radius=28, reach=136):
    """A ball on a rope, held aside by a crate on a post."""
    top = GROUND - height
    hook = top - HEIGHT / 2 - rope
    low = hook + _drop(rope, reach)
    post = x - 16 - reach
    level.mass(x - 24, top, x + 24)
    level.villain(x, top)
    level.wall(x - 32, hook - 24, x, hook)
    ball = level.ball(post, low, radius, hv=True)
    level.rope(ball, post, low, x - 16, hook)
    level.box(post - 16, low + radius, post + 16, low + radius + 24, f=True, br=True)
    level.mass(post - 24, low + radius + 24, post + 24)
    level.point = post - 16, low + radius + 12


def bowls(level, x=112, on=GROUND, radius=22, drop=120):
    """Two balls in a dish that is held by one peg."""
    top = on - HEIGHT - drop
    level.plinth(x - 80, EDGE, on)
    level.mass(x + 72, top - 40, EDGE, on)
    dish = level.blocks([(x - 56, top - 24, x - 48, top), (x - 56, top, x + 64, top + 10),
                         (x + 56, top - 24, x + 64, top)])
    level.pin(dish, x + 56, top + 5)
    level.box(x - 56, top + 10 + GAP, x - 36, top + 32, f=True, br=True)
    for at in x + 56 - 3 * radius, x + 56 - radius:
        level.ball(at, top - radius, radius, hv=True)
    level.villain(x - 16, on)
    level.point = x - 56, top + 20


def boulder(level, x=24, on=GROUND, height=152, width=152, radius=30, to=56):
    """A boulder on top of a hill."""
    top = on - height
    level.plinth(x - width / 2 - 8, EDGE, on)
    level.shape([(x - width / 2, on), (x + width / 2, on), (x + 20, top), (x - 20, top)], f=True)
    level.ball(x, top - radius, radius, hv=True)
    level.villain(x + width / 2 + to, on)
    level.point = x - radius, top - radius


def ram(level, x=136, height=96, rope=152, reach=120, length=72):
    """A log on two ropes, pulled back."""
    top = GROUND - height
    hook = top - HEIGHT / 2 - rope
    low = hook + _drop(rope, reach)
    rest = x - 24 - length - reach
    level.mass(x - 20, top, x + 28)
    level.villain(x + 4, top)
    level.wall(x - 40 - length, hook - 24, x - 8, hook)
    log = level.box(rest, low, rest + length, low + 24, hv=True)
    for side in 6, length - 6:
        level.rope(log, rest + side, low, rest + reach + side, hook)
    level.box(rest + 8, low + 24 + GAP, rest + 40, low + 48, f=True, br=True)
    level.mass(rest, low + 48, rest + 48)
    level.point = rest + 8, low + 36
