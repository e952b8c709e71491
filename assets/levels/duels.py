"""The levels of duels. What stands at the left stands at the right as well, so that they are fair. Nothing moves:
a turn is simulated before the players see it. Who aims straight at the other hits nobody. What hangs in the middle
hangs below -124: above, nearly square screens show the time to aim.

Each leaves the best aim less room than the one before, for bullets and for grenades. If players who know it hit each
time, both would at once, and nobody would win: who errs by some 0.02, in radians and in power, hits with two shots in
three at first and with less than half of them at last. Only the first one for grenades is for beginners."""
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


def stone():
    """It hangs where a bullet has to bounce."""
    duel = Duel(55.8)
    duel.wall(-16, -16, 16, FLOOR)
    duel.wall(-7, -120, 7, -98)
    return duel


def gap():
    """Too low for a straight shot, but one can bounce off the floor between the two walls."""
    duel = Duel(-21.6)
    duel.walls(-56, -120, -44, FLOOR - 26)
    return duel


def bricks():
    """Who shoots them away clears the view for both."""
    duel = Duel(55.6)
    duel.shape([(-20, 56), (20, 56), (0, -87)], f=True)
    for top in range(56, FLOOR, 40):
        duel.wall(-20, top, 20, top + 40, br=True, ct=2)
    duel.wall(-80, -116, 80, -98)
    return duel


def mirrors():
    duel = Duel(-89.6)
    duel.wall(-16, -68, 16, FLOOR)
    duel.slopes([(-166, -142), (-150, -158), (-150, -180), (-166, -180)])
    return duel


def wall():
    duel = Duel(56, 0.38)
    duel.wall(-20, 72, 20, FLOOR)
    duel.walls(-240, 156, -200, FLOOR)
    return duel


def tower(degrees, power, left, right, roof):
    """Grenades that miss it fall too deep to hurt, and its roof stops those that would burst overhead."""
    duel = Duel(degrees, power, on=60)
    duel.walls(left, 60, right, FLOOR)
    duel.walls(-214, -106, roof, -90)
    return duel


def towers():
    duel = tower(68, 0.48, -192, -108, -136)
    duel.wall(-16, -85, 16, FLOOR)
    return duel


def shelters():
    duel = tower(54, 0.46, -182, -128, -132)
    duel.walls(-198, -90, -182, FLOOR)
    duel.wall(-16, -105, 16, FLOOR)
    return duel


def hill():
    duel = tower(67, 0.48, -185, -115, -136)
    duel.shape([(-70, FLOOR), (70, FLOOR), (0, -85)], f=True)
    return duel


levels = {f"duel{number}": [build()] for number, build in enumerate(
    [stone, gap, bricks, mirrors, wall, towers, shelters, hill])}
