"""Tricks with buttons: what is wired to one goes when it is hit, or comes."""
from kit import EDGE, GROUND, HEIGHT, height_at


def hatch(level, x=112, depth=168, width=80, button=-136):
    """The button takes the floor away."""
    press = level.switch((x + 20, button), (x - 20, button), colour=0)
    top = GROUND - depth
    for left, right in (x - width / 2 - 24, x - width / 2), (x + width / 2, x + width / 2 + 24):
        level.mass(left, top - 8, right)
    level.wire(press, level.wall(x - width / 2, top, x + width / 2, top + 16))
    level.wall(x - 32, button - 32, x + 32, button)
    level.villain(x, top)
    level.point = x, button + 8


def conjured(level, x=120, on=GROUND, drop=96, size=56):
    """The button brings a weight above his head."""
    press = level.switch((x - 72, on - 208), (x - 72, on - 248), colour=1)
    y = on - HEIGHT - drop - size
    level.plinth(x - 40, EDGE, on)
    level.wall(x - 72, on - 272, x - 40, on - 184)
    level.wire(press, level.box(x - size / 2, y, x + size / 2, y + size, hv=True, si=True))
    level.villain(x, on)
    level.point = x - 80, on - 228


def avalanche(level, x=-8, on=112, count=3, radius=20, to=56):
    """A gate holds the balls back, on a slope."""
    right = x + 2 * radius * count + 24
    press = level.switch((right - 8, on - 160), (right - 48, on - 160), colour=2)
    level.wall(right - 56, on - 184, right, on - 160)
    slope = (x, on - 16), (right, on + 16)
    level.shape([(x, on + 40), *slope, (right, on + 40)], f=True)
    level.mass(x, on + 40, right)
    level.wire(press, level.wall(right - 12, on - 40, right, on + 16))
    level.row(count, right - 12 - radius, *slope, radius)
    level.villain(right + to)
    level.point = right - 28, on - 152


def lift(level, x=112, depth=136, width=72):
    """A weight lands on the button that opens the floor."""
    press = level.switch((x - 128, GROUND), (x - 88, GROUND), colour=3)
    top = GROUND - depth
    level.mass(x - width / 2 - 24, top - 8, x - width / 2)
    level.mass(x + width / 2, top - 8, x + width / 2 + 24)
    level.wire(press, level.wall(x - width / 2, top, x + width / 2, top + 16))
    level.box(x - 132, top - 24, x - 60, top - 8, f=True, br=True)
    level.box(x - 124, top - 56, x - 92, top - 24, hv=True)
    level.villain(x, top)
    level.point = x - 132, top - 16


def golf(level, x=152, on=136, tee=168, hole=40, depth=64, radius=13, width=64):
    """The ball must go into the hole: down there lies the button that opens his floor."""
    cup = x - width / 2 - 16 - 24 - hole
    press = level.switch((cup + 4, on + depth), (cup + hole - 4, on + depth), colour=2)
    level.mass(cup - tee, on, cup)
    level.mass(cup, on + depth, cup + hole)
    level.mass(cup + hole, on - HEIGHT - 8, cup + hole + 24)
    level.wire(press, level.wall(cup + hole + 24, on, x + width / 2, on + 16))
    level.mass(x + width / 2, on - 8, EDGE)
    level.ball(cup - tee + 32 + radius, on - radius, radius)
    level.villain(x - 4, on)
    level.point = cup - tee + 32, on - radius - 2


def runaway_balloon(level, x=128, depth=168, width=72, left=-72, low=-88, high=-176, radius=24):
    """Glass keeps shots off the button, but a balloon slips up there along the ceiling."""
    right, top, half = x - 24, GROUND - depth, width / 2
    press = level.switch((right, high + 64), (right, high + 20), colour=1)
    start, end = (left, low), (right + 24, high)
    level.shape([start, (left, low - 24), (right + 24, high - 24), end], f=True)
    level.wall(right, high, right + 24, high + 80)
    level.wall(left - 16, low - 24, left, low + 20)
    pane = right - 48
    level.blocks([(pane, height_at(pane, start, end) + 4, pane + 6, high + 96), (pane + 6, high + 90, right + 24,
                  high + 96)], f=True, be=True)
    at = left + radius + 8
    level.ball(at, height_at(at, start, end) + radius + 2, radius, ig=True)
    stop = at + radius + 1
    level.box(stop, height_at(stop, start, end) - 2, stop + 14, low + 56, f=True, br=True)
    level.mass(x - half - 16, top - HEIGHT, x - half)
    level.mass(x + half, top - 8, EDGE)
    level.wire(press, level.wall(x - half, top, x + half, top + 16))
    level.villain(x, top)
    level.point = stop, low + 40
