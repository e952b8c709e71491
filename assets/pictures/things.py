"""Coins, tickets and prizes, the capsule machine, wall signs."""
import props
from kit import INK, Drawing, ellipse, mix, polygon, rect, shade
from props import CREAM, GOLD, GREEN, GUNMETAL, RED, STEEL, reward

WHITE = "#ffffff"
AMBER = "#ffb21f"


def alone(paint, scale=0.94, line=3, turn=0):
    """One thing on a square, to be read when it is small."""
    return Drawing(100, 100, line).put(50, 50, scale, paint, turn)


def row(*things):
    """Three things side by side on a strip."""
    d = Drawing(150, 50, 2.4)
    for i, paint in enumerate(things):
        d.put(26 + 49 * i, 25, 0.46, paint)
    return d


def plain_coin(d):
    r = 50 - d.line / 2
    d.toned(ellipse(0, 0, r), GOLD, 13)
    d.shape("M0 -17V17", ink=shade(GOLD, 0.62), line=15)


def three_coins(d):
    for x, y in ((0, -22), (-23, 20), (23, 20)):
        d.put(x, y, 0.56, plain_coin)


def two_tickets(d):
    d.put(-4, -10, 0.86, lambda d: props.ticket(d, AMBER), turn=-38)
    d.put(4, 10, 0.86, props.ticket, turn=-12)


def pale_star(d):
    d.shape(polygon(*props.star_points(50), r=9), CREAM)


def window(sign):
    def paint(d):
        d.shape(rect(-48, -50, 96, 100, 12), CREAM)
        d.put(0, 0, 0.7, sign)
    return paint


def shop_button():
    d = Drawing(250, 105, 4)
    d.toned(rect(2, 2, 246, 101, 50.5), AMBER, 8)
    return d.put(125, 55, 0.8, bag)


def bag(d):
    d.tube("M-17 -22V-32C-17 -52 17 -52 17 -32V-22", CREAM, 8)
    d.toned("M-38 -26H38L45 42Q45 48 39 48H-39Q-45 48 -45 42z", WHITE, 8)
    d.put(0, 12, 0.5, props.star)


def game_pad(d):
    d.toned("M-28 -27H28C48 -27 54 28 46 33C36 39 26 18 18 16H-18C-26 18 -36 39 -46 33C-54 28 -48 -27 -28 -27z",
            "#6c63c7", 6)
    d.shape("M-26 -14V6M-36 -4H-16", ink=WHITE, line=7)
    for x, y, colour in ((25, -14, GOLD), (35, -4, RED), (15, -4, GREEN), (25, 6, WHITE)):
        d.shape(ellipse(x, y, 5), colour, ink=None)


def few_coins(d):
    for x, y, turn in ((-30, 10, 0), (30, 10, 0), (0, -14, 0)):
        d.put(x, y, 0.62, props.coin, turn)


def stack(d, x, y, count):
    """Coins lying on each other, seen a little from above."""
    for i in range(count):
        top = y - 9 * i
        d.toned(f"M{x - 19} {top}v9a19 7 0 0 0 38 0v-9z", GOLD, 4)
        d.shape(ellipse(x, top, 19, 7), mix(GOLD, WHITE, 0.3))


def coin_pile(d):
    for x, y, count in ((-20, 4, 6), (20, 4, 4), (-40, 20, 3), (0, 20, 7), (40, 20, 2), (-20, 36, 2), (21, 36, 3)):
        stack(d, x, y, count)


def ticket_fan(d):
    for turn, colour in ((-62, "#6c63c7"), (-38, GREEN), (-14, AMBER), (10, RED)):
        d.placed(f"translate(-26 26) rotate({turn})", lambda d: d.put(36, 0, 0.82, lambda d: props.ticket(d, colour)))


def capsule_machine():
    """The window is a hole; the balls lie behind it. The outlet is dark and the prize falls in front of it."""
    d = Drawing(100, 100, 1.2)
    d.toned(polygon((14, 94), (30, 94), (28, 99.4), (12, 99.4), r=1), GUNMETAL, 2)
    d.toned(polygon((70, 94), (86, 94), (88, 99.4), (72, 99.4), r=1), GUNMETAL, 2)
    hole = rect(28, 6, 44, 44, 3)
    case = "M18 54V10Q18 0.6 27 0.6H73Q82 0.6 82 10V54z"
    d.add(f'<clipPath id="case"><path d="{case}{hole}" clip-rule="evenodd"/></clipPath><g clip-path="url(#case)">')
    d.toned(case, RED, 3).add("</g>")
    d.shape(case).shape(hole)
    d.shape("M23 48V18", ink=mix(RED, WHITE, 0.45), line=2.4)
    d.toned(rect(8, 56, 84, 39, 5), RED, 3)
    d.toned(rect(5, 51.5, 90, 8, 3), GOLD, 2)
    d.toned(rect(36, 69, 28, 21, 3), STEEL, 2)
    d.shape(rect(42, 71.5, 16, 16), INK, ink=None)
    d.toned(ellipse(24, 75, 9), CREAM, 2)
    d.put(24, 75, 0.15, lambda d: d.tube("M-28 28L28 -28", GUNMETAL, 26))
    d.toned(rect(70, 67, 14, 16, 2), CREAM, 2)
    return d.shape("M77 70.5V79.5", line=2)


def small_machine(d):
    d.toned(ellipse(0, -14, 34), "#bfe6f7", 6)
    for x, y, colour in ((-17, -4, GOLD), (1, 2, "#8d63c9"), (17, -5, GREEN), (-7, -20, RED), (10, -21, GOLD)):
        d.toned(ellipse(x, y, 9.5), colour, 4)
    d.toned("M-14 -48H14L18 -40H-18z", RED, 4)
    d.toned("M-28 10H28L38 48H-38z", RED, 6)
    d.toned(rect(-33, 8, 66, 9, 3), GOLD, 3)
    d.shape(rect(-9, 25, 18, 16, 3), INK)


def skull():
    d = Drawing(64, 64)
    eyes = ellipse(21, 28, 7.5, 8.5) + ellipse(43, 28, 7.5, 8.5) + "M32 36L36 43H28z"
    teeth = "M23.5 51h3.6v10h-3.6zM30.2 51h3.6v10h-3.6zM36.9 51h3.6v10h-3.6z"
    return d.shape("M32 3C50 3 59 15 59 28C59 37 55 43 48 46V56Q48 60 44 60H20Q16 60 16 56V46C9 43 5 37 5 28C5 15 14 3 32 3z"
                   + eyes + teeth, WHITE, ink=None, extra='fill-rule="evenodd"')


def wall_signs():
    """Three invented signs: a sun over a boat, an eye, a bird's track in a frame."""
    d = Drawing(128, 64)
    d.shape(ellipse(24, 16, 8), WHITE, ink=None)
    d.shape("M6 38Q24 54 42 38M14 55H34M24 28V40", ink=WHITE, line=5)
    d.shape("M50 32Q65 12 80 32Q65 50 50 32zM65 44V56Q65 59 72 59", ink=WHITE, line=5)
    d.shape(ellipse(65, 31, 5), WHITE, ink=None)
    return d.shape("M90 8H120V56H90zM105 18V46M105 34L97 22M105 34L113 22", ink=WHITE, line=5)


pictures = {
    "Misc/coins.png": lambda: alone(three_coins, 0.95, 4),
    "Misc/coin.png": lambda: alone(props.coin, 1, 3),
    "Misc/ticket.png": lambda: alone(props.ticket, 0.86, 4, turn=-24),
    "Misc/tickets.png": lambda: alone(two_tickets, 0.86, 4),
    "Misc/victory.png": lambda: alone(props.cup, 0.98, 3),
    "Misc/3stars_icon.png": lambda: row(pale_star, pale_star, pale_star),
    "Misc/slot_icon.png": lambda: row(window(plain_coin), window(props.star), window(plain_coin)),
    "Misc/shop_btn.png": shop_button,
    "Misc/games_daily_reward.png": lambda: reward(game_pad, 1.6),
    "Shop/shop_coins.png": lambda: reward(few_coins),
    "Shop/shop_coin_pile.png": lambda: reward(coin_pile),
    "Shop/shop_ticket.png": lambda: reward(lambda d: d.put(0, 0, 1.05, props.ticket, turn=-16)),
    "Shop/shop_tickets.png": lambda: reward(ticket_fan),
    "Symbols/normal_reward.png": lambda: alone(props.gift, 0.96, 2.4),
    "Symbols/bonus_reward.png": lambda: alone(lambda d: props.gift(d, "#6c63c7", emblem=props.star), 0.96, 2.4),
    "Symbols/skull.png": skull,
    "Symbols/hieroglyphs.png": wall_signs,
    "Gashapon/gashapon.png": capsule_machine,
    "Gashapon/gashapon_ball.png": lambda: alone(props.capsule, 1, 4),
    "Gashapon/gashapon_icon.png": lambda: alone(small_machine, 1, 2.4),
}
