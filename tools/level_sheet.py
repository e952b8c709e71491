"""Pictures of levels that are still being made."""
import json
import pathlib
import subprocess
import sys
import tempfile

from kit import Misfit

TOOLS = pathlib.Path(__file__).resolve().parent


def built(name):
    """The path of a tool that is built with the game."""
    if not (TOOLS / name).exists():
        sys.exit(f"tools/{name} isn't built yet: ./run builds it.")
    return TOOLS / name


def json_of(row):
    """Its level for the game's own tools; an empty one, with the reason, where the numbers make none."""
    try:
        return row.level().json()
    except Misfit as misfit:
        return {"tr": 0, "j": {}, "shots": [], "misfit": str(misfit) or "its numbers leave no room"}


def draw(name, rows, picture, columns=6):
    with tempfile.TemporaryDirectory() as folder:
        file = pathlib.Path(folder) / (name + ".json")
        file.write_text(json.dumps({"cs": [json_of(row) for row in rows]}))
        subprocess.run([built("draw-levels"), file, picture, str(columns)], check=True)
