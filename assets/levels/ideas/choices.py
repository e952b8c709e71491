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


def twin_balloons(level, x=144, height=96, apart=112, radius=32, rope=72, higher=56, mine=0):
    """Each has a balloon; the near one is the hostage's unless it is `mine`."""
    for near in 0, 1:
        middle, top = x - apart * near, GROUND - height - higher * (near == mine)
        left, right = middle - 32, middle + 32
        basket = level.blocks([(left, top - 20, left + 6, top), (left, top, right, top + 10),
                               (right - 6, top - 20, right, top)])
        centre = top - HEIGHT - rope - radius
        ball = level.ball(middle, centre, radius, ig=True, br=True)
        for side in -1, 1:
            level.rope(basket, middle + side * 29, top - 20, middle + side * 12, centre + radius - 4, to=ball)
        level.rope(basket, middle, top + 10, middle, GROUND)
        if near == mine:
            level.villain(middle, top)
            level.point = middle, centre
        else:
            level.hostage(middle, top)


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


def trolley(level, x=-48, on=40, length=200, fall=32, radius=26, pit=80):
    """A ball runs to the hostage, unless the button opens the pit before it."""
    end = x + length
    press = level.switch((end - pit + 8, on - 168), (end - pit - 32, on - 168), colour=2)
    level.wall(end - pit - 40, on - 192, end - pit + 16, on - 168)
    level.mass(x - 48, on - 16, x, GROUND)
    level.shape([(x, on - 16), (end - pit, on + fall - 16), (end - pit, on + fall + 8), (x, on + 8)], f=True)
    level.mass(end, on + fall, EDGE)
    level.wire(press, level.wall(end - pit, on + fall - 12, end, on + fall + 8))
    level.ball(x - 20, on - 16 - radius, radius, hv=True)
    level.villain(end - pit / 2)
    level.hostage(end + 32, on + fall)
    level.point = x - 20 - radius, on - 16 - radius


def bus_stop(level, dx=-64, on=GROUND, roof=24, width=56):
    """A hostage waits beside the last villain, under a roof."""
    middle, top = level.last + dx, on - HEIGHT - roof
    level.plinth(middle - width / 2 - 8, middle + width / 2, on)
    level.blocks([(middle - width / 2, top - 16, middle + width / 2, top),
                  (middle - width / 2, top, middle - width / 2 + 8, on - HEIGHT / 2)], f=True)
    level.wall(middle - width / 2, on - HEIGHT / 2, middle - width / 2 + 8, on)
    level.hostage(middle + 4, on)


def umbrella(level, x=128, on=GROUND, apart=72, drop=104, size=36):
    """A beam drops a weight on each of them, but a button brings a roof for the hostage."""
    beam = on - HEIGHT - drop - size
    press = level.switch((x - apart - 56, on - 40), (x - apart - 56, on - 80), colour=1)
    level.plinth(x - apart - 56, EDGE, on)
    level.wall(x - apart - 56, on - 88, x - apart - 40, on)
    level.wire(press, level.wall(x - apart - 36, on - HEIGHT - 28, x - apart + 32, on - HEIGHT - 12, si=True))
    held = level.box(x - apart - 32, beam - 40, x + 32, beam - 16, f=True, br=True)
    for middle in x - apart, x:
        load = level.box(middle - size / 2, beam, middle + size / 2, beam + size, hv=True)
        level.rope(load, middle, beam, middle, beam - 16, to=held)
    level.hostage(x - apart, on)
    level.villain(x, on)
    level.point = x - apart - 32, beam - 28


def gatekeeper(level, x=136, on=GROUND, height=152, size=48, to=72):
    """A hostage on the villain's roof, and a ram behind the wall."""
    top = on - height
    level.plinth(x - 64, EDGE, on)
    level.blocks([(x - 48, top, x + 64, top + 16), (x + 48, top + 16, x + 64, on)], f=True)
    level.wall(x - 48, top + 16, x - 32, on - 96)
    level.hostage(x + 24, top)
    level.villain(x + 12, on)
    level.box(x - to - size, on - 40, x - to, on, rg=True)
    level.point = x - to - size, on - 20


def watershed(level, x=16, on=GROUND, height=128, slope=104, radius=26, to=48, sky=-200, friend=0):
    """A ball on a ridge between two wedges: it rolls to the side whose wedge breaks, and a `friend` can stand there."""
    top, level_height = on - height, on - height + 16
    level.plinth(x - slope, EDGE, on)
    level.shape([(x - slope, on), (x + slope, on), (x + 32, level_height), (x, top), (x - 32, level_height)], f=True)
    level.ball(x, top - radius, radius, hv=True)
    for side in -1, 1:
        near, far = sorted((x + side * (radius + 2), x + side * (radius + 26)))
        level.box(near, top - radius - 8, far, top + 8 + radius / 2, f=True, br=True)
    level.wall(x - 88, sky - 32, x + 56, sky)
    if friend:
        level.hostage(x - slope - 24, on)
    level.villain(x + slope + to, on)
    level.point = x + radius + 14, top - radius - 8
