"""Tricks in which something is kept in balance, until a shot upsets it."""
from kit import EDGE, GAP, GROUND, HEIGHT, heaped


def counterweight(level, x=96, on=GROUND, drop=136, length=136, crate=56, stone=40, to=56):
    """A crate outweighs the stone above his head."""
    beam = on - HEIGHT - drop
    middle = x + 16 - length / 2
    left = middle - length / 2
    level.plinth(middle - 12, EDGE, on)
    level.blocks([(left, beam + 12, left + 16, beam + 32), (left + 16, beam + 20, middle + 12, beam + 32),
                  (middle - 12, beam + 32, middle + 12, on)], f=True)
    bar = level.box(left, beam, left + length, beam + 12)
    level.pin(bar, middle, beam + 6)
    level.box(left, beam - crate, left + crate, beam, br=True, hv=True)
    level.box(x - stone / 2, beam - stone, x + stone / 2, beam, hv=True)
    level.villain(x + to, on)
    level.point = left, beam - crate / 2


def seesaw(level, x=144, on=GROUND, height=88, length=176, drop=120, size=56):
    """A weight lands on one end, and he flies off the other."""
    board, left = on - height, x + 24 - length
    level.plinth(left, EDGE, on)
    middle = left + length / 2
    level.shape([(middle - 24, on), (middle + 24, on), (middle, board + 16)], f=True)
    level.mass(x - 32, board + 12 + GAP, x + 24, on)
    plank = level.box(left, board, left + length, board + 12)
    level.pin(plank, middle, board + 6)
    held = level.box(left + 8, board - drop - size - 96, left + 40, board - drop - size - 64, f=True, br=True)
    load = level.box(left + 24 - size / 2, board - drop - size, left + 24 + size / 2, board - drop, hv=True)
    level.rope(load, left + 24, board - drop - size, left + 24, board - drop - size - 64, to=held)
    level.villain(x, board)
    level.point = left + 8, board - drop - size - 80


def windmill(level, x=104, height=208, reach=72):
    """He stands on one of its sails."""
    hub = GROUND - height
    sails = level.blocks([(x - reach, hub - 6, x + reach, hub + 6), (x - 6, hub - reach, x + 6, hub - 6),
                          (x - 6, hub + 6, x + 6, hub + reach)])
    level.pin(sails, x, hub)
    level.mass(x - 16, hub + reach + 12, x + 16)
    level.box(x - 38, hub + reach - 28, x - 6, hub + reach - 4, f=True, br=True)
    level.villain(x + reach - 20, hub - 6)
    level.point = x - 38, hub + reach - 16


def mast(level, x=64, on=GROUND, height=184, lean=40, guy=104, to=120):
    """It leans his way, and one line holds it back."""
    top = on - height
    level.plinth(x - guy - 16, EDGE, on)
    pole = level.shape([(x - 6, on - 4), (x + 6, on - 4), (x + lean + 6, top), (x + lean - 6, top)], hv=True)
    level.pin(pole, x, on - 8)
    peg = level.box(x - guy - 16, on - 72, x - guy + 16, on - 40, f=True, br=True)
    level.mass(x - guy - 8, on - 40, x - guy + 8, on)
    level.rope(pole, x + lean, top + 4, x - guy + 16, on - 64, to=peg)
    level.villain(x + to, on)
    level.point = x - guy - 16, on - 56


def pedestal(level, x=112, on=GROUND, height=144, width=28):
    """He poses on a tall stone."""
    level.plinth(x - width - 16, EDGE, on)
    level.box(x - width / 2, on - height, x + width / 2, on)
    level.villain(x, on - height)
    level.point = x - width / 2, on - height + 24


def grain_tower(level, x=152, on=GROUND, height=128, size=72, to=104):
    """It stands behind him, and falls towards the shooter."""
    top = on - height
    level.plinth(x - to - 32, EDGE, on)
    level.wall(x + size / 2 - 16, top, x + size / 2, on)
    level.box(x - size / 2, top, x - size / 2 + 16, on, f=True, br=True)
    level.box(x - size / 2 - 4, top - size, x + size / 2, top, hv=True)
    level.villain(x - to, on)
    level.point = x - size / 2, top + 24


def sledge(level, x=168, on=GROUND, height=168, length=136, fall=56, size=44):
    """A line keeps it at the top of the slope."""
    right, top = x - 48, on - height
    left = right - length
    level.plinth(left - 32, EDGE, on)
    level.shape([(left, top), (right, top + fall), (right, on), (left, on)], f=True)
    norm = (length ** 2 + fall ** 2) ** 0.5
    along, away = (length / norm, fall / norm), (fall / norm, -length / norm)

    def place(way, height):
        return left + way * along[0] + height * away[0], top + way * along[1] + height * away[1]

    load = level.shape([place(36, 1), place(36 + size, 1), place(36 + size, size), place(36, size)], hv=True)
    peg = level.box(left - 32, top - 40, left, top - 8, f=True, br=True)
    level.mass(left - 32, top - 8, left, on)
    level.rope(load, *place(36, size / 2), left, top - 20, to=peg)
    level.villain(x, on)
    level.point = left - 32, top - 24


def hopper(level, x=120, on=GROUND, drop=96, width=144, size=22):
    """A plug keeps stones in a funnel above him."""
    neck = on - HEIGHT - drop
    left, right = x - width / 2, x + width / 2
    level.plinth(left, EDGE, on)
    stones = [(x, neck - 8 - size)]
    for side, edge in (-1, left), (1, right):
        slope = (x + side * 28, neck - 16), (edge, neck - 80)
        level.shape([(x + side * 28, neck), *slope, (edge, neck - 64)], f=True)
        stones.append(heaped(stones[0], *slope, size))
    level.box(x - 28, neck - 8, x + 28, neck + 12, f=True, br=True)
    for stone in stones:
        level.ball(*stone, size, hv=True)
    level.villain(x, on)
    level.point = x - 28, neck + 4


def shaft_bomb(level, x=128, height=272, size=40, width=56, room=64):
    """A bomb on a shelf above a shaft: it goes off where it lands."""
    top = GROUND - height
    left, right = x - width / 2, x + width / 2
    level.mass(left - 24, top + 24, left, GROUND)
    level.blocks([(right, top + 24, EDGE, GROUND - HEIGHT - 24)], f=True)
    level.box(left - 24, top, right + 8, top + 24, f=True, br=True)
    level.box(x - size / 2 + 8, top - size, x + size / 2 + 8, top, bo=True)
    level.villain(right + room - 24)
    level.point = left - 24, top + 12


def jack_in_the_box(level, x=120, depth=120, width=80, roof=104):
    """A floor lighter than air, bolted down under a roof."""
    top = GROUND - depth
    left, right = x - width / 2, x + width / 2
    level.box(left, top, right, top + 24, ig=True, hv=True)
    level.box(left - 32, top - 24, left + 12, top, f=True, br=True)
    level.wall(right - 8, top - 24, right + 16, top)
    level.wall(left, top - HEIGHT - roof - 24, EDGE, top - HEIGHT - roof)
    level.villain(x + 4, top)
    level.point = left - 32, top - 12
