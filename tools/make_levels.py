#!/usr/bin/python3
"""Makes the level files from the lists and the duels in assets/levels/, whose README.md tells how levels are made."""
import argparse
import json
import pathlib
import sys

SOURCE = pathlib.Path(__file__).resolve().parent.parent / "assets" / "levels"
sys.path.insert(0, str(SOURCE))
sys.dont_write_bytecode = True

import duels  # noqa: E402
import lists  # noqa: E402
from kit import mirrored  # noqa: E402


def plain(value):
    """Without what changes nothing: flags that are off, and the signs of zeros."""
    if isinstance(value, dict):
        return {key: plain(part) for key, part in value.items() if part is not False}
    if isinstance(value, (list, tuple)):
        return [plain(part) for part in value]
    return value + 0. if type(value) in (int, float) else value


def twins(files):
    """One line for levels that are the same, or each other turned. Only single play repeats levels."""
    places = {}
    for name, levels in files.items():
        if name.startswith("world9-"):
            continue
        for number, level in enumerate(levels):
            look = min(json.dumps(plain(made["j"])) for made in (level, mirrored(level)))
            places.setdefault(look, []).append(f"{name}:{number}")
    return [" and ".join(same) + " are the same level" for same in places.values() if len(same) > 1]


def main():
    options = argparse.ArgumentParser(description=__doc__)
    options.add_argument("out", type=pathlib.Path, help="the folder of the level files in the build")
    options.add_argument("--check", action="store_true", help="name levels that stand twice")
    options = options.parse_args()

    options.out.mkdir(parents=True, exist_ok=True)
    files = {name: [level.json() for level in levels] for name, levels in (lists.all_levels() | duels.levels).items()}
    for old in options.out.glob("*.json"):
        if old.stem not in files:
            old.unlink()
    for name, levels in files.items():
        text = json.dumps({"cs": levels}, separators=(",", ":"))
        target = options.out / (name + ".json")
        if not target.exists() or target.read_text() != text:
            target.write_text(text)
    if options.check:
        faults = twins(files)
        print(*faults, f"{len(faults)} levels stand twice", sep="\n")
        sys.exit(bool(faults))


if __name__ == "__main__":
    main()
