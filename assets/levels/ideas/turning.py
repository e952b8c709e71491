"""Tricks that turn about a pin."""
from kit import EDGE, GAP, GROUND


def springboard(level, x=104, on=GROUND, arm=72, drop=136, lift=40):
    """A weight falls on one end and throws him off the other."""
    board, hook = on - lift, on - lift - drop - 104
    level.plinth(x - arm - 16, EDGE, on)
    level.shape([(x - 16, on), (x + 16, on), (x, board + 12)], f=True)
    level.mass(x + arm - 24, board + 10 + GAP, x + arm, on)
    level.pin(level.box(x - arm, board, x + arm, board + 10), x, board + 5)
    level.blocks([(x + arm + 24, hook - 24, x + arm + 56, on), (x - arm, hook - 24, x + arm + 24, hook)], f=True)
    block = level.box(x - arm, hook, x - arm + 36, hook + 36, f=True, br=True)
    load = level.box(x - arm - 8, board - drop - 48, x - arm + 44, board - drop, hv=True)
    level.rope(load, x - arm + 18, board - drop - 48, x - arm + 18, hook + 36, to=block)
    level.villain(x + arm - 20, board)
    level.point = x - arm, hook + 18


def paddle_wheel(level, x=104, on=GROUND, height=152, arm=72):
    """He stands on a wheel that a crate stops."""
    y = on - height
    level.plinth(x - arm, EDGE, on)
    wheel = level.blocks([(x - arm, y - 6, x + arm, y + 6), (x - 6, y - arm, x + 6, y - 6),
                          (x - 6, y + 6, x + 6, y + arm)])
    level.pin(wheel, x, y)
    level.box(x - 42, y + arm - 32, x - 6, y + arm, f=True, br=True)
    level.mass(x - 48, y + arm, x - 16, on)
    level.villain(x + arm - 20, y - 6)
    level.point = x - 42, y + arm - 16


def mill_wings(level, x=72, on=GROUND, height=152, arm=112, to=76):
    """Its wings are stopped by a crate."""
    hub = on - height
    level.plinth(x - 48, EDGE, on)
    level.shape([(x - 36, on), (x + 28, on), (x + 12, hub + 20), (x - 12, hub + 20)], f=True, be=True)
    wings = level.blocks([(x - arm, hub - 8, x + arm, hub + 8), (x - 8, hub - arm, x + 8, hub - 8),
                          (x - 8, hub + 8, x + 8, hub + arm)])
    level.pin(wings, x, hub, m=True, ms=6, mt=2000, mcw=True)
    level.box(x - arm, hub - 40, x - arm + 32, hub - 8 - GAP, f=True, br=True)
    level.villain(x + to, on)
    level.point = x - arm, hub - 24


def turnstile(level, x=88, height=144, length=112, to=40):
    """A push at its upper end turns the other against him."""
    top = GROUND - height
    middle = top - length / 2 - 8
    level.mass(x - 32, top, x + to + 24)
    bar = level.box(x - 8, middle - length / 2, x + 8, middle + length / 2)
    level.pin(bar, x, middle)
    level.villain(x + to, top)
    level.point = x - 8, middle - length / 2 + 16
