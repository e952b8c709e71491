"""The places of the game. Each stands on the ground line; above its scenery there is nothing but sky."""
import random

from kit import ellipse, mix, polygon, rect, shade
from places import (Place, arch, bare_tree, bat, battlement, burst, bush, cactus, clouds, clover, column, crown, cypress,
                    eaves, egg, fern, fir, garland, gate, gourd, ground, heart, hill, house, lantern, moon, pagoda, palm,
                    peak, pointed, saucer, spread, standing, stars, stone, tank, tower, tree, tulip, water)

LAMPS = ("#ff5a4d", "#ffd24a", "#59d47a", "#5aa9ff")
WARM = "#ffd877"  # lit windows

# x, width, height, roof
far_houses = [
    (-30, 120, 430, "steps"), (84, 92, 610, "mast"), (186, 130, 480, "slant"), (318, 88, 380, ""),
    (420, 104, 520, "dome"), (560, 120, 340, "boxes"), (690, 96, 560, "spire"), (792, 128, 460, ""),
    (926, 100, 660, "mast"), (1030, 110, 500, "steps"),
]
near_houses = [
    (-40, 150, 300, "tank", 3), (120, 120, 380, "boxes", 3), (250, 170, 210, "garden", 4), (436, 110, 290, "", 3),
    (560, 190, 170, "tank", 5), (762, 126, 330, "steps", 3), (900, 150, 240, "boxes", 4), (1040, 130, 400, "mast", 3),
]


def skyline(p, far, near, green, street, lit=None, snow=False):
    p.haze = 0.74
    for x, w, h, top in far_houses:
        house(p, x, w, h, far, top, snow=snow)
    p.haze = 0.52
    for i, (x, w, h, top, columns) in enumerate(near_houses):
        house(p, x, w, h, near[i % len(near)], top, columns, lit, snow)
    p.haze = 0.45
    for x, w in ((60, 130), (230, 90), (400, 120), (540, 80), (720, 130), (880, 90), (1020, 140)):
        bush(p, x, -50, w, green)
    ground(p, street)


def city(p):
    clouds(p, (190, -1010, 260), (820, -1190, 330), (560, -830, 170), (1010, -900, 150))
    skyline(p, "#4f7fb8", ("#4778a6", "#8f8fb8", "#5a76a0"), "#4f9a7a", "#7c9aa8")


def city_night(p):
    p.haze = 0.5
    stars(p, 6, 60)
    p.haze = 0.25
    moon(p, 800, -1150, 90)
    clouds(p, (240, -960, 260), (900, -1060, 220), haze=0.85)
    skyline(p, "#7f92d0", ("#2c3760", "#3a3560", "#253a5c"), "#24405a", "#2b3658", lit=WARM)


def snow_city(p):
    clouds(p, (190, -1010, 260), (820, -1190, 330), (560, -830, 170), haze=0.4)
    p.haze = 0.2
    stars(p, 11, 70, low=-1300, high=-100)
    skyline(p, "#6d92b8", ("#6f8fb0", "#a58f9c", "#7d8fb0"), "#ffffff", "#ffffff", snow=True)


def japan(p):
    p.haze = 0.55
    p.flat(ellipse(770, -880, 190), "#ff9a3c")
    p.haze = 0.35
    p.flat(rect(120, -1130, 300, 26, 13) + rect(230, -1090, 260, 20, 10) + rect(640, -800, 330, 24, 12), "#fffbe0")
    p.haze = 0.66
    cone = polygon((-140, 0), (250, -600), (350, -600), (800, 0), r=20)
    p.lit(cone, "#b0745c", 120)
    p.clipped(cone, lambda p: p.flat("M100 -620H500V-410L430 -470L380 -400L310 -460L250 -390L190 -450L100 -380z", "#ffffff"))
    p.haze = 0.55
    hill(p, "#7f9a52", (-20, -170), (180, -250), (420, -170), (700, -260), (920, -330), (1100, -280))
    p.haze = 0.42
    for x, w in ((60, 270), (330, 210)):
        p.lit(rect(x - w * .33, -170, w * .66, 130), "#e8c79a", 40)
        p.flat("".join(rect(x + w * a, -140, w * .1, 90) for a in (-.24, -.06, .12)), "#8a5a48")
        p.lit(eaves(x, -160, w, 80), "#6a4a5a", 30, 12)
    p.haze = 0.4
    gate(p, 800, -40, 430, "#e0452f")
    p.haze = 0.45
    for x, w in ((520, 150), (640, 100), (1010, 170)):
        bush(p, x, -50, w, "#6f8f45")
    ground(p, "#b59a4e")


def graveyard(p):
    p.haze = 0.2
    moon(p, 760, -1080, 150)
    p.haze = 0.5
    for row in ((480, -1000, 130), (590, -1090, 80), (960, -840, 100)):
        bat(p, *row, "#3d2b55")
    p.haze = 0.72
    p.lit(rect(170, -560, 110, 260) + polygon((160, -555), (225, -720), (290, -555)) + rect(280, -480, 130, 180)
          + polygon((270, -475), (300, -550), (400, -550), (425, -475)), "#3d2f58", 30)
    p.flat(arch(205, -470, 36, 60), WARM)
    hill(p, "#4b3a66", (-20, -330), (200, -430), (500, -330), (800, -380), (1100, -300))
    p.haze = 0.58
    hill(p, "#4a3f60", (-20, -220), (260, -150), (560, -210), (820, -150), (1100, -230))
    bare_tree(p, 930, -170, 560, "#35284a")
    bare_tree(p, 60, -190, 330, "#35284a", flip=True)
    p.haze = 0.45
    bars = "".join(f"M{x} -40V-150" for x in range(0, 1100, 44))
    p.wire(bars + "M-10 -125H1090M-10 -70H1090", "#332a45", 6)
    p.flat("".join(polygon((x - 9, -148), (x, -176), (x + 9, -148)) for x in range(0, 1100, 44)), "#332a45")
    p.haze = 0.34
    for x, h, kind, turn in ((130, 150, "round", -8), (300, 180, "cross", 6), (480, 120, "round", 5),
                             (660, 200, "needle", -5), (830, 140, "round", 9), (1000, 170, "cross", -7)):
        stone(p, x, -36, h, "#7d7a90", kind, turn=turn)
    ground(p, "#5d5a6e")


def mesa(p, x, w, h, colour):
    d = polygon(*spread(x, 0, w, h, (0, 0), (.13, .4), (.2, .46), (.23, 1), (.52, .97), (.56, 1.04), (.78, 1), (.82, .5),
                        (.9, .42), (1, 0)), r=10)
    p.lit(d, colour, w * .12)
    p.clipped(d, lambda p: p.flat(rect(x, -h * .86, w, h * .07) + rect(x, -h * .66, w, h * .04), shade(colour, 0.9)))


def western(p):
    p.haze = 0.5
    p.flat(ellipse(300, -820, 130), "#fff0a0")
    clouds(p, (760, -1130, 280), (140, -1060, 180), haze=0.6, colour="#fff0d0")
    p.haze = 0.7
    mesa(p, -120, 420, 500, "#b5533a")
    mesa(p, 560, 300, 430, "#b5533a")
    p.haze = 0.56
    mesa(p, 760, 460, 640, "#b5503a")
    hill(p, "#c47a3e", (-20, -170), (240, -130), (500, -190), (820, -130), (1100, -170))
    p.haze = 0.38
    tank(p, 215, -50, 420, "#9a5a3a")
    for x, h, flip in ((520, 250, False), (900, 190, True), (1020, 300, False)):
        cactus(p, x, -44, h, "#5f8f4a", flip=flip)
    p.wire("M560 -110H1100M560 -75H1100" + "".join(f"M{x} -40V-130" for x in range(610, 1100, 110)), "#8a5a3c", 9)
    for x, w in ((60, 90), (390, 70), (700, 80)):
        bush(p, x, -48, w, "#8a8a45")
    ground(p, "#d99a55")


def sea(p):
    clouds(p, (800, -1170, 320), (220, -960, 240), (620, -800, 150), haze=0.4)
    p.haze = 0.1
    p.flat(ellipse(190, -1180, 90), "#fff6bc")
    p.haze = 0.5
    water(p, 300, (60, -262, 120), (420, -240, 160), (760, -268, 110), (300, -205, 90), (640, -190, 140), (930, -215, 100))
    p.haze = 0.15
    p.lit("M560 -300H690L670 -268H585z", "#e0806a", 20)
    p.flat(rect(622, -470, 6, 172), "#b08f70")
    p.lit("M616 -460Q600 -370 556 -318H616z", "#ffffff", 10)
    p.lit("M634 -440Q690 -380 694 -318H634z", "#ffe8b4", 12)
    p.haze = 0.1
    hill(p, "#f2e0ac", (-20, -150), (250, -120), (520, -90), (800, -125), (1100, -160))
    w, h, y = 112, 190, -112
    for x, colour in ((60, "#f59a8c"), (190, "#ffd27a"), (320, "#7accba")):
        p.lit(rect(x, y - h * .68, w, h * .68), "#ffffff", 26)
        p.flat("".join(rect(x + i * w / 7, y - h * .68, w / 7, h * .68) for i in (0, 2, 4, 6)), colour)
        p.flat(rect(x + w * .29, y - h * .46, w * .42, h * .46), shade(colour, 0.8))
        p.lit(polygon((x - 12, y - h * .66), (x + w / 2, y - h), (x + w + 12, y - h * .66)), colour, 0, 14)
    p.haze = 0.25
    palm(p, 960, -110, 560, "#4fae6a", "#c49a70")
    palm(p, 830, -100, 380, "#5fba70", "#c49a70", flip=True)
    p.haze = 0.12
    ground(p, "#ecd79c")


def mars(p):
    p.haze = 0.45
    stars(p, 7, 30, colour="#f5ffd8")
    p.haze = 0.3
    p.lit(ellipse(770, -1090, 120), "#f0a878", 24, 24)
    p.placed("translate(770 -1090) rotate(-18)", lambda p: p.flat(
        "M-119 -12Q-230 4 -210 26Q0 74 210 26Q230 4 119 -12Q170 6 150 16Q0 46 -150 16Q-170 6 -119 -12z", "#fff0c8"))
    p.flat(ellipse(230, -1010, 44), "#6fbfae")
    p.haze = 0.6
    for x, w, h in ((-50, 190, 540), (590, 150, 420), (880, 230, 640)):    # rocks that carry a flat stone
        p.lit(f"M{x} 0Q{x + w * .36:g} {-h * .5:g} {x + w * .36:g} {-h}h{w * .28:g}Q{x + w * .66:g} {-h * .4:g} {x + w} 0z",
              "#c4743f", w * .14)
        p.lit(ellipse(x + w / 2, -h - w * .04, w * .46, w * .19), "#d88a50", w * .06, w * .1)
    p.haze = 0.2
    saucer(p, 420, -560, 110)
    p.haze = 0.4
    hill(p, "#d98a4a", (-20, -190), (260, -240), (560, -170), (840, -230), (1100, -180), rim=10)
    p.haze = 0.25
    for x, r in ((250, 130), (450, 84), (880, 110)):
        p.lit(f"M{x - r} -150a{r} {r} 0 0 1 {2 * r} 0z", "#c8f4f2", r * .3, r * .2)
        p.wire(f"M{x} {-150 - r}V-150M{x - r * .96:g} {-150 - r * .3:g}H{x + r * .96:g}", "#8fb8b8", 5)
        p.wire("".join(f"M{x + side} -150q0 {-r * .7:g} {-side} {-r}" for side in (-r // 2, r // 2)), "#8fb8b8", 5)
        p.lit(rect(x - r * 1.08, -160, r * 2.16, 40, 8), "#a8b4ba", r * .3)
        p.flat(rect(x - 2, -150 - r - 50, 5, 52) + ellipse(x, -150 - r - 54, 9), "#f0705a")
    hill(p, "#eba35f", (-20, -120), (300, -135), (620, -100), (900, -130), (1100, -110), rim=8)
    for x, y, w in ((130, -84, 150), (560, -72, 110), (960, -80, 170)):
        p.flat(ellipse(x, y, w / 2, w * .13), "#ffcb92")
        p.flat(ellipse(x, y + w * .025, w * .42, w * .09), "#c47a40")
    ground(p, "#e39a56")


def castle(p):
    clouds(p, (240, -1140, 300), (880, -1000, 240), (560, -1240, 150))
    p.haze = 0.72
    hill(p, "#3f8f8a", (-20, -420), (220, -520), (480, -380), (760, -460), (1100, -560))
    p.haze = 0.55
    hill(p, "#4f9a5f", (-20, -180), (300, -250), (640, -330), (900, -260), (1100, -180))
    p.haze = 0.46
    wall, roof, flag = "#8f93a8", "#b5524a", "#ffc13d"
    tower(p, 560, 92, 470, wall, roof, flag, y=-200)
    tower(p, 470, 64, 330, wall, roof, y=-200)
    tower(p, 690, 70, 380, wall, roof, flag, y=-200)
    p.lit(battlement(430, -190, 400, 190, 9), wall, 20)
    tower(p, 390, 80, 240, wall, None, flag, y=-180)
    tower(p, 790, 80, 260, wall, None, flag, y=-180)
    p.flat(arch(580, -190, 90, 130), "#5a4a45")
    p.wire("M602 -190V-315M625 -190V-320M648 -190V-315M580 -230H670M580 -270H670", "#8f7a60", 5)
    p.flat("M580 -192H670Q700 -120 640 -40H470Q600 -110 580 -192z", "#d8c490")
    p.haze = 0.4
    for x, h in ((-10, 260), (70, 320), (160, 270), (250, 220), (330, 160), (800, 170), (880, 240), (960, 300),
                 (1050, 350)):
        fir(p, x, -40, h, "#3f8a5a")
    ground(p, "#6fae6a")


def egypt(p):
    p.haze = 0.72
    p.lit(rect(-10, -800, 1100, 60), "#e8c88a", 0, 16)       # the beam and what lies behind it
    p.flat(rect(-10, -740, 1100, 760), "#4a3f2c")
    p.haze = 0.6
    x, w, h = 380, 320, 560                                  # a door into the dark, with steps
    p.lit(polygon((x, -60), (x + 26, -60 - h), (x + w - 26, -60 - h), (x + w, -60)), "#c9a566", 26)
    p.flat(polygon((x + 52, -60), (x + 68, -h), (x + w - 68, -h), (x + w - 52, -60)), "#3a3020")
    p.lit(rect(x - 20, -100 - h, w + 40, 46), "#d9b878", 0, 12)
    p.flat(ellipse(x + w / 2, -77 - h, 17), "#f0d060")
    p.flat("".join(f"M{x + w / 2 + s * 22:g} {-77 - h}l{s * 110} -12q{-s * 10} 26 {-s * 110} 26z" for s in (-1, 1)), "#8fae9a")
    for i in range(4):
        p.lit(rect(400 - i * 22, -128 + i * 22, 280 + i * 44, 24), "#bfa06a", 0, 6)
    p.haze = 0.75
    p.flat(ellipse(197, -470, 105) + ellipse(883, -470, 105), "#ffd070")
    p.haze = 0.45
    for x in (30, 250, 740, 960):
        column(p, x, 92, 680, "#cfae74", y=-50)
        for y, colour in ((-640, "#4f9a94"), (-600, "#c4603f"), (-230, "#4f9a94")):
            p.flat(rect(x, y, 92, 16), colour)
        for y, sign in ((-530, "M-18 0Q0 -20 18 0Q0 14 -18 0zM-18 16h36v6h-36z"),
                        (-450, "M-20 8l10 -20l10 20l10 -20l10 20v8h-40z"),
                        (-370, "M-14 -16h28v10h-9v26h-10v-26h-9z"),
                        (-300, "M0 -18a12 12 0 1 1 -.1 0zM-20 12h40v6h-40z")):
            p.placed(f"translate({x + 42} {y})", lambda p: p.flat(sign, "#94744a"))
    for x in (197, 883):
        p.haze = 0.4
        p.flat(f"M{x - 26} -420h52l-16 50l-5 80h-10l-5 -80z", "#6b4c30")
        p.haze = 0.15
        p.lit(f"M{x} -520Q{x + 34} -470 {x + 24} -440Q{x} -405 {x - 24} -440Q{x - 32} -470 {x} -520z", "#f59a3c", 8)
        p.flat(f"M{x} -478Q{x + 16} -450 {x + 8} -434Q{x} -422 {x - 9} -434Q{x - 14} -452 {x} -478z", "#ffe27a")
    p.haze = 0.42
    hill(p, "#d9bb7c", (-20, -110), (110, -130), (300, -62), (540, -52), (800, -62), (980, -120), (1100, -95))
    ground(p, "#cbb078")


def forest(p):
    clouds(p, (800, -1150, 320), (200, -1000, 260), (560, -1270, 150))
    p.haze = 0.75
    hill(p, "#2f8f8a", (-20, -520), (200, -640), (470, -480), (760, -600), (1100, -500))
    p.haze = 0.62
    for x, h in ((0, 560), (110, 460), (215, 520), (330, 420), (440, 480), (560, 400), (670, 500), (780, 430), (890, 540),
                 (1000, 480), (1090, 580)):
        fir(p, x, -120, h, "#3a9a7a")
    p.flat(rect(-10, -175, 1100, 175), "#3a9a7a")
    p.haze = 0.46
    for x, h in ((50, 420), (180, 330), (300, 270), (760, 300), (900, 380), (1040, 460)):
        fir(p, x, -80, h, "#3f9a5a")
    hill(p, "#5fb060", (-20, -130), (300, -110), (560, -85), (820, -115), (1100, -140), rim=9)
    p.haze = 0.36
    for x, h in ((-10, 300), (110, 210), (960, 190), (1075, 280)):
        fir(p, x, -46, h, "#4f9a45")
    p.haze = 0.2
    deer(p, 640, -84, 165, "#b8866a")
    p.haze = 0.36
    for x, size in ((340, 1.3), (470, .8), (800, 1.1)):      # mossy stones
        p.put(x, -44, size, lambda p: p.lit("M0 0Q10 -50 50 -50T100 0z", "#8a9a94", 12)
              .flat("M6 -26Q20 -52 50 -50Q80 -50 92 -26q-12 10 -22 0q-12 12 -24 0q-14 10 -40 0z", "#7fc05a"))
    ground(p, "#77b45a")


@standing
def deer(p, colour):
    p.wire("M-24 -40V0M-14 -40V0M18 -40V0M27 -42V0", shade(colour), 5)
    p.lit("M-34 -52Q-34 -60 -22 -60H20Q26 -62 30 -80L40 -84L52 -74L40 -68Q40 -40 28 -34H-22Q-34 -36 -34 -52z", colour, 0, 6)
    p.wire("M36 -82Q30 -90 32 -100M33 -92L24 -98M40 -83Q44 -92 40 -102M42 -92L50 -98", shade(colour, 0.8), 3)
    p.flat(ellipse(-34, -54, 5), "#ffffff")


def snow_forest(p, lamps=()):
    p.haze = 0.45
    stars(p, 12, 70, low=-1330, high=-120)
    p.haze = 0.62
    for row in ((-180, 640, 660), (330, 520, 540), (640, 700, 780)):
        peak(p, *row, "#5f7f94")
    p.haze = 0.52
    for x, h in ((-10, 420), (100, 350), (210, 400), (330, 310), (620, 330), (740, 400), (850, 340), (960, 430),
                 (1070, 380)):
        fir(p, x, -110, h, "#3f6f78", "#f4fbff")
    hill(p, "#e6f1f6", (-20, -190), (260, -150), (560, -170), (820, -140), (1100, -190))
    p.haze = 0.3
    cabin(p, 470, -90, 260, lamps)
    for x, h in ((40, 330), (180, 230), (900, 260), (1035, 360)):
        fir(p, x, -60, h, "#3f6a62", "#ffffff")
        for i, at in enumerate(spread(x, -60, h, h, (-.13, .2), (.02, .16), (.16, .22), (-.1, .44), (.08, .42), (0, .66))):
            if lamps:
                p.flat(ellipse(*at, 8), lamps[(i + h) % len(lamps)])
    hill(p, "#f4fbff", (-20, -96), (200, -80), (540, -100), (800, -74), (1100, -92))
    ground(p, "#eef6fa")


@standing
def cabin(p, lamps=()):
    p.lit(rect(28, -112, 16, 44), "#8a7a78", 5)
    for x, y, r in ((40, -124, 8), (48, -138, 11), (60, -156, 14)):
        p.flat(ellipse(x, y, r), "#dfe8ee")
    p.lit(rect(-56, -52, 112, 54), "#9a6a48", 14)
    p.flat("".join(rect(-56, y, 112, 2.4) for y in (-41, -30, -19, -8)), "#7a5238")
    p.flat(rect(-40, -42, 30, 24, 2), "#ffe08a")
    p.wire("M-25 -42V-18M-40 -30H-10", "#7a5238", 3)
    p.lit(rect(12, -42, 24, 44, 2), "#7a4a34", 5)
    p.lit(polygon((-72, -48), (-46, -90), (46, -90), (72, -48), r=5), "#ffffff", 0, 9)
    if lamps:
        garland(p, -68, -47, 68, -47, 3, lamps, 3)


def snow_forest_christmas(p):
    snow_forest(p, LAMPS)


def circus(p):
    p.haze = 0.45
    stars(p, 13, 70)
    p.haze = 0.3
    moon(p, 210, -1180, 70)
    p.haze = 0.66
    x, y, r = 790, -500, 300
    p.wire(ellipse(x, y, r) + ellipse(x, y, r - 34), "#b9a6e8", 9)
    p.wire("".join(f"M{x} {y}l{r * a:g} {r * b:g}M{x} {y}l{-r * a:g} {-r * b:g}" for a, b in
                   ((1, 0), (.866, .5), (.5, .866), (0, 1), (-.5, .866), (-.866, .5))), "#b9a6e8", 5)
    p.wire(f"M{x} {y}L{x - 150} -40M{x} {y}L{x + 150} -40", "#b9a6e8", 15)
    p.flat(ellipse(x, y, 28), "#ffd877")
    for i, (a, b) in enumerate(((1, 0), (.866, .5), (.5, .866), (0, 1), (-.5, .866), (-.866, .5))):
        for s in (1, -1):
            gx, gy = x + s * r * a, y + s * r * b
            p.flat(f"M{gx - 24:g} {gy + 12:g}h48l-8 30h-32zM{gx - 26:g} {gy + 4:g}q26 -34 52 0z", LAMPS[i % 4])
    p.haze = 0.5
    hill(p, "#3d4f86", (-20, -150), (300, -120), (700, -160), (1100, -130))
    p.haze = 0.42
    tent(p, 300, -50, 560, "#e0525a", "#cfc0ec")
    tent(p, 960, -50, 270, "#4f9ad8", "#cfc0ec")
    p.haze = 0.3
    garland(p, -10, -330, 300, -600, 60, LAMPS, 8)
    garland(p, 300, -600, 720, -320, 90, LAMPS, 8)
    garland(p, 720, -320, 1100, -380, 60, LAMPS, 8)
    p.flat(rect(716, -326, 9, 290), "#6a6f9a")
    ground(p, "#4a5688")


@standing
def tent(p, colour, pale):
    """The big top: striped roof and wall."""
    roof = "M-62 -46Q-22 -58 0 -92Q22 -58 62 -46z"
    wall = polygon((-56, 0), (-54, -48), (54, -48), (56, 0))
    edges = [-62 + 124 * i / 9 for i in range(10)]
    for d, shift in ((wall, 12), (roof, 0)):
        p.lit(d, pale, shift, dark=shade(pale, .88))
    p.clipped(wall, lambda p: p.flat("".join(rect(a, -50, 124 / 9, 52) for a in edges[::2]), colour))
    p.clipped(roof, lambda p: p.flat("".join(polygon((0, -94), (a, -44), (a + 124 / 9, -44)) for a in edges[::2]), colour))
    p.clipped(roof, lambda p: p.flat(polygon((0, -94), (34, -44), (66, -44)), shade(colour, 0.8)))
    p.flat("".join(f"M{a:g} -47h{124 / 9:g}a{62 / 9:g} 7 0 0 1 {-124 / 9:g} 0z" for a in edges[:-1]), shade(colour, 0.8))
    p.flat("M-12 0Q-10 -26 0 -38Q10 -26 12 0z", shade(colour, 0.45))
    p.flat(rect(-.8, -108, 1.6, 18), pale)
    p.flat("M.8 -108L18 -103L.8 -98z", "#ffd24a")


def pirate(p):
    clouds(p, (250, -1160, 300), (850, -1010, 260), (560, -1280, 140), haze=0.42)
    p.haze = 0.62
    p.lit("M620 -240Q640 -330 700 -350Q700 -520 830 -530Q960 -530 960 -400Q1040 -380 1100 -240z", "#6f8f94", 40)
    p.flat(ellipse(785, -410, 34, 40) + ellipse(885, -410, 34, 40) + polygon((824, -350), (836, -386), (848, -350))
           + "".join(rect(x, -330, 20, 40, 6) for x in (780, 808, 836, 864)), "#3d5f6a")
    palm(p, 1010, -330, 260, "#3f8f5a")
    p.haze = 0.5
    water(p, 260, (40, -228, 100), (560, -238, 130), (860, -220, 150), (700, -180, 100))
    p.haze = 0.18
    ship(p, 370, -150, 600)
    p.haze = 0.42
    for x, y, colour in ((-60, -140, "#3fa8d4"), (-100, -100, "#2f93c4")):
        p.flat(f"M{x} 0V{y}" + "q22 -22 45 0t45 0" * 14 + "V0z", colour)
    p.haze = 0.12
    ground(p, "#ecd79c")


@standing
def ship(p):
    """A galleon from the side."""
    hull, sail = "#a8805f", "#fff4dc"
    for x, h in ((-26, 88), (6, 100), (34, 80)):
        p.flat(rect(x - 1, -h, 2.2, h - 12), shade(hull, 0.85))
    p.wire("M-26 -88L-50 -24M-26 -88L6 -30M6 -100L-24 -24M6 -100L34 -28M34 -80L62 -30M34 -80L8 -28", shade(hull, 0.8), .6)
    for x, y, w, h in ((-26, -82, 22, 16), (-26, -62, 28, 26), (6, -94, 24, 18), (6, -72, 32, 36), (34, -75, 20, 16),
                       (34, -56, 25, 22)):
        p.lit(f"M{x - w / 2:g} {y}h{w}q4 {h / 2:g} 0 {h}q{-w / 2:g} -4 {-w} 0q4 {-h / 2:g} 0 {-h}z", sail, 4, 2)
        p.flat(rect(x - w / 2 - 1, y - 1.5, w + 2, 2), shade(hull, 0.8))
    p.flat("M7 -100L24 -96L7 -91z", "#33353d")
    p.wire("M48 -22L72 -36", shade(hull, 0.85), 2)
    p.lit("M-56 -36H-36V-24H40L56 -27Q54 -6 40 2H-40Q-54 -8 -56 -36z", hull, 5, 5)
    p.flat(rect(-57, -37, 22, 3) + rect(-36, -25, 78, 2.4), "#d9a04a")
    p.flat("".join(rect(x, -16, 5, 5, 1) for x in range(-34, 36, 12)), "#4a3024")


def vampire(p):
    p.haze = 0.6
    for row in ((300, -1130, 130), (520, -1210, 80), (760, -1060, 100), (860, -1180, 60)):
        bat(p, *row, "#1f1c28")
    p.haze = 0.66
    for x in (-150, 210, 570, 930):
        p.flat(pointed(x, 0, 300, 870), "#3a3648").flat(pointed(x + 22, 0, 256, 830), "#4f4b5c")
    for x in (-65, 295, 655, 1015):
        glass = pointed(x, -178, 130, 480)
        p.haze = 0.42
        p.flat(pointed(x - 9, -169, 148, 508), "#3a3646")
        p.haze = 0.3
        p.flat(glass, "#a8b4dc")
        p.clipped(glass, lambda p: p.flat(ellipse(715, -470, 52), "#fff4d0")
                  .flat(f"M{x + 130} -420L{x} -250V-170H{x + 130}z", "#98a4d0"))
        p.haze = 0.42
        p.wire(f"M{x + 65} -178V-650M{x} -290H{x + 130}M{x} -400H{x + 130}M{x} -510H{x + 130}", "#3a3646", 7)
    p.haze = 0.45
    for x in (150, 510, 870):
        column(p, x, 60, 580, "#8f8a9c", y=-50)
    for x in (180, 540, 900):
        p.haze = 0.75
        p.flat(ellipse(x, -420, 74), "#ffc870")
        p.haze = 0.25
        p.wire(f"M{x - 34} -372V-356Q{x - 34} -336 {x} -336Q{x + 34} -336 {x + 34} -356V-372M{x} -300V-372", "#4a4048", 8)
        for dx, y in ((-34, -372), (0, -384), (34, -372)):
            p.flat(rect(x + dx - 7, y - 28, 14, 32, 2), "#efe4cc")
            p.flat(f"M{x + dx} {y - 60}q14 22 0 30q-14 -8 0 -30z", "#ffb84a")
    ground(p, "#7a7588", 60)
    p.flat(polygon((420, 0), (460, -52), (620, -52), (660, 0)), "#a8343c")


def blossom(p, x, y, h, colour, flip=False):
    bare_tree(p, x, y, h, "#6a4450", flip=flip)
    s = -1 if flip else 1
    for dx, dy, w in ((0, .82, .66), (-.28, .68, .5), (.3, .66, .48)):
        crown(p, x + s * h * dx, y - h * dy, h * w, colour)


def japan_2(p):
    clouds(p, (800, -1170, 300), (230, -1040, 240), haze=0.45)
    p.haze = 0.25
    p.flat(ellipse(330, -860, 110), "#fff2d0")
    p.haze = 0.7
    hill(p, "#a8608f", (-20, -420), (220, -540), (480, -400), (760, -500), (1100, -420))
    p.haze = 0.56
    hill(p, "#9a6fa0", (-20, -220), (240, -290), (560, -230), (860, -300), (1100, -240))
    p.haze = 0.4
    pagoda(p, 700, -130, 330, 4, "#8f4a78", "#f6e0d0")
    p.haze = 0.42
    hill(p, "#8fae7a", (-20, -170), (260, -110), (560, -130), (860, -150), (1100, -110), rim=8)
    p.haze = 0.24
    blossom(p, 170, -110, 500, "#ffd9e6")
    blossom(p, 1010, -90, 360, "#ffe4ee", flip=True)
    p.lit("M380 -50Q500 -170 620 -50H590Q500 -120 410 -50z", "#d8503f", 0, 10)
    p.wire("M372 -90Q500 -215 628 -90M410 -76V-124M455 -110V-156M500 -116V-168M545 -110V-156M590 -76V-124", "#d8503f", 8)
    drift = random.Random(16)
    for _ in range(34):
        x, y = drift.uniform(20, 1060), drift.uniform(-1150, -90)
        p.put(round(x), round(y), 1, lambda p: p.flat("M0 -10Q9 0 0 8Q-9 0 0 -10z", "#fff0f5"), turn=drift.randrange(360))
    ground(p, "#a8b884")


def prison(p):
    clouds(p, (240, -1150, 300), (840, -1020, 260), haze=0.3)
    p.haze = 0.5
    wall = "#8f98a4"
    for x, w, h, columns, rows in ((90, 390, 640, 4, 5), (480, 370, 470, 4, 3)):
        p.lit(rect(x, -h, w, h), wall, 50)
        p.lit(rect(x - 14, -h - 14, w + 28, 30), mix(wall, "#ffffff", 0.3), 50)
        for i in range(columns * rows):
            wx, wy = x + 30 + i % columns * 80, -h + 54 + i // columns * 104
            p.flat(rect(wx, wy, 52, 62, 4), "#4a5a6c")
            p.wire(f"M{wx + 13} {wy}v62M{wx + 26} {wy}v62M{wx + 39} {wy}v62", "#b8c4cc", 4)
    p.haze = 0.3
    p.wire("M905 0L930 -520M1045 0L1020 -520M912 -150L1030 -330M1038 -150L920 -330M920 -330H1030M912 -150H1038", "#7f8894", 14)
    p.haze = 0.15
    p.lit(rect(890, -640, 170, 130), "#d4c8b0", 34)
    p.flat(rect(908, -620, 134, 56), "#e4f6fa")
    p.wire("M953 -620v56M998 -620v56", "#948c80", 7)
    p.lit(polygon((868, -636), (975, -730), (1082, -636), r=8), "#d88470", 40)
    p.flat(rect(872, -520, 206, 18), "#8a909a")
    p.lit(polygon((878, -600), (838, -622), (838, -570), (878, -588)), "#ffe8a0", 0)
    top, wall = -200, "#d4c8b0"
    p.flat(rect(-10, top, 1100, 210), wall)
    p.flat("".join(rect(x + (0, 157, 24)[row], top + 34 + row * 38, 56, 16, 3)
                   for row in range(3) for x in range(-60, 1100, 250)), shade(wall, 0.92))
    p.lit(rect(-10, top - 20, 1100, 30), mix(wall, "#ffffff", 0.4), 0, 8)
    p.haze = 0.3
    p.wire("".join(f"M{x} {top - 48}a26 26 0 1 1 .1 0" for x in range(0, 1100, 40)), "#7a8694", 4)
    p.wire("".join(f"M{x} {top - 20}v-90" for x in range(20, 1100, 204)), "#7a8694", 8)
    ground(p, "#b8b09c")


def viking(p):
    clouds(p, (230, -1150, 280), (860, -1200, 230), haze=0.35)
    p.haze = 0.58
    for row in ((240, 480, 560), (-260, 680, 800), (620, 720, 860)):
        peak(p, *row, "#587f94")
    p.haze = 0.45
    water(p, 250, (80, -220, 120), (560, -226, 140), (880, -205, 120), (330, -190, 90), (720, -170, 110),
          colour="#5a97ae")
    p.haze = 0.2
    longship(p, 330, -140, 320)
    p.haze = 0.36
    hill(p, "#6f9a6a", (-20, -90), (260, -70), (560, -70), (800, -150), (1100, -190), rim=8)
    hall(p, 850, -130, 250)
    for x, h in ((660, 130), (1030, 260), (1090, 190)):
        fir(p, x, -90, h, "#4a7f62")
    ground(p, "#7fa36f")


@standing
def longship(p):
    hull = "#8a5a3c"
    p.flat(rect(-1.6, -100, 3.2, 90), shade(hull, 0.8))
    sail = "M-46 -92H46Q56 -62 44 -34Q0 -42 -44 -34Q-36 -62 -46 -92z"
    p.lit(sail, "#f4ead4", 0)
    p.clipped(sail, lambda p: p.flat("".join(rect(x, -94, 14, 62) for x in (-49, -21, 7, 35)), "#c4473a"))
    p.flat(rect(-50, -95, 100, 4, 2), shade(hull, 0.8))
    p.lit("M-84 -66Q-72 -66 -74 -56L-82 -56Q-80 -28 -62 -20H62Q80 -28 82 -62Q96 -54 92 -34Q84 -4 50 2H-50Q-84 -4 -92 -36"
          "Q-96 -66 -84 -66z", hull, 4, 6)
    for i, x in enumerate(range(-50, 60, 20)):
        p.lit(ellipse(x, -17, 9), ("#d9a04a", "#4f8fa8")[i % 2], 2, 2)
        p.flat(ellipse(x, -17, 2.6), "#e8e4da")


@standing
def hall(p):
    """A wooden hall with crossed gables."""
    p.lit(polygon((-62, 0), (-56, -40), (56, -40), (62, 0)), "#a8744a", 12)
    p.flat("".join(rect(x, -40, 2, 40) for x in range(-52, 56, 13)), "#84583a")
    p.lit("M-80 -34Q-66 -60 -56 -88Q0 -78 56 -88Q66 -60 80 -34Q0 -28 -80 -34z", "#7f6a4a", 0, 8)
    p.wire("M-50 -80L-68 -104Q-78 -106 -78 -98M50 -80L68 -104Q78 -106 78 -98", "#84583a", 5)
    p.flat(arch(-12, 0, 24, 32), "#4a3226")


def prehistory(p):
    p.haze = 0.5
    clouds(p, (250, -1150, 260), haze=0.5, colour="#fffbe8")
    for x, y, r in ((700, -830, 46), (760, -900, 62), (850, -960, 78), (960, -1010, 60), (820, -1050, 50)):
        p.lit(ellipse(x, y, r), "#b58a6a", r * .2, r * .2)
    p.haze = 0.58
    cone = "M330 0Q560 -260 620 -760Q690 -730 760 -760Q840 -260 1100 0z"
    p.lit(cone, "#a85a44", 80)
    p.clipped(cone, lambda p: p.flat("M600 -770H790L770 -660Q750 -600 736 -660Q722 -560 700 -480Q684 -420 672 -500"
                                     "Q668 -640 650 -610Q632 -590 630 -680z", "#ff6a3c"))
    p.flat(ellipse(690, -756, 70, 14), "#ff8a4a")
    p.haze = 0.6
    hill(p, "#8f9a4a", (-20, -280), (200, -330), (460, -230), (760, -250), (1100, -330))
    p.haze = 0.48
    longneck(p, 210, -220, 420, "#6f9a6a")
    longneck(p, 480, -190, 190, "#6f9a6a")
    p.haze = 0.45
    hill(p, "#7f9a3f", (-20, -200), (260, -150), (560, -170), (860, -130), (1100, -180), rim=8)
    p.haze = 0.24
    bone = "#f4ecd8"
    for i, x in enumerate(range(640, 1000, 62)):
        h = (170, 215, 235, 230, 200, 160)[i]
        p.wire(f"M{x} -50Q{x - 56} {-50 - h * .7:g} {x + 20} {-50 - h}", shade(bone), 19)
        p.wire(f"M{x - 3} -50Q{x - 59} {-50 - h * .7:g} {x + 17} {-52 - h}", bone, 13)
    p.wire("M640 -230Q820 -330 1000 -200Q1050 -160 1100 -150", bone, 22)
    p.haze = 0.36
    for x, h in ((50, 190), (150, 130), (400, 110), (560, 150), (1050, 170)):
        fern(p, x, -46, h, "#5f9a3a")
    ground(p, "#a3a04a")


@standing
def longneck(p, colour):
    """A large, friendly plant eater."""
    p.lit("M-66 -6Q-40 -8 -32 -30Q-22 -48 4 -46Q20 -46 24 -66Q26 -92 40 -98Q56 -102 58 -92Q56 -86 44 -86Q36 -84 36 -66"
          "Q38 -40 26 -28V0H16V-20H-8V0H-19V-18Q-36 -2 -66 -6z", colour, 0, 6)
    p.flat(ellipse(46, -94, 1.6), "#33353d")


def rome(p):
    clouds(p, (230, -1160, 300), (850, -1040, 240), (560, -1280, 140))
    p.haze = 0.68
    hill(p, "#5f9a8f", (-20, -300), (260, -400), (520, -320), (800, -420), (1100, -330))
    p.haze = 0.25
    arena = "M360 -60V-560Q600 -600 700 -560V-500Q800 -480 880 -440V-60z"
    p.lit(arena, "#ecd2b0", 40)
    openings = "".join(arch(x, y, 36, h) for y, h, end in ((-80, 120, 850), (-230, 110, 850), (-375, 100, 800))
                       for x in range(380, end, 58)) + "".join(rect(x, -520, 18, 26) for x in range(390, 690, 58))
    p.flat(openings, "#b8927a")
    p.clipped(arena, lambda p: p.lit("".join(rect(350, y, 540, 16) for y in (-228, -368, -503)), "#fae8cc", 0, 5))
    p.haze = 0.42
    hill(p, "#8fae6a", (-20, -130), (300, -90), (640, -100), (1100, -130), rim=7)
    p.haze = 0.34
    for x, h in ((310, 330), (385, 250), (830, 280), (900, 390)):
        cypress(p, x, -60, h, "#3f7f5a")
    p.haze = 0.1
    for x, h, broken in ((40, 420, False), (190, 420, False), (980, 300, True)):
        column(p, x, 62, h, "#f6ead4", y=-50, broken=broken)
    p.lit(rect(10, -500, 270, 36, 4), "#f6ead4", 0, 10)
    p.lit(polygon((4, -500), (145, -580), (286, -500)), "#f6ead4", 0, 12)
    ground(p, "#e0d2a8")


def laboratory(p):
    p.haze = 0.5
    for line, colour, lift in ((36, "#8094b0", 0), (10, "#b4c4d8", -7)):
        p.wire(f"M175 -620V{-800 + lift}H-20M435 -620V{-860 + lift}H695V-620M955 -300V{-760 + lift}H1100", colour, line)
    for x, y in ((175, -720), (435, -760), (695, -760), (955, -560), (955, -420)):
        p.flat(rect(x - 26, y, 52, 18, 4), "#6a7c98")
    for x, colour, level in ((70, "#6fe08a", 330), (330, "#7ad0f0", 250), (590, "#d08af0", 290)):
        w, h = 210, 560
        p.haze = 0.5
        p.flat(rect(x, -90 - h, w, h, 40), "#a8bccc")
        p.haze = 0.36
        p.clipped(rect(x + 12, -80 - h, w - 24, h - 16, 34), lambda p: p.lit(
            f"M{x} 0V{-90 - level}q{w / 4:g} -20 {w / 2:g} 0t{w / 2:g} 0V0z", colour, 60))
        for a, b, r in ((.3, .3, 12), (.55, .5, 9), (.4, .72, 15), (.65, .25, 7), (.62, .82, 8)):
            p.flat(ellipse(x + w * a, -90 - level * b, r), mix(colour, "#ffffff", 0.5))
        p.haze = 0.6
        p.flat(rect(x + 30, -60 - h, 16, h - 90, 8), "#ffffff")
        p.haze = 0.4
        p.lit(rect(x - 12, -110 - h, w + 24, 50, 10) + rect(x - 12, -110, w + 24, 70, 10), "#8496b0", 40)
        p.flat("".join(ellipse(x + 30 + i * 30, -76, 9) for i in range(3)), WARM)
    p.lit(rect(850, -340, 200, 300, 12), "#8ea0ba", 30)
    p.flat(rect(870, -318, 140, 100, 8), "#2f4a58")
    p.wire("M880 -262h26l14 -34l18 62l14 -28h48", "#7af0b0", 6)
    p.flat("".join(rect(872 + i % 4 * 36, -194 + i // 4 * 34, 24, 20, 4) for i in range(12)), "#cfdbe8")
    ground(p, "#8796ac")


def halloween(p):
    p.haze = 0.2
    moon(p, 300, -1070, 140)
    p.haze = 0.4
    for row in ((470, -960, 100), (130, -900, 70), (560, -1090, 60)):
        bat(p, *row, "#4a2c3a")
    p.haze = 0.6
    hill(p, "#7a4a3a", (-20, -230), (260, -260), (560, -330), (780, -430), (960, -400), (1100, -300))
    p.haze = 0.46
    wall = "#5a3c4c"
    p.lit(polygon((690, -400), (670, -640), (840, -660), (850, -400)), wall, 30)
    p.lit(polygon((840, -400), (850, -580), (960, -560), (940, -400)), wall, 20)
    p.lit(polygon((640, -630), (740, -850), (790, -840), (870, -650), r=6), shade(wall, 0.75), 40)
    p.lit(polygon((836, -570), (905, -690), (985, -548), r=6), shade(wall, 0.75), 30)
    p.flat(polygon((800, -760), (796, -850), (832, -852), (834, -700)), wall)
    p.haze = 0.15
    p.flat("M705 -600L750 -604L752 -545L707 -542zM780 -606L820 -609V-552L782 -548zM876 -530L915 -526L913 -478L878 -480z"
           + arch(740, -400, 46, 84), WARM)
    p.haze = 0.46
    bare_tree(p, 120, -150, 520, "#4a3038")
    p.haze = 0.48
    hill(p, "#8f6a34", (-20, -190), (260, -150), (560, -190), (840, -160), (1100, -210), rim=8)
    p.haze = 0.42
    posts = "".join(f"M{x} -60L{x + x % 13 - 6} -180" for x in range(30, 1100, 95))
    p.wire("M-20 -150L1100 -140M-20 -110L1100 -104" + posts, "#5f4238", 11)
    p.haze = 0.34
    for x, h, lit in ((90, 110, None), (250, 160, WARM), (430, 90, None), (600, 120, WARM), (760, 80, None),
                      (930, 170, WARM), (1050, 100, None)):
        gourd(p, x, -44, h, "#f08030", lit)
    ground(p, "#9a7540")


def chinese(p):
    p.haze = 0.5
    stars(p, 23, 50)
    for x, y, r, colour in ((270, -1130, 150, "#ffb04a"), (760, -1180, 120, "#ff7a9a"), (560, -960, 90, "#7ae0d0")):
        burst(p, x, y, r, colour)
    p.haze = 0.62
    pagoda(p, 540, -130, 380, 5, "#7a5fa8", "#8f8fc8")
    p.haze = 0.45
    for x, w, h in ((40, 430, 400), (1050, 460, 460)):
        p.lit(rect(x - w * .34, -h, w * .68, h), "#a8505a", 50)
        for y in (-h + 60, -h + 210):
            p.flat("".join(rect(x - w * .26 + i * w * .14, y, w * .09, 84, 6) for i in range(4)), "#ffc868")
        p.lit(eaves(x, -h * .52, w * .94, 62), "#3f6a78", 40, 12)
        p.lit(eaves(x, -h + 14, w, 110), "#3f6a78", 60, 16)
    p.haze = 0.16
    for y0, y1, sag, size in ((-560, -600, 80, 66), (-330, -350, 70, 84)):
        garland(p, -20, y0, 1100, y1, sag, ("#f0483c", "#f0483c", "#ff9a3c"), size / 2.2, "#8f7f9a",
                lambda x, y, colour: lantern(p, x, y, size, colour))
    p.haze = 0.45
    ground(p, "#6f6f9a")


def valentine(p):
    p.haze = 0.1
    stars(p, 24, 60)
    clouds(p, (240, -1080, 260), (860, -1180, 240), haze=0.25)
    p.haze = 0.62
    hill(p, "#d87f9a", (-20, -330), (260, -420), (520, -320), (800, -430), (1100, -350))
    p.haze = 0.5
    hill(p, "#c46f8f", (-20, -230), (300, -200), (600, -260), (900, -200), (1100, -240))
    p.haze = 0.3
    for x in (650, 740, 880, 970):                                             # a round pavilion
        column(p, x, 34, 325, "#f4b8c4", y=-155)
    p.lit(rect(625, -508, 404, 36, 8), "#fbd0d8", 0, 10)
    p.lit("M660 -506C670 -640 800 -660 827 -690C854 -660 984 -640 994 -506z", "#e07f98", 50, 10)
    p.lit(heart(827, -712, 60), "#f0607f", 8, 4)
    garland(p, 650, -466, 1004, -466, 34, ("#ffffff", "#fff0a8"), 8, "#c88a9a")
    for x, y, w, colour in ((250, -740, 140, "#f0607f"), (370, -880, 100, "#ff9ab0"), (150, -880, 86, "#ffb0a0")):
        p.haze = 0.4
        p.wire(f"M{x} {y + w * .5:g}Q{x + 20} -400 270 -170", "#b57f8f", 3)
        p.haze = 0.2
        p.lit(heart(x, y, w), colour, w * .1, w * .06)
        p.flat(ellipse(x - w * .26, y - w * .18, w * .08, w * .06), "#ffffff")
    p.haze = 0.3
    for x in range(-20, 1100, 58):
        p.flat(f"M{x} -60v-14q-16 -26 0 -56q4 -10 0 -26h22q-4 16 0 26q16 30 0 56v14z", "#f0b0bc")
    p.lit(rect(-10, -180, 1100, 30, 6), "#fbd0d8", 0, 8)
    ground(p, "#e8aab8", 64)


def stpatrick(p):
    p.haze = 0.3
    for i, colour in enumerate(("#ff9a8c", "#ffc47a", "#fff09a", "#9aeaa0", "#8ac4f8", "#c4aef8")):
        r = 560 - i * 26
        p.wire(f"M{560 - r} -200A{r} {r} 0 0 1 {560 + r} -200", colour, 27)
    clouds(p, (200, -1130, 260), (880, -1200, 220), haze=0.25)
    p.haze = 0.5
    hill(p, "#3f9a5a", (-20, -330), (220, -260), (520, -360), (820, -260), (1100, -340))
    p.haze = 0.15
    for x in (120, 420, 720):
        w = 240
        p.lit(rect(x, -400, w, 330) , "#f0e6c8", 26)
        p.flat(arch(x + 44, -60, w - 88, 290), "#8fd8b4")
        p.lit(rect(x - 14, -426, w + 28, 34, 5), "#fff6dc", 0, 10)
    p.haze = 0.2
    for x0, x1 in ((106, 374), (406, 674), (706, 974)):
        garland(p, x0, -392, x1, -392, 32, ("#2fa35a", "#ffffff", "#ffa63c"), 8, "#7a8f7a",
                lambda x, y, colour: p.flat(polygon((x - 15, y), (x + 15, y), (x, y + 32)), colour))
    p.haze = 0.4
    hill(p, "#55b060", (-20, -150), (260, -120), (560, -150), (860, -110), (1100, -160), rim=8)
    p.haze = 0.25
    for x, y, h in ((70, -44, 150), (260, -44, 90), (520, -44, 120), (790, -44, 90), (1000, -44, 160)):
        clover(p, x, y, h, "#2f9a4f")
    ground(p, "#6fbf6a")


def easter(p):
    clouds(p, (220, -1130, 280), (840, -1010, 260), (560, -1260, 150), haze=0.2)
    p.haze = 0.56
    hill(p, "#4fae9a", (-20, -380), (240, -470), (520, -340), (820, -450), (1100, -380))
    p.haze = 0.45
    hill(p, "#5fb87a", (-20, -250), (260, -220), (600, -320), (900, -250), (1100, -230), rim=9)
    p.haze = 0.12
    tree(p, 170, -200, 400, "#ffd0e0", "#b8907a")
    tree(p, 960, -200, 330, "#fff2bc", "#b8907a")
    p.haze = 0.25
    p.lit(f"M520 -250a100 100 0 0 1 200 0z", "#7fc86a", 20, 10)           # a burrow with a door
    p.lit(arch(586, -230, 68, 84), "#d88a5a", 14)
    p.flat(ellipse(640, -262, 5), "#ffe08a")
    p.haze = 0.25
    p.flat(rect(-10, -150, 1100, 16) + rect(-10, -96, 1100, 16), "#ffffff")
    p.lit("".join(f"M{x} -40v-130l15 -22l15 22v130z" for x in range(-10, 1100, 64)), "#ffffff", 8)
    p.haze = 0.2
    for x, h, colour, turn in ((90, 150, "#ff8fa8", -8), (290, 110, "#ffd25a", 10), (470, 170, "#7ab8f5", 5),
                               (690, 120, "#b59af0", -12), (860, 160, "#ff9f6a", 8), (1020, 110, "#6fd6a8", -6)):
        egg(p, x, -40, h, colour, "#ffffff", turn=turn)
    for x, colour in ((190, "#ff6a7a"), (385, "#ffc83d"), (590, "#ff8fc0"), (775, "#ff6a7a"), (945, "#ffc83d")):
        tulip(p, x, -40, 90, colour)
    ground(p, "#7ccf7a")


def starship(p):
    p.haze = 0.55
    p.lit(rect(-10, -870, 1100, 44), "#b8d0d8", 0, 12)
    p.flat(rect(-10, -826, 1100, 830), "#54767f")
    p.flat("".join(rect(x, -826, 10, 800) for x in (20, 365, 705, 1050)), "#3f5c66")
    for x, r in ((200, 128), (540, 150), (880, 128)):
        p.haze = 0.3
        p.lit(ellipse(x, -560, r + 26), "#b0c8d0", 14, 14)
        p.flat(ellipse(x, -560, r), "#22305a")
        for turn in range(0, 360, 45):
            p.put(x, -560, 1, lambda p: p.flat(ellipse(r + 13, 0, 6), "#6f8f9a"), turn)

        def view(p):
            sky = random.Random(x)
            for _ in range(22):
                p.flat(ellipse(x + sky.uniform(-r, r), -560 + sky.uniform(-r, r), sky.choice((2.5, 3.5, 5))), "#ffffff")
            if x == 540:
                p.lit(ellipse(x + 60, -500, 90), "#f09a5a", 18, 18)
            if x == 200:
                p.lit(ellipse(x - 50, -620, 36), "#8ad0c0", 8, 8)
        p.clipped(ellipse(x, -560, r), view)
    p.haze = 0.3
    for x, w in ((50, 300), (390, 300), (730, 300)):
        p.lit(polygon((x, -50), (x + 20, -230), (x + w - 20, -230), (x + w, -50), r=10), "#93b0ba", 24)
        p.lit(polygon((x + 8, -220), (x + 44, -290), (x + w - 44, -290), (x + w - 8, -220), r=8), "#c4dae0", 0, 12)
        p.flat("".join(ellipse(x + 70 + i * 32, -256, 9) for i in range(6)), "#f0a04a")
        p.flat(rect(x + 60, -190, w - 120, 80, 8), "#2f4f5a")
        p.wire(f"M{x + 76} -150q20 -40 40 0t40 0t40 0t24 0", "#7af0d0", 5)
    ground(p, "#9fbac2")


# file name: sky
skies = {
    "city": "#68d3ff", "japan": "#ffe868", "graveyard": "#936cad", "western": "#ffb155", "sea": "#68ddff",
    "city_night": "#414d70", "mars": "#a0e37b", "castle": "#6bd3ff", "egypt": "#847759", "forest": "#68ddff",
    "snow_forest": "#94a8ae", "circus": "#1b2d56", "pirate": "#68ddff", "vampire": "#64616e", "japan_2": "#fca0b9",
    "prison": "#acdbe8", "viking": "#a9cad4", "prehistory": "#ffda68", "rome": "#68d3ff", "laboratory": "#5d6776",
    "snow_city": "#b7e5fe", "snow_forest_christmas": "#94a8ae", "halloween": "#d38c3f", "chinese": "#454678",
    "valentine": "#f9dcdc", "stpatrick": "#87e8fb", "easter": "#9cfcff", "starship": "#64858c",
}


def background(name):
    return Place(1080, 1944, skies[name]).placed("translate(0 1944)", globals()[name])


pictures = {f"Backgrounds/background_{name}.png": lambda name=name: background(name) for name in skies}
