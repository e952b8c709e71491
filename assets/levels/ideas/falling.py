"""Tricks in which something falls, or somebody. Each ends with the point that wants to be hit."""
from kit import EDGE, GAP, GROUND, HEIGHT


def anvil(level, x=136, on=GROUND, drop=120, width=48):
    """A weight on a weak shelf that sticks out of a tower."""
    shelf = on - HEIGHT - drop
    level.plinth(x - 40, x + 32, on)
    level.mass(x + 32, shelf - 40, x + 80)
    level.box(x - 24, shelf - 16, x + 32, shelf, f=True, br=True)
    level.box(x - width / 2, shelf - 64, x + width / 2, shelf - 16, hv=True)
    level.villain(x, on)
    level.point = x - 16, shelf - 8


def guillotine(level, x=128, on=GROUND, drop=96, blade=88):
    """A blade between two posts, held by a peg that shows through a slit."""
    peg = on - HEIGHT - drop
    level.plinth(x - 48, x + 48, on)
    level.wall(x - 48, peg - blade - 24, x - 32, peg - 16)
    level.wall(x - 48, peg + 8, x - 32, on)
    level.wall(x + 32, peg - blade - 24, x + 48, on)
    level.box(x - 40, peg - 16, x - 16, peg + 8, f=True, br=True)
    edge = peg - 22  # it lies on the peg's corner
    top = edge + 24 - blade
    level.shape([(x - 29, top), (x - 29, edge), (x + 31, edge + 24), (x + 31, top)], hv=True)
    level.villain(x, on)
    level.point = x - 40, peg - 4


def table(level, x=128, on=GROUND, height=184, width=112):
    """Two legs carry the slab above his head."""
    top = on - height
    level.plinth(x - width / 2 - 16, x + width / 2 + 16, on)
    for leg in x - width / 2, x + width / 2 - 16:
        level.box(leg, top, leg + 16, on, br=True)
    level.box(x - width / 2 - 8, top - 40, x + width / 2 + 8, top, hv=True)
    level.villain(x, on)
    level.point = x - width / 2, top + 24


def drawbridge(level, x=96, height=136, length=88, rope=128):
    """A bridge on a tower, held up by one rope."""
    top = GROUND - height
    level.mass(x + length / 2 + 8, top, EDGE)
    bridge = level.box(x - length / 2, top, x + length / 2, top + 12)
    level.pin(bridge, x + length / 2 - 4, top + 6)
    hook = level.box(x - length / 2 - 12, top - rope - 40, x - length / 2 + 28, top - rope, f=True, br=True)
    level.rope(bridge, x - length / 2 + 8, top, x - length / 2 + 8, top - rope, to=hook)
    level.villain(x + 8, top)
    level.point = x - length / 2 + 8, top - rope - 20


def swing(level, x=112, height=120, width=88, rope=152):
    """A board on two ropes, and one hook is made of wood."""
    top, hooks = GROUND - height, GROUND - height - rope
    board = level.box(x - width / 2, top, x + width / 2, top + 12)
    left = level.box(x - width / 2 - 12, hooks - 32, x - width / 2 + 20, hooks, f=True, br=True)
    right = level.wall(x + width / 2 - 20, -400 if x > 60 else hooks - 32, x + width / 2 + 12, hooks)
    level.rope(board, x - width / 2 + 4, top, x - width / 2 + 4, hooks, to=left)
    level.rope(board, x + width / 2 - 4, top, x + width / 2 - 4, hooks, to=right)
    level.villain(x, top)
    level.point = x - width / 2 + 4, hooks - 16


def chandelier(level, x=112, on=GROUND, drop=104, width=128, hook=-216):
    """It hangs on one hook above two of them."""
    top = on - HEIGHT - drop - 48
    level.plinth(x - width / 2 - 8, x + width / 2 + 8, on)
    lamp = level.blocks([(x - 12, top, x + 12, top + 24), (x - width / 2, top + 24, x + width / 2, top + 40),
                         (x - width / 2, top + 40, x - width / 2 + 16, top + 56),
                         (x + width / 2 - 16, top + 40, x + width / 2, top + 56)], hv=True)
    held = level.box(x - 20, hook - 20, x + 20, hook + 20, f=True, br=True)
    level.rope(lamp, x, top, x, hook + 20, to=held)
    for side in -32, 32:
        level.villain(x + side, on, left=side < 0)
    level.point = x, hook


def soapbox(level, x=120, on=GROUND, height=112, width=56):
    """He stands on a high crate."""
    level.plinth(x - width / 2 - 16, x + width / 2 + 16, on)
    level.box(x - width / 2, on - height, x + width / 2, on, br=True)
    level.villain(x, on - height)
    level.point = x - width / 2, on - height / 2 + 16


def footbridge(level, x=112, on=GROUND, height=128, width=160):
    """A plank on two crates carries two of them."""
    top = on - height
    level.plinth(x - width / 2 - 16, x + width / 2 + 16, on)
    for leg in x - width / 2, x + width / 2 - 24:
        level.box(leg, top, leg + 24, on, br=True)
    level.box(x - width / 2 - 8, top - 12, x + width / 2 + 8, top)
    for side in -28, 28:
        level.villain(x + side, top - 12, left=side < 0)
    level.point = x - width / 2, top + 56


def tree(level, x=32, on=GROUND, height=136, crown=72, to=None):
    """A push into the crown fells it."""
    top = on - height
    level.plinth(x - crown / 2, EDGE, on)
    level.blocks([(x - 8, top, x + 8, on), (x - crown / 2, top - crown, x + crown / 2, top)])
    level.villain(x + height + 24 if to is None else to, on)
    level.point = x - crown / 2, top - crown / 2


def trapdoor(level, x=104, depth=160, width=64):
    """The floor under him is held by one wooden bolt."""
    top = GROUND - depth
    level.mass(x + width / 2 + 8, top, EDGE)
    floor = level.box(x - width / 2, top, x + width / 2, top + 12)
    level.pin(floor, x + width / 2 - 4, top + 6)
    level.mass(x - width / 2 - 48, top + 36, x - width / 2 - 16)
    level.box(x - width / 2 - 40, top + 12 + GAP, x - width / 2 + 12, top + 36, f=True, br=True)
    level.villain(x, top)
    level.point = x - width / 2 - 40, top + 24


def icicles(level, x=128, on=GROUND, drop=96, count=3):
    """They hang from a beam that breaks."""
    beam = on - HEIGHT - drop - 64
    level.plinth(x - 24 * count, EDGE, on)
    level.mass(x + 24 * count, -400, x + 24 * count + 40, beam + 40)
    held = level.box(x - 24 * count, beam - 24, x + 24 * count, beam, f=True, br=True)
    for i in range(count):
        tip = x + 48 * i - 24 * (count - 1)
        spike = level.shape([(tip - 16, beam + 4), (tip, beam + 64), (tip + 16, beam + 4)], hv=True)
        level.pin(spike, tip, beam + 2, to=held, f=True)
        level.villain(tip, on, left=True)
    level.point = x - 24 * count, beam - 12


def gangplank(level, x=72, height=144, length=176, size=72):
    """A crate on the other end keeps it level."""
    top = GROUND - height
    level.mass(x - 24, top + 12, x + 24)
    level.box(x - length / 2, top, x + length / 2, top + 12)
    level.box(x - length / 2, top - size, x - length / 2 + size / 2, top, br=True)
    level.villain(x + length / 2 - 28, top)
    level.point = x - length / 2, top - size / 2


def balloon(level, x=120, height=136, radius=40, rope=96, width=72):
    """It carries him, and it can burst."""
    top = GROUND - height
    left, right = x - width / 2, x + width / 2
    basket = level.blocks([(left, top - 24, left + 6, top), (left, top, right, top + 10),
                           (right - 6, top - 24, right, top)])
    centre = top - HEIGHT - rope - radius
    ball = level.ball(x, centre, radius, ig=True, br=True)
    for side in -1, 1:
        level.rope(basket, x + side * (width / 2 - 3), top - 24, x + side * 16, centre + radius - 4, to=ball)
    level.rope(basket, x, top + 10, x, GROUND)
    level.villain(x, top)
    level.point = x, centre


def crane(level, x=96, on=GROUND, drop=112, arm=-200, block=32):
    """A safe hangs from a crane by a wooden block."""
    safe = on - HEIGHT - drop
    level.plinth(x - 48, EDGE, on)
    level.blocks([(x + 64, arm, x + 96, on), (x - 32, arm, x + 64, arm + 24)], f=True)
    left, hook = x - block / 2 - 4, arm + 24 + block
    held = level.box(left, arm + 24, x + block / 2 + 4, hook, f=True, br=True)
    load = level.box(x - 36, safe - 64, x + 36, safe, hv=True)
    level.rope(load, x, safe - 64, x, hook, to=held)
    level.villain(x, on)
    level.point = left, hook - block / 2


def arch(level, x=112, on=GROUND, height=120, width=144):
    """Two stones lean on a wooden keystone."""
    top = on - height
    level.plinth(x - width / 2 - 16, EDGE, on)
    for side in -1, 1:
        level.wall(x + side * width / 2 - 12, top, x + side * width / 2 + 12, on)
    level.box(x - 24, top - 40, x + 24, top, f=True, br=True)
    level.box(x - width / 2, top - 56, x + width / 2, top - 40)
    level.villain(x, top - 56)
    level.point = x - 24, top - 20


def shelf_of_jars(level, x=120, on=GROUND, drop=104, count=3):
    """Three jars on a board that two pegs hold."""
    board = on - HEIGHT - drop
    level.plinth(x - 72, EDGE, on)
    level.mass(x + 72, board - 80, EDGE, on)
    level.box(x - 72, board, x - 48, board + 20, f=True, br=True)
    level.wall(x + 48, board, x + 72, board + 20)
    level.box(x - 72, board - 10, x + 64, board)
    for i in range(count):
        level.ball(x - 40 + 40 * i, board - 26, 16, hv=True)
    level.villain(x - 16, on)
    level.point = x - 72, board + 8


def cable_car(level, x=104, height=128, rope=144):
    """The cabin hangs on one bolt."""
    top = GROUND - height
    cabin = level.blocks([(x - 44, top - 112, x + 44, top - 100), (x + 36, top - 100, x + 44, top),
                          (x - 44, top, x + 44, top + 12)])
    bolt = level.box(x - 16, top - 112 - rope, x + 16, top - 80 - rope, f=True, br=True)
    level.rope(cabin, x + 4, top - 112, x + 4, top - 80 - rope, to=bolt)
    level.villain(x - 4, top)
    level.point = x - 16, top - 96 - rope


def treehouse(level, x=112, on=GROUND, height=144, width=104):
    """A hut on stilts: nothing gets in, but the stilts are wood."""
    left, right, top = x - width / 2, x + width / 2, on - height
    level.plinth(left - 16, EDGE, on)
    for leg in left + 8, right - 24:
        level.box(leg, top, leg + 16, on, br=True)
    level.blocks([(left, top - 12, right, top), (left, top - 116, left + 10, top - 12),
                  (left, top - 126, right, top - 116), (right - 10, top - 116, right, top - 12)], hv=True)
    level.villain(x, top - 12)
    level.point = left + 8, top + 56


def axe(level, x=128, on=GROUND, length=136, reach=40):
    """A beam on a hinge, held level by a crate."""
    hinge = on - reach - length
    level.plinth(x - 40, EDGE, on)
    level.wall(x - 8, -248, x + 24, hinge - 16)
    beam = level.blocks([(x - length, hinge - 6, x + 14, hinge + 6),
                         (x - length, hinge + 6, x - length + 28, hinge + 30)], hv=True)
    level.pin(beam, x + 8, hinge)
    level.box(x - length - 4, hinge + 30 + GAP, x - length + 32, hinge + 54, f=True, br=True)
    level.villain(x + 8, on)
    level.point = x - length - 4, hinge + 42
