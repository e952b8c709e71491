"""The room of the hit man: each piece of furniture grows richer from level 0 to 5 and keeps its size."""
import heads
import props
from bodies import costumes
from kit import Drawing, ellipse, polygon, rect, shade
from props import CREAM, GOLD, GUNMETAL, RED, STEEL, WOOD

WHITE = "#ffffff"
# Frame and trim of a piece of furniture at each level.
LOOKS = [("#a98b68", "#8a6f52"), (WOOD, "#8a5f3c"), ("#8a4f35", GOLD), ("#4f7fa8", CREAM), ("#3b4056", "#ff6f91"), (GOLD, RED)]
LAMPS = [("#e2493f", "#ffe9a8"), (STEEL, "#ffffff"), ("#6c63c7", "#d9d4ff"), (GOLD, "#fff3a8")]
WALLS = ["#694a9b", "#6c707e", "#575385", "#aca434"]


def board(level):
    """Photographs of those who are looked for; a cord joins them."""
    frame, trim = LOOKS[level]
    d = Drawing(620, 340, 5)
    d.toned(rect(8, 20, 604, 312, 8 + 4 * level), frame, 10)
    d.toned(rect(30, 42, 560, 268, 4), "#d9a970" if level else "#c9b79c", 10)
    if level > 1:
        d.shape(rect(20, 32, 580, 288, 6), ink=trim, line=5)
    count = min(level + 1, 5)
    spots = [(310 + 106 * (i - (count - 1) / 2), 184 + (10, -8)[i % 2], (4, -5)[i % 2]) for i in range(count)]
    for i, (x, y, turn) in enumerate(spots):
        d.put(x, y, 1.34, lambda d: photograph(d, ("gangster", "ninja_dead", "cowboy", "pirate_dead", "viking")[i]), turn=turn)
    if level > 2:
        d.shape("M" + "L".join(f"{x + 6} {y - 78}" for x, y, _ in spots), ink=RED, line=4)
    if level == 5:
        d.put(310, 304, 0.6, props.crown)
    return d


def photograph(d, name):
    d.toned(rect(-41, -62, 82, 120, 2), CREAM, 6)
    d.shape(rect(-33, -54, 66, 80), "#9fcbe0", line=3)
    d.clipped(rect(-33, -54, 66, 80), lambda d: d.placed("translate(0 18) scale(1.75)", lambda d: heads.paint(d, name)))
    if name.endswith("dead"):
        d.shape("M-28 -46L28 20M28 -46L-28 20", ink=RED, line=6)
    d.toned(ellipse(0, -60, 7), RED, 3, line=3)


def wardrobe(level):
    """Suits on a rail; a cupboard grows about it."""
    frame, trim = LOOKS[level]
    d = Drawing(500, 520, 5)
    if level < 2:
        d.tube("M60 508V70M440 508V70", frame, 20)
    else:
        d.toned(rect(16, 40, 468, 472, 10), frame, 12)
        d.toned(rect(42, 66, 416, 420, 4), shade(frame, 0.55), 10)
    d.tube("M44 96H456", STEEL if level < 5 else CREAM, 14)
    suits = ["blue_suit", "ninja", "cowboy", "red_suit", "pirate"]
    count = (1, 2, 3, 4, 5, 5)[level]
    for i in range(count):
        d.put(250 + (i - (count - 1) / 2) * (76 if count > 3 else 104), 96, 1, lambda d: clothes(d, suits[i]))
    if level == 0:
        d.put(110, 470, 0.7, props.crate)
    if level > 2:
        d.toned(rect(42, 366, 416, 16, 2), trim, 5)
        for x in (92, 150):
            d.put(x, 474, 1, shoe)
    if level > 3:
        d.toned(polygon((16, 40), (484, 40), (450, 8), (50, 8), r=6), trim, 8)
    if level == 5:
        d.put(250, 34, 0.8, props.crown)
    return d


def clothes(d, name):
    d.tube("M0 0V14L-46 40M0 14L46 40", GUNMETAL, 5)
    d.placed("translate(0 30) scale(3.5)", lambda d: costumes[name].torso(d))


def shoe(d):
    d.toned("M-24 0V-28H-4L4 -14Q26 -12 26 0z", "#2b2b33", 5)


def shop(level):
    """A counter with goods; awning, shelf and lights come with the levels."""
    frame, trim = LOOKS[level]
    d = Drawing(500, 520, 5)
    if level > 0:
        d.toned(rect(40, 90, 420, 300), shade(frame, 0.6), 10)
    if level > 1:
        d.toned(rect(40, 232, 420, 14), trim, 4)
        for i, thing in enumerate((props.bullet, props.bullet, props.grenade, props.bullet, props.rocket)[:level + 1]):
            d.put(90 + 78 * i, 190, 0.8, thing, turn=-90 if thing is props.rocket else 0)
    for x, thing, scale in ((110, props.bullet, 0.9), (178, props.grenade, 0.95), (390, props.crate, 0.84))[:1 + level]:
        d.put(x, 338 - 50 * scale + (16 if thing is props.grenade else 0), scale, thing)
    if level == 0:
        d.put(390, 290, 0.9, props.crate)
    d.toned(rect(34, 350, 432, 160, 6), frame, 12)
    d.toned(rect(16, 334, 468, 30, 6), trim, 8)
    if level > 0:
        for x in (40, 460):
            d.tube(f"M{x} 90V340", frame, 14)
        stripes = [f"M{10 + 60 * i} 90V118A30 26 0 0 0 {70 + 60 * i} 118V90L{74 + 50 * i} 26H{24 + 50 * i + 6}z" for i in range(8)]
        for i, stripe in enumerate(stripes):
            d.toned(stripe, WHITE if i % 2 else (RED if level < 5 else "#6c63c7"), 6)
    if level > 3:
        for x in range(40, 480, 60):
            d.shape(ellipse(x, 150, 9), "#fff3a8", line=3)
    if level == 5:
        d.put(250, 34, 0.62, props.star)
    return d


def table(level):
    """Where the next job is planned."""
    frame, trim = LOOKS[level]
    d = Drawing(460, 330, 5)
    if level == 0:
        for x in (92, 368):
            d.put(x, 250, 1.5, props.crate)
    else:
        d.toned(rect(44, 186, 96, 136, 4), frame, 8)
        d.toned(rect(320, 186, 96, 136, 4), frame, 8)
        for x in (92, 368):
            for y in (214, 262):
                d.shape(rect(x - 34, y, 68, 36, 3), ink=shade(frame, 0.55), line=4)
                d.shape(ellipse(x, y + 18, 6), trim, line=3)
    d.toned(rect(10, 160, 440, 28, 5), trim if level > 1 else frame, 8)
    d.toned(polygon((170, 160), (290, 160), (276, 146), (184, 146)), CREAM, 3)
    if level > 0:
        d.put(110, 128, 0.66, props.bullet)
        d.put(140, 128, 0.66, props.bullet)
    if level > 1:
        d.tube("M386 158V118L350 76", GUNMETAL, 8)
        d.toned(polygon((322, 92), (366, 52), (378, 76), (344, 108), r=4), RED, 5)
    if level > 2:
        d.toned(rect(186, 52, 96, 76, 6), GUNMETAL, 6)
        d.shape(rect(196, 62, 76, 54, 3), "#9be7c4", line=3)
        d.toned(rect(222, 128, 24, 20), GUNMETAL, 3)
    if level > 3:
        d.put(52, 122, 0.72, lambda d: props.pistol(d, GOLD, WOOD))
    if level == 5:
        d.put(420, 122, 0.7, props.cup)
    return d


def briefcase(level):
    """What the pay is carried in."""
    colour, trim = LOOKS[level]
    d = Drawing(420, 300, 5)
    if level == 0:
        d.toned(polygon((60, 110), (24, 70), (150, 70), (176, 110)), shade(WOOD, 0.9), 6)
        d.toned(polygon((360, 110), (396, 70), (270, 70), (244, 110)), shade(WOOD, 0.9), 6)
        d.toned(rect(60, 108, 300, 182, 3), WOOD, 10)
        return d.shape("M60 180H360", ink=shade(WOOD, 0.8), line=22).shape(rect(60, 108, 300, 182, 3))
    if level > 2:
        d.toned(polygon((40, 128), (70, 18), (350, 18), (380, 128), r=10), shade(colour, 0.8), 8)
        for i in range(5 if level < 5 else 6):
            d.put(92 + 47 * i, 112 - 10 * (i % 2), 0.5, props.coin)
    else:
        d.tube("M156 112V74Q156 60 170 60H250Q264 60 264 74V112", GUNMETAL, 16)
    d.toned(rect(24, 108, 372, 182, 16), colour, 12)
    if level > 1:
        for x, y, w, h in ((24, 108, 50, 50), (346, 108, 50, 50), (24, 240, 50, 50), (346, 240, 50, 50)):
            d.clipped(rect(24, 108, 372, 182, 16), lambda d: d.shape(rect(x, y, w, h, 8), trim, line=4))
    d.shape("M24 178H396")
    for x in (120, 300):
        d.toned(rect(x - 18, 164, 36, 30, 4), trim if level > 1 else STEEL, 4)
    if level > 3:
        d.put(210, 214, 0.6, props.star if level < 5 else lambda d: props.crown(d, CREAM))
    return d


def lamp(level):
    shade_colour, light = LAMPS[level]
    d = Drawing(300, 180, 5)
    d.tube("M150 -10V70", GUNMETAL, 8)
    d.shape(ellipse(150, 142, 30), light)
    return d.toned("M124 62H176L190 84Q262 96 276 142H24Q38 96 110 84z", shade_colour, 10)


def wall(level):
    """Bare plaster with open brickwork; it stands on the floor."""
    colour = WALLS[level]
    d = Drawing(1100, 830)
    d.shape(rect(0, 0, 1100, 830), colour, ink=None)
    dark = shade(colour, 0.9)
    for x, y, w in ((60, 70, 3), (120, 116, 4), (60, 162, 2), (760, 40, 3), (830, 86, 3), (880, 520, 2), (830, 566, 3),
                    (90, 560, 2), (150, 606, 3), (470, 330, 2), (520, 376, 2)):
        d.shape("".join(rect(x + 74 * i, y, 66, 38, 5) for i in range(w)), dark, ink=None)
    d.shape(rect(0, 780, 1100, 50), shade(colour, 0.8), ink=None)
    return d.shape("M0 780H1100", ink=shade(colour, 0.7), line=6)


def loose_things():
    """Pipes and posters between the furniture."""
    d = Drawing(1000, 1000, 5)
    for x, path in ((24, "M24 -10V330"), (976, "M976 -10V330")):
        d.tube(path, "#7f8aa0", 24)
        for y in (60, 250):
            d.toned(rect(x - 18, y, 36, 24, 4), "#98a3b8", 5)
    d.put(116, 136, 0.94, lambda d: poster(d, "#ffd257", props.target), turn=-5)
    d.put(884, 140, 0.94, lambda d: poster(d, "#8fd3e8", props.rocket), turn=4)
    return d


def poster(d, colour, thing):
    d.toned(rect(-60, -84, 120, 168, 2), colour, 6)
    d.put(0, -10, 0.9, thing, turn=-60 if thing is props.rocket else 0)
    d.shape("M-36 58H36M-24 70H24", ink=shade(colour, 0.6), line=6)


furniture = {"board": board, "skins": wardrobe, "shop": shop, "table": table, "briefcase": briefcase}
pictures = {f"Misc/SecretBase/{name}_lvl_{level}.png": lambda draw=draw, level=level: draw(level)
            for name, draw in furniture.items() for level in range(6)}
pictures |= {f"Misc/SecretBase/{name}_lvl_{level}.png": lambda draw=draw, level=level: draw(level)
             for name, draw in {"lamp": lamp, "wall": wall}.items() for level in range(4)}
pictures["Misc/SecretBase/extra_props.png"] = loose_things
