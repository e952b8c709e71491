"""The golden corner of the shop."""
import cast
import props
from kit import Drawing, ellipse, mix, polygon, rect, shade
from props import GOLD, GUNMETAL, RED, STEEL, WOOD

WHITE = "#ffffff"
VIOLET = "#5d4699"
PALE_GOLD = mix(GOLD, WHITE, 0.45)


def golden_bullet(d):
    props.bullet(d, tip=PALE_GOLD)


def golden_pistol(d):
    props.pistol(d, GOLD, grip=WOOD)


def wide(ground, width=340):
    """A strip of which only the middle 80 % is sure to be seen."""
    d = Drawing(width, 100, 1.3)
    return d.shape(rect(0, 0, width, 100), ground, ink=None)


def shop():
    """Short screens show all of it, others the middle."""
    d = wide(VIOLET, 560)
    props.rays(d, 280, 68, 290, mix(VIOLET, WHITE, 0.1), 14)
    for side in (-1, 1):
        for x, y, scale, turn in ((70, 74, 0.42, 14), (98, 66, 0.5, 24), (126, 78, 0.38, 38)):
            d.put(280 + side * x, y, scale, golden_bullet, turn=side * turn)
    d.shape(ellipse(280, 93, 42, 4), shade(VIOLET, 0.75), ink=None)
    return d.put(280, 66, 0.72, props.crown)


def cushion():
    """The range at which the pistol is tried: it lies on the cushion and shoots at the target."""
    d = wide("#7c8ba1")
    d.shape("".join(rect(x, 0, 2, 72) for x in range(20, 340, 40)), shade("#7c8ba1", 0.92), ink=None)
    d.shape(rect(285.6 - 1.2, 0, 2.4, 20), GUNMETAL, ink=None)
    d.put(285.6, 27, 0.2, props.target)
    d.toned(rect(-4, 76, 348, 30), "#8a5f3c", 4)
    d.toned("M74 52Q122 60 170 52Q178 50 176 58Q172 67 177 76Q178 83 169 81Q122 76 75 81Q66 83 67 76Q72 67 68 58Q66 50 74 52z",
            RED, 6)
    for x, y in ((69, 54), (175, 54), (69, 80), (175, 80)):
        d.toned(ellipse(x, y, 3.4), GOLD, 1)
    return d


def daily():
    d = wide("#49a6d8")
    d.shape("M0 80Q60 62 130 78T260 74T340 80V100H0z", "#6fbf63", ink=None)
    for x, y, scale in ((48, 79, 0.3), (78, 79, 0.3), (63, 49, 0.3), (285, 79, 0.3)):
        d.put(x, y, scale, props.crate)
    cast.figure(d, 250, 95, 52, "black_suit", "gangster", facing=-1)
    return d.put(157, 57, 0.56, lambda d: props.leaf(d, props.target))


def pillar():
    d = Drawing(35, 100, 1)
    props.bricks(d, 0.5, -4, 34, 108, courses=12)
    return d


def reticle():
    d = Drawing(100, 100, 2.5)
    d.tube(ellipse(50, 50, 32), RED, 9)
    d.tube("M50 7V36M50 64V93M7 50H36M64 50H93", RED, 9)
    return d


def confirm():
    """Two golden wings that leave a gap of light."""
    d = Drawing(133.3, 100, 1)
    d.shape(rect(0, 0, 134, 100), VIOLET, ink=None)
    d.shape(polygon((58, 88), (76, 88), (112, 100), (22, 100)), mix(VIOLET, "#fff0b0", 0.55), ink=None)
    d.toned("M22 88V40Q22 8 66.7 8Q111 8 111 40V88z", STEEL, 3)
    d.shape("M29 88V42Q29 15 66.7 15Q104 15 104 42V88z", "#fff3c4")
    for side in (-1, 1):
        x = 66.7 + 5 * side
        d.toned(f"M{x} 88V17Q{66.7 + 37.3 * side} 18 {66.7 + 37.3 * side} 42V88z", GOLD, 4)
        d.shape(rect(x + (4 if side > 0 else -26), 36, 22, 18, 2), PALE_GOLD, ink=shade(GOLD, 0.7))
        d.shape(rect(x + (4 if side > 0 else -26), 60, 22, 20, 2), PALE_GOLD, ink=shade(GOLD, 0.7))
        d.tube(f"M{x + 2.5 * side} 52V62", GUNMETAL, 3)
    return d.put(66.7, 12, 0.24, props.crown)


def success():
    d = Drawing(133.3, 100, 1)
    d.shape(rect(0, 0, 134, 100), VIOLET, ink=None)
    props.rays(d, 66.7, 50, 90, mix(VIOLET, WHITE, 0.14), 14)
    for i in range(26):
        x, y = 6 + i * 47 % 122, 6 + i * 31 % 72
        colour = (GOLD, RED, props.GREEN, WHITE)[i % 4]
        d.placed(f"translate({x} {y}) rotate({i * 50})", lambda d: d.shape(rect(-1.4, -2.4, 2.8, 4.8), colour, ink=None))
    d.shape(ellipse(66.7, 101, 44, 12), GOLD)
    cast.figure(d, 66.7, 97, 76, pose="throw")
    return d.put(62.5, 20.5, 0.24, props.crown, turn=-8)


pictures = {
    "VIP/vip_shop.png": shop,
    "VIP/vip_cushion.png": cushion,
    "VIP/vip_daily.png": daily,
    "VIP/vip_shoot_wall.png": pillar,
    "VIP/vip_golden_gun.png": lambda: Drawing(100, 71.5, 1.6).put(50, 35.75, 1, golden_pistol),
    "VIP/vip_golden_bullet.png": lambda: Drawing(50, 100, 2.4).put(25, 50, 0.96, golden_bullet),
    "VIP/vip_golden_bullet_horizontal.png": lambda: Drawing(100, 50, 2.4).put(50, 25, 0.96, golden_bullet, turn=90),
    "VIP/vip_reticle.png": reticle,
    "VIP/vip_ray.png": lambda: Drawing(512, 116).shape("M0 58L512 0V116z", WHITE, ink=None),
    "VIP/vip_confirm.png": confirm,
    "VIP/vip_success.png": success,
}
