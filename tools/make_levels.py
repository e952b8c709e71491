#!/usr/bin/python3
"""Makes the level files from the lists and the duels in assets/levels/, whose README.md tells how levels are made."""
import json
import pathlib
import sys

SOURCE = pathlib.Path(__file__).resolve().parent.parent / "assets" / "levels"
sys.path.insert(0, str(SOURCE))
sys.dont_write_bytecode = True

import duels
import lists


def main():
    out = pathlib.Path(sys.argv[1])
    out.mkdir(parents=True, exist_ok=True)
    for name, levels in (lists.all_levels() | duels.levels).items():
        text = json.dumps({"cs": [level.json() for level in levels]}, separators=(",", ":"))
        target = out / (name + ".json")
        if not target.exists() or target.read_text() != text:
            target.write_text(text)


if __name__ == "__main__":
    main()
