"""More scenes for grenades: what a throw must fall into, roll down or get past."""
from math import cos, pi, sin

from kit import EDGE, GROUND


def funnel(level, x=96, mouth=176, neck=64, rim=-40, slope=56):
    """Two slopes lead down the shaft where he hides."""
    level.stand(kind="gki")
    left, right = x - mouth / 2, x + mouth / 2
    level.shape([(left, rim), (x - neck / 2, rim + slope), (x - neck / 2, GROUND), (left, GROUND)], f=True)
    level.shape([(right, rim), (x + neck / 2, rim + slope), (x + neck / 2, GROUND), (right, GROUND)], f=True)
    level.mass(right, rim, EDGE)
    level.villain(x)


def marble_slide(level, x=16, top=-72, length=152, fall=40, gap=56, thick=88, floor=GROUND):
    """Down one slope, and back on the next one under it."""
    level.stand(kind="gki")
    right = x + length
    level.shape([(x, top), (x + length - gap, top + fall), (x + length - gap, top + fall + 24), (x, top + 24)], f=True)
    level.mass(x - thick, top - 32, x)
    level.mass(right, top - 72, EDGE)
    level.shape([(x + 64, floor), (right, floor), (right, floor - fall)], f=True)
    level.villain(x + 32, floor)


def hearth(level, x=32, width=56, roof=-32, thick=104, room=104, breast=64):
    """Down the chimney, and he sits beside the fire."""
    level.stand(kind="gki")
    left, right = x - width / 2, x + width / 2
    level.mass(left - breast, roof, left)
    level.mass(right, roof, EDGE, GROUND - thick)
    level.shape([(left, GROUND), (right + 24, GROUND), (left, GROUND - 40)], f=True)
    level.villain(right + room)


def undercroft(level, x=-8, thick=96, width=64, roof=-56, low=120, back=200):
    """He hides under the tower, on its far side: off the last wall."""
    level.stand(kind="gki")
    level.blocks([(x, roof, x + thick, GROUND), (x + thick, roof, x + thick + width, low)], f=True)
    level.mass(back, roof - 64, EDGE)
    level.villain(x + thick + 28)


def volcano(level, x=72, top=-24, crater=56, width=280, mouth=72):
    """He sits in the crater."""
    level.stand(kind="gki")
    for side in -1, 1:
        level.shape([(x + side * width / 2, GROUND), (x + side * 36, GROUND), (x + side * 36, top + crater),
                     (x + side * mouth, top)], f=True)
    level.mass(x - 36, top + crater, x + 36)
    level.villain(x, top + crater)


def amphitheatre(level, x=88, steps=3, width=40, rise=56, floor=64):
    """Steps lead down to him from both sides."""
    level.stand(kind="gki")
    for i in range(steps):
        away = floor / 2 + width * i
        level.mass(x - away - width, GROUND - rise * (i + 1), x - away)
        level.mass(x + away, GROUND - rise * (i + 1), x + away + width if i < steps - 1 else EDGE)
    level.villain(x)


def belfry(level, x=120, floor=-56, opening=104, width=112, sill=24):
    """In at the window of a high tower."""
    level.stand(kind="gki")
    left = x - width / 2
    level.blocks([(left, floor - sill, left + 16, floor), (left, floor, EDGE, GROUND)], f=True)
    eaves = floor - sill - opening
    level.shape([(left - 16, eaves), (EDGE, eaves), (EDGE, eaves - 56), (x + 8, eaves - 56)], f=True)
    level.villain(x + 32, floor)


def skate_ramp(level, x=72, radius=128, wall=96, to=24):
    """A round ramp turns it back, to him behind the wall."""
    level.stand(kind="gki")
    count, centre = 8, (x + 140 - radius, GROUND - radius)
    angles = [pi / 2 * i / count for i in range(count + 1)]
    ring = [(radius * cos(a), radius * sin(a)) for a in angles]
    corner = (radius, radius)
    level.body(list(centre), [[ring[i], corner, ring[i + 1]] for i in range(count)], [corner] + ring[::-1], f=True)
    level.mass(centre[0] + radius, GROUND - radius - 40, EDGE)
    level.mass(x - 72, GROUND - wall - 64, x - 48)
    level.villain(x - 48 + to)


def cleft(level, x=88, width=96, ledge=72, left_top=-56, right_top=-168):
    """Between two towers, on a ledge above the gap."""
    level.stand(kind="gki")
    level.mass(x - width / 2 - 56, left_top, x - width / 2)
    level.mass(x + width / 2, right_top, EDGE)
    level.wall(x - width / 2, ledge, x + 12, ledge + 24)
    level.villain(x - width / 2 + 28, ledge)


def rampart(level, x=24, height=136, width=40, trench=72, far=-8):
    """He crouches in the trench between two ramparts."""
    level.stand(kind="gki")
    edge, left = x + width, x + width + trench
    level.shape([(x - 48, GROUND), (edge, GROUND), (edge, GROUND - height), (x + 16, GROUND - height)], f=True)
    level.shape([(left, GROUND), (EDGE, GROUND), (EDGE, far), (left + 32, far)], f=True)
    level.villain(edge + trench / 2)


def attic_window(level, x=104, floor=8, width=136, eaves=96, ridge=64):
    """A house with half a roof, and he lives upstairs."""
    level.stand(kind="gki")
    left, right = x - width / 2, x + width / 2
    level.mass(left, floor, right)
    level.wall(right - 16, floor - eaves, right, floor)
    level.shape([(right + 8, floor - eaves), (right + 8, floor - eaves - 16), (x + 16, floor - eaves - ridge - 16),
                 (x + 16, floor - eaves - ridge)], f=True)
    level.wall(left, floor - 32, left + 12, floor)
    level.villain(x + 28, floor)


def doorstep(level, x=-128, on=-40, depth=136, door=120, wall=96, sill=24):
    """He hides in the door of the shooter's own tower."""
    right = x + 40
    level.mass(-EDGE, on, right, GROUND - door)
    level.mass(-EDGE, GROUND - door, right - depth, GROUND)
    level.shooter(x, on, kind="gki")
    level.mass(wall, on - 96, EDGE)
    level.mass(right - 16, GROUND - sill, right)
    level.villain(right - depth + 28, left=False)


def mousehole(level, x=16, hole=40, thick=40, to=168, hill=0):
    """It fits through the hole at the bottom of the wall."""
    level.stand(kind="gki")
    level.mass(x, GROUND - hole - 168, x + thick, GROUND - hole)
    level.mass(x + thick, GROUND - hole - 168, EDGE, GROUND - hole - 120)
    if hill:
        level.shape([(x - 72, GROUND), (x - 8, GROUND), (x - 72, GROUND - hill)], f=True)
    level.villain(to)


def own_cellar(level, x=-144, on=56, hole=72, edge=-24, sill=24, wall=-88):
    """He sits in the cellar under the shooter."""
    level.mass(-EDGE, on, edge, on + 32)
    level.shooter(x, on, kind="gki")
    level.mass(edge - 48, GROUND - sill, edge - 32)
    level.mass(edge + hole, wall, EDGE)
    level.villain(x - 16, left=False)


def dugout(level, x=96, floor=200, slit=56, roof=72, width=104, back=64):
    """The slit of a bunker, and he sits at the back."""
    level.stand(kind="gki")
    left = x - width / 2
    level.mass(left, floor - 24, left + 24)
    level.shape([(left - 24, floor - 24 - slit), (EDGE, floor - 24 - slit), (EDGE, floor - 24 - slit - roof),
                 (left + 32, floor - 24 - slit - roof)], f=True)
    level.mass(left + 24, floor, EDGE)
    level.villain(x + back, floor)


def plateau(level, x=120, top=-8, bank=88, rise=48, width=152):
    """Up the bank it rolls back; beyond it there is a hollow."""
    level.stand(kind="gki")
    left = x - width / 2
    level.shape([(left - bank, GROUND), (left, GROUND), (left, top), (left - bank, top + rise)], f=True)
    level.mass(left, top + 24, EDGE)
    level.wall(x + 72, top - 16, EDGE, top + 24)
    level.villain(x + 16, top + 24)


def pulpit(level, x=96, top=24, roof=112, width=96, back=40):
    """A box on a column, with a roof that hangs on its back."""
    level.stand(kind="gki")
    left, right = x - width / 2, x + width / 2
    level.blocks([(left, top - 24, left + 8, top), (left, top, right, top + 16),
                  (right - 8, top - roof - 12, right, top),
                  (right - back, top - roof - 12, right - 8, top - roof)], f=True)
    level.mass(x - 8, top + 16, x + 8)
    level.villain(x - 4, top)
