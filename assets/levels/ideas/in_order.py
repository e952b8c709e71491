"""Tricks in which one thing must come before another."""
from kit import EDGE, GROUND, HEIGHT, height_at, laid


def _bell(level, *bodies, sky=-208, colour=0, size=56):
    """A button where a shot to the trick's point meets the ceiling."""
    level.stand()
    (x, y), (to_x, to_y) = level.shoulder, level.point
    touch = 4 * round((x + (to_x - x) * (y - sky) / (y - sky + to_y - sky)) / 4)
    press = level.switch((touch + 20, sky), (touch - 20, sky), colour)
    with level.beside_trick():
        level.wall(touch - size / 2, sky - 24, touch + size / 2, sky)
    level.wire(press, *bodies)


def umbrella(level, x=120, on=GROUND, drop=112, apart=72, size=44, sky=-216):
    """Stones would fall on both of them, but the button gives the hostage a roof."""
    left, shelf = x - apart, on - HEIGHT - drop
    level.plinth(left - 48, EDGE, on)
    level.mass(x + 40, shelf - 40, EDGE, on)
    level.box(left - 56, shelf - 16, x + 40, shelf, f=True, br=True)
    for middle in left, x:
        level.box(middle - size / 2, shelf - 16 - size, middle + size / 2, shelf - 16, hv=True)
    roof = on - HEIGHT - 24
    cover = level.blocks([(left - 36, roof - 12, left + 36, roof), (left + 28, roof, left + 36, on)], f=True, si=True)
    level.hostage(left, on)
    level.villain(x, on)
    level.point = left - 44, shelf - 18
    _bell(level, cover, sky=sky)


def missing_plank(level, x=-48, on=GROUND, height=208, length=208, gap=72, fall=32, radius=20, to=40, sky=-216):
    """A ball rolls into the gap, unless the button lays a plank over it first."""
    top, right = on - height, x + length
    start, end = (x, top - fall), (right, top)
    middle = x + length / 2 + 16

    def up(at, high=0.):
        return at, height_at(at, start, end) - high

    level.plinth(x - 8, EDGE, on)
    for a, b in (x, middle - gap / 2), (middle + gap / 2, right):
        level.shape([up(a), up(b), (b, on), (a, on)], f=True)
    plank = level.shape([up(middle - gap / 2), up(middle + gap / 2), up(middle + gap / 2, -12), up(middle - gap / 2, -12)],
                        f=True, si=True)
    level.box(x + 44, up(x + 44)[1] - 56, x + 58, up(x + 58)[1] - 1, f=True, br=True)
    level.ball(*laid(x + 44 - radius, start, end, radius), radius, hv=True)
    level.wall(x - 8, top - fall - 40, x, on)
    level.mass(right + to + 28, top - 24, EDGE, on)
    level.villain(right + to, on)
    level.point = x + 51, up(x + 51)[1] - 58
    _bell(level, plank, sky=sky, colour=1)


def stray_sheep(level, x=-48, on=GROUND, height=208, length=208, gap=72, fall=32, radius=20, to=40, deep=112, sky=-216):
    """The same, and a hostage stands in the gap."""
    missing_plank(level, x, on, height, length, gap, fall, radius, to, sky)
    middle = x + length / 2 + 16
    level.mass(middle - gap / 2, on - height + deep, middle + gap / 2, on)
    level.hostage(middle, on - height + deep)


def turned_mirror(level, y=-184, size=104, x=-144, to=152, wall=56, width=40):
    """A board lies flat on a crate: without it, the board hangs aslant and is a mirror."""
    level.shooter(x)
    end, reach = x + 24, 0.7 * size
    left = end - size
    board = level.box(left, y, end, y + 12, hv=True)
    level.pin(board, end - 6, y + 6)
    level.box(left + 48, y + 13, left + 80, y + 45, f=True, br=True)
    level.wall(end - reach - 24, y + reach + 8, end - reach + 8, y + reach + 24)
    path = y + 44
    level.mass(wall, path + 24, wall + width)
    level.mass(to - 24, path + 44, EDGE)
    level.villain(to, path + 44)


def one_beam(level, x=136, on=GROUND, beam=-56, size=44, at=-152, fence=56, high=136, hood=40):
    """The same beam carries a stone above the shooter, who can hit himself: the button gives him a roof."""
    level.shooter(at, kind="hki")
    wall = x + 48
    level.plinth(x - 40, EDGE, on)
    level.mass(wall, beam - 40, EDGE, on)
    level.box(at - 40, beam - 16, wall, beam, f=True, br=True)
    for middle in at, x:
        level.box(middle - size / 2, beam - 16 - size, middle + size / 2, beam - 16, hv=True)
    cover = level.shape([(at - 48, 128), (at + 48, 112), (at + 48, 124), (at - 48, 140)], f=True, si=True)
    level.villain(x, on)
    level.mass(fence, on - high, fence + 24, on)
    x, y = level.shoulder
    touch = 4 * round((y + (beam - y) * (wall - x) / (2 * wall - x)) / 4)  # half-way along the beam
    level.wire(level.switch((wall, touch + 20), (wall, touch - 20), 3), cover)
    level.wall(wall - hood, touch - 48, wall, touch - 40)
    level.point = 0, beam


def glass_ceiling(level, x=112, on=GROUND, drop=104, gap=40, hits=4, width=136, size=40):
    """Wood that takes some hits, and glass below it: a bullet between them hits again and again, and stones fall
    through glass."""
    glass = on - HEIGHT - drop
    left, right = x - width / 2, x + width / 2
    level.plinth(left, EDGE, on)
    level.mass(right, glass - gap - 56, EDGE, on)
    level.wall(left, glass, right, glass + 8, be=True)
    level.box(left, glass - gap - 16, right, glass - gap, f=True, br=True, ct=hits)
    for side in -1, 1:
        middle = x + side * (size / 2 + 4)
        level.box(middle - size / 2, glass - gap - 16 - size, middle + size / 2, glass - gap - 16, hv=True)
    level.villain(x, on)
    level.point = left, glass - gap / 2


def safety_net(level, x=120, on=GROUND, drop=176, size=56, lid=32):
    """A wooden lid would catch the weight: first that, then the hook."""
    board, low = on - HEIGHT - lid, on - HEIGHT - drop
    hook = low - size - 48
    level.plinth(x - 72, EDGE, on)
    level.mass(x - 72, board, x - 56, on)
    level.mass(x + 56, board, EDGE, on)
    level.box(x - 72, board - 16, x + 72, board, f=True, br=True)
    held = level.box(x - 20, hook - 32, x + 20, hook, f=True, br=True)
    load = level.box(x - size / 2, low - size, x + size / 2, low, hv=True)
    level.rope(load, x, low - size, x, hook, to=held)
    level.villain(x, on)
    level.point = x - 72, board - 8


def manhole(level, x=152, depth=200, length=120, fall=32, radius=18, hole=56, key=-64, top=-176):
    """The ball would roll over the lid: first the button that takes it away."""
    press = level.hung_button(key, top, colour=2)
    deck, half = GROUND - depth, hole / 2
    level.wire(press, level.wall(x - half, deck, x + half, deck + 12))
    level.shape([(x + half, deck), (EDGE, deck + 40), (EDGE, GROUND), (x + half, GROUND)], f=True)
    start, end = (x - half - length, deck - fall), (x - half, deck)
    level.shape([start, end, (end[0], GROUND), (start[0], GROUND)], f=True)
    at = start[0] + 12 + radius
    post = at + radius + 1
    level.ball(at, height_at(at, start, end) - radius - 1, radius, hv=True)
    foot = height_at(post, start, end)
    level.box(post, foot - 96, post + 16, foot + 2, f=True, br=True)
    level.villain(x)
    level.point = post, foot - 80


def missing_dominoes(level, x=16, on=112, count=6, step=26, height=64, to=40, gap=3, key=-120, top=-120):
    """Two are missing, and a button brings them."""
    press = level.hung_button(key, top, colour=1)
    last = x + step * (count - 1) + 8
    level.mass(x - 16, on, last)
    for i in range(count):
        missing = gap <= i < gap + 2
        domino = level.box(x + i * step, on - height, x + i * step + 8, on, **{"si": True} if missing else {})
        if missing:
            level.wire(press, domino)
    level.villain(last + to)
    level.point = x, on - height + 8


def two_floors(level, x=128, high=136, low=64, width=80, near=-72, far=32, key=-144):
    """A second floor would catch him: first that one."""
    top, half = GROUND - high, width / 2
    for at, floor, colour in (near, top, 0), (far, GROUND - low, 1):
        level.wire(level.hung_button(at, key, colour), level.wall(x - half, floor, x + half, floor + 12))
    level.mass(x - half - 16, top - HEIGHT - 8, x - half)
    level.mass(x + half, top - 8, x + half + 20)
    level.wall(x - half, top - HEIGHT - 8, x + half + 20, top - HEIGHT - 2, be=True)
    level.villain(x, top)
    level.point = far, key + 8


def sunk(level, x=120, height=120, sink=60, width=72):
    """The slit shows only the crate that he stands on: without it, he stands there himself."""
    floor, half = GROUND - height, width / 2
    level.mass(x - half, floor, x + half)
    level.mass(x - half - 20, floor - 16, x - half)
    level.wall(x - half - 20, floor - sink - HEIGHT - 40, x - half, floor - sink)
    level.mass(x + half, floor - sink - HEIGHT - 40, EDGE)
    level.box(x - half + 4, floor - sink, x + half - 4, floor, f=True, br=True)
    level.villain(x, floor - sink)
    level.point = x - half, floor - 16 - (sink - 16) / 2
