#!/usr/bin/python3
"""Makes the game's sounds: computes each from the tables in assets/sounds/ and writes it as Ogg Vorbis.

Each module there has a table `sounds`: file name -> kit.Sound.
"""
import argparse
import concurrent.futures
import importlib
import io
import pathlib
import subprocess
import sys
import wave

import numpy as np

SOURCE = pathlib.Path(__file__).resolve().parent.parent / "assets" / "sounds"
sys.path.insert(0, str(SOURCE))
from kit import RATE, times  # noqa: E402

sounds = {name: sound for path in sorted(SOURCE.glob("*.py"))
          for name, sound in getattr(importlib.import_module(path.stem), "sounds", {}).items()}


def computed(sound):
    """16-bit samples, one column for each channel, that end in silence or go round as a loop."""
    channels = sound.make(times(sound.length))
    samples = np.column_stack(channels if isinstance(channels, tuple) else [channels])
    if samples.shape[1] == 1:
        end = np.linspace(1, 0, RATE // 100)[:, None]
        samples[-len(end):] *= end
    return np.rint(samples * 10 ** (sound.peak / 20) / np.abs(samples).max() * 32767).astype("<i2")


def make(out, name):
    samples = computed(sounds[name])
    target = out / f"{name}.ogg"
    target.parent.mkdir(parents=True, exist_ok=True)
    unfinished = target.with_suffix(".part")
    subprocess.run(["oggenc", "--quiet", "--serial=1", "--quality=8", "--raw", f"--raw-rate={RATE}",
                    f"--raw-chan={samples.shape[1]}", "-o", unfinished, "-"], input=samples.tobytes(), check=True)
    unfinished.rename(target)


def fault(out, name):
    """What is wrong with a finished file, or nothing."""
    path, sound = out / f"{name}.ogg", sounds[name]
    if not path.exists():
        return "is missing"
    decoded = subprocess.run(["oggdec", "--quiet", "-o", "-", path], capture_output=True)
    if decoded.returncode:
        return "is damaged"
    with wave.open(io.BytesIO(decoded.stdout)) as file:
        rate, channels = file.getframerate(), file.getnchannels()
        samples = np.frombuffer(file.readframes(len(decoded.stdout)), "<i2").reshape(-1, channels) / 32768
    peak = 20 * np.log10(np.abs(samples).max())
    begins = np.argmax(np.abs(samples).max(axis=1) > .02) / RATE
    if rate != RATE or abs(len(samples) / rate - sound.length) > .001:
        return f"lasts {len(samples) / rate:.3f} s at {rate} Hz instead of {sound.length} s at {RATE} Hz"
    if abs(peak - sound.peak) > 1:
        return f"peaks at {peak:.1f} dB instead of {sound.peak} dB"
    if begins > .01:
        return f"is silent for its first {begins:.3f} s"


def main():
    options = argparse.ArgumentParser(description=__doc__.splitlines()[0])
    options.add_argument("out", type=pathlib.Path, help="the folder of the sounds in the build")
    options.add_argument("--check", action="store_true", help="measure the finished files as well")
    options = options.parse_args()

    newest = max(path.stat().st_mtime for path in [pathlib.Path(__file__), *SOURCE.glob("*.py")])
    current = lambda path: path.exists() and path.stat().st_mtime > newest
    stale = [name for name in sounds if not current(options.out / f"{name}.ogg")]
    with concurrent.futures.ProcessPoolExecutor() as pool:
        # The soundtrack takes longest, so it goes first.
        jobs = [pool.submit(make, options.out, name) for name in sorted(stale, key=lambda n: -sounds[n].length)]
        for job in jobs:
            job.result()
        print(f"{len(stale)} sounds made, {len(sounds) - len(stale)} unchanged")
        if options.check:
            faults = [f"{name}.ogg {text}" for name, text in
                      zip(sounds, pool.map(fault, [options.out] * len(sounds), sounds)) if text]
            print("\n".join(faults) or f"{len(sounds)} sounds are sound")
            sys.exit(bool(faults))


if __name__ == "__main__":
    main()
