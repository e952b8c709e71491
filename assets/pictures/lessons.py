"""Tiles that show how things work: tutorials, power-ups in use, mini games. Units: 100 across."""
import backgrounds
import cast
import props
from kit import INK, Drawing, ellipse, rect, round_arrow
from places import Place
from props import GOLD, GREEN, RED, STEEL

WHITE = "#ffffff"
STONE = "#5b6b84"


def scene(height, paint, place="city", ground=88, block=STONE):
    """A tile 100 wide: a place of the game, the floor of a level, and what paint(d) lets happen there."""
    p = Place(1080, 10.8 * height, backgrounds.skies[place])
    p.placed(f"translate(0 {10.8 * ground + 40:g})", getattr(backgrounds, place))

    def level(d):
        if ground < height:
            beam(d, -2, ground, 104, height - ground + 3, block)
        paint(d)
    return p.put(0, 0, 10.8, level)


def beam(d, x, y, w, h, colour=STONE):
    d.toned(rect(x, y, w, h, 1), colour, 2)


def dots(d, path, thick=1.6, colour=WHITE):
    """A dotted line that can be seen on any ground."""
    for ink, line in ((INK, thick + 1.4), (colour, thick)):
        d.shape(path, ink=ink, line=line, extra=f'stroke-dasharray="0 {2.6 * thick:g}"')


def small(d, x, y, scale, paint, turn=0):
    """A thing so small that it needs a finer line."""
    line, d.line = d.line, 0.65 * d.line
    d.put(x, y, scale, paint, turn=turn)
    d.line = line


def touch(d, x, y, turn=-24, scale=0.3):
    """A fingertip and the ring that it leaves on the screen."""
    d.shape(ellipse(x, y, 5.4), WHITE, ink=None, extra='opacity="0.55"')
    d.put(x, y, scale, props.hand, turn=turn)


def shooter(d, x, ground, height=38, pose="aim", facing=1, **named):
    return cast.figure(d, x, ground, height, facing=facing, pose=pose, holding=cast.pistol, **named)[0]


def villain(d, x, ground, height=38, **named):
    return cast.figure(d, x, ground, height, **{"body": "black_suit", "head": "gangster", "facing": -1, **named})


def hostage(d, x, ground, height=38, **named):
    return cast.figure(d, x, ground, height, "hostage", "hostage", pose="tied", **named)


def flying_bullet(d, x, y, degrees, scale=0.09):
    """Degrees clockwise from the right."""
    small(d, x, y, scale, props.bullet, degrees + 90)


def blast(d, x, y, scale, turn=0):
    d.put(x, y, scale, props.blast, turn=turn)


def flash(d, x, y, scale=0.12):
    d.put(x, y, scale, lambda d: props.blast(d, (GOLD, "#fff3a8", WHITE)))


def tick(d, x, y):
    d.toned(ellipse(x, y, 5.6), GREEN, 1.4)
    d.shape(f"M{x - 2.6} {y + 0.2}l2 2.2l3.6 -4.4", ink=WHITE, line=1.6)


def holding_grenade(d):
    line, d.line = d.line, 1.7
    d.put(0, 9, 0.42, props.grenade, turn=180)
    d.line = line


def lesson_shoot(d):
    beam(d, -2, -2, 104, 10)
    beam(d, 59, 54, 9, 34)
    shooter(d, 18, 88, pose="aim up")
    dots(d, "M37.5 46.5L59 9.5L86 56")
    flash(d, 59, 9)
    villain(d, 86, 88)
    flying_bullet(d, 78.6, 43, 60)
    touch(d, 46.5, 31, scale=0.25)


def lesson_grenade(d):
    beam(d, 54, 46, 11, 42)
    x, y, _ = cast.figure(d, 20, 88, 38, pose="throw", holding=holding_grenade)[0]
    villain(d, 86, 88)
    for i in range(1, 10):
        t = i / 11
        d.shape(ellipse(x + 3 + t * (80 - x), y - 5 + 12 * t - 100 * t * (1 - t), 0.9 + 1.3 * t), WHITE, line=0.8)
    d.put(79, 38, 0.19, props.grenade, turn=40)


def lesson_hostage(d):
    beam(d, 36, 46, 32, 5)
    hostage(d, 52, 46, 34)
    tick(d, 66, 14)
    shooter(d, 17, 88)
    dots(d, "M40 61.5H73")
    villain(d, 75, 88, head="gangster_dead", pose="fall")
    flash(d, 73, 61.5, 0.13)


def lesson_backfire(d):
    d.toned(rect(86, 18, 9, 71, 1), STEEL, 2)
    d.shape("".join(ellipse(90.5, y, 1) for y in range(24, 88, 12)), INK, ink=None)
    shooter(d, 36, 88)
    dots(d, "M56 61.5L85 54.5L16 41")
    flash(d, 85, 54.5)
    flying_bullet(d, 14, 40.6, 191, 0.12)


def lesson_mission(d):
    """Three stages of one mission; the shots are for all of them."""
    for x, y, place, who in ((19, 34, "city", "gangster"), (50, 44, "japan", "ninja"), (81, 34, "western", "cowboy")):
        d.put(x, y, 1, lambda d: stage(d, place, who))
    for x in (34.5, 65.5):
        d.toned(ellipse(x, 39, 5), GREEN, 1.4)
        d.shape(f"M{x - 1.2} 36.6l2.8 2.4l-2.8 2.4", ink=WHITE, line=1.5)
    d.toned(rect(14, 76, 72, 18, 9), "#3b4a66", 2)
    for i in range(6):
        small(d, 25 + 10 * i, 85, 0.13, props.bullet)


def stage(d, place, who):
    """A small picture of a level in its own place."""
    frame = rect(-14, -21, 28, 42, 3)
    far = Place(1080, 1, backgrounds.skies[place])
    far.ids = d.ids
    getattr(backgrounds, place)(far)
    d.ids = far.ids

    def inside(d):
        d.shape(frame, far.sky, ink=None)
        d.placed("translate(-14 16) scale(0.026)", lambda d: d.parts.extend(far.parts[1:]))
        beam(d, -15, 14, 30, 9)
        villain(d, 0, 14, 27, body={"gangster": "black_suit"}.get(who, who), head=who)
    d.clipped(frame, inside)
    d.shape(frame, line=1.4)


def reload_in_use(d):
    props.rays(d, 50, 48, 80, "#4d5a80", 14)
    d.toned(round_arrow(50, 49, 31, 30, 330, 7, 9), GREEN, 2)
    d.toned(rect(4, 36, 92, 26, 5), "#2f3850", 2)
    for i in range(6):
        if i < 4:
            d.put(14.5 + 14.2 * i, 49, 0.2, props.bullet)
        else:
            d.put(14.5 + 14.2 * i, 49, 0.2, used_up)


def used_up(d):
    """Where a bullet was."""
    d.shape("M-18 -8C-18 -28 -9 -43 0 -50C9 -43 18 -28 18 -8V38H22V50H-22V38H-18z", "#46527a", ink="#6f7da8",
            extra='stroke-dasharray="9 9"')


def launcher_in_use(d):
    for x, y, turn in ((58, 20, 20), (71, 17, 60), (84, 26, 35), (90, 44, 10), (52, 34, 75)):
        small(d, x, y, 1, lambda d: d.toned(rect(-3.4, -1.8, 6.8, 3.6, 0.4), "#b9604a", 0.8), turn)
    props.bricks(d, 64, 38, 12, 40, courses=9)
    cast.figure(d, 82, 78, 34, "black_suit", "gangster_dead", facing=-1, pose="fall")
    blast(d, 65, 49, 0.42)
    cast.figure(d, 19, 78, 36, pose="aim", holding=shouldered)
    d.put(54, 49, 0.2, props.rocket)


def shouldered(d):
    line, d.line = d.line, 2
    d.put(16, 8, 0.66, props.launcher, turn=90)
    d.line = line


def grenade_in_use(d):
    blast(d, 50, 49, 0.68)
    for x, y, scale, turn in ((12, 26, 0.15, 20), (88, 64, 0.15, -28), (20, 68, 0.12, 50), (76, 22, 0.12, 12)):
        d.put(x, y, scale, props.crate, turn=turn)
    for x, ground, facing in ((24, 62, 1), (77, 58, -1)):
        cast.figure(d, x, ground, 32, "black_suit", "gangster_dead", facing=facing, pose="fall")
    d.put(50, 51, 0.26, lambda d: props.grenade(d, RED, band=GOLD), turn=-10)


def rescue(patient):
    """Picked up by the ambulance."""
    def paint(d):
        d.put(62, 52.5, 0.74, props.ambulance)
        patient(d)
        d.put(17, 28, 0.13, props.heart)
    return paint


def revival():
    """Sheet of the ambulance that drives by and of the flashes about those whom it brings back."""
    d = Drawing(1000, 1060, 3)
    for i in range(7):
        x, y, w, h = revival_frames[f"ambulance-{i + 1}.png"]
        d.put(x + w / 2, y + h / 2, 2.94, lambda d: props.ambulance(d, 270 / 7 * i, RED if i < 4 else "#ffb3a8"))
    for i in range(2):
        x, y, w, h = revival_frames[f"shock-{i + 1}.png"]
        d.put(x + w / 2, y + h / 2, 1, lambda d: sparks(d, i))
    return d


revival_frames = ({f"ambulance-{i + 1}.png": (i % 3 * 304, i // 3 * 210, 300, 207) for i in range(7)}
                  | {f"shock-{i + 1}.png": (i * 204, 632, 200, 425) for i in range(2)})


def sparks(d, other):
    """Round a figure that stands at the bottom; the second frame mirrors the first."""
    for x, y, scale, turn in ((-56, -140, 1.3, -36), (58, -70, 1.4, 40), (-58, 10, 1.2, -80), (58, 90, 1.2, 86),
                              (-58, 150, 1.2, -110), (20, -176, 1, 10)):
        side = -1 if other else 1
        d.put(x * side, y, 0.8 * scale, lambda d: d.toned("M10 -34L-16 4H-2L-10 34L18 -8H3z", "#ffe36e", 5), turn=turn * side)


def towers(d, *rows):
    """Houses from below (y is the roof) and from above (y negative: where they end)."""
    for x, y in rows:
        top, high = (y, 100) if y > 0 else (-30, 30 - y)
        d.toned(rect(x, top, 17, high, 1), "#55688f", 2)
        edge = y if y > 0 else -y - 5
        d.toned(rect(x - 1.5, edge, 20, 5, 1), "#6f83ad", 1.5)
        first = y + 9 if y > 0 else -y - 12
        d.shape("".join(rect(x + 2.6 + 4.6 * i, first + (7 if y > 0 else -7) * j, 2.8, 4, 0.4)
                        for i in range(3) for j in range(12)), "#ffe08a", ink=None)


def game_bricks(d):
    colours = (RED, "#ff9c2e", GOLD, GREEN, "#3f8fd8", "#8d63c9")
    for row in range(4):
        for i in range(9):
            if (row, i) not in ((3, 2), (3, 3), (2, 3), (3, 6), (0, 8)):
                d.toned(rect(1 + 11 * i, 26 + 7.4 * row, 10, 6.4, 1), colours[(i + 2 * row) % 6], 1.2)
    shooter(d, 13, 76, 24, pose="aim up")
    dots(d, "M25 49L35.5 44L80 64", 1)
    flying_bullet(d, 84, 66, 24, 0.08)


def game_flip(d):
    """The shot goes down, the shooter up."""
    d.put(19, 32, 1, lambda d: shooter(d, 0, 16, 32), turn=108)
    flash(d, 20, 55, 0.1)
    flying_bullet(d, 17.5, 64, 108)
    for x, y in ((84, 30), (90, 44), (82, 58)):
        small(d, x, y, 0.11, props.coin)


def game_flappy(d):
    towers(d, (4, 56), (4, -22), (79, 66), (79, -30))
    d.put(46, 33, 0.22, props.winged_bullet, turn=-10)
    for x, y in ((87.5, 46), (12.5, 39)):
        small(d, x, y, 0.08, props.coin)


def night(paint):
    """Power-ups at work, under white titles."""
    return lambda: scene(87.5, paint, "city_night", ground=78)


games = {
    "riroz": lambda: scene(80, game_bricks, "circus", ground=76),
    "flip": lambda: scene(80, game_flip, "japan_2", ground=80),
    "flappy": lambda: scene(80, game_flappy, "city", ground=80),
}

pictures = {
    "Misc/tutorial_shoot.png": lambda: scene(100, lesson_shoot),
    "Misc/tutorial_grenade.png": lambda: scene(100, lesson_grenade),
    "Misc/tutorial_hostage.png": lambda: scene(100, lesson_hostage),
    "Misc/tutorial_backfire.png": lambda: scene(100, lesson_backfire),
    "Misc/tutorial_mission.png": lambda: scene(100, lesson_mission, ground=104),
    "PowerUps/reload_tutorial.png": night(reload_in_use),
    "PowerUps/bazooka_tutorial.png": night(launcher_in_use),
    "PowerUps/grenade_tutorial.png": night(grenade_in_use),
    "PowerUps/defib_tutorial.png": night(rescue(lambda d: hostage(d, 17, 78, 38))),
    "PowerUps/defib_tutorial_ff.png": night(rescue(lambda d: cast.figure(d, 17, 78, 38))),
    "PowerUps/defibrillator-anim.png": revival,
    "Misc/flappy_bullet.png": lambda: Drawing(100, 70, 2.4).put(50, 35, 0.97, props.winged_bullet),
    "Misc/flappy_bullet_2.png": lambda: Drawing(100, 70, 2.4).put(50, 35, 0.97, lambda d: props.winged_bullet(d, up=False)),
    **{f"{folder}/{name}_game.png": draw for folder in ("Misc", "Modes") for name, draw in games.items()},
}

# JSON files beside the pictures
descriptions = {"PowerUps/defibrillator-anim.plist": revival_frames}
