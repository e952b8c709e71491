"""Places where shots come back to the shooter, who can hit himself, and what sends them back."""
from math import atan2, degrees

from kit import EDGE, GROUND, HEIGHT, height_at


def exposed(level):
    """The shooter can hit himself, wherever he stands."""
    for piece in level.poly:
        for weapon in "ki", "gki":
            if piece.pop(weapon, False):
                piece["h" + weapon] = True


def wall_behind(level, x=-204, top=-24):
    """Close behind the shooter: what passes him comes back."""
    with level.beside_trick():
        level.mass(-EDGE, top, x)


def snow_house(level, x=-144, on=GROUND, radius=88, slit=12, sky=0, top=170):
    """Round walls send every shot back to his shoulder, but for a slit towards the trick, or towards its picture in a
    ceiling at the height `sky`."""
    shoulder = x - 16, on - 60
    aim_x, aim_y = level.point
    if sky:
        touch = shoulder[0] + (aim_x - shoulder[0]) * (shoulder[1] - sky) / (shoulder[1] + aim_y - 2 * sky)
        aim_x, aim_y = touch, sky
    way = degrees(atan2(shoulder[1] - aim_y, aim_x - shoulder[0]))
    with level.beside_trick():
        if sky:
            level.wall(8 * round(aim_x / 8) - 48, sky - 40, 8 * round(aim_x / 8) + 48, sky)
        level.plinth(-EDGE, x + radius, on)
        level.shooter(x, on, kind="hki")
        low = -degrees(atan2(56, radius))
        if way - slit / 2 > low + 6:
            level.arc(shoulder, radius, low, way - slit / 2)
        level.arc(shoulder, radius, way + slit / 2, max(top, way + slit / 2 + 40))
    level.front = x + radius


def damocles(level, x=-152, on=GROUND, drop=64, size=48):
    """A weight on a weak shelf hangs over the shooter himself."""
    shelf = on - HEIGHT - drop
    with level.beside_trick():
        level.plinth(-EDGE, x + 40, on)
        level.mass(-EDGE, shelf - 24, x - 48, on)
        level.box(x - 48, shelf - 12, x + 32, shelf, f=True, br=True)
        level.box(x - size / 2, shelf - 12 - size, x + size / 2, shelf - 12, hv=True)
        level.shooter(x, on, kind="hki")
    level.front = x + 40


def powder(level, x=-160, on=GROUND, gap=72, size=40, height=40):
    """A bomb beside the shooter: no shot may touch it."""
    with level.beside_trick():
        level.plinth(-EDGE, x + gap + size + 8, on)
        level.mass(-EDGE, on - 136, x - 44, on)
        level.mass(x + gap, on - height, x + gap + size, on)
        level.box(x + gap, on - height - size, x + gap + size, on - height, f=True, bo=True)
        level.shooter(x, on, kind="hki")
    level.front = x + gap + size


def stool(level, x=-152, on=GROUND, height=48, width=48, wall=152):
    """The shooter stands on a weak crate, before a wall that sends shots back to it."""
    with level.beside_trick():
        level.plinth(-EDGE, x + 40, on)
        level.mass(-EDGE, on - wall, x - width / 2 - 24, on)
        level.box(x - width / 2, on - height, x + width / 2, on, f=True, br=True)
        level.shooter(x, on - height, kind="hki")
    level.front = x + 40


def _notches(level, x, top, bottom, size):
    """Before a wall: any shot between two of them goes back where it came from."""
    for i in range(int((bottom - top) // size)):
        y = bottom - size * i
        level.shape([(x, y), (x, y - size), (x - size / 2, y - size / 2)], f=True)


def teeth(level, width=48, before=24, gap=16, size=32):
    """Over a wall with notches."""
    left, right = level.room(width, before)
    top = 4 * round((max(height_at(side, level.shoulder, level.point) for side in (left, right)) + gap) / 4)
    left = min(left + size / 2, right - 8)
    level.mass(left, top, right)
    _notches(level, left, top, GROUND, size)


def sent_back(level, at=0.4, size=80, thick=14):
    """A board on a post faces the shooter where he would like to shoot."""
    level.stand()
    (x, y), (to_x, to_y) = level.shoulder, level.point
    norm = ((to_x - x) ** 2 + (to_y - y) ** 2) ** 0.5
    along, across = ((to_x - x) / norm, (to_y - y) / norm), (-(to_y - y) / norm, (to_x - x) / norm)
    middle = x + (to_x - x) * at, y + (to_y - y) * at

    def corner(way, side):
        return middle[0] + way * along[0] + side * across[0], middle[1] + way * along[1] + side * across[1]

    with level.beside_trick():
        level.shape([corner(0, -size / 2), corner(thick, -size / 2), corner(thick, size / 2), corner(0, size / 2)],
                    f=True)
        post = corner(thick, 0)
        level.mass(8 * round(post[0] / 8), post[1] + 8, 8 * round(post[0] / 8) + 12)


def amphora(level, x=48, on=GROUND, radius=296, spread=44, sky=-208, length=136):
    """A round wall far behind him has its middle at the shooter's shoulder."""
    if not level.shoulder:
        level.shooter(-160, kind="hki")
    start = -degrees(atan2(GROUND - level.shoulder[1], radius))
    level.arc(level.shoulder, radius, start, start + spread, thick=24, step=6)
    level.wall(-64, sky - 32, -64 + length, sky)
    level.villain(x, on)


def own_hatch(level, x=-152, on=GROUND, depth=72, gap=88, low=72, size=40, width=24):
    """A button before the shooter opens the floor under him."""
    press = level.switch((x + gap, on - low + size / 2), (x + gap, on - low - size / 2), colour=3)
    with level.beside_trick():
        level.plinth(-EDGE, x + gap + width, on)
        level.mass(-EDGE, on - depth, x - 40, on)
        level.wire(press, level.wall(x - 40, on - depth, x + 32, on - depth + 16))
        level.mass(x + 32, on - depth, x + 48, on)
        level.mass(x + gap, on - depth - 64, x + gap + width, on)
        level.shooter(x, on - depth, kind="hki")
    level.front = x + gap + width
