"""Rules: hostages in places where a stray shot is enough."""
from kit import EDGE, GROUND


def companion(level, dx=-56):
    """A hostage right behind the shooter, where shots come back."""
    level.stand()
    x, on = level.shoulder[0] + 16, level.shoulder[1] + 60
    with level.beside_trick():
        level.plinth(-EDGE, x, on)
        level.hostage(x + dx, on, left=False)


def dangling(level, x=0, y=40, hook=-128, width=64):
    """A hostage on a swing, which hangs on a wooden block."""
    with level.beside_trick():
        board = level.box(x - width / 2, y, x + width / 2, y + 10)
        held = level.box(x - 20, hook - 32, x + 20, hook, f=True, br=True)
        for side in -1, 1:
            level.rope(board, x + side * (width / 2 - 4), y, x + side * 16, hook, to=held)
        level.hostage(x, y)


def on_crates(level, x=0, on=GROUND, height=96, width=40):
    """A hostage on two crates."""
    with level.beside_trick():
        level.plinth(x - width / 2 - 8, x + width / 2 + 8, on)
        level.box(x - width / 2, on - height / 2, x + width / 2, on, br=True)
        level.box(x - width / 2, on - height, x + width / 2, on - height / 2, br=True)
        level.hostage(x, on - height)


def beside_bomb(level, x=0, on=GROUND, size=36, dx=48):
    """A hostage next to a bomb."""
    with level.beside_trick():
        level.plinth(min(x, x + dx) - 32, max(x, x + dx) + 32, on)
        level.box(x + dx - size / 2, on - size, x + dx + size / 2, on, bo=True, f=True)
        level.hostage(x, on)
