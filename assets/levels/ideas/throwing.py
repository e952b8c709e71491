"""Scenes for grenades. A blast reaches people up to 124 from it, through walls too: so they hide deep or high."""
from kit import EDGE, GROUND, HEIGHT


def lob(level, x=-16, height=152, width=56, to=144, on=GROUND, stand=GROUND):
    """Over the wall."""
    level.start(on=stand, kind="gki")
    level.mass(x, GROUND - height, x + width)
    level.plinth(to - 40, EDGE, on)
    level.villain(to, on)


def loft(level, x=128, height=280, rim=24, width=112, stand=GROUND):
    """Up to him, and it must not roll down again."""
    level.start(on=stand, kind="gki")
    top = GROUND - height
    left = x - width / 2
    level.blocks([(left, top - rim, left + 16, top), (left, top, EDGE, GROUND)], f=True)
    level.villain(x + 16, top)


def shaft(level, x=104, width=72, roof=-40, stand=GROUND, thick=120):
    """Down the chimney."""
    level.start(on=stand, kind="gki")
    level.mass(x - width / 2 - thick, roof, x - width / 2)
    level.mass(x + width / 2, roof, EDGE)
    level.villain(x)


def slide(level, x=-24, length=160, drop=104, depth=GROUND, roof=56):
    """Onto the slope, which leads it under the rock."""
    level.start(kind="gki")
    level.shape([(x, depth), (x + length, depth), (x, depth - drop)], f=True)
    level.mass(x - 24, depth - drop - 24, x)
    level.mass(x + length - 72, -120, EDGE, depth - HEIGHT - roof)
    level.villain(188, depth)


def pocket(level, wall=168, top=-232, x=88, height=200, width=64):
    """Off the tall wall and into the gap before it."""
    level.start(kind="gki")
    level.mass(wall, top, EDGE)
    level.mass(x - width, GROUND - height, x)
    level.villain((x + wall) / 2)


def gutter(level, x=-40, y=-72, length=168, fall=48, to=168, floor=GROUND):
    """A roof that slants: it rolls off at the far end."""
    level.start(kind="gki")
    level.shape([(x, y), (x, y + 24), (x + length, y + fall + 24), (x + length, y + fall)], f=True)
    level.mass(x + 24, y + 80, x + length - 40)
    level.villain(to, floor)


def nest(level, x=96, top=-112, width=96, stand=GROUND):
    """A nest in a tree, above everything."""
    level.start(on=stand, kind="gki")
    level.mass(x - 12, top + 24, x + 12)
    level.blocks([(x - width / 2, top - 24, x - width / 2 + 12, top), (x - width / 2, top, x + width / 2, top + 24),
                  (x + width / 2 - 12, top - 24, x + width / 2, top)], f=True)
    level.villain(x, top)


def bowling(level, x=-24, on=88, to=168):
    """A lane with a low fence, and he stands at its end."""
    level.start(kind="gki")
    level.blocks([(x, on - 24, x + 12, on), (x, on, EDGE, GROUND)], f=True)
    level.mass(x + 40, -200, x + 120, on - 72)
    level.villain(to, on)


def upstairs(level, x=-104, top=-32, length=128, wall=112, height=336):
    """He stands on the balcony above: off the wall across the yard."""
    level.start(x=-136, kind="gki")
    level.blocks([(-EDGE, top, x + length / 2, top + 24), (x + length / 2 - 12, top - 20, x + length / 2, top)], f=True)
    level.mass(wall, GROUND - height, EDGE)
    level.villain(x - 56, top, left=False)


def skylight(level, x=72, gap=72, roof=24, thick=40, stand=GROUND, left=-24, to=152):
    """A hole in the roof, and he sits at the far end of the room."""
    level.start(on=stand, kind="gki")
    level.blocks([(left, roof, x - gap / 2, roof + thick), (left, roof + thick, left + 32, GROUND)], f=True)
    level.mass(x + gap / 2, roof, EDGE, roof + thick)
    level.villain(to)


def valley(level, x=88, rim=24, width=208, deep=GROUND, floor=56):
    """Two slopes meet where he stands."""
    level.start(kind="gki")
    left, right = x - width / 2, x + width / 2
    level.shape([(left, deep), (x - floor / 2, deep), (left, rim)], f=True)
    level.mass(left - 40, rim, left)
    level.shape([(right, deep), (x + floor / 2, deep), (right, rim)], f=True)
    level.mass(right, rim, EDGE)
    level.villain(x)


def steps_down(level, x=-72, steps=4, width=56, rise=48, to=184, roof=-24):
    """It hops down the stairs to him."""
    top = GROUND - rise * steps
    for i in range(steps):
        level.mass(x + width * i, top + rise * i, x + width * (i + 1))
    level.start(kind="gki")
    level.mass(120, -232, EDGE, roof + 88)
    level.villain(to)
