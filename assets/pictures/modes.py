"""The cards of the game's modes and seasons, and the picture of the launch. Units: 100 across."""
from dataclasses import replace

import cast
import props
from bodies import costumes
from kit import INK, Drawing, curve, ellipse, mix, polygon, rect, shade
from lessons import blast, dots, flash, flying_bullet, holding_grenade, hostage, scene, shooter, villain
from places import cloud, clover, egg, fir, gourd, lantern, spread
from props import CREAM, GOLD, GREEN, GUNMETAL, RED, STEEL, WOOD

WHITE = "#ffffff"
FLOOR = 53  # of every card that shows a level


# What the modes are about, left and right of the buttons; h is the height of the characters.

def street(d, h=30):
    shooter(d, .26 * h, FLOOR, h)
    villain(d, 100 - .26 * h, FLOOR, h)
    flying_bullet(d, 100 - .68 * h, FLOOR - .69 * h, 0, .0027 * h)


def throw(d, h=34):
    cast.figure(d, .36 * h, FLOOR, h, pose="throw", holding=holding_grenade)
    villain(d, 100 - .3 * h, FLOOR, h)
    d.put(100 - .7 * h, FLOOR - 1.04 * h, .0045 * h, props.grenade, turn=40)


def rescue(d, h=30):
    shooter(d, .26 * h, FLOOR, h)
    villain(d, 100 - .26 * h, FLOOR, h)
    hostage(d, 100 - .65 * h, FLOOR, h, facing=-1)


def echo(d, h=30):
    """The bullet comes back from a steel wall."""
    y = FLOOR - .7 * h
    steel_wall(d, 90, FLOOR - 1.1 * h, 6, 1.1 * h)
    shooter(d, .3 * h, FLOOR, h)
    dots(d, f"M{.84 * h:g} {y:g}L90 {y - .1 * h:g}L6 {y - .5 * h:g}", .04 * h)
    flash(d, 89.5, y - .1 * h, .004 * h)
    flying_bullet(d, 6, y - .5 * h, 186, .003 * h)


def steel_wall(d, x, y, w, h):
    d.toned(rect(x, y, w, h, 1), STEEL, 1.6)
    d.shape("".join(ellipse(x + w / 2, y + i, .8) for i in range(4, int(h) - 1, 8)), INK, ink=None)


def sheet(d, crosses, x=4, y=14, w=92, h=42):
    """A map with a dotted way from cross to cross."""
    land = polygon(*spread(x, y + h, w, h, (0, .95), (.25, 1), (.5, .95), (.75, 1), (1, .95), (.99, 0), (.75, .05), (.5, 0),
                           (.25, .05), (.01, 0)), r=1)
    d.toned(land, "#e9cf9a", 1.6)
    banks = (spread(x, y + h, w, h, *points) for points in (((.34, 1.2), (.44, .75), (.56, .55), (.62, .3), (.72, -.2)),
                                                            ((.42, -.2), (.36, .3), (.24, .5), (.16, .8), (.2, 1.2))))
    d.clipped(land, lambda d: d.shape("M" + "L".join(curve(*bank) for bank in banks) + "z", "#9fcfc4", ink=None)
              .shape("".join(f"M{x + w * a:g} {y}v{h}" for a in (.25, .5, .75)), ink="#d4b57c", line=.8))
    d.shape(land)
    d.shape("M" + curve(*crosses), ink="#7a5a3a", line=1.5, extra='stroke-dasharray="3 3"')
    for cx, cy in crosses:
        d.tube(f"M{cx - 3.6} {cy - 3.6}l7.2 7.2M{cx + 3.6} {cy - 3.6}l-7.2 7.2", RED, 3.4)


def table(crosses, **size):
    d = Drawing(100, 60, 1)
    d.shape(rect(0, 0, 100, 60), "#7a5540", ink=None)
    d.shape("M0 14H100M0 29H100M0 44H100", ink="#694735", line=.8)
    return d.placed("rotate(-1.5 50 30)", lambda d: sheet(d, crosses, **size))


# Announcements: in the middle, under a title

def big_blast(d):
    for x, facing in ((17, 1), (83, -1)):
        cast.figure(d, x, FLOOR - 4, 30, "black_suit", "gangster_dead", facing=facing, pose="fall")
    blast(d, 50, 36, .5)
    d.put(50, 37, .3, props.grenade, turn=-10)


def surrounded(d):
    villain(d, 17, FLOOR, 34, facing=1, pose="aim", holding=cast.pistol)
    villain(d, 83, FLOOR, 34, pose="aim", holding=cast.pistol)
    hostage(d, 50, FLOOR, 39)


def own_bullet(d):
    steel_wall(d, 84, 15, 6, FLOOR - 15)
    shooter(d, 44, FLOOR, 32)
    dots(d, "M63 31L84 25L18 13", 1.4)
    flash(d, 83.5, 25, .14)
    flying_bullet(d, 17, 12.9, 190, .11)


def machines(d):
    for x, colour, screen in ((23, "#3f8fd8", brick_screen), (50, RED, bullet_screen), (77, GREEN, coin_screen)):
        d.put(x, FLOOR, .4 if x != 50 else .44, lambda d: machine(d, colour, screen))


def machine(d, colour, screen):
    """A cabinet on its foot, 100 high."""
    d.toned("M-24 0V-46L-20 -54L-24 -100H24L20 -54L24 -46V0z", colour, 6)
    d.toned(rect(-27, -102, 54, 15, 4), GOLD, 4)
    d.shape(rect(-16, -84, 32, 30, 3), "#27314d")
    d.put(0, -69, 1, screen)
    d.toned(polygon((-26, -38), (-21, -49), (21, -49), (26, -38), r=2), GUNMETAL, 3)
    d.shape("M-11 -44V-51", ink=STEEL, line=2.4)
    d.shape(ellipse(-11, -53, 3.4), RED, line=1.4)
    d.shape(ellipse(6, -43.5, 2.6) + ellipse(15, -43.5, 2.6), CREAM, line=1)
    d.shape(rect(-10, -26, 20, 16, 2), shade(colour, .6), line=1.4)
    d.shape("M0 -22V-14", ink=GOLD, line=2)


def brick_screen(d):
    for i in range(12):
        if i != 6:
            d.shape(rect(-13.4 + i % 4 * 6.9, -12 + i // 4 * 4.6, 6, 3.6), (RED, GOLD, GREEN)[i // 4], ink=None)
    d.shape(ellipse(2, 6, 2), WHITE, ink=None)


def bullet_screen(d):
    d.put(0, 0, .24, props.bullet, turn=60)


def coin_screen(d):
    d.put(0, 0, .2, props.coin)


def leaves(d):
    for x, y, turn, emblem in ((26, 34, -10, lambda d: props.heart(d)), (74, 34, 10, tree_sign), (50, 35, 0, gourd_sign)):
        d.put(x, y, .34 if x != 50 else .4, lambda d: props.leaf(d, emblem), turn=turn)


def gourd_sign(d):
    d.near(gourd, 0, 46, 92, "#f08a34", "#ffe27a")


def tree_sign(d):
    d.near(fir, 0, 48, 100, "#3f9a5a")


def duel(d):
    shooter(d, 61, FLOOR, 39)
    cast.figure(d, 39, FLOOR, 39, "red_suit", facing=-1, pose="aim", holding=cast.pistol)


def golden_door():
    d = Drawing(100, 60, 1)
    d.shape(rect(0, 0, 100, 60), "#5d4699", ink=None)
    props.rays(d, 50, 30, 64, "#6b54a8", 14)
    d.shape(rect(0, 44, 100, 16), "#46357a", ink=None)
    d.shape(polygon((33, 44), (67, 44), (82, 60), (18, 60)), "#a8343c", ink=None)
    d.toned("M27 44V24Q27 9 50 9Q73 9 73 24V44z", STEEL, 2)
    d.toned("M31 44V25Q31 13 50 13Q69 13 69 25V44z", GOLD, 2)
    d.shape("M50 13V44")
    for side in (-1, 1):
        for y, h in ((20, 8), (31, 10)):
            d.shape(rect(50 + side * 9.5 - 5, y, 10, h, 1), mix(GOLD, WHITE, .4), ink=shade(GOLD, .7), line=.8)
        d.tube(f"M{50 + 2.2 * side} 27V31", GUNMETAL, 1.6)
        d.toned(rect(50 + side * 34 - 2, 18, 4, 26, 1), GOLD, 1)
        d.tube(f"M{50 + side * 34} 21Q{50 + side * 44} 32 {50 + side * 54} 21", RED, 2)
        d.toned(ellipse(50 + side * 34, 16, 3.4), RED, 1)
    return d.put(50, 10, .15, props.crown)


def counter(d):
    d.toned(rect(8, 10, 84, 36), "#9a6a48", 2)
    d.shape(rect(8, 33, 84, 1.8), "#6e4a34", ink=None)
    for x, paint, scale in ((18, props.coin, .15), (33, props.gift, .16), (69, props.grenade, .17), (82, props.coin, .15)):
        d.put(x, 25.4, scale, paint)
    cast.figure(d, 50, 66, 46, "dovrak", "killer_pig")
    d.toned(rect(4, 43, 92, 22, 1), WOOD, 2)
    d.toned(rect(1, 40, 98, 5, 1), mix(WOOD, WHITE, .3), 1.4)
    awning(d, "#2f9b6a")


# Seasons: left and right of the buttons; a gift button covers the lower left corner.

def season(place, cloth, floor, paint, who, head=None):
    """The season's signs on the left, one of its people on the right, the title on the awning."""
    def card(d):
        paint(d)
        cast.figure(d, 85, FLOOR, 33, who, head or who, facing=-1)
        awning(d, cloth)
    return lambda: scene(60, card, place, FLOOR, floor)


def awning(d, colour, low=11, count=8):
    w = 108 / count
    stripes = "".join(rect(2 * i * w - 4, -4, w, 22) for i in range(count // 2))
    d.toned(f"M-4 -4H104V{low:g}" + f"a{w / 2:g} 3.6 0 0 1 {-w:g} 0" * count + "z", colour, .8,
            details=lambda d: d.shape(stripes, mix(colour, WHITE, .1), ink=None))


def rocket(d):
    d.put(19, 31, .36, props.rocket, turn=-72)
    d.near(cloud, 15, FLOOR, 24)


def eggs(d):
    for x, y, h, colour, turn in ((12, 46, 18, "#ff8fa8", -14), (26, 46, 17, "#ffd25a", 14), (19, 47, 23, "#7ab8f5", 2)):
        d.near(egg, x, y, h, colour, WHITE, turn=turn)
    d.toned("M5 40H33L30 53H8z", WOOD, 1.6, details=lambda d: d.shape(
        "M4 44.5H34M4 49H34" + "".join(f"M{x} 40V54" for x in range(8, 34, 4)), ink=shade(WOOD, .8), line=.7))
    d.toned(rect(3, 38, 32, 4, 2), mix(WOOD, WHITE, .25), 1)


def clovers(d):
    d.near(clover, 18, FLOOR, 36, "#3fae5a")
    d.near(clover, 25, FLOOR, 18, "#4fbf6a")


def balloons(d):
    for x, y, scale, colour in ((9, 25, .13, "#ff9ab0"), (24, 23, .12, "#ff8f6a"), (17, 34, .18, RED)):
        d.shape(f"M{x} {y + 48 * scale:g}Q{x + 3} 44 19 {FLOOR}", line=.6)
        d.put(x, y, scale, lambda d: props.heart(d, colour))


def lanterns(d):
    for x, y, w, colour in ((9, 15, 11, "#ff9a3c"), (21, 21, 13, "#f0483c")):
        d.shape(f"M{x} -2V{y + 3}", line=.8)
        d.near(lantern, x, y, w, colour)


def sledge(d):
    for x, y, scale, colour in ((11, 33, .15, GREEN), (23, 32, .19, RED), (17, 24, .13, "#6c63c7")):
        d.put(x, y, scale, lambda d: props.gift(d, colour))
    d.tube("M4 52H27Q33 52 32 46", STEEL, 2)
    d.tube("M10 51V44M23 51V44", STEEL, 1.8)
    d.toned("M2 32Q3 42 6 42H31Q33 36 29 33Q28 38 24 38H10Q7 38 6 31z", RED, 1.4)


def harvest(d):
    d.near(gourd, 18, FLOOR, 19, "#f08a34")
    for x, y, turn in ((10, 33, -20), (18, 30, 4), (26, 33, 24)):
        d.put(x, y, .2, corn, turn=turn)


def corn(d):
    d.toned("M0 -50C22 -40 22 20 0 40C-22 20 -22 -40 0 -50z", GOLD, 8)
    d.shape("M-14 -20H14M-16 -4H16M-14 12H14M-6 -42V30M6 -42V30", ink=shade(GOLD, .75), line=3)
    d.toned("M0 50C-34 40 -28 0 -22 -14C-16 6 -6 20 0 26C6 20 16 6 22 -14C28 0 34 40 0 50z", GREEN, 6)


def gourds(d):
    for x, y, h, lit in ((11, 36, 13, None), (25, FLOOR, 15, None), (19, 41, 20, "#ffe27a")):
        d.near(gourd, x, y, h, "#f08a34", lit)


seasons = {
    "spacewars": season("starship", "#3d4f78", "#9fb4bf", rocket, "kong"),
    "easter": season("easter", "#8d63c9", "#70963e", eggs, "bunny"),
    "st_patrick": season("stpatrick", "#2f8f4f", "#70963e", clovers, "leprechaun"),
    "valentine": season("valentine", "#d8506f", "#a4788c", balloons, "valentine"),
    "chinese": season("chinese", "#c8362e", "#6a7b8a", lanterns, "chinese"),
    "christmas": season("snow_forest_christmas", "#2f7d4f", "#eef6fa", sledge, "santa"),
    "thanksgiving": season("western", "#a8502f", "#c98f52", harvest, "black_suit", "turkey"),
    "halloween": season("halloween", "#5d4699", "#7a6a4a", gourds, "witch"),
}


# Strips and small cards. The hub's cards show the middle of theirs, more on longer phones; their title takes the
# middle half.

STRIP = 28.89  # high


def more_modes(d):
    cast.figure(d, 9, 35, 28, pose="throw", holding=holding_grenade)
    villain(d, 93.5, 35, 28)
    hostage(d, 83, 35, 28, facing=-1)


def new_seasons(d):
    for i, colour in enumerate(("#c97a35", "#3f95a8", "#c8587a", "#3f5a8f")):
        d.shape(polygon((25 * i - 3 * bool(i), STRIP), (25 * i + 3 * bool(i), 0), (104, 0), (104, STRIP)), colour,
                ink=None)
    d.near(gourd, 9.5, 23.5, 15, "#f08a34", "#ffe27a")
    d.near(egg, 21, 23.5, 14, "#ffd25a", WHITE, turn=8)
    d.put(80, 15, .15, props.heart)
    d.put(91.5, 15, .16, lambda d: props.gift(d, GREEN))


def wardrobe(d):
    """Clothes on a rail; a portrait covers the left part."""
    d.shape(rect(0, 0, 100, 53), "#6c63c7", ink=None)
    d.shape(rect(0, 45, 100, 9), "#564fa3", ink=None)
    d.tube("M-4 8H104", STEEL, 2.4)
    for x, name in ((6, "clown"), (27, "black_suit"), (49, "chinese"), (71, "blue_suit"), (93, "gold_suit")):
        d.put(x, 17, .6, lambda d: hung(d, costumes[name]))


def hung(d, costume):
    d.tube("M0 4V-8Q0 -14 5 -14", STEEL, 2)
    empty = replace(costume, hand=lambda *_: None, sleeve=31)
    for side, name in ((-1, "back"), (1, "front")):
        d.placed(f"translate({17 * side} 2) rotate({-3 * side})", lambda d: (
            d.placed("translate(0 20)", lambda d: empty.paint(d, name + "_forearm")), empty.paint(d, name + "_arm")))
    costume.paint(d, "whole_torso")


def pinned(d, x, y, scale, body, head, done=False, turn=0):
    """A photograph on the board."""
    def photo(d):
        d.toned(rect(-9, -11, 18, 22, .6), CREAM, 1)
        d.clipped(rect(-7.4, -9.4, 14.8, 15.4), lambda d: (d.shape(rect(-8, -10, 16, 17), "#9fb4c4", ink=None),
                                                        cast.figure(d, 0, 24, 32, body, head)))
        d.shape(rect(-7.4, -9.4, 14.8, 15.4), line=.7)
        if done:
            d.shape("M-6 -8L6 5M6 -8L-6 5", ink=RED, line=1.5)
        d.toned(ellipse(0, -10.6, 1.5), RED, .5)
    d.put(x, y, scale, photo, turn=turn)


wanted = [("black_suit", "gangster", True), ("pirate", "pirate"), ("ninja", "ninja", True), ("vampire", "vampire"),
          ("cowboy", "cowboy"), ("clown", "clown", True)]


def board(h, scale, places):
    """Wanted people on cork, joined by a thread."""
    d = Drawing(100, h, 1)
    d.shape(rect(0, 0, 100, h), "#a87850", ink=None)
    d.shape("".join(ellipse(7 + i * 37 % 100, 3 + i * 23 % h, .5) for i in range(int(h * 2.5))), "#96683f", ink=None)
    for i, ((x, y), who) in enumerate(zip(places, wanted)):
        pinned(d, x, y, scale, *who, turn=(-6, 4, -3, 6, -5, 3)[i])
    d.shape("M" + "L".join(f"{x} {y - 10.6 * scale:g}" for x, y in places), ink=RED, line=.7)
    return d


def operation(place, paint):
    """White text lies over the whole upper half."""
    return lambda: scene(56.25, paint, place, FLOOR)


def mixed(d):
    throw(d, 21)
    hostage(d, 64, FLOOR, 21)
    shooter(d, 32, FLOOR, 21)


def targets(d):
    for x, scale in ((20, .17), (50, .22), (80, .17)):
        d.tube(f"M{x} 40V{FLOOR}", WOOD, 2)
        d.put(x, FLOOR - 14, scale, props.target)


def splash():
    """Also stretched to other windows: what matters is in the middle, and nothing round at the rim."""
    d = Drawing(100, 177.78, 2.2)
    d.shape(rect(0, 0, 100, 178), "#68d3ff", ink=None)
    badge = rect(19, 68, 62, 56, 12)
    d.toned(badge, RED, 3)
    d.clipped(rect(0, 0, 100, 96) + badge, lambda d: cast.figure(d, 50, 178, 114))
    d.shape("M19 94V112A12 12 0 0 0 31 124H69A12 12 0 0 0 81 112V94")
    return d.put(76, 114, .4, props.bullet, turn=24)


pictures = {
    "Modes/classic_mode_main.png": lambda: scene(60, street, ground=FLOOR),
    "Modes/grenade_mode_main.png": lambda: scene(60, throw, "castle", FLOOR),
    "Modes/hostage_mode_main.png": lambda: scene(60, rescue, "city_night", FLOOR),
    "Modes/backfire_mode_main.png": lambda: scene(60, echo, "western", FLOOR, "#9a6a48"),
    "Modes/mission_mode_main.png": lambda: table(((14, 44), (80, 23), (88, 47))),
    "Modes/grenade_mode.png": lambda: scene(60, big_blast, "castle", FLOOR),
    "Modes/hostage_mode.png": lambda: scene(60, surrounded, "city_night", FLOOR),
    "Modes/backfire_mode.png": lambda: scene(60, own_bullet, "western", FLOOR, "#9a6a48"),
    "Modes/mission_mode.png": lambda: table(((24, 44), (48, 28), (76, 40)), x=10, w=80),
    "Modes/games_mode.png": lambda: scene(60, machines, "circus", FLOOR),
    "Modes/season_mode.png": lambda: scene(60, leaves, "forest", 60),
    "Modes/online_mode.png": lambda: scene(60, duel, "graveyard", FLOOR),
    "Modes/vip_mode.png": golden_door,
    "Modes/shop_mode.png": lambda: scene(60, counter, "city", 70),
    **{f"Modes/{name}_season.png": card for name, card in seasons.items()},
    "Modes/othermissions_mode.png": lambda: scene(STRIP, more_modes, "city_night", 40),
    "Modes/new_seasons_mode.png": lambda: scene(STRIP, new_seasons),
    "Modes/skin_mode_v2.png": lambda: scene(52.4, wardrobe),
    "Modes/classic_mode_operation.png": operation("city_night", lambda d: street(d, 24)),
    "Modes/grenade_mode_operation.png": operation("graveyard", lambda d: throw(d, 22)),
    "Modes/hostage_mode_operation.png": operation("vampire", lambda d: rescue(d, 24)),
    "Modes/backfire_mode_operation.png": operation("laboratory", lambda d: echo(d, 21)),
    "Modes/mix_mode_operation.png": operation("circus", mixed),
    "Modes/operation_default.png": operation("western", targets),
    "Modes/hitlist_menu.png": lambda: board(25, .86, [(10, 13), (28, 13.4), (46, 12.8), (64, 13.4)]),
    "Modes/hitlist_default.png": lambda: board(100, 1.4, [(19, 28), (50, 30), (81, 28), (81, 71), (50, 72), (19, 71)]),
    "splash.png": splash,
}
