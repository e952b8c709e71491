"""Weapons in hands, shot markers, and the power-ups' buttons and rewards."""
import props
from kit import INK, Drawing, ellipse, rect, round_arrow

WHITE = "#ffffff"


def held(width, height, paint, line):
    return Drawing(width, height, line).put(width / 2, height / 2, width / 100, paint)


def trail():
    d = Drawing(256, 32)
    d.add('<linearGradient id="fade"><stop stop-color="#ffffff"/><stop offset="1" stop-color="#ffffff" stop-opacity="0"/>'
          '</linearGradient>')
    return d.shape(rect(0, 0, 256, 32), "url(#fade)", ink=None)


# The parts of the two shot markers, with gaps between them. Their outline is drawn as a picture of its own,
# on the same canvas, and lies behind them in another colour.
BULLET = (50, 100), ["M10 41.5C10 24 18 11 25 6C32 11 40 24 40 41.5z", rect(10, 45.5, 30, 35.5), rect(6, 85, 38, 9, 2.5)]
GRENADE = (80, 100), [ellipse(38, 61.5, 28, 29), "M27 29.5V21H49V29.5Q38 25.5 27 29.5z",
                      "M25 10H50C64 11 70.4 24 70.4 42L64 43C62 26 58 18.5 49 17.5H25z"]
GROOVES = "M4 53Q38 62 72 53M4 72Q38 82 72 72M28 28Q22 60 28 96M48 28Q54 60 48 96"


def marker(size, parts, grooves=None):
    d = Drawing(*size)
    if grooves:
        d.add(f'<mask id="grooves"><path d="{rect(0, 0, *size)}" fill="#ffffff"/>'
              f'<path d="{grooves}" fill="none" stroke="#000000" stroke-width="3.2"/></mask>')
    return d.shape("".join(parts), WHITE, ink=None, extra='mask="url(#grooves)"' if grooves else "")


def marker_outline(size, parts, bridge):
    return Drawing(*size).shape("".join(parts) + bridge, WHITE, ink=WHITE, line=0.16 * size[0])


def reload(d):
    for x, y in ((-19, 5), (19, 5), (0, -2)):
        d.put(x, y, 0.56, props.bullet)
    for start in (20, 200):
        d.toned(round_arrow(0, 0, 46, start, start + 150, 10, 13), props.GREEN, 4)


def golden_gun(d):
    d.put(0, 0, 1, lambda d: props.pistol(d, props.GOLD, grip=props.WOOD), turn=-12)


def super_grenade(d):
    d.put(0, 4, 1.15, lambda d: props.grenade(d, props.RED, band=props.GOLD))


def launcher(d):
    d.put(0, 0, 1.12, props.launcher, turn=-24)


def first_aid(d):
    """A case with a heart, and the two paddles that go with it."""
    d.tube("M-18 -32V-42H18V-32", props.GUNMETAL, 6)
    d.toned(rect(-46, -32, 92, 66, 7), props.RED, 6)
    d.shape("M-46 -8H46")
    d.put(0, -2, 0.44, lambda d: props.heart(d, WHITE))
    d.shape("M-15 -4H-6L-2 -13L4 6L7 -4H15", ink=props.RED, line=3)
    for side in (-1, 1):
        d.tube(f"M{30 * side} 20C{52 * side} 20 {54 * side} 34 {40 * side} 38", INK, 3)
        d.put(28 * side, 34, 1, paddle, turn=-14 * side)


def paddle(d):
    d.toned(rect(-5, -18, 10, 22, 4), props.GUNMETAL, 3)
    d.toned(rect(-15, 2, 30, 11, 4), props.STEEL, 3)


pictures = {
    "Characters/weapon_grenade.png": lambda: held(100, 100, props.grenade, 2.6),
    "Characters/weapon_super_grenade.png":
        lambda: held(100, 100, lambda d: props.grenade(d, props.RED, band=props.GOLD), 2.6),
    "Characters/weapon_rocket.png": lambda: held(100, 50, props.rocket, 1.8),
    "Misc/bullet_trail.png": trail,
    "Misc/bullet.png": lambda: marker(*BULLET),
    "Misc/bullet_stroke.png": lambda: marker_outline(*BULLET, rect(10, 40, 30, 50)),
    "Misc/grenade.png": lambda: marker(*GRENADE, GROOVES),
    "Misc/grenade_stroke.png": lambda: marker_outline(*GRENADE, rect(27, 14, 22, 24)),
    "PowerUps/powerup_button.png": lambda: props.reward(golden_gun, line=1.6),
    "PowerUps/golden_gun_2.png": lambda: props.reward(golden_gun),
    "PowerUps/rocket_launcher.png": lambda: props.reward(launcher),
    "PowerUps/super_grenade.png": lambda: props.reward(super_grenade),
    "PowerUps/reload.png": lambda: props.reward(reload),
    "PowerUps/defibrillator.png": lambda: props.reward(first_aid),
}
