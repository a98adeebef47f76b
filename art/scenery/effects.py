"""Small things that fly, and the stream of sand that the vacuum sucks in."""
from math import acos, atan2, cos, pi, sin

from mathutils import Vector

from kit import *
from .catalogue import model

FLYING = dict(occlusion=.1, ground=False)


@model("clod", **FLYING)
def clod(m):
    m.ball(.5, "#EE9F45", segments=9, rings=7, top="#FFD07C")


@model("pack_sand", **FLYING)
def pack_sand(m):
    """Builds the sand that fills the glass on the hero's back."""
    m.cylinder(.188, .47, "#F0B653", sides=14, bevel=.03, top="#FFE39B")


@model("chip_wood", **FLYING)
def chip_wood(m):
    m.box(.34, .12, .07, WOOD, bevel=.02, taper=.8, top="#F2C88C", at=place(z=-.035))


@model("chip_stone", **FLYING)
def chip_stone(m):
    m.rock((.15, .12, .13), STONE, seed=9, points=8, bevel=.02, top=STONE_LIGHT)


@model("confetti", **FLYING)
def confetti(m):
    m.box(.13, .085, .02, "#FFFFFF", bevel=0, flat=True, top="#FFFFFF", at=place(z=-.01))


@model("sand_horn", **FLYING)
def sand_horn(m):
    """Builds the funnel of flying sand. It leads from the vacuum's mouth, at 0, to the ground 1.6 m further north.

    When the funnel turns around its length, its three ridges seem to run towards the vacuum.
    """
    length, mouth = 1.6, .74

    def ridge(turn, along):
        return sin(3 * turn + 5.5 * along)

    def horn(point):
        """Spreads the rings of a ball along the funnel. The last rings close its mouth."""
        along = acos(max(-1, min(1, -point.z))) / pi / .86
        turn = atan2(point.y, point.x)
        if along <= 1:
            radius = (.1 + (mouth - .1) * along ** 1.7) * (1 + .17 * ridge(turn, along)) * (along > 0)
        else:
            radius = mouth * (1 + .17 * ridge(turn, along)) * max(0, 1 - ((along - 1) * .86 / .14) ** 2) ** .5
        return Vector((radius * cos(turn), radius * sin(turn), length * min(along, 1 + (along - 1) * .6)))

    def sand(point):
        light = .5 + .5 * ridge(atan2(point.y, point.x), min(1, point.z / length))
        return mix("#E58A36", "#FFE9B0", light ** 1.2)

    m.ball(1, SAND, segments=24, rings=21, warp=horn, paint=sand, at=place(rx=-90))


@model("hint_arrow", ground=False)
def hint_arrow(m):
    """Builds the arrow that points down at the player's next goal. Its tip is at 0."""
    outline = [(0, 0), (.42, .44), (.17, .44), (.17, 1), (-.17, 1), (-.17, .44), (-.42, .44)]
    m.slab(outline, .13, GOLD, bevel=.05, top=GOLD_LIGHT)
