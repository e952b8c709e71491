"""What a picture must keep to, and a contact sheet to judge the rest by eye. Needs python3-pil and python3-numpy."""
import fnmatch
import math

import numpy
from PIL import Image, ImageDraw

# The code multiplies a colour into these.
WHITE = ["Icons/*", "Misc/bullet*", "Misc/grenade*", "Misc/pulse_effect_circle.png", "Misc/timer.png",
         "Misc/glow.png", "Misc/upgrade_hammer.png", "Misc/SpeechBubbleSource.png", "Symbols/skull.png",
         "Symbols/hieroglyphs.png", "VIP/vip_ray.png", "reward_exp.png", "*_particle_star.png"]

TILES = ["splash.png", "Backgrounds/*", "Modes/*", "Misc/tutorial_*", "Misc/*_game.png", "PowerUps/powerup_button.png",
         "PowerUps/rocket_launcher.png", "PowerUps/super_grenade.png", "PowerUps/reload.png",
         "PowerUps/golden_gun_2.png", "PowerUps/defibrillator.png", "PowerUps/*_tutorial*.png", "Shop/*",
         "Misc/games_daily_reward.png", "VIP/vip_shop.png", "VIP/vip_cushion.png", "VIP/vip_daily.png",
         "VIP/vip_confirm.png", "VIP/vip_success.png"]
TRANSPARENT = ["PowerUps/powerup_tutorial_hand.png"]

# Body sheet cells in pixels: x, y, width, height. They are cut apart along these lines.
ARM, LEG = (256.7, 366.7), (256.7, 341.7)
CELLS = [(0, 0, *ARM), (0, 366.7, *ARM), (783.3, 0, *ARM), (783.3, 366.7, *ARM), (256.7, 0, 526.7, 559.3),
         (256.7, 559.3, *LEG), (256.7, 900.9, *LEG), (526.7, 559.3, *LEG), (526.7, 900.9, *LEG)]


def faults(out, rows):
    """One line for each wanted picture that has a wrong size or breaks a rule."""
    lines = []
    for name, (width, height) in rows.items():
        with Image.open(out / name) as image:
            pixels = numpy.asarray(image.convert("RGBA"))
        if pixels.shape[:2] != (height, width):
            lines.append(f"{name}: is {pixels.shape[1]}x{pixels.shape[0]}, not {width}x{height}")
        else:
            lines += [f"{name}: {fault}" for fault in broken_rules(out, name, pixels)]
    return lines


def broken_rules(out, name, pixels):
    alpha = pixels[..., 3]
    if is_any(name, WHITE) and (pixels[alpha > 0][:, :3] != 255).any():
        yield "not all white"
    if is_any(name, TILES) and not is_any(name, TRANSPARENT) and (alpha < 255).any():
        yield "not opaque to the edge"
    if "_body" in name:
        for x, y, w, h in CELLS:
            if touches_edge(alpha[math.ceil(y):math.floor(y + h), math.ceil(x):math.floor(x + w)]):
                yield f"touches the edge of the cell at {x:g}, {y:g}"
    if "_head" in name and touches_edge(alpha):
        yield "touches the edge"
    if name.endswith("_head_dead.png") and (alive := out / name.replace("_dead", "")).exists():
        with Image.open(alive) as image:
            other = numpy.asarray(image.convert("RGBA"))[..., 3]
        different = int(((alpha > 127) != (other > 127)).sum())
        if different > 10:  # fewer come from soft edges
            yield f"outline differs from the living head's in {different} pixels"


def touches_edge(alpha):
    return any(line.any() for line in (alpha[0], alpha[-1], alpha[:, 0], alpha[:, -1]))


def is_any(name, patterns):
    return any(fnmatch.fnmatch(name, pattern) for pattern in patterns)


def contact_sheet(out, names, path, cell=200, columns=8):
    """All pictures on a ground that shows white as well as ink, names below."""
    columns = min(columns, len(names)) or 1
    pitch = cell + 40
    sheet = Image.new("RGB", (columns * (cell + 10) + 10, math.ceil(len(names) / columns) * pitch + 10), "#8494a4")
    write = ImageDraw.Draw(sheet)
    for i, name in enumerate(names):
        x, y = 10 + i % columns * (cell + 10), 10 + i // columns * pitch
        with Image.open(out / name) as image:
            small = image.convert("RGBA").convert("RGBa")
            small.thumbnail((cell, cell), Image.LANCZOS)
            small = small.convert("RGBA")
        sheet.paste(small, (x + (cell - small.width) // 2, y + (cell - small.height) // 2), small)
        write.text((x, y + cell + 2), name.replace("/", "/\n"), "#000000", spacing=1)
    sheet.save(path)
