"""Ways in that need a mirror: of any slant, a moving one, or one that must be turned first."""
from math import cos, dist, radians, sin

from ideas.ways import _below, _hang
from kit import EDGE, GROUND, Misfit, height_at


def _facing(at, start, end):
    """Which way a mirror there must look to send what comes from one point to the other."""
    back, on = dist(start, at), dist(at, end)
    x = (end[0] - at[0]) / on - (at[0] - start[0]) / back
    y = (end[1] - at[1]) / on - (at[1] - start[1]) / back
    return x / dist((0, 0), (x, y)), y / dist((0, 0), (x, y))


def _plate(at, facing, size, thick=14):
    """The corners of a mirror by the middle of its face."""
    x, y = facing
    return [(at[0] - way * y - depth * x, at[1] + way * x - depth * y)
            for way, depth in ((-size / 2, 0), (size / 2, 0), (size / 2, thick), (-size / 2, thick))]


def _before_trick(level, path, width, before, gap):
    """A wall that leaves a bent way free, and closes the straight one."""
    left, right = level.room(width, before)
    straight = [height_at(side, level.shoulder, level.point) for side in (left, right)]
    bent = [height_at(side, a, b) for side in (left, right) for a, b in zip(path, path[1:])
            if min(a[0], b[0]) <= side <= max(a[0], b[0])]
    if max(bent) + gap < min(straight) - 12:
        level.mass(left, 4 * round((max(bent) + gap) / 4), right)
    elif min(bent) - gap > max(straight) + 12:
        _hang(level, left, right, 4 * round((min(bent) - gap) / 4))
    else:
        raise Misfit


def slanted(level, x=-48, y=-168, size=64, width=48, before=24, gap=20):
    """A mirror hangs or stands where it sends the bullet to the trick."""
    level.stand()
    at = x, y
    facing = _facing(at, level.shoulder, level.point)
    _before_trick(level, (level.shoulder, at, level.point), width, before, gap)
    back = x - 10 * facing[0], y - 10 * facing[1]
    with level.beside_trick():
        level.shape(_plate(at, facing, size), f=True)
        if facing[1] > 0:
            _hang(level, back[0] - 6, back[0] + 6, back[1])
        else:
            level.mass(back[0] - 6, back[1], back[0] + 6)


def alarm(level, y=-200, length=96, width=48, before=24):
    """The straight way is open, but a button in it lets a shutter down: by way of the roof."""
    left, right = level.room(width, before)
    (x, start_y), (end_x, end_y) = level.shoulder, level.point
    touch = x + (end_x - x) * (start_y - y) / (start_y - y + end_y - y)
    top = 4 * round((height_at((left + right) / 2, level.shoulder, level.point) + 0.2 * (right - left)) / 4)
    press = level.switch((left, top), (right, top), colour=0)
    with level.beside_trick():
        level.mass(left, top, right)
        _hang(level, 8 * round(touch / 8) - length / 2, 8 * round(touch / 8) + length / 2, y)
        level.wire(press, level.wall(end_x - 22, end_y - 44, end_x - 12, end_y + 44, si=True))


def shuttle(level, y=-200, length=72, way=112, speed=48, width=48, before=24, gap=24):
    """The roof is a plate that slides to and fro."""
    left, right = level.room(width, before)
    (x, start_y), (end_x, end_y) = level.shoulder, level.point
    touch = x + (end_x - x) * (start_y - y) / (start_y - y + end_y - y)
    _before_trick(level, (level.shoulder, (touch, y), level.point), width, before, gap)
    with level.beside_trick():
        plate = level.wall(touch - length / 2 - 8, y - 16, touch + length / 2 - 8, y)
        level.path(plate, [[0, 0], [way, 0]], speed)


def tilting(level, size=112, width=48, before=24, gap=16):
    """A mirror lies flat until its peg is gone: then it leans, and sends the bullet across."""
    left, right = level.room(width, before)
    x, y = level.shoulder[0], level.point[1]
    hinge, stop = (x + 32, y - 32), (x + 42 - 0.56 * size, y - 22 + 0.56 * size)
    with level.beside_trick():
        board = level.box(hinge[0] - size, hinge[1] - 6, hinge[0] + 4, hinge[1] + 6, hv=True)
        level.pin(board, *hinge)
        level.box(hinge[0] - size - 4, hinge[1] + 6, hinge[0] - size + 20, hinge[1] + 30, f=True, br=True)
        level.wall(stop[0] - 8, stop[1] - 8, stop[0] + 8, stop[1] + 8)
    _below(level, left, right, (x, y), level.point, gap)


def wrong_way(level, x=-48, y=-168, size=72, turn=70, key=-136, top=-96, width=48, before=24, gap=20):
    """A mirror hangs the wrong way round, and a button turns it."""
    level.stand()
    at = x, y
    face_x, face_y = _facing(at, level.shoulder, level.point)
    way = radians(turn)
    other = face_x * cos(way) - face_y * sin(way), face_x * sin(way) + face_y * cos(way)
    _before_trick(level, (level.shoulder, at, level.point), width, before, gap)
    with level.beside_trick():
        press = level.hung_button(key, top, colour=2)
        level.wire(press, level.shape(_plate(at, other, size), f=True),
                   level.shape(_plate(at, (face_x, face_y), size), f=True, si=True))


def sliding_door(level, width=40, before=24, gap=24, speed=40):
    """Through a gap that a door opens and closes."""
    left, right = level.room(width, before)
    heights = [height_at(side, level.shoulder, level.point) for side in (left, right)]
    low, high = 4 * round((max(heights) + gap) / 4), 4 * round((min(heights) - gap) / 4)
    if 2 * low - high + 16 > GROUND:
        raise Misfit
    level.mass(left, low, right)
    _hang(level, left, right, high)
    with level.beside_trick():
        door = level.wall((left + right) / 2 - 6, low + 8, (left + right) / 2 + 6, 2 * low - high + 16)
        level.path(door, [[0, 0], [0, high - low - 24]], speed)


def stubborn(level, hits=2, x=-136, behind=44):
    """What must break takes more hits: a level shot comes back from the wall behind the shooter."""
    at, y = level.point
    on = 4 * round((y + 60) / 4)
    wood = [piece for piece in level.poly if piece.get("br") and abs(piece["ce"][0] - at) < 60
            and abs(piece["ce"][1] - y) < 60]
    if not wood or on > GROUND or level.shoulder:
        raise Misfit
    wood[-1]["ct"] = hits
    level.start(x, on)
    with level.beside_trick():
        level.mass(-EDGE, on - 176, x - behind, on)
