"""What asks for more than one hit: somebody in the line, a door that opens first, a second room."""
from ideas.ways import _above, _below, _hang
from kit import EDGE, GROUND, HEIGHT, Misfit, height_at


def sentry(level, width=48, before=24, shin=12):
    """One of them stands in the line: the bullet goes through his legs, and on."""
    left, right = level.room(width, before)
    middle = (left + right) / 2
    feet = 4 * round((height_at(middle, level.shoulder, level.point) + shin) / 4)
    if feet > GROUND:
        raise Misfit
    with level.beside_trick():
        level.plinth(left, right, feet)
        level.villain(middle, feet)


def locked(level, width=48, before=24, gap=24, key=-88, top=-176):
    """The gap in the wall is closed by steel, and the button hangs from the sky."""
    left, right = level.room(width, before)
    press = level.switch((key + 20, top), (key - 20, top), colour=2)
    with level.beside_trick():
        _below(level, left, right, level.shoulder, level.point, gap)
        _above(level, left, right, level.shoulder, level.point, gap)
        middle = height_at((left + right) / 2, level.shoulder, level.point)
        slant = abs(height_at(left, level.shoulder, level.point) - middle)
        level.wire(press, level.wall(left + 8, middle - gap - slant + 2, right - 8, middle + gap + slant - 2))
        _hang(level, key - 28, key + 28, top)


def slalom(level, width=32, before=24, gap=20, apart=40):
    """Over one wall and under the next."""
    left, right = level.room(2 * width + apart, before)
    _below(level, left, left + width, level.shoulder, level.point, gap)
    _above(level, right - width, right, level.shoulder, level.point, gap)


def skim(level, width=48, before=24, gap=16):
    """Under a wall that hangs low: off the floor."""
    left, right = level.room(width, before)
    image = level.shoulder[0], 2 * GROUND - level.shoulder[1]
    end = min(height_at(side, image, level.point) for side in (left, right)) - gap
    if end < max(height_at(side, level.shoulder, level.point) for side in (left, right)) + 8:
        raise Misfit
    _hang(level, left, right, 4 * round(end / 4))


def sesame(level, x=136, on=GROUND, height=120, door=24, key=-8):
    """The button opens the door of his room."""
    press = level.hung_button(key, -160, colour=0)
    top = on - height
    level.plinth(x - 56, EDGE, on)
    level.wall(x - 56, top - 24, EDGE, top)
    level.mass(x + 48, top, EDGE, on)
    level.wire(press, level.wall(x - 56, top, x - 56 + door, on))
    level.villain(x, on)
    level.point = x - 56, on - 60


def crusher(level, x=128, on=GROUND, drop=104, size=64, key=-8, top=-192):
    """A block in its shaft rests on steel, and a button draws that back."""
    press = level.hung_button(key, top, colour=1)
    shelf, half = on - HEIGHT - drop, size / 2
    level.plinth(x - half - 24, EDGE, on)
    level.mass(x - half - 24, shelf - size - 8, x - half - 4, on - 24 if on < GROUND else on)
    level.mass(x + half + 4, shelf - size - 8, x + half + 24, on)
    level.wire(press, level.wall(x - half - 4, shelf, x + half + 4, shelf + 12))
    level.box(x - half, shelf - size, x + half, shelf, hv=True)
    level.villain(x, on)
    level.point = key, top + 8


def press_gang(level, x=88, on=GROUND, height=136, width=144, key=-192):
    """The floor under three of them opens."""
    press = level.hung_button(x, key, colour=3)
    top, half = on - height, width / 2
    level.mass(x - half - 24, top - 8, x - half)
    level.mass(x + half, top - 8, x + half + 24)
    level.wire(press, level.wall(x - half, top, x, top + 12), level.wall(x, top, x + half, top + 12))
    for side in -44, 0, 44:
        level.villain(x + side, top, left=side < 40)
    level.point = x, key + 8


def ghost_mirror(level, x=128, depth=184, width=64, mirror=-184, size=88, colour=2):
    """The bullet calls the second mirror on its way to it."""
    level.shooter(-160)
    left, half = -176, size / 2
    press = level.switch((left + half + 24, mirror - 20), (left + half + 24, mirror + 20), colour)
    level.shape([(left - half, mirror + half), (left - half, mirror - half), (left + half, mirror - half)], f=True)
    level.wire(press, level.shape([(x + half, mirror + half), (x + half, mirror - half), (x - half, mirror - half)],
                                  f=True, si=True))
    level.mass(x - width / 2 - 72, GROUND - depth, x - width / 2)
    level.mass(x + width / 2, GROUND - depth, EDGE)
    level.villain(x)


def two_locks(level, x=136, on=GROUND, drop=104, radius=24, near=-56, far=32, key=-120):
    """Two bolts under a ball, and a button for each."""
    low = on - HEIGHT - drop
    level.plinth(x - 56, EDGE, on)
    for bolt, (at, colour) in enumerate(((near, 0), (far, 1))):
        press = level.switch((at + 24, key), (at - 24, key), colour)
        level.wall(at - 32, key - 24, at + 32, key)
        y = low - 36 * bolt
        level.wire(press, level.wall(x - 36, y, x + 36, y + 12))
    level.mass(x - 52, low - 112, x - 36, on)
    level.mass(x + 36, low - 112, x + 52, on)
    level.ball(x, low - 36 - radius, radius, hv=True)
    level.villain(x, on)
    level.point = near, key + 8
