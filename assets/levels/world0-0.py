"""The first sixteen levels of the first world, one idea each."""
from kit import Level, corners


def straight():
    level = Level(1, [[150, 170]])
    level.ground()
    level.box(-40, 180, 0, 220, br=True)
    level.shooter(-160)
    level.villain(150)
    return level


def two_in_a_row():
    level = Level(1, [[150, 150]])
    level.ground()
    level.wall(112, 172, 240, 220)
    level.shooter(-160)
    level.villain(48)
    level.villain(170, 172)
    return level


def off_the_ceiling():
    level = Level(1, [[-50, -72]])
    level.ground()
    level.wall(-128, -160, 128, -120)
    level.wall(-24, 28, 24, 220)
    level.shooter(-160)
    level.villain(150)
    return level


def up_the_shaft():
    level = Level(1, [[-50, 100]])
    level.ground()
    level.wall(-56, -200, -16, 64)
    level.wall(80, -56, 240, 220)
    level.shooter(-160)
    level.villain(136, -56)
    return level


def falling_crate():
    level = Level(1, [[60, -40]])
    level.ground()
    level.wall(-240, 20, -96, 220)
    level.wall(8, -16, 88, 24)
    level.box(52, -64, 100, -16, hv=True)
    level.wall(56, 84, 96, 220)
    level.shooter(-150, 20)
    level.villain(128)
    return level


def cut_loose():
    level = Level(1, [[120, -200]])
    level.ground()
    level.wall(40, 84, 80, 220)
    level.wall(160, 84, 240, 220)
    hook = level.box(96, -240, 144, -192, f=True, br=True)
    ball = level.ball(120, -84, 28, hv=True)
    level.rope(ball, 120, -112, 120, -192, to=hook, slack=24)
    level.shooter(-160)
    level.villain(120)
    return level


def open_the_gate():
    level = Level(1, [[91, 246]])
    button = level.switch(-24, 24, 220)
    level.ground()
    level.wall(88, -40, 240, 100)
    level.wire(button, level.wall(88, 100, 112, 220))
    level.shooter(-160)
    level.villain(170)
    return level


def bomb():
    level = Level(1, [[-67, -78]])
    level.ground()
    level.hint(126, 190)
    level.wall(-96, -168, 112, -128)
    level.wall(8, 92, 48, 220)
    level.shooter(-160)
    level.villain(76, left=False)
    level.villain(180)
    level.box(104, 176, 148, 220, bo=True)
    return level


def somebody_in_between():
    level = Level(1, [[-58, -75]])
    level.ground()
    level.wall(-120, -168, 160, -128)
    level.shooter(-160)
    level.hostage(56)
    level.villain(160)
    return level


def hard_wood():
    level = Level(3, [[40, 160], [40, 160], [160, 160]])
    level.ground()
    level.wall(0, -40, 240, 100)
    level.box(12, 100, 60, 220, f=True, br=True, ct=2)
    level.shooter(-160)
    level.villain(150)
    return level


def over_the_wall():
    level = Level(1, [[-60, -90]])
    level.room()
    level.wall(-40, 20, 0, 220)
    level.shooter(-150, kind="gki")
    level.villain(120)
    return level


def shield_that_shoots_back():
    level = Level(1, [[96, 229]])
    level.ground()
    shield = level.box(24, -40, 64, 80)
    level.path(shield, [[0, 0], [24, 60], [0, 120], [-24, 60], [0, 0]], 90, round=True)
    level.shooter(-160, kind="hki")
    level.villain(160)
    return level


def hammer():
    level = Level(1, [[-40, -10]])
    level.ground()
    level.wall(56, 60, 72, 220, be=True)
    head = level.box(-72, -64, -24, -16, hv=True)
    stick = level.box(-24, -44, 120, -36)
    level.pin(stick, -24, -40, to=head, f=True)
    level.pin(stick, 112, -40)
    level.box(-72, -16, -24, 32, f=True, br=True)
    level.shooter(-160)
    level.villain(112)
    return level


def windmill():
    level = Level(1, [[91, 246]])
    level.ground()
    wide, thin = 72, 8
    sails = level.body([20, 132], [[(-thin, -wide), (-thin, wide), (thin, wide), (thin, -wide)],
                                   [(-wide, -thin), (-wide, thin), (wide, thin), (wide, -thin)]],
                       [(-thin, -wide), (-thin, -thin), (-wide, -thin), (-wide, thin), (-thin, thin), (-thin, wide),
                        (thin, wide), (thin, thin), (wide, thin), (wide, -thin), (thin, -thin), (thin, -wide)])
    level.pin(sails, 20, 132, m=True, mcw=True, ms=1.5, mt=1000)
    level.shooter(-160)
    level.villain(160)
    return level


def balloon():
    level = Level(1, [[-60, 68]])
    button = level.switch(52, 12, -200)
    level.ground()
    level.wall(-240, 132, -112, 220)
    level.wall(-64, 24, 0, 48)
    level.ball(-66, 72, 20, rg=True)
    level.ball(-22, 68, 20, ig=True)
    level.wall(64, -128, 80, 220)
    level.wall(-16, -224, 80, -200)
    level.wall(-16, -168, 80, -160, be=True)
    level.wall(-16, -200, -8, -168, be=True)
    level.wall(72, -200, 80, -168, be=True)
    level.wire(button, level.wall(80, -64, 240, -40))
    level.shooter(-170, 132)
    level.villain(150, -64)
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


levels = [straight(), two_in_a_row(), off_the_ceiling(), up_the_shaft(), falling_crate(), cut_loose(), open_the_gate(),
          bomb(), somebody_in_between(), hard_wood(), over_the_wall(), shield_that_shoots_back(), hammer(), windmill(),
          balloon(), up_and_into_the_tray()]
