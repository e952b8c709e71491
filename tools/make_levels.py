#!/usr/bin/python3
"""Makes the level files: each module in assets/levels/ that is named after one has a list `levels`."""
import importlib.util
import json
import pathlib
import sys

SOURCE = pathlib.Path(__file__).resolve().parent.parent / "assets" / "levels"


def load(path):
    spec = importlib.util.spec_from_file_location(path.stem, path)
    module = importlib.util.module_from_spec(spec)
    spec.loader.exec_module(module)
    return module


def main():
    out = pathlib.Path(sys.argv[1])
    out.mkdir(parents=True, exist_ok=True)
    sys.path.insert(0, str(SOURCE))
    sys.dont_write_bytecode = True
    for path in sorted(SOURCE.glob("*-*.py")):
        text = json.dumps({"cs": [level.json() for level in load(path).levels]}, separators=(",", ":"))
        target = out / (path.stem + ".json")
        if not target.exists() or target.read_text() != text:
            target.write_text(text)


if __name__ == "__main__":
    main()
