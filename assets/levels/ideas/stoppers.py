"""Tricks in which something heavy wants to go, and a piece of wood stops it."""
from math import cos, pi, sin

from kit import EDGE, GAP, GROUND, HEIGHT, Misfit, above, heaped, height_at


def silo(level, x=112, on=GROUND, drop=88, radius=18, mouth=48):
    """A funnel full of stones, closed by a plank."""
    neck, half = on - HEIGHT - drop, mouth / 2
    rim = neck - 80
    level.plinth(x - 40, EDGE, on)
    stones = [(x, neck + 8 - radius)]
    for side in -1, 1:
        slope = (x + side * half, neck), (x + side * 72, rim)
        level.shape([*slope, (x + side * 88, rim), (x + side * 88, neck + 8), (x + side * half, neck + 8)], f=True)
        stones.append(heaped(stones[0], *slope, radius))
    level.mass(x + 72, neck + 8, x + 88, on)
    level.box(x - half - 32, neck + 8, x + half + 8, neck + 28, f=True, br=True)
    for stone in stones:
        level.ball(*stone, radius, hv=True)
    level.villain(x, on)
    level.point = x - half - 32, neck + 18


def minecart(level, x=-24, on=GROUND, height=152, fall=56, length=128, to=72):
    """It rolls down the rails and over the edge."""
    top = on - height
    start, end = (x, top - fall), (x + length, top)

    def up(at, high):
        return at, height_at(at, start, end) - high

    level.plinth(x - 16, EDGE, on)
    level.shape([start, end, (end[0], on), (x, on)], f=True)
    a, b = x + 18, x + 50
    cart = level.shape([up(a - 14, 14), up(b + 14, 14), up(b + 18, 36), up(a - 18, 36)], hv=True)
    for at in a, b:
        wheel = level.ball(*up(at, 10), 9)
        level.pin(cart, *up(at, 10), to=wheel)
    level.shape([up(b + 20, 1), up(b + 36, 1), up(b + 36, 104), up(b + 20, 104)], f=True, br=True)
    level.villain(end[0] + to, on)
    level.point = up(b + 20, 88)


def marble_run(level, x=104, on=GROUND, drop=96, radius=16, width=144):
    """A ball, two slopes, and he waits where it ends."""
    left, right = x - width / 2, x + width / 2
    low = on - HEIGHT - drop
    high = low - 104
    level.plinth(left - 16, EDGE, on)
    level.mass(right, high - 56, EDGE, on)
    level.shape([(left + 40, high), (right, high - 32), (right, high - 20), (left + 40, high + 12)], f=True)
    level.shape([(left - 8, low - 32), (right - 56, low), (right - 56, low + 12), (left - 8, low - 20)], f=True)
    level.wall(left - 20, low - 56, left - 8, low - 20)
    level.box(left + 36, high - 56, left + 52, high - 2, f=True, br=True)
    at = left + 54 + radius
    level.ball(at, height_at(at, (left + 40, high), (right, high - 32)) - radius - 2, radius, hv=True)
    level.villain(right - 28, on)
    level.point = left + 36, high - 40


def snow(level, x=112, on=GROUND, eaves=208, rise=72, length=112, to=20):
    """It lies on a steep roof, behind a gutter."""
    top = on - eaves
    ridge = x + length, top - rise
    level.plinth(x - 56, EDGE, on)
    level.shape([(x, top), ridge, (x + length, top + 16), (x, top + 16)], f=True)
    level.mass(x + 40, top + 16, x + length, on)

    def up(at, height):
        return at, height_at(at, (x, top), ridge) - height

    low = above((x, top), ridge, GAP)
    for start in x + 6 + GAP, x + 40 + 2 * GAP:
        level.shape([up(start, low), up(start + 34, low), up(start + 34, 36), up(start, 36)], hv=True)
    level.box(x - 12, top - 36, x + 6, top + 4, f=True, br=True)
    level.villain(x - to, on)
    level.point = x - 12, top - 16


def dam(level, x=112, on=GROUND, height=208, count=4, radius=16, to=24):
    """Stones behind a plank, high above him."""
    top = on - height
    end = x + 2 * radius * count + 16
    level.plinth(x - 64, EDGE, on)
    slope = (x, top), (end, top - 24)
    level.shape([*slope, (end, top + 24), (x, top + 24)], f=True)
    level.mass(x + 32, top + 24, end, on)
    level.mass(end, top - 72, EDGE, on)
    level.box(x - 4, top - 48, x + 10, top - 1, f=True, br=True)
    level.row(count, x + 10 + radius, *slope, radius)
    level.villain(x - to, on)
    level.point = x - 4, top - 28


def mill(level, x=96, on=GROUND, hub=128, reach=88, speed=9, to=64):
    """A wheel with four sails, and a crate between them."""
    y = on - hub
    level.plinth(x - 24, EDGE, on)
    sails = level.blocks([(x - reach, y - 6, x - 6, y + 6), (x - 6, y - reach, x + 6, y + reach),
                          (x + 6, y - 6, x + reach, y + 6)])
    level.pin(sails, x, y, m=True, mcw=True, ms=speed, mt=100)
    level.box(x - reach - 4, y - 39, x - reach + 28, y - 7, f=True, br=True)
    level.villain(x + to, on)
    level.point = x - reach - 4, y - 23


def catapult(level, x=96, on=GROUND, drop=136, length=196, height=72, hook=-216):
    """What falls on one end throws up the other."""
    top = on - height
    left, right = x - length / 2, x + length / 2
    level.plinth(left - 8, EDGE, on)
    level.mass(x - 10, top + GAP, x + 10, on)
    level.mass(right - 44, top + GAP, right, on)
    plank = level.box(left, top - 12, right, top)
    level.pin(plank, x, top - 6)
    held = level.box(left - 4, hook - 16, left + 36, hook + 16, f=True, br=True)
    load = level.box(left - 12, top - 12 - drop - 56, left + 44, top - 12 - drop, hv=True)
    level.rope(load, left + 16, top - 68 - drop, left + 16, hook + 16, to=held)
    level.villain(right - 24, top - 12)
    level.point = left - 4, hook


def scales(level, x=72, on=GROUND, drop=112, arm=96, hook=40):
    """A beam lies on a mast: a crate keeps the weight up."""
    beam = on - HEIGHT - drop - hook - 48
    level.plinth(x - 16, EDGE, on)
    level.mass(x - 8, beam + 8 + GAP, x + 8, on)
    bar = level.box(x - arm, beam - 4, x + arm, beam + 8)
    level.box(x - arm - 4, beam - 38, x - arm + 28, beam - 5, f=True, br=True)
    load = level.box(x + arm - 36, beam + hook, x + arm + 20, beam + hook + 48, hv=True)
    level.rope(load, x + arm - 8, beam + hook, x + arm - 8, beam + 4, to=bar)
    level.villain(x + arm - 8, on)
    level.point = x - arm - 4, beam - 22


def palm(level, x=112, on=GROUND, height=232, radius=15, string=24):
    """Nuts hang from its crown."""
    top = on - height
    level.plinth(x - 48, EDGE, on)
    level.shape([(x + 48, on), (x + 72, on), (x + 24, top), (x + 12, top)], f=True)
    crown = level.box(x - 48, top - 28, x + 48, top - 2, f=True, br=True)
    for side in -2 * radius - 2, 0:
        nut = level.ball(x + side, top + string + radius, radius, hv=True)
        level.rope(nut, x + side, top + string, x + side, top - 2, to=crown)
    level.villain(x - 16, on)
    level.point = x - 48, top - 15


def ejector(level, x=112, on=GROUND, depth=96, roof=-200, size=80, gap=40):
    """The platform wants up, and two strings hold it."""
    top = on - depth
    left, right = x - size / 2, x + size / 2
    level.plinth(left - 24, EDGE, on)
    level.mass(left - 20, roof, left - 4, on - gap)
    level.mass(right + 4, roof, right + 20, on)
    level.wall(left - 20, roof - 24, right + 20, roof)
    floor = level.box(left, top, right, top + 28, ig=True, hv=True)
    held = level.box(x - 20, on - 32, x + 20, on - 4, f=True, br=True)
    for side in -1, 1:
        level.rope(floor, x + side * (size / 2 - 4), top + 28, x + side * 16, on - 32, to=held)
    level.villain(x, top)
    level.point = x - 20, on - 20


def ski_jump(level, x=-40, on=GROUND, radius=136, high=256, ball=16, to=176, stand=112):
    """A ball on the jump, and he stands where it ends."""
    bottom = on - high + radius
    level.plinth(x - 24, EDGE, on)
    count = 12
    curve = [(x + radius * (1 - cos(a)), bottom - radius * (1 - sin(a)))
             for a in (pi / 2 * (0.06 + 1.2 * i / count) for i in range(count + 1))]
    start, end = curve[0], curve[-1]
    level.body([x, on], [[(ax - x, ay - on), (bx - x, by - on), (bx - x, 0), (ax - x, 0)]
                         for (ax, ay), (bx, by) in zip(curve, curve[1:])],
               [(px - x, py - on) for px, py in curve] + [(end[0] - x, 0), (start[0] - x, 0)], f=True)
    level.mass(x - 36, start[1] - 2, start[0], on)
    level.ball(start[0] - ball - 2, start[1] - 2 - ball, ball, hv=True)
    level.villain(to, on - stand)
    level.mass(to - 24, on - stand, to + 20, on)
    level.point = x, start[1]


def cradle(level, x=64, on=GROUND, height=104, balls=3, radius=16, rope=128, reach=88):
    """The first ball hits the next, and the last one hits him."""
    if reach > 0.9 * rope:
        raise Misfit
    top = on - height
    level.plinth(x - 24, EDGE, on)
    level.villain(x + 2 * radius * balls + 12, top)
    level.mass(x + 2 * radius * balls - 10, top, x + 2 * radius * balls + 40, on)
    hook, low = top - 44 - rope, top - 44
    level.wall(x - reach, hook - 20, x + 2 * radius * balls, hook)
    for i in range(1, balls):
        ball = level.ball(x + 2 * radius * i, low, radius - 1, hv=True)
        level.rope(ball, x + 2 * radius * i, low, x + 2 * radius * i, hook)
    up = low - rope + (rope ** 2 - reach ** 2) ** 0.5
    first = level.ball(x - reach, up, radius, hv=True)
    level.rope(first, x - reach, up, x - 1, hook)
    level.box(x - reach - 16, up + radius, x - reach + 16, up + radius + 24, f=True, br=True)
    level.point = x - reach - 16, up + radius + 12


def airdrop(level, x=120, on=GROUND, drop=128, radius=44, size=36, string=56):
    """A balloon carries a weight, on a long string."""
    low = on - HEIGHT - drop
    level.plinth(x - 40, EDGE, on)
    load = level.box(x - size / 2, low - size, x + size / 2, low, hv=True)
    centre = low - size - string - radius
    balloon = level.ball(x, centre, radius, ig=True, br=True)
    level.rope(load, x, low - size, x, centre + radius - 2, to=balloon)
    for side in -1, 1:
        level.rope(load, x + side * (size / 2 - 4), low, x + side * 40, on)
    level.villain(x, on)
    level.point = x - radius, centre


def glasshouse(level, x=112, on=GROUND, drop=112, size=52, height=120):
    """Glass keeps shots away, but no stones."""
    low = on - HEIGHT - drop
    level.plinth(x - 56, EDGE, on)
    level.blocks([(x - 48, on - height, x - 42, on), (x - 48, on - height - 6, x + 48, on - height),
                  (x + 42, on - height, x + 48, on)], f=True, be=True)
    level.box(x - 40, low, x + 24, low + 16, f=True, br=True)
    level.box(x - size / 2, low - size, x + size / 2, low, hv=True)
    level.mass(x + 56, low - size, EDGE, on)
    level.wall(x + 24, low, x + 56, low + 16)
    level.villain(x, on)
    level.point = x - 40, low + 8


def jaws(level, x=112, on=GROUND, length=152, height=120, teeth=4):
    """A stick keeps the mouth open."""
    right = x + length / 2
    left, hinge = right - length, (right - 8, on - 100)
    level.plinth(left - 8, EDGE, on)
    level.mass(right, on - 132, EDGE, on)
    tip = left, on - 100 - height
    upper = [(hinge[0], hinge[1] - 12), (tip[0], tip[1] - 12), tip, hinge]
    parts, step = [upper], 1 / (teeth + 1)
    for i in range(teeth):
        a, b = step * (i + 0.1), step * (i + 0.9)
        ax, ay, bx, by = (tip[0] + (hinge[0] - tip[0]) * a, tip[1] + (hinge[1] - tip[1]) * a,
                          tip[0] + (hinge[0] - tip[0]) * b, tip[1] + (hinge[1] - tip[1]) * b)
        parts.append([(ax, ay), ((ax + bx) / 2 - 8, (ay + by) / 2 + 20), (bx, by)])
    around = [upper[0], upper[1]] + [point for part in parts[1:] for point in part] + [hinge]
    jaw = level.body([0, 0], [part[::-1] for part in parts], around[::-1], hv=True)
    level.pin(jaw, *hinge)
    level.box(left + 6, parts[1][1][1], left + 18, on, f=True, br=True)  # up to the first tooth
    level.villain(x + 8, on)
    level.point = left + 6, tip[1] + 48
