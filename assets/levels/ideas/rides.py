"""What moves by itself, so that one has to wait for the moment."""
from kit import EDGE, GROUND, height_at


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
        level.mass(hub_x - 4, hub_y + 12, hub_x + 4)
    level.front = max(level.front or 0, hub_x + reach)
