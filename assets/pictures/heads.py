"""All heads: a face under its headgear. Killers have the hero's face, victims the villain's, dead and alive."""
from dataclasses import dataclass
from typing import Callable

from anatomy import AFRAID, DEAD, HERO, LINE, VILLAIN, brows, ear, eyes, face, piece, skull, stubble
from kit import SKIN, Drawing


@dataclass
class Head:
    """One row: what lies over the skull, and behind it."""
    gear: Callable
    skin: str = SKIN
    behind: Callable = lambda d: None
    face: Callable = face
    beard: Callable = stubble

    def paint(self, d, mood):
        self.behind(d)
        skull(d, self.skin, self.beard if mood != HERO and self.beard else None)
        ear(d, self.skin)
        self.face(d, mood, self.skin)
        self.gear(d)

    def picture(self, mood):
        d = Drawing(40.07, 42.41, LINE)
        return d.placed("translate(20.03 34.07)", lambda d: self.paint(d, mood))


def flat_hair(d):
    piece(d, "M-12.6 -11.6Q-14 -28.2 1 -28.2Q13.6 -28.2 12.6 -18.6Q11 -21.8 6 -21.8Q-1 -21.4 -4.6 -20.4Q-6.4 -17 -6.2 -11.6z", "#3a3844")


def hat(d):
    piece(d, "M-11 -21L-9.4 -31.4Q-4 -33 0 -31.4Q4 -33 8.6 -31.4L10.4 -21z", "#3a3d47", lambda d: d.shape("M-12 -26H12V-20H-12z", "#c8362e", None))
    piece(d, "M-18 -22.6Q0 -20.6 17.4 -22.6Q17.4 -19.4 0 -18.8Q-17 -19.4 -18 -22.6z", "#3a3d47", shift=1)


def messy_hair(d):
    piece(d, "M-12.4 -10Q-15 -19 -13 -22L-15 -25L-10 -26L-9 -29.4L-3 -27.8L1.4 -31.4L4.6 -27.8L9.8 -28.6L9.8 -24.8L14 -22.4"
             "L11 -19.6L8 -22L4 -20.2L0 -22L-4 -19.4L-6.2 -19.8L-6.4 -10z", "#8a5a32")


def gagged(d, mood, skin):
    eyes(d, mood if mood == DEAD else AFRAID, skin)
    brows(d, AFRAID)
    piece(d, "M-2 -7.6L12.4 -6.8L11.8 -1.6L-1.8 -1.8z", "#c9ced6", shift=1, line=1.4)


everybody = {
    "hostage": Head(messy_hair, face=gagged, beard=None),
}
victims = {
    "gangster": Head(hat),
}
killers = {
    "killer": Head(flat_hair),
}

# Name of the picture without "_head" -> head and mood.
heads = {}
for _key, _head in (everybody | victims).items():
    heads |= {_key: (_head, VILLAIN), f"{_key}_dead": (_head, DEAD)}
for _key, _head in (everybody | killers).items():
    heads[_key if _key == "killer" else f"killer_{_key}"] = (_head, HERO)


def paint(d, name):
    head, mood = heads[name]
    head.paint(d, mood)


def file_name(name):
    if name.endswith("_dead"):
        return f"Characters/{name[:-5]}_head_dead.png"
    return f"Characters/{'Killer/' if name.startswith('killer') else ''}{name}_head.png"


pictures = {file_name(name): lambda h=head, m=mood: h.picture(m) for name, (head, mood) in heads.items()}
