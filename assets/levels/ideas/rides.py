"""What moves by itself, so that one has to wait for the moment."""
from kit import EDGE, GROUND, HEIGHT, height_at


def sliding_lid(level, x=96, width=80, roof=32, thick=104, speed=40):
    """A slab slides to and fro over his shaft."""
    level.stand(kind="gki")
    left, right = x - width / 2, x + width / 2
    level.mass(left - thick, roof, left)
    level.mass(right, roof, EDGE)
    level.path(level.wall(left - 8, roof - 12, right, roof), [[0, 0], [width + 8, 0]], speed)
    level.villain(x)


def patrol(level, width=24, before=32, gap=28, reach=72, speed=72):
    """A steel plate goes up and down in the line."""
    left, right = level.room(width, before)
    middle = 4 * round(height_at((left + right) / 2, level.shoulder, level.point) / 4)
    with level.beside_trick():
        plate = level.wall(left, middle - reach / 2 - gap, right, middle + reach / 2 - gap)
        level.path(plate, [[0, 0], [0, reach + gap]], speed)


def propeller(level, at=88, reach=56, speed=2):
    """It turns in the line, close to the shooter, who can hit himself."""
    if not level.shoulder:
        level.start(kind="hki")
    (x, y), (to_x, to_y) = level.shoulder, level.point
    norm = ((to_x - x) ** 2 + (to_y - y) ** 2) ** 0.5
    along, across = ((to_x - x) / norm, (to_y - y) / norm), (-(to_y - y) / norm, (to_x - x) / norm)
    hub_x, hub_y = (round(a + at * b + 0.6 * reach * c) for a, b, c in zip((x, y), along, across))
    with level.beside_trick():
        blade = level.box(hub_x - 6, hub_y - reach, hub_x + 6, hub_y + reach)
        level.pin(blade, hub_x, hub_y, m=True, ms=speed, mt=1000)
        level.plinth(hub_x - 4, hub_x + 4, hub_y + reach + 8)
    level.front = max(level.front or 0, hub_x + reach)


def elevator(level, x=120, top=8, low=168, width=72, speed=32, thick=16):
    """He rides up and down in glass, on a weak floor. Any faster, and he falls over."""
    half = width / 2
    floor = level.box(x - half, top, x + half, top + thick, f=True, br=True)
    cabin = level.blocks([(x - half, top - HEIGHT - 16, x - half + 6, top), (x - half + 6, top - HEIGHT - 16,
                          x + half, top - HEIGHT - 10)], f=True, be=True)
    for part in floor, cabin:
        level.path(part, [[0, 0], [0, low - top]], speed)
    level.mass(x + half + 4, top - HEIGHT - 24, EDGE)
    level.villain(x + 4, top)
    level.point = x - half, top + thick / 2


def sliding_roof(level, x=112, on=GROUND, way=128, drop=160, size=48, hook=-176, speed=48):
    """A steel plate slides to and fro above his head."""
    low, roof = on - HEIGHT - drop, on - HEIGHT - 24
    level.plinth(x - 48, EDGE, on)
    plate = level.wall(x - 40 - 0.6 * way, roof - 12, x + 40 - 0.6 * way, roof)
    level.path(plate, [[0, 0], [-0.4 * way, 0], [0.6 * way, 0]], speed)
    held = level.box(x - 20, hook - 32, x + 20, hook, f=True, br=True)
    load = level.box(x - size / 2, low - size, x + size / 2, low, hv=True)
    level.rope(load, x, low - size, x, hook, to=held)
    level.villain(x, on)
    level.point = x - 20, hook - 16


def travelling_crane(level, x=120, on=GROUND, way=120, drop=120, size=48, rail=-200, speed=56):
    """Its load passes above him."""
    low = on - HEIGHT - drop
    left = x - way
    level.plinth(x - 40, EDGE, on)
    level.wall(left - 40, rail - 16, x + 56, rail)
    level.mass(x + 56, rail - 16, x + 76, on)
    trolley = level.box(left - 20, rail + 2, left + 20, rail + 34, f=True, br=True)
    level.path(trolley, [[0, 0], [way, 0]], speed)
    load = level.box(left - size / 2, low - size, left + size / 2, low, hv=True)
    level.rope(load, left, low - size, left, rail + 34, to=trolley)
    level.villain(x, on)
    level.point = x - 20, rail + 18
