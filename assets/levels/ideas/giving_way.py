"""Tricks in which a floor gives way, or has a hole."""
from kit import EDGE, GAP, GROUND, Misfit


def rope_bridge(level, x=96, height=152, width=176, sag=28, planks=5):
    """Planks between two towers, and one end is tied to wood."""
    top, half = GROUND - height, width / 2
    level.mass(x + half, top, EDGE)
    level.mass(x - half - 24, top + 40, x - half)
    post = level.box(x - half - 20, top - 16, x - half - 2, top + 38, f=True, br=True)
    ends = [(x - half + width * i / planks, top + 6 + sag * (1 - (2 * i / planks - 1) ** 2)) for i in range(planks + 1)]
    before = post
    for i, (a, b) in enumerate(zip(ends, ends[1:])):
        plank = level.shape([(a[0] + 1, a[1] - 5), (b[0] - 1, b[1] - 5), (b[0] - 1, b[1] + 5), (a[0] + 1, a[1] + 5)])
        level.pin(plank, *a, to=before)
        before = plank
    level.pin(before, *ends[-1])
    level.villain(x, min(y for _, y in ends[planks // 2:planks // 2 + 2]) - 5)
    level.point = x - half - 20, top + 8


def cushion(level, x=112, depth=176, radius=40, width=88):
    """A balloon under his floor."""
    top, half = GROUND - depth, width / 2
    level.mass(x - half - 20, top - 8, x - half - 4, top + 16)
    level.mass(x - half - 20, top + 2 * radius, x - half - 4)
    level.mass(x + half + 4, top - 8, EDGE)
    for side in -1, 1:
        level.wall(x + side * (half - 6) - 10, top - 8, x + side * (half - 6) + 10, top)
    level.box(x - half, top + 1, x + half, top + 11)
    level.ball(x, top + 12 + radius, radius, f=True, br=True)
    level.villain(x, top + 1)
    level.point = x - radius, top + 12 + radius


def billiards(level, x=0, on=GROUND, height=208, hole=56, radius=16, to=104):
    """A ball on the table, and he sits under the hole."""
    top = on - height
    level.plinth(x - 24, EDGE, on)
    level.blocks([(x - 24, top, x + to - hole / 2, top + 16), (x - 24, top + 16, x - 8, on)], f=True)
    level.mass(x + to + hole / 2, top, EDGE, on)
    level.ball(x - 14, top - radius, radius)
    level.villain(x + to, on)
    level.point = x - 14 - radius, top - radius - 2


def jetty(level, x=104, height=136, width=144):
    """Planks on posts, and the last post is wood."""
    top = GROUND - height
    left, right = x - width / 2, x + width / 2
    level.box(left, top, right, top + 12, hv=True)
    level.mass(x + 8, top + 12, x + 24)
    level.mass(right - 16, top + 12, right)
    level.box(left + 4, top + 12, left + 24, GROUND, f=True, br=True)
    level.villain(left + 28, top)
    level.point = left + 4, top + 64


def blender(level, x=112, depth=208, width=88, speed=8, reach=34):
    """Blades turn below his floor."""
    top, half = GROUND - depth, width / 2
    hub = GROUND - reach - 12
    level.mass(x - half - 20, top + 36, x - half - 4)
    level.mass(x + half + 4, top, EDGE)
    blades = level.blocks([(x - reach, hub - 5, x - 5, hub + 5), (x - 5, hub - reach, x + 5, hub + reach),
                           (x + 5, hub - 5, x + reach, hub + 5)], hv=True)
    level.pin(blades, x, hub, m=True, ms=speed, mt=1000)
    floor = level.box(x - half, top, x + half, top + 12)
    level.pin(floor, x + half - 4, top + 6)
    level.box(x - half - 32, top + 12, x - half + 12, top + 36, f=True, br=True)
    level.villain(x, top)
    level.point = x - half - 32, top + 24


def scaffolding(level, x=112, on=GROUND, floor=116, width=112):
    """Two floors of planks: the lower pole carries both."""
    left, right = x - width / 2, x + width / 2
    level.plinth(left - 16, EDGE, on)
    for story in 0, 1:
        low = on - story * (floor + 10)
        level.box(left + 4, low - floor, left + 16, low, br=True)
        level.box(right - 16, low - floor, right - 4, low, br=True)
        level.box(left - 4, low - floor - 10, right + 4, low - floor)
        level.villain(x + 16 - 32 * story, low - floor - 10)
    level.point = left + 4, on - floor / 2 - 16


def windlass(level, x=112, top=88, depth=64, width=88, bar=72):
    """He hangs in the well, from a wooden bar."""
    half = width / 2
    high = top - bar
    level.mass(x - half - 24, top, x - half)
    level.mass(x + half, top, EDGE)
    level.blocks([(x - 12, high - 48, x + half + 24, high - 36), (x + half + 8, high - 36, x + half + 24, top)], f=True)
    held = level.box(x - 24, high - 12, x + 24, high + 12, f=True, br=True)
    low = top + depth
    bucket = level.blocks([(x - 32, low - 32, x - 26, low), (x - 32, low, x + 32, low + 10),
                           (x + 26, low - 32, x + 32, low)])
    for side in -1, 1:
        level.rope(bucket, x + side * 29, low - 32, x + side * 20, high + 10, to=held)
    level.villain(x, low)
    level.point = x - 24, high


def swing_boat(level, x=120, on=GROUND, height=96, rope=144, reach=96, width=72):
    """His seat is held high by a crate, and wants to swing."""
    if reach > 0.9 * rope:
        raise Misfit
    hook = on - height - rope
    low = hook + (rope ** 2 - reach ** 2) ** 0.5
    seat = x - reach
    level.plinth(seat - 48, EDGE, on)
    level.wall(x - width / 2, hook - 24, x + width / 2, hook)
    level.mass(x + 56, hook - 24, EDGE, on)
    board = level.box(seat - width / 2, low, seat + width / 2, low + 12)
    for side in 4 - width / 2, width / 2 - 4:
        level.rope(board, seat + side, low, x + side, hook)
    level.box(seat - width / 2, low + 12 + GAP, seat + width / 2, low + 36, f=True, br=True)
    level.villain(seat, low)
    level.point = seat - width / 2, low + 24


def loggia(level, x=104, height=168, length=104, strut=72):
    """It hangs on a hinge, and one wooden strut holds it."""
    top, right = GROUND - height, x + length / 2
    level.mass(right + 8, top - 112, EDGE)
    floor = level.blocks([(right - length, top - 28, right - length + 6, top), (right - length, top, right, top + 12)])
    level.pin(floor, right - 6, top + 6)
    level.shape([(right - length + 8, top + 13), (right - length + 28, top + 13), (right + 7, top + strut),
                 (right + 7, top + strut + 20)], f=True, br=True)
    level.villain(x - 12, top)
    level.point = right - length + 12, top + 22
