"""Tricks with buttons: what is wired to one goes when it is hit, or comes."""
from kit import EDGE, GROUND, HEIGHT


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
    level.shape([(x, on + 40), (x, on - 16), (right, on + 16), (right, on + 40)], f=True)
    level.mass(x, on + 40, right)
    level.wire(press, level.wall(right - 12, on - 40, right, on + 16))
    for i in range(count):
        level.ball(right - 12 - radius * (2 * i + 1), on - radius - 8 * i, radius, hv=True)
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
