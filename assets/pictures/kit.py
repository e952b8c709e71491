"""What every picture is drawn with: flat colours in two tones and one ink line."""

INK = "#22262e"
SKIN = "#efc39a"
REWARD_GROUND = "#85d1fa"  # also behind the portraits that stand beside reward pictures


def shade(colour, factor=0.85):
    """The darker tone of a colour."""
    red, green, blue = (int(colour[i:i + 2], 16) for i in (1, 3, 5))
    return "#%02x%02x%02x" % tuple(min(255, round(c * factor)) for c in (red, green, blue))


class Drawing:
    """An SVG picture that grows by shapes; y points down. Path data, not elements, goes in."""

    def __init__(self, width, height, line=None):
        self.width, self.height = width, height
        self.line = width / 100 if line is None else line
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

    def toned(self, d, colour, shift=None, ink=INK, line=None):
        """A path in two tones: the darker one is left over along its right and lower side."""
        name = self._clip(d)
        shift = self.width / 20 if shift is None else shift
        self.add(f'<g clip-path="url(#{name})"><path d="{d}" fill="{shade(colour)}"/>'
                 f'<path d="{d}" fill="{colour}" transform="translate({-shift:g} {-shift:g})"/></g>')
        return self.shape(d, ink=ink, line=line) if ink else self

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

    def svg(self):
        return (f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" '
                f'viewBox="0 0 {self.width:g} {self.height:g}">' + "\n".join(self.parts) + "</svg>\n")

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


def polygon(*points):
    return "M" + "L".join(f"{x:g} {y:g}" for x, y in points) + "z"
