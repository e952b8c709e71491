"""Tricks from fairs and feasts."""
from kit import EDGE, GROUND, HEIGHT


def bell_tower(level, x=120, on=GROUND, drop=96, width=72):
    """A bell under a wooden yoke, between two posts."""
    mouth = on - HEIGHT - drop
    top, half = mouth - 64, width / 2
    level.plinth(x - half - 24, x + half + 24, on)
    for left, right in (x - half - 20, x - half - 4), (x + half + 4, x + half + 20):
        level.wall(left, top - 8, right, on)
    yoke = level.box(x - half - 20, top - 32, x + half + 20, top - 8, f=True, br=True)
    bell = level.shape([(x - 14, top), (x + 14, top), (x + half - 8, mouth), (x - half + 8, mouth)], hv=True)
    level.pin(bell, x, top + 4, to=yoke, f=True)
    level.villain(x, on)
    level.point = x - half - 20, top - 20




def toboggan(level, x=172, on=GROUND, length=136, height=160, size=56):
    """It waits at the top of the run."""
    foot, top = x - 52, on - height
    level.plinth(foot - length - size - 24, EDGE, on)
    level.shape([(foot - length, on), (foot, on), (foot - length, top)], f=True)
    level.mass(foot - length - size - 16, top, foot - length, on)
    left = foot - length - size - 4
    sledge = level.blocks([(left, top - 36, left + size, top - 16), (left, top - 56, left + 12, top - 36)], hv=True)
    for wheel in left + 10, left + size - 10:
        level.pin(sledge, wheel, top - 10, to=level.ball(wheel, top - 10, 10))
    level.villain(x, on)
    level.point = left, top - 40


def logs(level, x=-16, on=112, count=3, radius=18, to=64):
    """They lie on a slope, behind one stake."""
    right = x + 2 * radius * count + 28
    level.mass(x - 8, on + 36, right)
    slope = (x - 8, on - 20), (right, on + 12)
    level.shape([(x - 8, on + 36), *slope, (right, on + 36)], f=True)
    level.box(right - 16, on - 2 * radius - 72, right - 2, on + 8, f=True, br=True)
    level.row(count, right - 16 - radius, *slope, radius)
    level.villain(right + to)
    level.point = right - 16, on - 2 * radius - 60


def parasol(level, x=120, on=GROUND, height=184, width=144):
    """A stone roof on one wooden pole, and he sits in its shade."""
    top = on - height
    level.plinth(x - width / 2 - 8, EDGE, on)
    level.box(x - 28, top, x - 12, on, f=True, br=True)
    level.shape([(x - 20 - width / 2, top), (x - 20 + width / 2, top), (x + 4, top - 48), (x - 44, top - 48)], hv=True)
    level.villain(x + 20, on)
    level.point = x - 28, top + 28



def climb(level, left=-88, gap=80, height=328, to=72):
    """Up between two walls, from one to the other."""
    top = GROUND - height
    level.start()
    level.wall(-EDGE, top - 40, left, 128)
    level.mass(left + gap, top + HEIGHT, EDGE)
    level.villain(left + gap + to, top + HEIGHT)



def showcase(level, width=72, height=120):
    """Glass around the last villain: weights fall through it, shots don't."""
    person = [piece for piece in level.poly if piece.get("vi")][-1]
    x, feet = person["ce"][0], person["ce"][1] + HEIGHT / 2
    half, top = width / 2, feet - height
    with level.beside_trick():
        level.blocks([(x - half, top, x - half + 6, feet), (x - half + 6, top, x + half - 6, top + 6),
                      (x + half - 6, top, x + half, feet)], f=True, be=True)





def balcony(level, x=120, height=160, width=88):
    """It rests on one wooden strut."""
    top, left, right = GROUND - height, x - width / 2, x + width / 2
    level.mass(right, top - 120, EDGE)
    floor = level.blocks([(left, top, right - 2, top + 12), (left, top - 32, left + 6, top)])
    level.pin(floor, right - 6, top + 6)
    level.shape([(left + 8, top + 13), (left + 28, top + 13), (right, top + 72), (right, top + 96)], f=True, br=True)
    level.villain(x, top)
    level.point = left + 16, top + 24
