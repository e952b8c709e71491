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


def revolving_door(level, x=-160, reach=52, gap=76, speed=1.2):
    """Four wings turn before the shooter, who can hit himself."""
    middle, hub = x - 16 + gap, GROUND - 60
    with level.beside_trick():
        level.shooter(x, kind="hki")
        door = level.blocks([(middle - reach, hub - 5, middle - 5, hub + 5), (middle - 5, hub - reach, middle + 5, hub + reach),
                             (middle + 5, hub - 5, middle + reach, hub + 5)])
        level.pin(door, middle, hub, m=True, ms=speed, mt=1000)
    level.front = middle + reach
