"""The scenes of the first sixteen levels: each stands for itself."""
from math import cos, pi, sin

from kit import EDGE, GAP, corners


def in_one_line(level):
    """One bullet goes through them all."""
    level.ground()
    level.wall(-EDGE, -96, -120, 264)
    for x in -72, -16, 40, 96, 152:
        level.wall(x - 20, x + 56, x + 20, 264)
        level.villain(x, x + 56)
    level.shooter(-160, -96)


def under_the_roof(level):
    """Straight up: the roof sends it across and down."""
    level.ground()
    left = [(-224, -48), (-224, -16), (0, -240), (0, -272)]
    right = [(0, -272), (0, -240), (224, -16), (224, -48)]
    level.body([0, 0], [left, right], left[:3] + right[2:] + right[:1], f=True)
    level.wall(-24, -24, 24, 264)
    level.shooter(-160)
    level.villain(176)


def hammer(level):
    """A push, and it falls the other way."""
    level.ground()
    level.wall(-8, 8 + GAP, 16, 264)
    level.wall(16, 136, 64, 264)
    stick = level.box(36, 8, 44, 128)
    head = level.box(-8, -40, 72, 8)
    level.pin(head, 40, 0, to=stick, f=True)
    level.pin(stick, 40, 120)
    level.shooter(-160)
    level.villain(160)


def balloons(level):
    """One balloon less tips the basket."""
    level.ground()
    level.wall(-40, 8, 0, 264)
    basket = level.box(72, 40, 168, 56)
    for x in 80, 160:
        balloon = level.ball(x, -176, 40, ig=True, br=True)
        level.rope(basket, x, 40, x, -136, to=balloon)
        level.rope(basket, x, 56, x, 264)
    level.shooter(-160)
    level.villain(120, 40)


def up_the_chimney(level):
    """Between two walls a bullet climbs."""
    level.ground()
    level.wall(-EDGE, -224, -64, 112)
    level.wall(24, -136, EDGE, 264)
    level.shooter(-160)
    level.villain(144, -136)


def wrecking_ball(level):
    """The crate is out of sight: by way of the pillar."""
    level.ground()
    level.wall(-EDGE, 128, -160, 144)
    level.wall(-48, 32, 80, 264)
    level.wall(-48, -88, -40, 32, be=True)
    level.wall(-24, -240, 24, -208)
    ball = level.ball(-184, -192, 28, hv=True)
    level.rope(ball, -184, -192, 0, -208)
    level.box(-200, -164, -168, -132, f=True, br=True)
    level.shooter(-160)
    level.villain(48, 32)


def dungeon(level):
    """Glass stops the bullet, but not the ball that it pushes onto the button."""
    button = level.switch((8, 264), (48, 264))
    level.ground()
    for left in 72, 192:
        level.wall(left, -176, left + 24, 264)
    level.wire(button, level.wall(96, -88, 192, -64))
    side, lid = corners(-32, 200, -24, 264), corners(-24, 200, 72, 208)
    level.body([0, 0], [side, lid], side[:3] + lid[1:] + side[:1], f=True, be=True)
    level.ball(-56, 244, 16, rg=True)
    level.shooter(-160)
    for x in 124, 164:
        level.villain(x, -88)


def special_delivery(level):
    """The bomb does no harm up there: free it."""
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


def merry_go_round(level):
    """Wait for the gap, or come from above."""
    level.ground()
    inner, outer, gap, start, count = 112, 128, 0.6 * pi, -1.8, 16
    angles = [start + gap / 2 + (2 * pi - gap) * i / count for i in range(count + 1)]
    near, far = ([(radius * cos(a), radius * sin(a)) for a in angles] for radius in (inner, outer))
    parts = [[near[i], near[i + 1], far[i + 1], far[i]] for i in range(count)]
    ring = level.body([64, -40], parts, near + far[::-1])
    level.pin(ring, 64, -40, m=True, ms=1, mt=1000)
    level.wall(40, 56, 88, 64)
    level.wall(-144, -200, -56, -176)
    level.shooter(-160)
    level.villain(64, 56)


def countdown(level):
    """Too many hits for the shots, but a bullet caught between the walls hits again and again."""
    level.ground()
    level.wall(-48, -216, -16, 104)
    level.wall(0, 152, 24, 264)
    level.box(40, -176, 80, 136, f=True, br=True, ct=6)
    level.box(32, -224, 88, -176, hv=True)
    level.shooter(-160)
    level.villain(60)


def basket(level):
    """Off the backboard."""
    level.ground()
    pipe, roof, wall = corners(96, 104, 112, 120), corners(16, 120, 112, 136), corners(16, 136, 32, 264)
    level.body([0, 0], [pipe, roof, wall], pipe[:2] + roof[:1] + wall[1:] + roof[2:3] + pipe[3:], f=True)
    level.wall(184, -224, 208, 264)
    level.shooter(-160, kind="gki")
    for x in 132, 162:
        level.villain(x)


def dominoes_and_ball(level):
    """Only the first one can be reached; the last one sends the ball."""
    level.ground()
    level.wall(-104, 8, 152, 264)
    x, height = -104, 56
    for _ in range(7):
        level.box(x, 8 - height, x + height / 9, 8)
        x += 0.4 * height
        height *= 1.1
    level.ball(116, -10, 18, hv=True)
    level.shooter(-160)
    level.villain(194)


def between_friends(level):
    """The mirror must be above the villain when the bullet comes."""
    level.ground()
    level.wall(-EDGE, -88, -120, 264)
    mirror = level.shape([(4, -216), (100, -120), (100, -216)], f=True)
    level.path(mirror, [[0, 0], [120, 0]], 60)
    for x in 52, 172:
        level.wall(x - 28, 88, x + 28, 264)
        level.hostage(x, 88)
    level.wall(80, 200, 144, 264)
    level.shooter(-160, -88)
    level.villain(112, 200)


def boomerang(level, top=152, step=-16):
    """Four mirrors bring the bullet round to both villains, and to one's own back unless it passes above."""
    level.ground()
    for side in 1, -1:
        level.shape([(side * 120, 264), (side * 240, 264), (side * 240, 144)], f=True)
        level.shape([(side * (240 - top), -240), (side * 240, -240), (side * 240, top - 240)], f=True)
        level.wall(side * 80 - 24, 224 + step, side * 80 + 24, 264)
        level.villain(side * 80, 224 + step, left=side > 0)
    level.shooter(0, kind="hki")


def up_and_into_the_tray(level, eaves=80):
    """The button under the hostage's feet brings in what catches the grenade."""
    button = level.switch((64, -72), (16, -72), colour=1)
    level.ground(400)
    level.wall(-EDGE, 104, -112, 400)
    level.wall(-8, -96, 88, -72)
    level.wall(136, 144, 176, 400)
    level.blocks([(204 - eaves, -32, 204, -8), (204, -256, EDGE, 400)], f=True)
    rim, floor = corners(-24, 144, -8, 216), corners(-8, 200, 136, 216)
    level.wire(button, level.body([0, 0], [rim, floor], rim[:2] + floor[2:] + floor[:1] + rim[3:], f=True, si=True))
    level.shooter(-168, 104, kind="hgki")
    level.hostage(40, -96)
    level.villain(156, 144)


def out_of_thin_air(level):
    """The bullet hits the buttons that bring in its own mirrors."""
    first = level.switch((-152, -224), (-200, -224))
    second = level.switch((200, -32), (200, -80), colour=1)
    level.ground()
    level.wall(-216, -248, -136, -224)
    level.wall(200, -96, 224, -16)
    level.wire(first, level.shape([(-216, -96), (-216, -16), (-136, -16)], f=True, si=True))
    level.wire(second, level.shape([(40, -96), (40, -16), (120, -96)], f=True, si=True))
    level.wall(16, 16, 40, 264)
    level.wall(104, 16, 128, 264)
    level.shooter(-160)
    level.villain(72)
