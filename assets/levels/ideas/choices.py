"""Tricks with two of a kind, one for the villain and one for the hostage."""
from kit import EDGE, GROUND, HEIGHT


def twin_weights(level, x=152, on=GROUND, drop=96, apart=104, size=44, higher=56, mine=0):
    """A weight hangs above each of them; the near hook is the hostage's unless it is `mine`."""
    level.plinth(x - apart - 40, EDGE, on)
    for near in 0, 1:
        middle, bottom = x - apart * near, on - HEIGHT - drop
        hook = bottom - size - 40 - higher * (1 - near)
        held = level.box(middle - 16, hook - 32, middle + 16, hook, f=True, br=True)
        load = level.box(middle - size / 2, bottom - size, middle + size / 2, bottom, hv=True)
        level.rope(load, middle, bottom - size, middle, hook, to=held)
        if near == mine:
            level.villain(middle, on)
            level.point = middle - 16, hook - 16
        else:
            level.hostage(middle, on)


def twin_hatches(level, x=144, depth=160, apart=104, width=64, button=-160, higher=64, mine=0):
    """A button above each of them takes a floor away; the near one is the hostage's unless it is `mine`."""
    top, places = GROUND - depth, (x, x - apart)
    for near, middle in enumerate(places):
        y = button - higher * (1 - near)
        press = level.switch((middle + 20, y), (middle - 20, y), colour=near)
        level.wire(press, level.wall(middle - width / 2, top, middle + width / 2, top + 16))
        level.wall(middle - 28, y - 28, middle + 28, y)
        if near == mine:
            level.villain(middle, top)
            level.point = middle, y + 8
        else:
            level.hostage(middle, top)
    for left, right in (x - apart - width / 2 - 16, x - apart - width / 2), (x - apart + width / 2, x - width / 2), (
            x + width / 2, x + width / 2 + 16):
        level.mass(left, top - 8, right)
