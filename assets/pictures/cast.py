"""Puts the characters together for pictures in which they act."""
import math
import re

import heads
from anatomy import ARM_TOP, GRIP, HIPS, LINE, SHOULDER, SHOULDERS, TORSO, piece
from bodies import costumes
from kit import rect, shade

# Degrees, clockwise: the whole figure and its head, then shoulder and elbow, hip and knee of the far and the near side.
POSES = {
    "stand": (0, 0, (-8, -14), (8, -10), (0, 0), (0, 0)),
    "aim": (0, 0, (-88, -2), (12, -24), (-6, 0), (6, 0)),
    "aim up": (0, -8, (-142, -2), (12, -24), (-8, 0), (8, 0)),
    "throw": (-6, -4, (-165, 30), (30, -50), (-14, 6), (10, 0)),
    "fall": (-48, 10, (-120, -40), (70, 20), (-62, 40), (-20, 40)),
    "tied": (0, 0, (-16, 84), (16, -84), (0, 0), (0, 0)),
}


def figure(d, x, ground, height, body="blue_suit", head="killer", facing=1, pose="stand", holding=None):
    """A character on his feet at (x, ground), facing right (1) or left (-1); returns both hands' grips.

    Bodies and heads go by their pictures' names: ninja; killer, killer_ninja, ninja, ninja_dead.
    holding(d) paints what the leading hand holds: the grip is the origin, the arm hangs, the figure is 100 high.
    A grip is (x, y, degrees) in the drawing, the leading hand's first; the degrees turn what suits a hanging arm.
    """
    lean, nod, far_arm, near_arm, far_leg, near_leg = POSES[pose]
    costume, scale = costumes[body], height / 100
    torso = hang((0, 0, 0), (0, -35), lean, (0, TORSO[1]))

    def limb(frame, name, far):
        part(frame, lambda d: costume.paint(d, f"{'back' if far else 'front'}_{name}"), far)

    def part(frame, paint, far=False):
        first = len(d.parts)
        d.placed("translate(%.2f %.2f) rotate(%g)" % frame, paint)
        if far:
            d.parts[first:] = [re.sub("#[0-9a-f]{6}", lambda c: shade(c[0], 0.8), p) for p in d.parts[first:]]

    def arm(far, bends, pieces=("forearm", "arm"), thing=None):
        upper = hang(torso, (SHOULDERS[far], SHOULDER), bends[0], (0, ARM_TOP))
        lower = hang(upper, (0, 20), bends[1])
        grip = hang(lower, (0, GRIP), 0)
        if thing:
            part(grip, thing)
        for name, frame in (("forearm", lower), ("arm", upper)):
            if name in pieces:
                limb(frame, name, far)
        return x + grip[0] * scale * facing, ground + grip[1] * scale, grip[2] * facing

    def leg(far, bends):
        thigh = hang(torso, (HIPS[far], TORSO[1]), bends[0])
        limb(hang(thigh, (0, 17.5), bends[1]), "shin", far)
        limb(thigh, "thigh", far)

    def trunk():
        part(torso, costume.torso)
        part(hang(torso, (0, 0), nod), lambda d: heads.paint(d, head))

    line, d.line = d.line, LINE
    d.add(f'<g transform="translate({x:g} {ground:g}) scale({scale * facing:g} {scale:g})">')
    leading = arm(True, far_arm, thing=holding)
    if pose == "tied":
        arm(False, near_arm, ("forearm",))  # behind the back
    leg(True, far_leg)
    if not costume.over_legs:
        trunk()
    leg(False, near_leg)
    if costume.over_legs:
        trunk()
    other = arm(False, near_arm, ("arm",) if pose == "tied" else ("forearm", "arm"))
    d.add("</g>")
    d.line = line
    return leading, other


def hang(parent, joint, turn, own=(0, 0)):
    """Where a part lies whose own joint hangs on a joint of its parent: x, y, degrees."""
    px, py, angle = parent
    x, y = turned(joint, angle)
    ox, oy = turned(own, angle + turn)
    return px + x - ox, py + y - oy, angle + turn


def turned(point, degrees):
    (x, y), a = point, math.radians(degrees)
    return x * math.cos(a) - y * math.sin(a), x * math.sin(a) + y * math.cos(a)


def pistol(d, colour="#4a4e5a"):
    """For a hand; its barrel goes on in the forearm's direction."""
    piece(d, rect(1.5, -4, 7, 21, 1.4), colour, shift=1.4)
