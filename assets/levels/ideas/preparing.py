"""Tricks in which the first shot gets something ready for the second."""
from math import cos, dist, radians, sin

from kit import EDGE, GAP, GROUND, HEIGHT, height_at, laid


def _leaning(x, y, degrees):
    """Places on a board that stands at a point and leans to the left, by how far up and to the right they are."""
    lean = radians(degrees)
    return lambda up, right: (x - up * sin(lean) + right * cos(lean), y - up * cos(lean) - right * sin(lean))


def trapeze(level, x=144, on=GROUND, drop=120, size=44, hook=-208, way=104, far=-176, back=48, fence=184):
    """A weight hangs between two hooks: without the near one it swings to the wall above him, and then it can fall."""
    wall, low = x + size / 2 + 6, on - HEIGHT - drop
    rest = x + 12, hook
    length = low - size - hook
    middle = x - way
    top = hook + (length ** 2 - (rest[0] - middle) ** 2) ** 0.5
    level.plinth(x - 56, EDGE, on)
    level.mass(x - 56, on - fence, x - 40, on)
    level.wall(x - 40, on - fence, wall, on - fence + 6, be=True)
    level.mass(wall, hook - 24, EDGE, on)
    load = level.box(middle - size / 2, top, middle + size / 2, top + size, hv=True)
    for at, y in rest, (middle - back, far):
        held = level.box(at - 16, y - 32, at + 16, y, f=True, br=True)
        level.rope(load, middle, top, at, y, to=held)
    level.villain(x - 4, on)
    level.point = middle - back - 16, far - 16


def lowered_bomb(level, x=144, on=GROUND, height=120, size=40, up=160, hook=-152, gap=12):
    """A bomb on a long line is tied up high: let it down to his cell, then light it."""
    cell = x - 40
    at, low = cell - 12 - gap - size / 2, on - 56
    level.plinth(at - 40, EDGE, on)
    level.blocks([(cell - 12, on - height, cell, on), (cell, on - height, EDGE, on - height + 12)], f=True)
    beam = hook - 56
    level.wall(at - 32, beam - 24, at + 32, beam)
    held = level.box(at - 16, hook - 24, at + 16, hook, f=True, br=True)
    bomb = level.box(at - size / 2, low - size / 2 - up, at + size / 2, low + size / 2 - up, bo=True)
    level.rope(bomb, at, low - size / 2 - up, at, hook, to=held)
    level.rope(bomb, at, low - size / 2 - up, at, beam)
    level.pins[-1]["rl"] = up
    level.villain(x, on)
    level.point = at - 16, hook - 12


def fork(level, x=88, on=GROUND, width=48, height=184, drop=24, flap=88, radius=16, lean=32, thick=32):
    """A flap would lead the ball to the hostage: turn it, then let the ball go."""
    top = on - height
    level.plinth(x - width - 16, EDGE, on)
    level.mass(x - width - 16, top, x - width, on)
    level.mass(x - 6, top, x + 6, on)
    level.mass(x + width, top, x + width + 16, on)
    level.wall(x - width, top + 8, x - 6, top + 14, be=True)
    place = _leaning(x, top - 12, lean)
    board = level.shape([place(-2, -8), place(flap, -3), place(flap, 3), place(-2, 8)], hv=True)
    level.pin(board, x, top - 12)
    stop = place(0.8 * flap, -4 - GAP)
    for side in stop[0] - x - 5, x - stop[0] + 5:
        level.wall(x + side - 5, stop[1], x + side + 5, stop[1] + 10)
    shelf = top - flap - drop
    level.box(x - 48, shelf - thick, x + 24, shelf, f=True, br=True)
    level.wall(x - 48, shelf + 2, x + 24, shelf + 8, be=True)
    level.ball(x, shelf - thick - radius, radius, hv=True)
    level.villain(x - width / 2 - 3, on)
    level.hostage(x + width / 2 + 3, on)
    level.point = x - 48, shelf - thick / 2


def lowered_bridge(level, x=-56, on=GROUND, height=184, fall=40, length=200, gap=72, radius=18, to=36, hook=120):
    """The ball would fall into the gap: first the bridge."""
    right, top = x + length, on - height
    start, end = (x, top - fall), (right, top)
    near = x + length / 2 - gap / 2 + 12
    far = near + gap

    def up(at, high=0.):
        return at, height_at(at, start, end) - high

    level.plinth(x - 16, EDGE, on)
    level.shape([start, up(near), (near, on), (x, on)], f=True)
    level.shape([up(near, -12), up(near + 12, -12), (near + 12, on), (near, on)], f=True)  # where it comes to lie
    level.shape([up(far), end, (right, on), (far, on)], f=True)
    hinge = up(far - 8, -6)
    span = dist(hinge, up(near + 4, -6))
    place = _leaning(*hinge, 8)
    bridge = level.shape([place(-2, -5), place(span, -5), place(span, 5), place(-2, 5)], hv=True)
    level.pin(bridge, *hinge)
    tip = place(span - 4, 0)
    held = level.box(far + 4, tip[1] - hook, far + 36, tip[1] - hook + 32, f=True, br=True)
    level.rope(bridge, *tip, far + 12, tip[1] - hook + 28, to=held)
    post = near - 16
    level.ball(*laid(post - radius, start, end, radius), radius, hv=True)
    level.shape([up(post, 1), up(post + 14, 1), up(post + 14, 72), up(post, 72)], f=True, br=True)
    level.mass(right + to + 28, top - 24, EDGE, on)
    level.villain(right + to, on)
    level.point = post, up(post, 60)[1]


def upper_floor(level, x=136, on=GROUND, drop=56, width=48, key=-96, high=-120):
    """Upstairs no shot reaches him: the button lets him down to the window."""
    top, half = on - drop, width / 2
    level.plinth(x - half - 20, EDGE, on)
    level.blocks([(x - half - 20, top - HEIGHT - 40, EDGE, top - HEIGHT - 24),
                  (x - half - 20, top - HEIGHT - 24, x - half, top + 12)], f=True)
    level.mass(x + half, top - HEIGHT - 24, EDGE, on)
    press = level.hung_button(key, high, colour=3)
    level.wire(press, level.wall(x - half, top, x + half, top + 12))
    level.villain(x, top)
    level.point = x - half - 20, (top + 12 + on) / 2


def lid(level, x=152, on=GROUND, apart=96, drop=136, size=48, width=72, lean=26, thick=20):
    """Stones would fall on both of them: first the lid over the hostage."""
    near, half, high = x - apart, width / 2, on - HEIGHT - 16
    shelf = on - HEIGHT - drop
    level.plinth(near - half - 24, EDGE, on)
    level.mass(near - half - 12, high, near - half, on)
    wall = near + half + 12
    level.blocks([(near + half, high, wall, on), (wall, shelf + 12, wall + 12, on)], f=True)
    level.mass(x + 32, shelf - 56, EDGE, on)
    level.wall(wall + 12, high, x + 32, high + 6, be=True)
    hinge = near - half - 2, high - 8
    place = _leaning(*hinge, lean)
    board = level.shape([place(-2, -5), place(width + 8, -5), place(width + 8, 5), place(-2, 5)], hv=True)
    level.pin(board, *hinge)
    stop = place(24, -5 - GAP)
    level.wall(stop[0] - 12, stop[1], stop[0], stop[1] + 8)
    level.hostage(near, on)
    level.villain(x, on)
    level.box(near - 32, shelf - thick, x + 32, shelf, f=True, br=True)
    level.wall(near - 32, shelf + 2, x + 32, shelf + 8, be=True)
    for middle in near, x:
        level.box(middle - size / 2, shelf - thick - size, middle + size / 2, shelf - thick, hv=True)
    level.point = near - 32, shelf - thick / 2
