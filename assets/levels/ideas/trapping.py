"""Tricks with a door: a button or a blow opens it, and something comes out."""
from kit import EDGE, GROUND, HEIGHT, heaped


def bomb_bay(level, x=128, on=GROUND, drop=152, size=40, button=96):
    """The button drops the bomb."""
    floor = on - HEIGHT - drop
    press = level.switch((x - button, floor - 64), (x - button, floor - 104), colour=2)
    level.plinth(x - 40, EDGE, on)
    level.wall(x - button, floor - 120, x - button + 24, floor - 40)
    for side in -1, 1:
        level.wall(x + side * 40 - 12, floor - 56, x + side * 40 + 12, floor + 12)
    level.wire(press, level.wall(x - 28, floor, x + 28, floor + 12))
    level.box(x - size / 2, floor - size, x + size / 2, floor, bo=True, hv=True)
    level.villain(x, on)
    level.point = x - button - 8, floor - 84


def ball_chute(level, x=120, on=GROUND, drop=104, button=-168):
    """A funnel full of balls, and the button opens it."""
    mouth = on - HEIGHT - drop
    press = level.switch((x - 76, button + 40), (x - 76, button), colour=3)
    level.plinth(x - 40, EDGE, on)
    level.wall(x - 76, button - 16, x - 52, button + 56)
    stones = [(x, mouth - 30)]
    for side in -1, 1:
        slope = (x + side * 24, mouth - 12), (x + side * 72, mouth - 60)
        level.shape([(x + side * 24, mouth), *slope, (x + side * 72, mouth)], f=True)
        stones.append(heaped(stones[0], *slope, 18))
    level.wire(press, level.wall(x - 24, mouth - 12, x + 24, mouth))
    for stone in stones:
        level.ball(*stone, 18, hv=True)
    level.villain(x, on)
    level.point = x - 84, button + 20


def detonator(level, x=152, on=GROUND, drop=216, size=40, to=64):
    """What hangs from the beam would fall on a bomb."""
    bomb = x - to
    load = on - size - drop
    level.plinth(bomb - 40, EDGE, on)
    level.blocks([(x + 32, load - 128, x + 64, on), (bomb - 32, load - 128, x + 32, load - 104)], f=True)
    held = level.box(bomb - 18, load - 104, bomb + 18, load - 72, f=True, br=True)
    weight = level.box(bomb - 24, load - 48, bomb + 24, load, hv=True)
    level.rope(weight, bomb, load - 48, bomb, load - 72, to=held)
    level.box(bomb - size / 2, on - size, bomb + size / 2, on, bo=True)
    level.villain(x, on)
    level.point = bomb - 18, load - 88
