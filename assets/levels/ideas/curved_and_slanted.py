"""Scenes in which a bullet is led by what it glances off: vaults, shafts, slats and shells."""
from math import atan2, cos, dist, pi, sin

from kit import BOTTOM, EDGE, GROUND


def _arch(level, near, thick):
    """A shell along points, thick to their left; y points down."""
    far = []
    for before, point, after in zip(near[:1] + near, near, near[1:] + near[-1:]):
        way = atan2(after[1] - before[1], after[0] - before[0])
        far.append((point[0] + thick * sin(way), point[1] - thick * cos(way)))
    x, y = near[0]
    near, far = ([(px - x, py - y) for px, py in line] for line in (near, far))
    parts = [[near[i], near[i + 1], far[i + 1], far[i]] for i in range(len(near) - 1)]
    level.body([x, y], parts, near + far[::-1], f=True)


def _arc(x, y, radius, start, end, count=14, ending=None):
    """Points of a circle or a spiral, by degrees from the right, clockwise on the screen."""
    ending = radius if ending is None else ending
    steps = [(i / count, (start + (end - start) * i / count) * pi / 180) for i in range(count + 1)]
    return [(x + (radius + (ending - radius) * part) * cos(a), y + (radius + (ending - radius) * part) * sin(a))
            for part, a in steps]


def vault(level, x=0, y=-32, radius=208, wall=48, top=-112, to=152, on=GROUND):
    """Along the vault, over the wall."""
    level.stand()
    _arch(level, _arc(x, y, radius, 180, 360), 16)
    level.mass(x - wall / 2, top, x + wall / 2)
    level.plinth(to - 32, EDGE, on)
    level.villain(to, on)


def dish(level, x=136, on=GROUND, behind=56, start=-110, end=10, wall=56, height=112):
    """All that meets the dish meets again in its focus."""
    level.stand()
    focus, shoulder = (x, on - 48), level.shoulder
    away = dist(focus, shoulder)
    sum_ = away + 2 * behind
    flat = away / sum_
    axis = atan2(focus[1] - shoulder[1], focus[0] - shoulder[0])
    points = []
    for i in range(15):
        a = (start + (end - start) * i / 14) * pi / 180
        r = sum_ / 2 * (1 - flat ** 2) / (1 + flat * cos(a - axis))
        points.append((focus[0] + r * cos(a), focus[1] + r * sin(a)))
    _arch(level, points, 14)
    level.plinth(x - 32, x + 32, on)
    level.mass(x - 48 - wall, on - height, x - 48)
    level.villain(x, on)


def igloo(level, x=64, radius=104, door=36, wall=200, roof=-184, left=8):
    """Its door is at the back."""
    level.stand()
    _arch(level, _arc(x, GROUND, radius, 180, 360 - door), 16)
    level.mass(wall, -BOTTOM, EDGE)
    level.mass(left, roof - 24, wall, roof)
    level.villain(x - 16)


def louvre(level, x=-24, slats=3, step=80, size=56, y=-24, rise=48, aim=1, depth=136):
    """Slanted slats on pillars, and only one of them is above him."""
    level.stand()
    for i in range(slats):
        left, top = x + step * i, y - rise * i
        level.shape([(left, top), (left + size, top + size), (left + size, top)], f=True)
        level.mass(left + size, top, left + size + 16, GROUND - (depth if i == aim else 0))
    level.mass(x - 24, GROUND - depth, x)
    level.villain(x + step * aim + size / 2 - 4)


def halfpipe(level, rim=24, radius=160, gap=56, width=48, to=176):
    """Down the bowl, under the rock and up again."""
    level.shooter(-176, rim)
    bowl = [(px, py - rim) for px, py in _arc(0, rim, radius, 180, 0)]
    shore = [(-EDGE, 0), *bowl]
    deep = GROUND + 16 - rim
    level.body([0, rim], [[a, b, (b[0], deep), (a[0], deep)] for a, b in zip(shore, shore[1:])],
               shore + [(radius, deep), (-EDGE, deep)], f=True)
    level.mass(radius, rim, EDGE)
    level.mass(-width / 2, -248, width / 2, rim + radius - gap)
    level.villain(to, rim)


def snail(level, x=88, y=144, radius=128, ending=64, start=200, turn=400):
    """Round and round into its shell."""
    level.stand()
    _arch(level, _arc(x, y, radius, start, start + turn, 30, ending), 10)
    level.mass(x - 20, y + 44, x + 20, y + 52)
    level.villain(x, y + 44)


def airship(level, x=-8, y=-176, length=128, height=20, wall=56, top=8, to=144, on=GROUND):
    """Off its round belly."""
    level.stand()
    hull = [(x + length * cos(i * pi / 9), y + height * sin(i * pi / 9)) for i in range(18)]
    level.shape(hull, f=True)
    tail = x + length - 24
    level.shape([(tail, y - 8), (tail, y + 8), (tail + 48, y + 32), (tail + 48, y - 32)], f=True)
    level.mass(x - wall / 2 + 32, top, x + wall / 2 + 32)
    level.plinth(to - 32, EDGE, on)
    level.villain(to, on)


def _cut(points, a, b):
    """What lies to the right of a line, seen along it."""
    def side(p):
        return (b[0] - a[0]) * (p[1] - a[1]) - (b[1] - a[1]) * (p[0] - a[0])

    kept = []
    for p, q in zip(points, points[1:] + points[:1]):
        if side(p) >= 0:
            kept.append(p)
        if side(p) * side(q) < 0:
            part = side(p) / (side(p) - side(q))
            kept.append((p[0] + part * (q[0] - p[0]), p[1] + part * (q[1] - p[1])))
    return kept


def pyramid(level, x=96, width=232, height=224, roof=-208, gap=40):
    """A shaft leads down to the grave."""
    level.stand()
    sides = [(x - width / 2, GROUND), (x, GROUND - height), (x + width / 2, GROUND)]
    image, grave = (level.shoulder[0], 2 * roof - level.shoulder[1]), (x, GROUND - 48)
    length = dist(image, grave)
    across = gap / 2 * (grave[1] - image[1]) / length, -gap / 2 * (grave[0] - image[0]) / length
    (ax, ay), (bx, by), (dx, dy) = image, grave, across
    room, ceiling = 32, GROUND - 104
    lower = _cut(sides, (ax - dx, ay - dy), (bx - dx, by - dy))
    level.shape(_cut(lower, (x - room, 0), (x - room, GROUND)), f=True)
    upper = _cut(_cut(sides, (bx + dx, by + dy), (ax + dx, ay + dy)), (EDGE, ceiling), (-EDGE, ceiling))
    beside = _cut(_cut(sides, (-EDGE, ceiling), (EDGE, ceiling)), (x + room, GROUND), (x + room, 0))
    level.shape(upper, f=True)
    level.shape(beside, f=True)
    touch = ax + (bx - ax) * (roof - ay) / (by - ay)
    level.wall(touch - 48, roof - 24, touch + 48, roof)
    level.villain(x)


def drain(level, x=0, y=88, gap=40, to=136, thick=14):
    """Into the pipe, round its corner and down."""
    level.stand()
    left, right, low = to - gap / 2, to + gap / 2, GROUND - 112
    level.blocks([(x, y + gap, left, y + gap + thick), (left - thick, y + gap + thick, left, low)], f=True)
    level.blocks([(x, y - thick, right + thick, y), (right, y, right + thick, low)], f=True)
    level.shape([(right - gap, y), (right, y), (right, y + gap)], f=True)
    level.mass(to - 56, low - thick, left - thick)
    level.mass(right + thick, low - thick, EDGE)
    level.villain(to)
    level.point = x, y + gap / 2


def lodger(level, x=-152, floor=24, length=104, parapet=40, wall=176, top=-136, on=GROUND):
    """He lives right above: off the house across the street."""
    level.stand()
    right = x + length
    level.blocks([(-EDGE, floor, right, floor + 20), (right - 14, floor - parapet, right, floor)], f=True)
    level.mass(wall, top, EDGE)
    level.plinth(wall - 24, EDGE, on)
    level.villain(x + 16, floor, left=False)


def basement(level, floor=112, right=-40, wall=160, step=64, to=-152):
    """He lives right below."""
    with level.beside_trick():
        level.shooter(-168, floor)
    level.wall(-EDGE, floor, right, floor + 24)
    level.mass(right - 24, floor + 24, right, GROUND - 64)
    level.mass(wall, -160, EDGE)
    level.mass(wall - 40, GROUND - step, wall)
    level.villain(to, left=False)


def leaning_tower(level, x=112, width=56, height=440, lean=112, low=88, to=24):
    """Off the tower that leans over him."""
    level.stand()
    top = GROUND - height
    level.shape([(x, GROUND), (x + width, GROUND), (x + width - lean, top), (x - lean, top)], f=True)
    level.mass(to - 72, GROUND - low, to - 40)
    level.villain(to)


def sunshade(level, x=112, on=176, radius=72, wall=56, up=24):
    """It keeps off all that comes from above."""
    level.stand()
    centre = on - 88 - up + radius
    _arch(level, _arc(x, centre, radius, 190, 350), 12)
    level.mass(x - 12, on, x + 12)
    level.mass(x - radius - wall, on - 40, x - radius)
    level.mass(x + radius + 8, -160, EDGE)
    level.villain(x, on)
