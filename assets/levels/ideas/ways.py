"""Ways in: where the shooter stands, and what leads his bullet to the trick's point. The shot is drawn first, the
walls around it. A way comes after its trick, which it hides."""
from kit import BOTTOM, EDGE, GROUND, NEAREST, height_at, mirrored


def start(level, x=-160, on=GROUND, width=72, kind="ki"):
    """The shooter, on the ground or on a tower; kinds are told in kit.py."""
    level.start(x, on, width, kind)


def _below(level, left, right, a, b, gap, form="wall"):
    """Something up to a line."""
    top = 4 * round((max(height_at(left, a, b), height_at(right, a, b)) + gap) / 4)
    middle, half, height = (left + right) / 2, (right - left) / 2, GROUND - top
    if height < 12:
        return
    if form == "wall":
        level.mass(left, top, right)
    elif form == "hill":  # as wide as there is room
        half = min(max(half, height / 2), middle - level.front - 4, level.left - middle - 4)
        level.shape([(middle - half, GROUND), (middle + half, GROUND), (middle + 8, top), (middle - 8, top)], f=True)
    elif form == "steps":
        level.blocks([(left, top + height / 2, middle, GROUND), (middle, top, right, GROUND)], f=True)
    elif form == "mushroom":
        level.blocks([(left, top, right, top + 24), (middle - 12, top + 24, middle + 12, GROUND)], f=True)
    elif form == "glass":  # stops nothing but shots
        low = max(top + height / 2, top + 40)
        level.mass(left, low, right)
        level.wall(middle - 4, top, middle + 4, low, be=True)
    else:
        raise ValueError(f"there is no form {form}")


def _hang(level, left, right, end):
    """A wall from the sky, or from where the shots left are shown."""
    top = -BOTTOM if left >= 70 or right <= -70 else -248
    if end > top + 16:
        level.mass(left, top, right, end)


def _above(level, left, right, a, b, gap):
    """A wall that hangs down to a line."""
    _hang(level, left, right, 4 * round((min(height_at(left, a, b), height_at(right, a, b)) - gap) / 4))


def over(level, width=48, before=24, gap=16, form="wall"):
    """Over a wall, or a hill, steps, a mushroom or glass."""
    left, right = level.room(width, before)
    _below(level, left, right, level.shoulder, level.point, gap, form)


def under(level, width=48, before=24, gap=12):
    """Under a wall that hangs from the sky."""
    left, right = level.room(width, before)
    _above(level, left, right, level.shoulder, level.point, gap)


def window(level, width=48, before=24, gap=20):
    """Through a gap in a wall."""
    over(level, width, before, gap)
    under(level, width, before, gap)


def plugged(level, width=48, before=24, gap=24):
    """A crate fills the gap in the wall: a shot for each."""
    left, right = level.room(width, before)
    _below(level, left, right, level.shoulder, level.point, gap)
    _above(level, left, right, level.shoulder, level.point, gap)
    middle = height_at((left + right) / 2, level.shoulder, level.point)
    slant = abs(height_at(left, level.shoulder, level.point) - middle)
    level.box(left + 4, middle - gap - slant + 2, right - 4, middle + gap + slant - 2, f=True, br=True)


def roof(level, y=-200, length=96, width=48, before=24, gap=24):
    """The wall is too high: by way of the roof."""
    left, right = level.room(width, before)
    (x, start_y), (end_x, end_y) = level.shoulder, level.point
    touch = x + (end_x - x) * (start_y - y) / (start_y - y + end_y - y)
    middle = 8 * round(touch / 8)
    _hang(level, middle - length / 2, middle + length / 2, y)
    heights = [height_at(side, *((level.shoulder, (touch, y)) if side < touch else ((touch, y), level.point)))
               for side in (left, right)]
    level.mass(left, 4 * round((max(heights) + gap) / 4), right)


def corner(level, width=48, before=24, gap=16, size=72):
    """Straight up, and a slanted mirror sends it across."""
    left, right = level.room(width, before)
    x, y = level.shoulder[0], level.point[1]
    half = size / 2
    level.shape([(x - half, y + half), (x - half, y - half), (x + half, y - half)], f=True)
    _below(level, left, right, (x, y), level.point, gap)


def behind(level, width=40, gap=16, wall=-212):
    """The wall is too near: off the one behind."""
    level.stand()
    left = level.front + NEAREST
    image = 2 * wall - level.shoulder[0], level.shoulder[1]
    level.mass(-EDGE, -BOTTOM, wall)
    _below(level, left, left + width, image, level.point, gap)


def backboard(level, wall=196, width=48, before=24, gap=16):
    """Past it, and back from the last wall."""
    left, right = level.room(width, before)
    image = 2 * wall - level.point[0], level.point[1]
    level.mass(wall, -BOTTOM, EDGE)
    _below(level, left, right, level.shoulder, image, gap)


def flip(level):
    """What stands so far moves to the other side: another trick can follow, with the shooter between them."""
    turned = mirrored({"j": {"switches": level.switches, "poly": level.poly, "pins": level.pins}})["j"]
    level.switches, level.poly, level.pins = turned["switches"], turned["poly"], turned["pins"]
    level.left, level.point = EDGE, None
