"""The first sixteen levels of the first world, one idea each."""
from math import cos, pi, sin

from kit import Level, corners


def in_one_line():
    level = Level(1, [[-24, -12]])
    level.ground()
    level.wall(-240, -96, -120, 264)
    for x, top in (-72, -16), (-24, 32), (24, 80):
        level.wall(x - 20, top, x + 20, 264)
        level.villain(x, top)
    level.shooter(-160, -96)
    return level


def under_the_roof():
    level = Level(1, [[-178, -1]])
    level.ground()
    left = [(-224, -64), (-224, -32), (0, -256), (0, -288)]
    right = [(0, -288), (0, -256), (224, -32), (224, -64)]
    level.body([0, 0], [left, right], left[:3] + right[2:] + right[:1], f=True)
    level.wall(-24, -32, 24, 264)
    level.shooter(-160)
    level.villain(176)
    return level


def up_the_chimney():
    level = Level(1, [[11, 135]])
    level.ground()
    level.wall(-240, -256, -64, 112)
    level.wall(24, -136, 240, 264)
    level.shooter(-160)
    level.villain(144, -136)
    return level


def strike():
    level = Level(1, [[-38, -14]])
    level.ground()
    level.wall(-240, -96, -120, 264)
    level.shape([(-120, 16), (-120, 264), (64, 264), (64, 200)], f=True)
    level.ball(-56, 0, 28, hv=True)
    level.box(-40, 20, -8, 52, f=True, br=True)
    level.wall(72, 72, 240, 120)
    level.shooter(-160, -96)
    for x in 120, 152, 184:
        level.villain(x)
    return level


def hammer():
    level = Level(1, [[0, -16]])
    level.ground()
    level.wall(-8, 8, 16, 264)
    level.wall(16, 136, 64, 264)
    stick = level.box(36, 8, 44, 128)
    head = level.box(-8, -40, 72, 8)
    level.pin(head, 40, 0, to=stick, f=True)
    level.pin(stick, 40, 120)
    level.shooter(-160)
    level.villain(160)
    return level


def wrecking_ball():
    level = Level(1, [[-48, 47]])
    level.ground()
    level.wall(-240, 128, -160, 144)
    level.wall(-16, 0, 72, 264)
    level.wall(-16, -120, -8, 0, be=True)
    level.wall(-24, -272, 24, -240)
    ball = level.ball(-184, -224, 28, hv=True)
    level.rope(ball, -184, -224, 0, -240)
    level.box(-200, -196, -168, -164, f=True, br=True)
    level.shooter(-160)
    level.villain(32, 0)
    return level


def dungeon():
    level = Level(1, [[7, 273]])
    button = level.switch(8, 48, 264)
    level.ground()
    for left in 72, 192:
        level.wall(left, -176, left + 24, 264)
    level.wire(button, level.wall(96, -88, 192, -64))
    level.wall(-32, 200, -24, 264, be=True)
    level.wall(-24, 200, 72, 208, be=True)
    level.ball(-56, 244, 16, rg=True)
    level.shooter(-160)
    for x in 124, 164:
        level.villain(x, -88)
    return level


def special_delivery():
    level = Level(1, [[-69, 32]])
    level.ground()
    level.hint(24, 200)
    for left in 8, 184:
        level.wall(left, 136, left + 32, 264)
    hook = level.box(92, -264, 132, -224, f=True, br=True)
    bomb = level.box(88, -152, 136, -104, bo=True)
    level.rope(bomb, 112, -152, 112, -224, to=hook)
    level.shooter(-160)
    for x in 72, 112, 152:
        level.villain(x)
    return level


def between_friends():
    level = Level(1, [[26, -174]])
    level.ground()
    level.wall(-240, -104, -120, 264)
    mirror = level.shape([(4, -232), (100, -136), (100, -232)], f=True)
    level.path(mirror, [[0, 0], [120, 0]], 60)
    for x in 52, 172:
        level.wall(x - 28, 88, x + 28, 264)
        level.hostage(x, 88)
    level.wall(80, 200, 144, 264)
    level.shooter(-160, -104)
    level.villain(112, 200)
    return level


def countdown():
    level = Level(1, [[6, 122]])
    level.ground()
    level.wall(-48, -240, -16, 104)
    level.wall(0, 152, 24, 264)
    level.box(40, -200, 80, 136, f=True, br=True, ct=6)
    level.box(32, -248, 88, -200, hv=True)
    level.shooter(-160)
    level.villain(60)
    return level


def off_the_backboard():
    level = Level(1, [[-34, -152]])
    level.ground()
    level.wall(-240, 0, -120, 264)
    level.wall(-24, -96, 0, 264)
    level.wall(208, -400, 240, 264)
    level.shape([(56, 120), (56, 136), (208, 80), (208, 64)], f=True)
    level.shooter(-160, 0, kind="gki")
    level.villain(176)
    return level


def boomerang():
    level = Level(1, [[180, 192]])
    level.ground()
    for side in (1, -1):
        for end in (1, -1):
            corner = [(side * 120, end * 264), (side * 240, end * 264), (side * 240, end * 144)]
            level.shape(corner[::side * end], f=True)
        level.wall(side * 80 - 24, 224, side * 80 + 24, 264)
        level.villain(side * 80, 224, left=side > 0)
    level.shooter(0, kind="hki")
    return level


def dominoes():
    level = Level(1, [[-119, 8]])
    level.ground()
    level.wall(-104, 8, 152, 264)
    x, height = -104, 56
    for _ in range(8):
        level.box(x, 8 - height, x + height / 9, 8)
        x += 0.4 * height
        height *= 1.1
    level.shooter(-160)
    level.villain(188)
    return level


def merry_go_round():
    level = Level(1, [[-24, 72]])
    level.ground()
    inner, outer, gap, start, count = 112, 128, pi / 4, -2.8, 16
    angles = [start + gap / 2 + (2 * pi - gap) * i / count for i in range(count + 1)]
    near, far = ([(radius * cos(a), radius * sin(a)) for a in angles] for radius in (inner, outer))
    parts = [[near[i], near[i + 1], far[i + 1], far[i]] for i in range(count)]
    ring = level.body([64, -40], parts, near + far[::-1])
    level.pin(ring, 64, -40, m=True, ms=1, mt=1000)
    level.wall(40, 56, 88, 64)
    level.shooter(-160)
    level.villain(64, 56)
    return level


def balloons():
    level = Level(1, [[-72, 30]])
    level.ground()
    level.wall(-40, 8, 0, 264)
    basket = level.box(72, 40, 168, 56)
    for x in 80, 160:
        balloon = level.ball(x, -176, 40, ig=True, br=True)
        level.rope(basket, x, 40, x, -136, to=balloon)
    level.rope(basket, 120, 56, 120, 264)
    level.shooter(-160)
    level.villain(120, 40)
    return level


def up_and_into_the_tray():
    level = Level(1, [[60, -89]])
    button = level.switch(64, 16, -72, colour=1)
    level.ground(400)
    level.wall(-240, 100, -112, 400)
    level.wall(-8, -96, 88, -72)
    level.wall(136, 140, 176, 400)
    level.wall(204, -256, 240, 400)
    rim, floor = corners(-80, -36, -60, 36), corners(-60, 16, 80, 36)
    outline = [rim[0], rim[1], floor[2], floor[3], floor[0], rim[3]]
    level.wire(button, level.body([56, 176], [rim, floor], outline, f=True, si=True))
    level.shooter(-168, 100, kind="hgki")
    level.hostage(40, -96)
    level.villain(156, 140)
    return level


levels = [in_one_line(), under_the_roof(), up_the_chimney(), strike(), hammer(), wrecking_ball(), dungeon(),
          special_delivery(), between_friends(), countdown(), off_the_backboard(), boomerang(), dominoes(),
          merry_go_round(), balloons(), up_and_into_the_tray()]
