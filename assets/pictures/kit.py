"""What every picture is drawn with: flat colours in two tones and one ink line."""
import math

INK = "#22262e"
SKIN = "#efc39a"
REWARD_GROUND = "#85d1fa"  # also behind the portraits that stand beside reward pictures


def shade(colour, factor=0.85):
    """The darker tone of a colour."""
    red, green, blue = (int(colour[i:i + 2], 16) for i in (1, 3, 5))
    return "#%02x%02x%02x" % tuple(min(255, round(c * factor)) for c in (red, green, blue))


def mix(colour, other, part):
    """A colour with a part (0 to 1) of another one in it."""
    pairs = ((int(colour[i:i + 2], 16), int(other[i:i + 2], 16)) for i in (1, 3, 5))
    return "#%02x%02x%02x" % tuple(round(a + (b - a) * part) for a, b in pairs)


class Drawing:
    """An SVG picture that grows by shapes; y points down. Path data, not elements, goes in."""

    def __init__(self, width, height, line=None):
        self.width, self.height = width, height
        self.line = width / 100 if line is None else line
        self.light = (-1, -1)  # where the light comes from, as the shapes being drawn see it
        self.parts = []
        self.ids = 0

    def add(self, element):
        self.parts.append(element)
        return self

    def shape(self, d, fill="none", ink=INK, line=None, extra=""):
        """A path in one flat colour, with an ink line unless ink is None."""
        stroke = f' stroke="{ink}" stroke-width="{self._line(line):g}"' if ink else ""
        return self.add(f'<path d="{d}" fill="{fill}"{stroke} stroke-linejoin="round" '
                        f'stroke-linecap="round" {extra}/>')

    def toned(self, d, colour, shift=None, ink=INK, line=None, details=None):
        """A path in two tones: the darker one is left over along its right and lower side.
        What details(self) draws is cut along the path and lies under the darker tone."""
        name = self._clip(d)
        shift = self.width / 20 if shift is None else shift
        x, y = (way * shift for way in self.light)
        self.add(f'<g clip-path="url(#{name})"><path d="{d}" fill="{colour if details else shade(colour)}"/>')
        if details:
            details(self)
            self.add(f'<path d="M-9999 -9999h19999v19999h-19999z{d}" fill="#000000" fill-opacity=".15" '
                     f'fill-rule="evenodd" transform="translate({x:g} {y:g})"/></g>')
        else:
            self.add(f'<path d="{d}" fill="{colour}" transform="translate({x:g} {y:g})"/></g>')
        return self.shape(d, ink=ink, line=line) if ink else self

    def tube(self, d, colour, thick, ink=INK):
        """An open path as a bar of that thickness, with an ink line along both sides."""
        self.shape(d, ink=ink, line=thick + self.line)
        return self.shape(d, ink=colour, line=thick - self.line)

    def clipped(self, d, paint):
        """Everything that paint(self) draws, cut along a path."""
        self.add(f'<g clip-path="url(#{self._clip(d)})">')
        paint(self)
        return self.add("</g>")

    def placed(self, transform, paint):
        """Everything that paint(self) draws, moved, turned or scaled by an SVG transform."""
        self.add(f'<g transform="{transform}">')
        paint(self)
        return self.add("</g>")

    def put(self, x, y, scale, paint, turn=0, flip=False):
        """A thing that paint(self) draws about the origin, there in that size; ink width and light stay."""
        line, light = self.line, self.light
        sin, cos = math.sin(math.radians(turn)), math.cos(math.radians(turn))
        side = cos * light[0] + sin * light[1]
        self.line, self.light = line / scale, (-side if flip else side, cos * light[1] - sin * light[0])
        self.placed(f"translate({x:g} {y:g}) rotate({turn:g}) scale({-scale if flip else scale:g} {scale:g})", paint)
        self.line, self.light = line, light
        return self

    def svg(self, width, height):
        """The whole picture, stretched to a size in pixels."""
        return (f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" '
                f'width="{width}" height="{height}" viewBox="0 0 {self.width:g} {self.height:g}" '
                f'preserveAspectRatio="none">' + "\n".join(self.parts) + "</svg>\n")

    def _line(self, line):
        return self.line if line is None else line

    def _clip(self, d):
        self.ids += 1
        name = f"c{self.ids}"
        self.add(f'<clipPath id="{name}"><path d="{d}"/></clipPath>')
        return name


def rect(x, y, w, h, r=0):
    r = min(r, w / 2, h / 2)
    if not r:
        return f"M{x:g} {y:g}h{w:g}v{h:g}h{-w:g}z"
    return (f"M{x + r:g} {y:g}h{w - 2 * r:g}a{r:g} {r:g} 0 0 1 {r:g} {r:g}v{h - 2 * r:g}"
            f"a{r:g} {r:g} 0 0 1 {-r:g} {r:g}h{2 * r - w:g}a{r:g} {r:g} 0 0 1 {-r:g} {-r:g}"
            f"v{2 * r - h:g}a{r:g} {r:g} 0 0 1 {r:g} {-r:g}z")


def ellipse(x, y, rx, ry=None):
    ry = rx if ry is None else ry
    return f"M{x - rx:g} {y:g}a{rx:g} {ry:g} 0 1 1 {2 * rx:g} 0a{rx:g} {ry:g} 0 1 1 {-2 * rx:g} 0z"


def polygon(*points, r=0):
    """Straight edges; r cuts the corners round."""
    if not r:
        return "M" + "L".join(f"{x:g} {y:g}" for x, y in points) + "z"
    d = ""
    for (x0, y0), (x, y), (x1, y1) in zip((points[-1], *points), points, (*points[1:], points[0])):
        before, after = math.hypot(x0 - x, y0 - y), math.hypot(x1 - x, y1 - y)
        a, b = min(r / before, 0.5), min(r / after, 0.5)
        d += (f"{'L' if d else 'M'}{x + (x0 - x) * a:.2f} {y + (y0 - y) * a:.2f}"
              f"Q{x:.2f} {y:.2f} {x + (x1 - x) * b:.2f} {y + (y1 - y) * b:.2f}")
    return d + "z"


def curve(*points):
    """The inner part of a path: a smooth line through the points, begun by the caller's M or L."""
    d = f"{points[0][0]:g} {points[0][1]:g}"
    for a, b, c, e in zip((points[0], *points), points, points[1:], (*points[2:], points[-1])):
        d += (f"C{b[0] + (c[0] - a[0]) / 6:.2f} {b[1] + (c[1] - a[1]) / 6:.2f} "
              f"{c[0] - (e[0] - b[0]) / 6:.2f} {c[1] - (e[1] - b[1]) / 6:.2f} {c[0]:g} {c[1]:g}")
    return d


def round_arrow(x, y, r, start, end, thick, head=None):
    """Clockwise about a point; angles in degrees from the top, the head's tip at the second."""
    head = 1.3 * thick if head is None else head
    neck = end - math.degrees(1.3 * head / r)

    def at(angle, radius):
        a = math.radians(angle)
        return f"{x + radius * math.sin(a):.2f} {y - radius * math.cos(a):.2f}"

    large, outer, inner = int(neck - start > 180), r + thick / 2, r - thick / 2
    return (f"M{at(start, outer)}A{outer:g} {outer:g} 0 {large} 1 {at(neck, outer)}L{at(neck, r + head)}"
            f"L{at(end, r * 1.08)}L{at(neck, r - head)}L{at(neck, inner)}A{inner:g} {inner:g} 0 {large} 0 {at(start, inner)}z")
