"""White signs for buttons; the code multiplies their colour in. 8 units stay free all round."""
import math

from kit import Drawing, ellipse, polygon, rect, round_arrow
from props import star_points

WHITE = "#ffffff"


def sign(lines="", areas="", holes="", line=12):
    """Strokes and filled areas; holes are cut out of the areas."""
    d = Drawing(100, 100)
    if areas:
        d.shape(areas + holes, WHITE, ink=None, extra='fill-rule="evenodd"')
    return d.shape(lines, ink=WHITE, line=line) if lines else d


def star(x, y, r):
    return polygon(*((x + a, y + b) for a, b in star_points(r)))


def cog(teeth=8):
    """Blunt teeth between two radii."""
    corners = [(tooth + half, r) for tooth in range(teeth) for half, r in ((-0.3, 31), (-0.19, 42), (0.19, 42), (0.3, 31))]
    turn = 2 * math.pi / teeth
    return polygon(*((50 + r * math.sin(a * turn), 50 - r * math.cos(a * turn)) for a, r in corners), r=3)


grid = "".join(rect(x, y, 24, 24, 4) for x in (8, 38, 68) for y in (8, 38, 68))
film_holes = "".join(rect(x, y, 8, 8, 1) for x in (14, 78) for y in (22, 38.5, 54, 70))
megaphone = "M10 38L68 12V82L10 62zM20 67L38 73L43 92H27z"

signs = {
    "ThinCross": dict(lines="M14 14L86 86M86 14L14 86"),
    "Tick": dict(lines="M14 54L38 78L86 26", line=14),
    "RightThinArrow": dict(lines="M32 14L68 50L32 86"),
    "NavigationLeft": dict(areas=polygon((10, 50), (76, 10), (76, 90), r=8)),
    "NavigationRight": dict(areas=polygon((90, 50), (24, 10), (24, 90), r=8)),
    "Refresh": dict(areas=round_arrow(50, 51, 34, 48, 362, 8, 15)),
    "RefreshMedium": dict(areas=round_arrow(50, 52, 32, 60, 368, 13, 20)),
    "Replay": dict(lines="M14 18V82M52 70H64A19 19 0 0 0 64 32H52", areas=polygon((26, 32), (54, 9), (54, 55), r=3)),
    "Help": dict(areas=ellipse(50, 50, 42), holes=ellipse(50, 50, 33)),
    "Movie": dict(areas=rect(8, 16, 84, 68, 8), holes=film_holes + polygon((38, 32), (68, 50), (38, 68), r=4)),
    "Padlock": dict(lines="M30 46V34A20 20 0 0 1 70 34V46", areas=rect(14, 42, 72, 50, 9),
                    holes="M50 56A8 8 0 0 1 54 71V80H46V71A8 8 0 0 1 50 56z"),
    "Grid": dict(areas=grid),
    "Settings": dict(areas=cog(), holes=ellipse(50, 50, 14)),
    "List": dict(lines="M40 20H86M40 50H86M40 80H86M15 20h0M15 50h0M15 80h0", line=13),
    "GameCenter": dict(areas=rect(36, 46, 28, 46, 3) + rect(8, 60, 25, 32, 3) + rect(67, 69, 25, 23, 3)
                       + star(50, 24, 17)),
    "Crown": dict(areas=polygon((14, 68), (8, 24), (31, 44), (50, 12), (69, 44), (92, 24), (86, 68), r=4)
                  + rect(14, 75, 72, 13, 4)),
    "NoAds": dict(areas=megaphone, lines="M78 32Q89 47 78 62", line=8),
    "Info": dict(areas="M46 28Q30 14 8 20V78Q30 74 46 86zM54 28Q70 14 92 20V78Q70 74 54 86z"),
}


def raised_hand():
    """An open hand in a ring."""
    d = sign(**signs["Help"])
    d.shape("M39 56V38M47 54V31M55 54V32M63 56V39M34 62L28 53", ink=WHITE, line=6.5)
    return d.shape("M36 50H66V58Q66 74 52 74Q43 74 38 68L32 60z", WHITE, line=1, ink=WHITE)


def crossed_out():
    """The megaphone is cut open along the stroke."""
    d = Drawing(100, 100)
    d.add('<mask id="m"><path d="M0 0H100V100H0z" fill="#ffffff"/>'
          '<path d="M10 8L92 90" stroke="#000000" stroke-width="21"/></mask>')
    d.add('<g mask="url(#m)">').parts += sign(**signs["NoAds"]).parts
    return d.add("</g>").shape("M14 12L86 88", ink=WHITE, line=9)


pictures = {f"Icons/IconViewType{name}.png": lambda parts=parts: sign(**parts) for name, parts in signs.items()}
pictures["Icons/IconViewTypeHelp.png"] = raised_hand
pictures["Icons/IconViewTypeNoAds.png"] = crossed_out
