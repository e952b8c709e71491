"""The levels of duels. What stands at the left stands at the right as well, so that they are fair. Nothing moves:
a turn is simulated before the players see it. Who aims straight at the other hits nobody."""
from math import pi, radians

from kit import Level

FLOOR = 224  # leaves room for the emojis below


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
    duel = Duel(63.5)
    duel.wall(-16, -40, 16, FLOOR)
    duel.wall(-80, -180, 80, -150)
    return duel


def gap():
    duel = Duel(-20.5)
    duel.wall(-16, -100, 16, 204)
    return duel


def bricks():
    duel = Duel(64.5)
    duel.wall(-20, -16, 20, 64)
    for top in range(64, FLOOR, 40):
        duel.wall(-20, top, 20, top + 40, br=True, ct=2)
    duel.walls(-90, -180, -10, -150)
    return duel


def mirrors():
    duel = Duel(89)
    duel.wall(-16, -60, 16, FLOOR)
    duel.slopes([(-200, -100), (-130, -170), (-200, -170)])
    return duel


def wall():
    duel = Duel(56, 0.38)
    duel.wall(-20, 80, 20, FLOOR)
    duel.walls(-240, 164, -200, FLOOR)
    return duel


def towers():
    duel = Duel(52, 0.36, on=120)
    duel.walls(-240, 120, -100, FLOOR)
    duel.walls(-240, 60, -200, 120)
    duel.wall(-20, 0, 20, FLOOR)
    return duel


def shelters():
    duel = Duel(38, 0.44)
    duel.wall(-16, 110, 16, FLOOR)
    duel.walls(-220, 76, -200, FLOOR)
    duel.walls(-220, 60, -120, 76)
    return duel


def hill():
    duel = Duel(68, 0.48)
    duel.shape([(-90, FLOOR), (90, FLOOR), (0, 20)], f=True)
    duel.walls(-240, 184, -200, FLOOR)
    return duel


levels = {f"duel{number}": [build()] for number, build in enumerate(
    [roof, gap, bricks, mirrors, wall, towers, shelters, hill])}
