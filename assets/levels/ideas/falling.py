"""Tricks in which something falls on somebody. Each is told by its villain's place and ends with the point to hit."""
from kit import GROUND


def anvil(level, x=136, on=GROUND, drop=120):
    """A weight on a weak shelf between two walls."""
    shelf = on - 88 - drop
    level.villain(x, on)
    level.mass(x + 32, shelf - 72, x + 64)
    level.box(x - 24, shelf - 16, x + 32, shelf, f=True, br=True)
    level.box(x - 20, shelf - 64, x + 20, shelf - 16, hv=True)
    level.point = x - 24, shelf - 8


def stylite(level, x=104, on=GROUND, height=144, width=24):
    """He lives on a thin pillar, behind a pane."""
    top = on - height
    level.box(x - width / 2, top, x + width / 2, on)
    level.villain(x, top)
    level.point = x - width / 2, top + 16


def tree(level, x=40, to=160, on=GROUND, height=200):
    """A push into the crown fells it."""
    trunk = level.box(x - 8, on - height, x + 8, on)
    crown = level.ball(x, on - height - 24, 36)
    level.pin(crown, x, on - height + 4, to=trunk, f=True)
    level.villain(to, on)
    level.point = x - 36, on - height - 24
