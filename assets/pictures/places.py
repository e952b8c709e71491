"""Scenery that several places share. A foot stands at (x, y), y = 0 is the ground line, up is negative."""
import functools
import math
import random

from kit import INK, Drawing, curve, ellipse, mix, polygon, rect, shade


class Place(Drawing):
    """A picture under an open sky: the larger `haze` (0 to 1), the more of the sky is in what is drawn next."""

    def __init__(self, width, height, sky):
        super().__init__(width, height)
        self.sky, self.haze, self.ink = sky, 0, None
        self.shape(rect(0, 0, width, height), sky, ink=None)

    def flat(self, d, colour):
        return self.shape(d, mix(colour, self.sky, self.haze), ink=None)

    def wire(self, d, colour, line):
        if self.ink:
            self.shape(d, ink=self.ink, line=line + 2 * self.line)
        return self.shape(d, ink=mix(colour, self.sky, self.haze), line=line)

    def lit(self, d, colour, dx, dy=0, dark=None):
        """Two tones: the darker one is left over dx wide on the right side and dy high on the lower side."""
        bright, dark = (mix(c, self.sky, self.haze) for c in (colour, dark or shade(colour)))
        dx, dy = math.copysign(dx, self.light[0]), math.copysign(dy, self.light[1])
        if self.ink:
            self.shape(d, ink=self.ink, line=2 * self.line)  # the inner half is covered: one outline for several forms
        return self.add(f'<g clip-path="url(#{self._clip(d)})"><path d="{d}" fill="{dark}"/>'
                        f'<path d="{d}" fill="{bright}" transform="translate({dx:g} {dy:g})"/></g>')

    def near(self, draw, *args, **named):
        """A piece of scenery close by: in its own colours and with an ink line."""
        haze, self.haze, self.ink = self.haze, 0, INK
        draw(self, *args, **named)
        self.haze, self.ink = haze, None
        return self


def standing(draw):
    """Places a drawing that is made 100 high on its foot at (0, 0)."""
    @functools.wraps(draw)
    def place(p, x, y, height, *args, turn=0, flip=False, **named):
        p.put(x, y, height / 100, lambda p: draw(p, *args, **named), turn, flip)
    return place


def spread(x, y, w, h, *points):
    """Points that are parts of a box; its left foot stands at (x, y)."""
    return [(x + w * a, y - h * b) for a, b in points]


# Sky

def cloud(p, x, y, w, colour="#ffffff"):
    """Flat at the bottom, y; three humps."""
    d = rect(x - w / 2, y - w * .15, w, w * .15, w * .075) + "".join(
        ellipse(x + w * dx, y - w * dy, w * r) for dx, dy, r in ((-.21, .15, .12), (.03, .2, .175), (.24, .14, .11)))
    p.lit(d, colour, w * .02, w * .05, dark=mix(colour, p.sky, 0.35))


def clouds(p, *rows, haze=0.55, colour="#ffffff"):
    p.haze = haze
    for row in rows:
        cloud(p, *row, colour)


def stars(p, seed, count, low=-1350, high=-500, colour="#ffffff", width=1080):
    dots = random.Random(seed)
    d = "".join(ellipse(dots.uniform(20, width - 20), dots.uniform(low, high), dots.choice((2.5, 3, 4)))
                for _ in range(count))
    p.flat(d, colour)


def moon(p, x, y, r, colour="#fff6d8"):
    p.lit(ellipse(x, y, r), colour, r * .12, r * .12, dark=shade(colour, 0.92))
    p.flat(ellipse(x - r * .3, y - r * .2, r * .2) + ellipse(x + r * .25, y + r * .35, r * .14)
           + ellipse(x + r * .3, y - r * .4, r * .1), shade(colour, 0.92))


# Land

def hill(p, colour, *points, rim=0):
    """A smooth line from the left to the right edge, filled down to the ground line; rim: a brighter crest."""
    d = "M" + curve(*points) + f"V20H{points[0][0]:g}z"
    if rim:
        p.flat(d, mix(colour, "#ffffff", 0.3))
        p.flat("M" + curve(*((x, y + rim) for x, y in points)) + f"V20H{points[0][0]:g}z", colour)
    else:
        p.flat(d, colour)


def peak(p, x, w, h, colour, snow="#ffffff"):
    """A mountain with snow on its tip; its right face lies in the shade."""
    d = polygon(*spread(x, 0, w, h, (0, 0), (.24, .5), (.34, .66), (.5, 1), (.64, .74), (.78, .46), (1, 0)), r=12)
    face = polygon(*spread(x, 0, w, h, (.5, 1.02), (.54, .8), (.48, .62), (.58, .4), (.54, 0), (1, 0), (1, 1.02)))
    cap = polygon(*spread(x, 0, w, h, (0, 1.02), (1, 1.02), (1, .66), (.7, .56), (.62, .68), (.55, .54), (.48, .68),
                          (.4, .56), (.34, .64), (0, .56)))
    p.flat(d, colour)
    p.clipped(d, lambda p: p.flat(face, shade(colour)).flat(cap, snow)
              .clipped(face, lambda p: p.flat(cap, mix(snow, colour, 0.25))))


def water(p, high, *glints, colour="#2f9fd0"):
    """A sea up to its horizon; the glints are x, y, width."""
    p.flat(rect(-10, -high, 1100, high + 10), colour)
    p.flat("".join(rect(x, y, w, 7, 3) for x, y, w in glints), "#bdeeff")


def ground(p, colour, height=56, width=1080):
    """The plain strip of far ground that ends every background."""
    p.flat(rect(-20, -height, width + 40, height + 20), colour)
    p.flat(rect(-20, -height, width + 40, 9), mix(colour, "#ffffff", 0.35))


# Buildings

def windows(p, x, y, w, h, columns, rows, colour, fill=0.55, lit=None):
    """A grid of windows in the box with the upper left corner x, y; some shine in the colour `lit`."""
    dark, bright, chance = "", "", random.Random(x * 7 + h)
    cw, ch = w / columns, h / rows
    for row in range(rows):
        for column in range(columns):
            d = rect(x + (column + (1 - fill) / 2) * cw, y + (row + (1 - fill) / 2) * ch, cw * fill, ch * fill)
            if lit and chance.random() < 0.4:
                bright += d
            else:
                dark += d
    p.flat(dark, colour)
    if bright:
        p.flat(bright, lit)


def house(p, x, w, h, colour, top="", columns=0, lit=None, snow=False, y=0):
    """A high-rise block with its darker side to the right; `top` names what stands on its roof."""
    side = w * .24
    roof = y - h
    dark = shade(colour, 0.86)
    if top == "mast":
        p.flat(rect(x + w * .36, roof - w * .16, w * .28, w * .18), dark)
        p.flat(rect(x + w * .48, roof - w * .75, w * .04, w * .62), dark)
        p.flat(rect(x + w * .42, roof - w * .42, w * .16, w * .035), dark)
    elif top == "steps":
        p.lit(rect(x + w * .14, roof - w * .22, w * .72, w * .24), colour, side)
        p.lit(rect(x + w * .3, roof - w * .42, w * .4, w * .22), colour, side * .8)
    elif top == "slant":
        p.flat(polygon((x, roof + 2), (x, roof - w * .5), (x + w, roof + 2)), colour)
    elif top == "spire":
        p.lit(polygon((x, roof + 2), (x + w / 2, roof - w * 1.1), (x + w, roof + 2)), colour, side)
    elif top == "dome":
        p.lit(f"M{x + w * .1:g} {roof + 2:g}a{w * .4:g} {w * .4:g} 0 0 1 {w * .8:g} 0z", colour, side)
        p.flat(rect(x + w * .48, roof - w * .62, w * .04, w * .3), dark)
    elif top == "tank":
        tank(p, x + w * .36, roof, w * .5, shade(colour, 0.9))
    elif top == "boxes":
        p.flat(rect(x + w * .12, roof - w * .12, w * .24, w * .14)
               + rect(x + w * .5, roof - w * .2, w * .3, w * .22), dark)
    elif top == "garden":
        for at, r in ((.2, .1), (.36, .14), (.55, .1), (.76, .13)):
            p.flat(ellipse(x + w * at, roof, w * r), "#5fae6a")
    p.flat(rect(x, roof, w, h), colour)
    p.flat(rect(x + w - side, roof, side, h), dark)
    p.flat(rect(x - w * .03, roof, w * 1.06, w * .07), mix(colour, "#ffffff", 0.9 if snow else 0.22))
    if columns:
        pitch = (w - side) / columns
        rows = max(1, int((h - w * .2) / (pitch * 1.35)))
        windows(p, x + side * .12, roof + w * .16, w - side * 1.24, rows * pitch * 1.35, columns, rows,
                mix(colour, "#ffffff", 0.28) if not lit else shade(colour, 0.8), lit=lit)


@standing
def _tank(p, colour):
    p.wire("M-30 0L-24 -46M30 0L24 -46M-27 -22L24 -46M27 -22L-24 -46", shade(colour, 0.8), 5)
    p.lit(rect(-34, -84, 68, 42, 4), colour, 18)
    p.lit(polygon((-40, -82), (0, -106), (40, -82), r=4), shade(colour, 0.85), 20)


def tank(p, x, y, height, colour):
    """A water tank on legs."""
    _tank(p, x, y, height, colour)


def battlement(x, y, w, h, teeth):
    """A wall from y up to y - h that ends in teeth."""
    step = w / (2 * teeth - 1)
    return rect(x, y - h, w, h) + "".join(rect(x + 2 * i * step, y - h - step, step, step + 1) for i in range(teeth))


def tower(p, x, w, h, colour, roof=None, flag=None, y=0):
    """Round, with a wider top; it ends in a pointed roof or in teeth."""
    top = y - h
    p.lit(rect(x, top, w, h), colour, w * .3)
    p.lit(battlement(x - w * .1, top + w * .3, w * 1.2, w * .4, 4), colour, w * .3)
    p.flat(rect(x - w * .1, top + w * .3, w * 1.2, w * .07), shade(colour))
    if roof:
        p.lit(polygon((x - w * .2, top - w * .1), (x + w / 2, top - w * 1.5), (x + w * 1.2, top - w * .1)), roof, w * .4)
    tip = top - w * (1.5 if roof else .1)
    if flag:
        p.flat(rect(x + w * .47, tip - w * .75, w * .06, w * .8), shade(colour, 0.7))
        p.lit(f"M{x + w * .53:g} {tip - w * .75:g}l{w * .8:g} {w * .2:g}l{-w * .8:g} {w * .22:g}z", flag, 0, w * .1)
    slit = f"v{w * .28:g}h{w * .14:g}v{-w * .28:g}a{w * .07:g} {w * .07:g} 0 0 0 {-w * .14:g} 0z"
    for a, b in ((.4, .75), (.22, 1.7), (.5, 2.6)):
        if w * (b + .4) < h:
            p.flat(f"M{x + w * a:g} {top + w * b:g}{slit}", shade(colour, 0.72))


def arch(x, y, w, h):
    """An opening with a round top; its foot at y."""
    return f"M{x:g} {y:g}v{w / 2 - h:g}a{w / 2:g} {w / 2:g} 0 0 1 {w:g} 0v{h - w / 2:g}z"


def pointed(x, y, w, h):
    """A pointed arch."""
    r = f"{w * 1.05:g}"
    return f"M{x:g} {y:g}v{w - h:g}a{r} {r} 0 0 1 {w / 2:g} {-w:g}a{r} {r} 0 0 1 {w / 2:g} {w:g}v{h - w:g}z"


def column(p, x, w, h, colour, y=0, broken=False):
    """With flutes, foot and capital."""
    top = y - h
    edge = ((0, -.5), (.3, -.1), (.55, -.6), (1, 0)) if broken else ((0, 0), (1, 0))
    shaft = polygon((x, y), *spread(x, top, w, w, *edge), (x + w, y))
    p.lit(shaft, colour, w * .28)
    flutes = "".join(rect(x + w * a, top + w * .9, w * .07, h - w * 1.2) for a in (.2, .42, .64))
    p.flat(flutes, shade(colour, 0.9))
    p.lit(rect(x - w * .16, y - w * .3, w * 1.32, w * .32), colour, w * .28)
    if not broken:
        p.lit(rect(x - w * .1, top + w * .2, w * 1.2, w * .2, w * .1)
              + rect(x - w * .22, top - w * .08, w * 1.44, w * .3), colour, w * .28)


def eaves(x, y, w, h):
    """A roof with raised tips, h high; its lower line at y."""
    return (f"M{x - w / 2:g} {y - h * .3:g}Q{x - w * .3:g} {y - h * .3:g} {x - w * .2:g} {y - h:g}H{x + w * .2:g}"
            f"Q{x + w * .3:g} {y - h * .3:g} {x + w / 2:g} {y - h * .3:g}Q{x + w * .36:g} {y:g} {x + w * .3:g} {y:g}"
            f"H{x - w * .3:g}Q{x - w * .36:g} {y:g} {x - w / 2:g} {y - h * .3:g}z")


def pagoda(p, x, y, w, tiers, roof, wall):
    """Tier upon tier; w is the width of the lowest roof."""
    for i in range(tiers):
        k = w * .84 ** i
        p.lit(rect(x - k * .27, y - k * .36, k * .54, k * .38), wall, k * .12)
        p.flat("".join(rect(x + k * a, y - k * .2, k * .09, k * .2) for a in (-.2, -.045, .11)), shade(wall, 0.72))
        y -= k * .3
        p.lit(eaves(x, y, k, k * .26), roof, k * .12, k * .05)
        y -= k * .22
    p.flat(rect(x - w * .012, y - w * .3, w * .024, w * .3), roof)
    p.flat(ellipse(x, y - w * .1, w * .035) + ellipse(x, y - w * .2, w * .025), roof)


@standing
def gate(p, colour):
    """Two posts under a bent beam."""
    p.lit("M-41 0L-36 -84H-28L-31 0zM31 0L28 -84H36L41 0z", colour, 3)
    p.flat(rect(-43, -6, 14, 7) + rect(29, -6, 14, 7), shade(colour, 0.6))
    p.lit(rect(-48, -69, 96, 8), colour, 0, 2.5)
    p.lit(rect(-5, -84, 10, 17), colour, 3)
    p.lit("M-60 -95Q0 -85 60 -95L56 -83Q0 -76 -56 -83z", colour, 0, 3)
    p.flat("M-65 -101Q0 -89 65 -101L61 -93Q0 -83 -61 -93z", shade(colour, 0.6))


# Plants

@standing
def fir(p, colour, snow=None):
    p.flat(rect(-4, -14, 8, 16), "#6b4a33")
    for y, w, h in ((-10, 31, 42), (-34, 25, 38), (-58, 18, 40)):
        d = (f"M{-w} {y}Q{-w * .35:g} {y - h * .45:g} 0 {y - h}Q{w * .35:g} {y - h * .45:g} {w} {y}"
             f"Q{w * .5:g} {y + 6} 0 {y + 3}Q{-w * .5:g} {y + 6} {-w} {y}z")
        p.lit(d, colour, w * .38, 3)
        if snow:
            p.lit(f"M0 {y - h}Q{w * .25:g} {y - h * .55:g} {w * .62:g} {y - h * .26:g}"
                  f"Q{w * .42:g} {y - h * .1:g} {w * .24:g} {y - h * .28:g}Q{w * .05:g} {y:g} {-w * .14:g} {y - h * .28:g}"
                  f"Q{-w * .4:g} {y - h * .06:g} {-w * .62:g} {y - h * .26:g}Q{-w * .25:g} {y - h * .55:g} 0 {y - h}z", snow, w * .3)


@standing
def tree(p, colour, trunk="#7a5a40"):
    """Round crown."""
    p.flat("M-5 0L-3 -45L-16 -58L-12 -60L-1 -50L4 -62L8 -60L3 -42L6 0z", trunk)
    p.lit("M-30 -36A17 17 0 0 1 -32 -62A20 20 0 0 1 -12 -90A19 19 0 0 1 20 -90A18 18 0 0 1 32 -62"
          "A17 17 0 0 1 28 -36Q0 -30 -30 -36z", colour, 9, 7)


def crown(p, x, y, w, colour):
    """Leaves or blossoms in one soft mass around (x, y)."""
    p.lit("".join(ellipse(x + w * dx, y + w * dy, w * r) for dx, dy, r in (
        (0, -.08, .24), (-.22, -.02, .17), (.23, -.03, .18), (-.37, .06, .12), (.38, .06, .12), (-.1, .07, .15),
        (.13, .07, .14))), colour, w * .03, w * .05)


@standing
def bare_tree(p, colour):
    p.flat("M-9 0Q-3 -22 -5 -46L4 -50Q3 -20 10 0z", colour)
    for line, d in ((7, "M-1 -44Q-6 -62 -22 -72M1 -46Q8 -62 20 -68"),
                    (4.5, "M0 -46Q2 -70 -4 -90M-22 -72Q-32 -76 -36 -88M20 -68Q32 -72 34 -86M-14 -66Q-30 -62 -40 -66"),
                    (2.6, "M-1 -74Q8 -84 8 -98M-29 -78Q-22 -84 -22 -92M28 -74Q40 -74 46 -80M12 -64Q16 -76 14 -84M-3 -86L-12 -96")):
        p.wire(d, colour, line)


@standing
def palm(p, colour, trunk="#a87c50"):
    p.wire("M0 0Q10 -40 2 -76", trunk, 7)
    p.wire("M-2.5 0Q7 -40 -.5 -76", mix(trunk, "#ffffff", 0.2), 2)
    for turn, size in ((200, 1), (158, .85), (-22, 1), (24, .95), (-70, .75), (232, .8), (60, .7)):
        leaf = "M0 0Q18 -17 44 3Q36 3 33 8Q27 3 22 6Q14 2 0 5z"
        p.placed(f"translate(2 -77) rotate({turn}) scale({size} {size if -90 < turn < 90 else -size})",
                 lambda p: p.lit(leaf, colour, 0, 4))
    p.flat(ellipse(-2, -73, 4) + ellipse(6, -72, 3.6), shade(trunk, 0.75))


@standing
def cypress(p, colour):
    p.flat(rect(-2, -8, 4, 9), "#6b4a33")
    p.lit("M0 -100Q16 -60 12 -18Q8 -3 0 -4Q-8 -3 -12 -18Q-16 -60 0 -100z", colour, 8)


@standing
def cactus(p, colour):
    for dx, line, tone in ((0, 0, shade(colour)), (-2, -4, colour)):
        p.wire(f"M{dx} {0}V-90", tone, 20 + line)
        p.wire(f"M{dx} -34H{dx - 25}V-58M{dx} -46H{dx + 24}V-74", tone, 13 + line)


def bush(p, x, y, w, colour):
    d = (f"M{x - w / 2:g} {y:g}a{w * .17:g} {w * .17:g} 0 0 1 {w * .18:g} {-w * .2:g}a{w * .2:g} {w * .2:g} 0 0 1 {w * .36:g} {-w * .04:g}"
         f"a{w * .17:g} {w * .17:g} 0 0 1 {w * .26:g} {w * .1:g}a{w * .12:g} {w * .12:g} 0 0 1 {w * .2:g} {w * .14:g}z")
    p.lit(d, colour, w * .06, w * .05)


@standing
def fern(p, colour):
    for turn in (-62, 58, -34, 32, 0):
        p.placed(f"rotate({turn})", lambda p: p.lit("M0 0Q-15 -40 0 -98Q15 -40 0 0z", colour, 6))


# Things

@standing
def stone(p, colour, kind="round"):
    """A grave stone: round, cross or needle."""
    d = {"round": "M-34 0V-62A34 36 0 0 1 34 -62V0z",
         "cross": polygon((-12, 0), (-12, -52), (-34, -52), (-34, -74), (-12, -74), (-12, -100), (12, -100), (12, -74),
                          (34, -74), (34, -52), (12, -52), (12, 0), r=4),
         "needle": polygon((-20, 0), (-15, -84), (0, -102), (15, -84), (20, 0))}[kind]
    p.lit(d, colour, 10, 0)
    if kind == "round":
        p.flat(rect(-18, -66, 36, 6, 3) + rect(-14, -52, 28, 6, 3), shade(colour, 0.8))
    p.lit(rect(-40, -9, 80, 10, 4), colour, 10)


def bat(p, x, y, w, colour):
    p.placed(f"translate({x:g} {y:g}) scale({w / 100:g})", lambda p: p.flat(
        "M0 8Q-8 0 -14 6Q-24 -4 -32 6Q-42 -2 -50 4Q-42 -24 -18 -20Q-12 -18 -8 -12L-7 -20L-3 -14H3L7 -20L8 -12"
        "Q12 -18 18 -20Q42 -24 50 4Q42 -2 32 6Q24 -4 14 6Q8 0 0 8z", colour))


def heart(x, y, w):
    return (f"M{x:g} {y + w * .45:g}C{x - w * .75:g} {y - w * .05:g} {x - w * .42:g} {y - w * .6:g} {x:g} {y - w * .22:g}"
            f"C{x + w * .42:g} {y - w * .6:g} {x + w * .75:g} {y - w * .05:g} {x:g} {y + w * .45:g}z")


def garland(p, x0, y0, x1, y1, sag, colours, size=9, cord="#7d7468", hang=None):
    """A cord between two points with lamps, or with what hang(x, y, colour) draws."""
    p.wire(f"M{x0:g} {y0:g}Q{(x0 + x1) / 2:g} {(y0 + y1) / 2 + 2 * sag:g} {x1:g} {y1:g}", cord, 3)
    count = max(3, int(abs(x1 - x0) / (size * 5)))
    for i in range(count):
        t = (i + .5) / count
        x = x0 + (x1 - x0) * t
        y = y0 + (y1 - y0) * t + 4 * sag * t * (1 - t)
        colour = colours[i % len(colours)]
        if hang:
            hang(x, y, colour)
        else:
            p.flat(ellipse(x, y + size * .8, size), colour)


@standing
def gourd(p, colour, lit=None):
    """A pumpkin; `lit` is the glow in its carved face."""
    p.flat("M-5 -80Q-4 -96 8 -102L13 -94Q6 -90 7 -78z", "#6f7f45")
    segments = [(ellipse(x, -41, rx, 41), shade(colour, tone))
                for x, rx, tone in ((-34, 26, .9), (34, 26, .8), (-18, 27, 1), (20, 27, .88), (0, 24, 1.04))]
    p.lit("".join(d for d, _ in segments), colour, 0)
    for segment in segments:
        p.flat(*segment)
    if lit:
        p.flat("M-32 -48L-20 -66L-8 -48zM8 -48L20 -66L32 -48zM-36 -32Q0 -22 36 -32Q26 -8 0 -8Q-26 -8 -36 -32z", lit)


@standing
def clover(p, colour):
    p.wire("M0 0Q6 -30 0 -56", shade(colour), 5)
    for turn in (0, 120, 240):
        p.placed(f"translate(0 -58) rotate({turn})", lambda p: p.lit(heart(0, -22, 44), colour, 5, 4))


@standing
def egg(p, colour, band):
    d = "M0 0C-50 0 -46 -100 0 -100C46 -100 50 0 0 0z"
    p.lit(d, colour, 9, 6)
    p.clipped(d, lambda p: p.flat("M-50 -62" + "l10 -12l10 12" * 5 + "v12" + "l-10 -12l-10 12" * 5 + "z"
                                  + "".join(ellipse(x, -28, 5) for x in range(-36, 40, 18)), band))


@standing
def tulip(p, colour):
    p.wire("M0 0V-60", "#3f9a5a", 6)
    p.lit("M0 -4Q-30 -20 -26 -50Q-6 -36 0 -4zM0 -4Q30 -16 28 -42Q6 -32 0 -4z", "#4fae62", 4)
    p.lit("M-20 -96L-8 -82L0 -100L8 -82L20 -96Q28 -56 0 -54Q-28 -56 -20 -96z", colour, 6)


@standing
def saucer(p):
    """A flying one, with its lamps on."""
    p.lit("M-34 -50Q-30 -96 0 -96Q30 -96 34 -50z", "#d8fbff", 10, 4)
    p.lit("M-90 -36Q-60 -60 0 -60Q60 -60 90 -36Q60 -12 0 -12Q-60 -12 -90 -36z", "#b8c0d0", 8, 10)
    p.flat("".join(ellipse(x, -32, 6) for x in (-56, -28, 0, 28, 56)), "#fff0a0")


def lantern(p, x, y, w, colour="#f0483c"):
    """A paper lantern that hangs from (x, y)."""
    p.flat(rect(x - 1.5, y, 3, w * .3) + rect(x - 1.5, y + w * 1.1, 3, w * .5), "#ffd24a")
    p.lit(ellipse(x, y + w * .7, w * .5, w * .42), colour, w * .12, w * .08)
    p.flat(ellipse(x - w * .05, y + w * .7, w * .2, w * .41), mix(colour, "#ffd24a", 0.35))
    p.flat(rect(x - w * .22, y + w * .25, w * .44, w * .09) + rect(x - w * .22, y + w * 1.06, w * .44, w * .09), "#ffd24a")


def burst(p, x, y, r, colour, rays=12):
    for i in range(rays):
        p.placed(f"translate({x} {y}) rotate({i * 360 / rays:g})", lambda p: p.flat(
            rect(r * .34, -r * .025, r * .42, r * .05, r * .025) + ellipse(r * .9, 0, r * .05), colour))
