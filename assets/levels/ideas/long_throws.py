"""Late scenes for grenades: what they open, tip or set off on their way, and slopes that bring them back."""
from kit import EDGE, GROUND, HEIGHT, height_at


def latchkey(level, x=-48, top=16, length=168, fall=56, hole=56, key=0.72):
    """On its way down the slope it presses the button that opens his shaft."""
    level.stand(kind="gki")
    right = x + length
    start, end = (x, top), (right, top + fall)

    def up(at):
        return at, height_at(at, start, end)

    level.shape([start, end, (right, GROUND), (x, GROUND)], f=True)
    at = x + length * key
    press = level.switch(up(at - 20), up(at + 20))
    level.wire(press, level.wall(right, top + fall, right + hole, top + fall + 16))
    level.mass(right + hole, top + fall - 64, EDGE)
    level.villain(right + hole / 2)


def putt(level, x=-24, green=48, length=120, hole=56, roof=88, bunker=32):
    """Nothing gets in from above: over the green and into the hole."""
    level.stand(kind="gki")
    right = x + length
    level.mass(x, green, right)
    level.mass(x + 56, -248, EDGE, green - roof)
    level.mass(right + hole, green - bunker, EDGE)
    level.villain(right + hole / 2)


def uphill(level, crest=8, x=24, foot=-120, to=152, far=104):
    """What doesn't pass the crest rolls back to the shooter."""
    level.shooter(-160, kind="hgki")
    level.shape([(foot, GROUND), (x, crest), (x + 24, crest), (x + 24, GROUND)], f=True)
    level.shape([(x + 24, crest), (x + far, GROUND), (x + 24, GROUND)], f=True)
    level.villain(to)


def powder_trail(level, x=-16, width=72, roof=16, count=3, size=32, step=48):
    """Down the chimney, and the bombs in the tunnel do the rest."""
    level.stand(kind="gki")
    left, right = x - width / 2, x + width / 2
    low = GROUND - HEIGHT - 16
    level.mass(left - 56, roof, left)
    level.mass(right, roof, EDGE, low)
    for i in range(count):
        at = right + 24 + step * i
        level.box(at - size / 2, GROUND - size, at + size / 2, GROUND, bo=True, f=True)
    level.villain(right + 24 + step * count + 8)


def own_well(level, x=-152, depth=88, width=96, rim=40, to=120, on=GROUND):
    """The shooter throws out of a pit, and mustn't be there when it comes back."""
    level.mass(-EDGE, on - depth, x - width / 2)
    level.mass(x + width / 2, on - depth, x + width / 2 + rim)
    level.shooter(x, on, kind="hgki")
    level.mass(to - 24, GROUND - 128, to + 24)
    level.villain(to, GROUND - 128)


def own_roof(level, x=-136, roof=-8, hole=56, gap=-104, to=144, wall=24, thick=24):
    """Up through the hole in his own roof."""
    level.mass(-EDGE, roof, gap - hole / 2, roof + thick)
    level.blocks([(gap + hole / 2, roof, wall, roof + thick), (wall - 24, roof + thick, wall, GROUND)], f=True)
    level.shooter(x, kind="hgki")
    level.villain(to)
