"""Scenes in which nothing moves but the bullet."""
from math import cos, pi, sin

from kit import EDGE, GROUND, HEIGHT


def well(level, x=128, depth=200, width=64, mirror=-184, size=88):
    """Up, across and down into a shaft: one slanted mirror above each of them."""
    level.shooter(-160)
    left, half = -176, size / 2
    level.shape([(left - half, mirror + half), (left - half, mirror - half), (left + half, mirror - half)], f=True)
    level.shape([(x + half, mirror + half), (x + half, mirror - half), (x - half, mirror - half)], f=True)
    level.mass(x - width / 2 - 72, GROUND - depth, x - width / 2)
    level.mass(x + width / 2, GROUND - depth, EDGE)
    level.villain(x)


def bend(level, x=-176, y=32, inner=96, outer=152):
    """A pipe leads the bullet round the corner."""
    level.shooter(-160)
    count, centre = 10, (x + (inner + outer) / 2 + 8, y)
    angles = [pi + pi / 2 * i / count for i in range(count + 1)]
    ring = [(outer * cos(a), outer * sin(a)) for a in angles]
    far = [((outer + 16) * cos(a), (outer + 16) * sin(a)) for a in angles]
    parts = [[ring[i], ring[i + 1], far[i + 1], far[i]] for i in range(count)]
    level.body(list(centre), parts, ring + far[::-1], f=True)
    level.mass(centre[0] - 24, y - inner + 24, centre[0] + 24)
    top = y - (inner + outer) / 2 + HEIGHT / 2
    level.mass(120, top, EDGE)
    level.villain(160, top)


def cellar(level, x=136, top=88, gap=56, floor=GROUND, left=-88):
    """He hides below a balcony: off the floor."""
    level.mass(left, -96, left + 56, floor - gap)
    level.shooter(-160)
    level.mass(x - 96, top, EDGE, top + 40)
    level.villain(x)
    level.mass(x - 72, floor - 40, x - 48)


def letterbox(level, x=128, on=GROUND, roof=-168):
    """His house has one opening, in the roof."""
    level.shooter(-160)
    level.blocks([(x - 56, on - 136, x - 40, on), (x - 56, on - 152, x - 8, on - 136)], f=True)
    level.blocks([(x + 40, on - 152, x + 56, on)], f=True)
    level.wall(x + 24, on - 152, x + 40, on - 136)
    level.mass(-24, roof - 32, 88, roof)
    level.villain(x, on)


def stairs(level, x=-72, steps=4, width=48, rise=48, roof=-216, parapet=72):
    """He waits at the top of the stairs, behind the last one."""
    top = GROUND - rise * steps
    for i in range(steps):
        level.mass(x + width * i, GROUND - rise * (i + 1) - (parapet if i == steps - 1 else 0), x + width * (i + 1))
    level.mass(x + width * steps, top, EDGE)
    level.shooter(-160)
    level.wall(-72, roof, 104, roof + 24)
    level.villain(x + width * steps + 40, top)


def periscope(level, x=-40, size=96, up=-152, to=160, wall=64):
    """A wedge on the floor sends it up, another one across."""
    half = size / 2
    level.shooter(-160)
    level.shape([(x - half, GROUND), (x + half, GROUND), (x + half, GROUND - size)], f=True)
    level.shape([(x - half, up + half), (x - half, up - half), (x + half, up - half)], f=True)
    top = up + HEIGHT / 2
    level.mass(to - 32, top, EDGE)
    level.mass(wall, up + 24, wall + 24)
    level.villain(to, top)


def gorge(level, x=64, width=72, stand=-24, far=-120):
    """He sits at the bottom: down between the walls."""
    level.shooter(-160, stand)
    level.mass(-EDGE, stand, x - width / 2)
    level.mass(x + width / 2, far, EDGE)
    level.villain(x)


def gable(level, x=24, eaves=-88, width=208, rise=104, wall=128, to=136):
    """Up against one half of the roof, down from the other."""
    level.shooter(-160)
    left, right = x - width / 2, x + width / 2
    level.shape([(left, eaves), (left, eaves + 24), (x, eaves - rise + 24), (x, eaves - rise)], f=True)
    level.shape([(right, eaves), (right, eaves + 24), (x, eaves - rise + 24), (x, eaves - rise)], f=True)
    level.mass(x - 24, GROUND - wall, x + 24)
    level.villain(to)


def undercut(level, x=128, stand=40, roof=88, lip=64, floor=GROUND):
    """He stands under an overhang, and the shooter far above him."""
    level.shooter(-160, stand)
    level.mass(-EDGE, stand, -112)
    level.blocks([(x - 56, roof, EDGE, roof + 40), (x - 56, roof + 40, x - 32, roof + lip)], f=True)
    level.villain(x + 24, floor)


def hall(level, pillars=3, x=-72, step=72, width=24, top=136, low=-40, to=176, roof=-184):
    """Pillars from the floor and from the roof take turns."""
    level.shooter(-160)
    for i in range(pillars):
        left = x + step * i
        if i % 2:
            level.mass(left, roof, left + width, low + 120)
        else:
            level.mass(left, top - 40, left + width)
    level.wall(-104, roof - 24, EDGE, roof)
    level.villain(to)
