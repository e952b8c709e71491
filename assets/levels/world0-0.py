"""The first sixteen levels of the first world, one idea each."""
from kit import Level


def straight():
    level = Level(1, [[150, 170]])
    level.ground()
    level.box(-40, 180, 0, 220, br=True)
    level.shooter(-160)
    level.villain(150)
    return level


def on_the_roof():
    level = Level(1, [[150, 10]])
    level.ground()
    level.wall(80, 60, 240, 220)
    level.shooter(-160)
    level.villain(136, 60)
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
    ball = level.ball(120, -60, 28, hv=True)
    level.rope(ball, 120, -88, 120, -192, to=hook)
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


def moving_shield():
    level = Level(1, [[96, 229]])
    level.ground()
    level.wall(8, -80, 240, -40)
    shield = level.box(40, -40, 80, 80)
    level.path(shield, [[0, 0], [0, 140]], 90)
    level.shooter(-160)
    level.villain(160)
    return level


def through_the_glass():
    level = Level(1, [[110, -20]])
    level.ground()
    level.ball(132, -88, 28, hv=True)
    level.box(108, -60, 156, -12, f=True, br=True)
    level.wall(72, 60, 240, 76, be=True)
    level.wall(72, 76, 88, 220, be=True)
    level.shooter(-160)
    level.villain(132)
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
    level.pin(sails, 20, 132, m=True, ms=1.5, mt=1000)
    level.shooter(-160)
    level.villain(160)
    return level


def balloon():
    level = Level(1, [[-48, 88]])
    button = level.switch(20, -20, -200)
    level.ground()
    level.wall(-64, -240, 64, -200)
    level.wall(-72, 108, -32, 220)
    level.wall(32, 108, 72, 220)
    level.ball(0, 144, 24, ig=True)
    level.box(-48, 60, 48, 108, f=True, br=True)
    level.wall(96, -120, 136, 24)
    level.wire(button, level.wall(136, 0, 240, 24))
    level.shooter(-160)
    level.villain(180, 0)
    return level


def finale():
    level = Level(2, [[-20, 214], [-34, -65]])
    button = level.switch(-40, 0, 220)
    level.ground()
    level.wire(button, level.wall(-96, -128, 120, -88, si=True))
    level.wall(16, 60, 56, 220)
    level.shooter(-160)
    level.hostage(88)
    level.villain(172)
    return level


levels = [straight(), on_the_roof(), two_in_a_row(), off_the_ceiling(), falling_crate(), cut_loose(), open_the_gate(),
          bomb(), somebody_in_between(), hard_wood(), moving_shield(), through_the_glass(), hammer(), windmill(),
          balloon(), finale()]
