#!/usr/bin/python3
"""Makes the game's pictures: draws them as SVG and turns into PNG what changed since the last time.

Each module in assets/pictures/ has a table `pictures`: file name -> function that returns a kit.Drawing.
assets/pictures/list.txt names every picture with its size.
"""
import argparse
import concurrent.futures
import importlib.util
import io
import itertools
import json
import pathlib
import re
import struct
import subprocess
import sys
import zlib

import numpy
from PIL import Image

SOURCE = pathlib.Path(__file__).resolve().parent.parent / "assets" / "pictures"
SPARES_HALF = 400  # pixels of width from which half as many are read much faster


def expand(pattern):
    """Braces as in bash, nested ones and ranges included."""
    depth, start = 0, None
    for i, c in enumerate(pattern):
        if c == "{":
            depth += 1
            start = i if depth == 1 else start
        elif c == "}":
            depth -= 1
            if depth == 0:
                choices = split_choices(pattern[start + 1:i])
                ends = expand(pattern[i + 1:])
                return [pattern[:start] + inner + end
                        for choice in choices for inner in expand(choice) for end in ends]
    return [pattern]


def split_choices(text):
    if span := re.fullmatch(r"(\d+)\.\.(\d+)", text):
        return [str(n) for n in range(int(span[1]), int(span[2]) + 1)]
    choices, depth = [""], 0
    for c in text:
        depth += {"{": 1, "}": -1}.get(c, 0)
        if c == "," and depth == 0:
            choices.append("")
        else:
            choices[-1] += c
    return choices


def wanted():
    """File name -> (width, height)."""
    rows = (line.split(maxsplit=1) for line in (SOURCE / "list.txt").read_text().splitlines() if line)
    return {name: tuple(map(int, size.split("x"))) for size, pattern in rows for name in expand(pattern)}


def drawn(table="pictures"):
    """File name -> function that draws it, from all modules. The table `descriptions` has JSON files instead."""
    sys.path.insert(0, str(SOURCE))
    tables = []
    for path in sorted(SOURCE.glob("*.py")):
        spec = importlib.util.spec_from_file_location(path.stem, path)
        module = sys.modules.get(path.stem) or importlib.util.module_from_spec(spec)
        if path.stem not in sys.modules:
            sys.modules[path.stem] = module
            spec.loader.exec_module(module)
        tables.append(getattr(module, table, {}))
    return dict(itertools.chain.from_iterable(table.items() for table in tables))


def write_png(path, image):
    """Without PNG's filters, which only suit photos: flat art loads twice as fast."""
    def chunk(name, content):
        return struct.pack(">I", len(content)) + name + content + struct.pack(">I", zlib.crc32(name + content))

    pixels = numpy.asarray(image)
    kind = 6 if pixels.shape[2] == 4 else 2  # with or without alpha
    rows = numpy.pad(pixels.reshape(len(pixels), -1), ((0, 0), (1, 0)))  # each starts with its filter's number
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_bytes(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">II5B", *image.size, 8, kind, 0, 0, 0)) +
                     chunk(b"IDAT", zlib.compress(rows, 9)) + chunk(b"IEND", b""))


def smaller(png):
    """Where a picture lies half as large, to be read when it is drawn small."""
    return png.parent / "Small" / png.name


def write_smaller_ones(png):
    image = Image.open(png)
    premultiplied = {"RGBA": "RGBa"}.get(image.mode, image.mode)
    while image.width >= SPARES_HALF:
        half = image.convert(premultiplied).resize((image.width // 2, image.height // 2), Image.BOX)
        write_png(png := smaller(png), image := half.convert(image.mode))


def render(out, name, draw, width, height):
    """Writes the SVG beside the PNG's place in svg/, and the PNG only when the SVG changed."""
    svg = out / "svg" / (name[:-4] + ".svg")
    png = out / name
    text = draw().svg(width, height)
    changed = not (png.exists() and svg.exists() and svg.read_text() == text)
    if changed:
        size = ["-w", str(width), "-h", str(height)]
        picture = subprocess.run(["rsvg-convert", *size], input=text.encode(), stdout=subprocess.PIPE, check=True)
        write_png(png, Image.open(io.BytesIO(picture.stdout)))
    if changed or (width >= SPARES_HALF and not smaller(png).exists()):
        write_smaller_ones(png)
    if changed:
        svg.parent.mkdir(parents=True, exist_ok=True)
        svg.write_text(text)  # last, so that an interrupted run is taken up again
    return changed


def remove_others(out, names):
    """Whatever was drawn once and no longer is."""
    for svg in (out / "svg").rglob("*.svg"):
        name = svg.relative_to(out / "svg").with_suffix(".png")
        if str(name) in names:
            continue
        png = out / name
        while png.exists():
            png.unlink()
            png = smaller(png)
        svg.unlink()


def main():
    options = argparse.ArgumentParser(description=__doc__.splitlines()[0])
    options.add_argument("out", type=pathlib.Path, help="the asset folder in the build")
    options.add_argument("--only", default="", help="only names that contain this text")
    options.add_argument("--check", action="store_true", help="list what is missing or breaks a rule")
    options.add_argument("--sheet", type=pathlib.Path, help="write a contact sheet to this file")
    options = options.parse_args()
    functions, sizes = drawn(), wanted()
    for name in functions.keys() ^ sizes.keys():
        print(f"{name}: {'drawn, but not in list.txt' if name in functions else 'in list.txt, but not drawn'}")
    remove_others(options.out, functions.keys() & sizes.keys())
    rows = {name: size for name, size in sizes.items() if options.only in name and name in functions}
    with concurrent.futures.ThreadPoolExecutor() as pool:
        jobs = [pool.submit(render, options.out, name, functions[name], width, height)
                for name, (width, height) in rows.items()]
        made = sum(job.result() for job in jobs)
    print(f"{made} pictures made, {len(jobs) - made} unchanged")
    for name, content in drawn("descriptions").items():
        (options.out / name).parent.mkdir(parents=True, exist_ok=True)
        (options.out / name).write_text(json.dumps(content))
    if options.sheet:
        import picture_checks
        picture_checks.contact_sheet(options.out, list(rows), options.sheet)
    if options.check:
        import picture_checks
        faults = picture_checks.faults(options.out, rows)
        print(*faults, f"{len(faults)} faults", sep="\n")
        sys.exit(bool(faults) or functions.keys() != sizes.keys())


if __name__ == "__main__":
    main()
