"""Lists of levels: a text file for each level file of the game, a line for each level.

    guillotine x=96 | over gap=24 | turned | -23,-101

Parts stand between bars: functions of ideas/ with their numbers, each adding its pieces to the level. The last
part is the solution, a point to aim at for each shot; three stars are earned with as many. `turned` mirrors all."""
import importlib
import inspect
import itertools
import pathlib
import re

from kit import Level

FOLDER = pathlib.Path(__file__).resolve().parent


def load_ideas():
    """name -> function, from all modules of ideas/."""
    found = {}
    for path in sorted((FOLDER / "ideas").glob("*.py")):
        module = importlib.import_module("ideas." + path.stem)
        for name, function in inspect.getmembers(module, inspect.isfunction):
            if function.__module__ != module.__name__ or name.startswith("_"):
                continue
            if name in found:
                raise ValueError(f"{name} stands in {path.name} and in {found[name].__module__}")
            found[name] = function
    return found


ideas = load_ideas()


class Part:
    def __init__(self, name, numbers):
        self.name, self.numbers = name, numbers
        if name not in ideas:
            raise ValueError(f"there is no idea {name}")
        self.defaults = {key: parameter.default for key, parameter in
                         list(inspect.signature(ideas[name]).parameters.items())[1:]}
        for key in numbers:
            if key not in self.defaults:
                raise ValueError(f"{name} has no {key}: it knows {', '.join(self.defaults)}")

    def add_to(self, level):
        ideas[self.name](level, **self.numbers)

    def __str__(self):
        return " ".join([self.name] + [f"{key}={value}" for key, value in self.numbers.items()
                                       if value != self.defaults[key]])


class Row:
    """A line of a list."""

    def __init__(self, parts, turned=False, shots=()):
        self.parts, self.turned, self.shots = parts, turned, [list(shot) for shot in shots]

    def level(self):
        level = Level(len(self.shots), self.shots)
        for part in self.parts:
            part.add_to(level)
        if not level.shoulder:
            level.start()
        level.turned = self.turned
        return level

    def __str__(self):
        shots = " ".join(f"{x},{y}" for x, y in self.shots)
        return " | ".join([str(part) for part in self.parts] + ["turned"] * self.turned + [shots] * bool(shots))


def value(text):
    return int(text) if re.fullmatch(r"-?\d+", text) else float(text) if re.fullmatch(r"-?\d*\.\d+", text) else text


def parse(line):
    row = Row([])
    for text in line.split("|"):
        first, *others = text.split()
        if re.fullmatch(r"-?\d+,-?\d+", first):
            row.shots = [[int(number) for number in shot.split(",")] for shot in [first, *others]]
        elif first == "turned":
            row.turned = True
        else:
            row.parts.append(Part(first, {key: value(text) for key, text in (word.split("=") for word in others)}))
    return row


def is_level(line):
    return line.strip() and not line.startswith("#")


def read(path):
    rows = []
    for number, line in enumerate(path.read_text().splitlines(), 1):
        if is_level(line):
            try:
                rows.append(parse(line))
            except ValueError as error:
                raise SystemExit(f"{path}:{number}: {error}")
    return rows


def write(path, rows):
    """Comments and empty lines stay."""
    levels = iter(rows)
    lines = [str(next(levels)) if is_level(line) else line for line in path.read_text().splitlines()]
    path.write_text("\n".join(lines) + "\n")


# Single play goes through the levels of these worlds again, 16 at a time. Its level 64 explains hostages, 80 shots
# that come back, and 112 grenades.
SINGLE_PLAY = "00003401" "0304010" "0304010" "0403010" "0403014"


def all_levels():
    """name -> levels, of every list."""
    found = {path.stem: [row.level() for row in read(path)] for path in sorted(FOLDER.glob("*-*.txt"))}

    for file, world in enumerate(SINGLE_PLAY):
        series = []
        for number in itertools.takewhile(lambda n: f"world{world}-{n}" in found, itertools.count()):
            series += found[f"world{world}-{number}"]
        start = 16 * SINGLE_PLAY[:file].count(world)
        if len(series) >= start + 16:  # the others aren't written yet
            found[f"world9-{file}"] = series[start:start + 16]
    return found
