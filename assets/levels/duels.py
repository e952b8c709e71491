"""The levels of duels. What stands at the left stands at the right as well, so that they are fair. Nothing moves:
a turn is simulated before the players see it. Who aims straight at the other hits nobody."""
from math import pi, radians

from kit import Level

FLOOR = 216  # leaves room for the emojis below


class Duel(Level):
    """The numbers are a turn that wins, told for the left player: grenades are thrown with some power."""

    def __init__(self, degrees, power=0, on=FLOOR):
        angle = radians(degrees)
        super().__init__(3, [{"a": round(a, 4), "p": power} for a in (angle, pi - angle)])
        self.ground(FLOOR)
        kind = "gki" if power else "ki"
        self.shooter(-150, on, kind=kind)
        self.shooter(150, on, left=True, kind=kind)

    def walls(self, left, top, right, bottom, **flags):
        self.wall(left, top, right, bottom, **flags)
        self.wall(-right, top, -left, bottom, **flags)

    def slopes(self, points, **flags):
        self.shape(points, f=True, **flags)
        self.shape([(-x, y) for x, y in points], f=True, **flags)

    def json(self):
        return {"id": 1, **super().json()}


def roof():
    duel = Duel(62.3)
    duel.wall(-16, -48, 16, FLOOR)
    duel.wall(-80, -164, 80, -146)
    return duel


def gap():
    """Too low for a straight shot, but one can bounce off the floor."""
    duel = Duel(-20.5)
    duel.wall(-16, -108, 16, FLOOR - 20)
    return duel


def bricks():
    """Who shoots them away clears the view for both."""
    duel = Duel(63.8)
    duel.wall(-20, -24, 20, 56)
    for top in range(56, FLOOR, 40):
        duel.wall(-20, top, 20, top + 40, br=True, ct=2)
    duel.walls(-90, -164, -10, -146)
    return duel


def mirrors():
    duel = Duel(89)
    duel.wall(-16, -68, 16, FLOOR)
    duel.slopes([(-200, -108), (-130, -178), (-200, -178)])
    return duel


def wall():
    duel = Duel(56, 0.38)
    duel.wall(-20, 72, 20, FLOOR)
    duel.walls(-240, 156, -200, FLOOR)
    return duel


def towers():
    duel = Duel(54, 0.36, on=112)
    duel.walls(-240, 112, -100, FLOOR)
    duel.walls(-240, 52, -200, 112)
    duel.wall(-20, -8, 20, FLOOR)
    return duel


def shelters():
    duel = Duel(32, 0.5)
    duel.wall(-16, 102, 16, FLOOR)
    duel.walls(-220, 68, -200, FLOOR)
    duel.walls(-220, 52, -120, 68)
    return duel


def hill():
    duel = Duel(68, 0.48)
    duel.shape([(-90, FLOOR), (90, FLOOR), (0, 12)], f=True)
    duel.walls(-240, 176, -200, FLOOR)
    return duel


levels = {f"duel{number}": [build()] for number, build in enumerate(
    [roof, gap, bricks, mirrors, wall, towers, shelters, hill])}
