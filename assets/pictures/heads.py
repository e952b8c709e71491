"""All heads: a face under its headgear. Killers have the hero's face, victims the villain's, dead and alive."""
from dataclasses import dataclass
from typing import Callable

import anatomy
from anatomy import LINE, fine, piece, skull, stubble
from kit import SKIN, Drawing, rect


@dataclass
class Head:
    """One row: what lies over the skull, and behind it."""
    gear: Callable
    skin: str = SKIN
    behind: Callable = lambda d: None
    faces: tuple = (anatomy.hero_face, anatomy.villain_face, anatomy.dead_face)
    beard: Callable = stubble

    def paint(self, d, mood):
        """Moods: 0 hero, 1 villain, 2 dead."""
        self.behind(d)
        skull(d, self.skin, self.beard if mood and self.beard else None)
        self.faces[mood](d)
        self.gear(d)

    def picture(self, mood):
        d = Drawing(40.07, 42.41, LINE)
        return d.placed("translate(20.03 34.07)", lambda d: self.paint(d, mood))


def flat_hair(d):
    piece(d, "M-12.8 -11Q-14 -27 0 -27.4Q13 -27.4 13 -18.4Q6 -20 -5 -19.4Q-7 -16 -7.4 -10z", "#33323c")


def hat(d):
    piece(d, "M-10.6 -20L-9 -30Q0 -33 8 -30L10.4 -20z", "#33353d", lambda d: d.shape("M-12 -24H12V-19H-12z", "#c8362e", None))
    piece(d, rect(-17, -21.6, 34, 4.2, 2.1), "#33353d", shift=1)


def messy_hair(d):
    piece(d, "M-12.6 -10Q-15 -20 -12.6 -22L-14 -25L-9 -25.6L-8 -29L-2 -27.4L2 -31L5 -27L10 -28L10 -24L14 -22"
             "L11 -19L7 -20.6L3 -18L-1 -20.4L-5 -17.4L-7.4 -18.4L-8 -10z", "#8a5a32")


def tape(d):
    piece(d, "M-1.4 -8.4L12 -7.4L11.6 -1.8L-1.6 -2.4z", "#c9ced6", shift=1, line=1.4)


def frightened(d):
    anatomy.frightened_face(d)
    tape(d)


def dead_hostage(d):
    anatomy.crossed_eyes(d)
    tape(d)


everybody = {
    "hostage": Head(messy_hair, faces=(frightened, frightened, dead_hostage), beard=None),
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
    heads |= {_key: (_head, 1), f"{_key}_dead": (_head, 2)}
for _key, _head in (everybody | killers).items():
    heads[_key if _key == "killer" else f"killer_{_key}"] = (_head, 0)


def paint(d, name):
    head, mood = heads[name]
    head.paint(d, mood)


def file_name(name):
    if name.endswith("_dead"):
        return f"Characters/{name[:-5]}_head_dead.png"
    return f"Characters/{'Killer/' if name.startswith('killer') else ''}{name}_head.png"


pictures = {file_name(name): lambda h=head, m=mood: h.picture(m) for name, (head, mood) in heads.items()}
