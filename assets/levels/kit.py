"""What levels are built from. Lengths are design points from the field's centre, y down; the field
is 440 wide and 568 high. A level is a Level with things put into it."""

import copy
from contextlib import contextmanager
from math import cos, hypot, radians, sin

HEIGHT = 88   # of a person
GROUND = 264  # where people stand
BOTTOM = 640  # below the edge of the tallest screen
EDGE = 376    # beside the edges of a square one
NEAREST = 16  # of a wall to what stands beside it
CORNERS = 20  # the most of a convex part
GAP, BALL_GAP = 0.9, 0.3  # that the physics keep under what stands
SHOOTERS = "ki", "gki", "hki", "hgki"


class Misfit(Exception):
    """These numbers make no level."""


class Level:
    """`target` shots earn three stars; `shots`, aimed at these points, win that way."""

    def __init__(self, target, shots):
        self.target, self.shots = target, shots
        self.switches, self.poly, self.pins = [], [], []
        self.count = 0
        self.hand = None
        self.floor = None     # where the ground lies
        self.shoulder = None  # where shots start
        self.front = None     # how far the shooter's place reaches
        self._point = None    # where the trick wants to be hit
        self.left = EDGE      # of the trick's pieces
        self.last = 0         # where the last villain stands
        self.turned = False   # all of it mirrored

    @property
    def point(self):
        if not self._point:
            raise Misfit("needs a trick before it")
        return self._point

    @point.setter
    def point(self, place):
        self._point = place

    def body(self, center, parts, outline=None, **flags):
        """A shape of convex parts. Flags are f fixed, br breakable, ct hits it takes, bo explosive,
        hv heavy, be glass that only stops shots, ig falls up, lg and rg float, si only there once its
        switch was hit."""
        if max(map(len, parts)) > CORNERS:
            raise ValueError(f"a part of the body at {center} has more than {CORNERS} corners")
        self.poly.append({"t": 0, "i": self._index(), **flags, "ce": center, "p": [flat(p) for p in parts],
                          "tp": {"p": flat(outline or parts[0])}})
        self.left = min(self.left, center[0] + min(x for part in parts for x, _ in part))
        return self.count

    def box(self, left, top, right, bottom, **flags):
        w, h = (right - left) / 2, (bottom - top) / 2
        return self.body([left + w, top + h], [corners(-w, -h, w, h)], **flags)

    def wall(self, left, top, right, bottom, **flags):
        return self.box(left, top, right, bottom, f=True, **flags)

    def blocks(self, boxes, **flags):
        """One body of boxes that touch each other, each told as (left, top, right, bottom)."""
        x, y = boxes[0][:2]
        return self.body([x, y], [corners(l - x, t - y, r - x, b - y) for l, t, r, b in boxes],
                         [(px - x, py - y) for px, py in outline(boxes)], **flags)

    def arc(self, centre, radius, start, end, thick=16, step=9):
        """A round wall between two angles, in degrees from the right upwards."""
        count = max(3, round((end - start) / step))
        angles = [radians(start + (end - start) * i / count) for i in range(count + 1)]
        near, far = ([(r * cos(a), -r * sin(a)) for a in angles] for r in (radius, radius + thick))
        parts = [[near[i], near[i + 1], far[i + 1], far[i]] for i in range(count)]
        return self.body(list(centre), parts, near + far[::-1], f=True)

    def shape(self, points, **flags):
        """A convex shape by the places of its corners, either way round."""
        turn = sum(ax * by - bx * ay for (ax, ay), (bx, by) in zip(points, points[1:] + points[:1]))
        x, y = points[0]
        around = [(px - x, py - y) for px, py in points]
        return self.body([x, y], [around if turn < 0 else around[::-1]], **flags)

    def ball(self, x, y, radius, **flags):
        self.poly.append({"t": 0, "i": self._index(), "b": True, **flags, "ce": [x, y], "p": [[0, 0, radius, 0]]})
        self.left = min(self.left, x - radius)
        return self.count

    def row(self, count, x, start, end, radius):
        """Heavy balls on the line through two points, the first one at x and each against the last."""
        place = laid(x, start, end, radius)
        for _ in range(count):
            self.ball(*place, radius, hv=True)
            place = heaped(place, start, end, radius)

    def ground(self, y=GROUND):
        """The floor, down to the edge of the tallest screen, and the scenery that stands on it."""
        self.floor = y
        self.poly.append({"t": 0, "by": True, "ce": [0, y], "p": [[0, 0]]})
        return self.wall(-EDGE, y, EDGE, BOTTOM)

    def shooter(self, x, ground=GROUND, left=False, kind="ki"):
        """Kinds are ki with a gun and gki with grenades; hki and hgki can also hit themselves."""
        self.shoulder = x + (16 if left else -16), ground - 60
        return self._person(x, ground, left, **{kind: True})

    def villain(self, x, ground=GROUND, left=True):
        self.last = x
        return self._person(x, ground, left, vi=True)

    def hostage(self, x, ground=GROUND, left=True):
        return self._person(x, ground, left, hs=True)

    def pin(self, body, x, y, to=-1, **flags):
        """Holds a body at a point, on another one or on the world. Flags are f rigid, m with a motor,
        ms its speed, mt its torque, mcw clockwise."""
        self.pins.append({"t": 2, **flags, "ce": [x, y], "v": [1, 0, 0, 0], "pia": to, "pib": body})

    def rope(self, body, x, y, hook_x, hook_y, to=-1):
        """Hangs a body by its point (x, y) on a hook, on another body or on the world."""
        self.pins.append({"t": 3, "ce": [0, 0], "v": [1, 0, 0, 0], "pia": to, "pib": body,
                          "la": [hook_x, hook_y], "lb": [x, y]})

    def path(self, body, points, speed):
        """Moves a body along points and back."""
        self.pins.append({"t": 5, "v": [len(points), 0, *flat(points)],
                          "pia": body, "pib": -1, "as": speed})

    def switch(self, start, end, colour=0):
        """A button that stands on the line between two points, on a floor from left to right. Hit, it takes
        away the bodies wired to it and brings in those with si."""
        (x, y), (end_x, end_y) = start, end
        self.switches.append({"t": 6, "i": self._index(), "swi": [], "swci": colour, "ce": [x, y],
                              "v": [2, 0, 0, 0, end_x - x, end_y - y]})
        return self.switches[-1]

    def hung_button(self, x, y, colour=0):
        """A button under a short beam."""
        press = self.switch((x + 20, y), (x - 20, y), colour)
        self.wall(x - 28, y - 24, x + 28, y)
        return press

    def wire(self, switch, *bodies):
        switch["swi"] += bodies

    def hint(self, x, y):
        """Where the hand of a tutorial points."""
        self.hand = x, y

    def mass(self, left, top, right, bottom=None, **flags):
        """Brickwork that stands on the ground, unless it ends before."""
        return self.wall(left, top, right, GROUND if bottom is None else bottom, **flags)

    @contextmanager
    def beside_trick(self):
        """What is built in here doesn't count as the trick's."""
        left = self.left
        yield
        self.left = left

    def start(self, x=-160, on=GROUND, width=72, kind="ki"):
        """The shooter, on the ground or on a tower."""
        with self.beside_trick():
            if on < GROUND:
                self.mass(-EDGE if x - width / 2 < -180 else x - width / 2, on, x + width / 2)
            self.shooter(x, on, kind=kind)
        self.front = x + (width / 2 if on < GROUND else 20)

    def stand(self, **place):
        """The shooter, unless he has a place already."""
        if not self.shoulder:
            self.start(**place)

    def room(self, width, before):
        """Where a wall stands between the shooter and the trick: as wide as wanted, if there is room."""
        self.stand()
        right = self.left - before
        left = max(right - width, self.front + NEAREST)
        if right - left < 16:
            raise Misfit
        return left, right

    def plinth(self, left, right, on):
        """What raises a scene above the ground."""
        if on < GROUND:
            self.mass(left, on, right)

    def json(self):
        if self.floor is None:
            self.ground()
        if self.hand:
            fourth = (self.switches + self.poly)[3]  # its fourth point is the place
            place = [self.hand[0] - fourth["ce"][0], self.hand[1] - fourth["ce"][1]]
            fourth["v"] = [4, 0, 0, 0, 0, 0, 0, 0, *place]
        lifts = self._lifts()
        poly = [{**piece, "ce": [piece["ce"][0], round(piece["ce"][1] - lifts.get(piece.get("i"), 0), 2)]}
                for piece in self.poly]
        level = {"tr": self.target, "shots": self.shots,
                 "j": {"switches": self.switches, "poly": poly, "pins": self.pins}}
        return mirrored(level) if self.turned else level

    def _lifts(self):
        """By piece, how far above its floor it comes to rest. There it begins, and nothing settles."""
        held = {pin[end] for pin in self.pins for end in ("pia", "pib")}
        floors = [(*edge(piece, part, min), piece["i"]) for piece in self.poly if "tp" in piece for part in piece["p"]]
        loose = [(*foot(piece), piece["i"], BALL_GAP if "b" in piece else GAP) for piece in self.poly
                 if not piece.get("f") and piece.get("i") not in held and not piece.keys() & {"by", *SHOOTERS}]
        lifts = {}
        for low, left, right, index, gap in sorted(loose, reverse=True):
            below = [lifts.get(floor, 0) for y, start, end, floor in floors
                     if abs(y - low) < 0.01 and start < right and left < end]
            if below:
                lifts[index] = max(below) + gap
        return lifts

    def _index(self):
        self.count += 1
        return self.count

    def _person(self, x, ground, left, **flags):
        self.left = min(self.left, x - 20)
        self.poly.append({"t": 0, "i": self._index(), **flags, "rh": left,
                          "ce": [x, ground - HEIGHT / 2], "p": [[0, -HEIGHT / 2, 0, HEIGHT / 2]]})
        return self.count


def height_at(x, start, end):
    """Of the line through two points."""
    return start[1] + (end[1] - start[1]) * (x - start[0]) / (end[0] - start[0])


def laid(x, start, end, radius):
    """The middle of a ball that lies on the line through two points."""
    return x, height_at(x, start, end) - above(start, end, radius + BALL_GAP)


def heaped(ball, start, end, radius):
    """The middle of another ball of that size that lies on the line, and on the first one or against it."""
    x, y = laid(ball[0], start, end, radius)
    length = hypot(end[0] - start[0], end[1] - start[1])
    along, down = (end[0] - start[0]) / length, (end[1] - start[1]) / length
    low = y - ball[1]
    reach = ((2 * radius) ** 2 - (low * along) ** 2) ** 0.5
    way = min(-low * down - reach, -low * down + reach, key=lambda way: way * down)
    return x + way * along, y + way * down


def above(start, end, gap):
    """How far above a line something is that keeps a gap to it."""
    return gap * hypot(end[0] - start[0], end[1] - start[1]) / abs(end[0] - start[0])


def corners(left, top, right, bottom):
    return [(left, top), (left, bottom), (right, bottom), (right, top)]


def outline(boxes):
    """The corners of the area that boxes cover together."""
    xs = sorted({x for box in boxes for x in box[0::2]})
    ys = sorted({y for box in boxes for y in box[1::2]})

    def covers(i, j):
        return 0 <= i < len(xs) - 1 and 0 <= j < len(ys) - 1 and any(
            l <= xs[i] < r and t <= ys[j] < b for l, t, r, b in boxes)

    edges = {}  # each with the area at its left hand, seen with y down
    for i in range(len(xs) - 1):
        for j in range(len(ys) - 1):
            if covers(i, j):
                a, b, c, d = (i, j), (i, j + 1), (i + 1, j + 1), (i + 1, j)
                sides = (a, b, -1, 0), (b, c, 0, 1), (c, d, 1, 0), (d, a, 0, -1)
                for start, end, dx, dy in sides:
                    if not covers(i + dx, j + dy):
                        edges[start] = end
    path = [min(edges)]
    while edges[path[-1]] != path[0]:
        path.append(edges[path[-1]])
    points = [(xs[i], ys[j]) for i, j in path]
    return [point for before, point, after in zip(points[-1:] + points, points, points[1:] + points[:1])
            if (before[0] == point[0]) != (point[0] == after[0])]


def edge(piece, part, end):
    """The height of a part's upper (min) or lower (max) edge, and from where to where it runs."""
    x, y = piece["ce"]
    height = end(part[1::2])
    places = [x + px for px, py in zip(part[0::2], part[1::2]) if py == height]
    return y + height, min(places), max(places)


def foot(piece):
    """The same of a whole piece's lower edge. Balls and people stand on a point."""
    if "tp" in piece:
        return edge(piece, sum(piece["p"], []), max)
    x, y = piece["ce"]
    return y + max(piece["p"][0]), x, x


def flat(points):
    return [number for point in points for number in point]


def mirrored(level):
    """A copy of the level from right to left; its shots stay as they are stored."""
    level = copy.deepcopy(level)

    def turn(points, start=0):
        return points[:start] + [-number if i % 2 == 0 else number for i, number in enumerate(points[start:])]

    for element in (element for elements in level["j"].values() for element in elements):
        for key in "ce", "la", "lb":
            if key in element:
                element[key] = turn(element[key])
        if "v" in element:
            element["v"] = turn(element["v"], 2)
        if element["t"] == 6:  # a button's base runs from left to right
            x, y, end_x, end_y = element["v"][2:6]
            element["ce"] = [element["ce"][0] + end_x, element["ce"][1] + end_y]
            element["v"][2:6] = [0, 0, -end_x, -end_y]
        if "p" in element:
            element["p"] = [turn(part) for part in element["p"]]
        if "tp" in element:
            element["tp"] = {"p": turn(element["tp"]["p"])}
        if "rh" in element:
            element["rh"] = not element["rh"]
        if element.get("m"):
            element["mcw"] = not element.get("mcw", False)
        if element.get("lg") or element.get("rg"):
            element["lg"], element["rg"] = element.get("rg", False), element.get("lg", False)
    return level
