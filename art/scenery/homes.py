"""The villagers' five houses. They all begin as the same hut, and end with roofs that can be told apart from far
away."""
from math import pi, sin
from random import Random

from kit import *
from scenery.catalogue import model
from scenery.houses import awning, dome, door, lantern, walls, window
from scenery.props import crate, pot
from scenery.ruins import bricks

PINK, PINK_LIGHT = "#E0479E", "#FFB2E0"
PLUM, PLUM_LIGHT = "#7A4C9E", "#B98AD6"


def tiles(m, width, depth, rise, colour, light, at):
    """Builds a hipped roof of thick tiles with white ridges."""
    with m.inside(at):
        m.box(width, depth, rise, colour, bevel=.06, taper=.36, cuts=1, top=light)
        for row in range(3):
            share = 1 - .64 * (row + .5) / 3
            z = rise * (row + .5) / 3
            for side in (0, 90, 180, 270):
                long, away = (width, depth) if side % 180 == 0 else (depth, width)
                count = max(2, round(long * share / .42))
                for i in range(count):
                    m.box(long * share / count * .94, .3, .1, mix(colour, light, (i + row) % 3 * .3), bevel=.035,
                          jitter=.03,
                          at=place(rz=side) @ place((i - (count - 1) / 2) * long * share / count,
                                                    -away * share / 2 + .04, z, rx=32))
        m.ball((.16, .16, .2), GOLD, segments=8, rings=6, top=GOLD_LIGHT, at=place(z=rise + .06))


def hut(m, level, cloth, shutters, flip):
    walls(m, 3.4, 2.8, 2.15)
    with m.inside(place(scale=(flip, 1, 1))):
        door(m, place(-.65, -1.36, .1), cloth)
        m.box(1.5, .5, .14, STONE_LIGHT, bevel=.05, top=TRIM, at=place(-.65, -1.6))
        window(m, place(.95, -1.36, .8), shutters=shutters if level > 1 else None)
        bricks(m, 4, 1, at=place(1.1, -1.36, .28))
        for x in (-1.35, .3, 1.35):
            m.cylinder(.08, .5, WOOD, sides=8, bevel=.02, top=WOOD_LIGHT, at=place(x, -1.15, 1.82, rx=90))
        if level == 1:
            return
        awning(m, place(-.65, -1.38, 2.0), colour=cloth)
        m.box(.95, .26, .2, WOOD, bevel=.04, top=WOOD_LIGHT, at=place(.95, -1.6, .5))
        for i in range(7):
            m.ball(.1, [CORAL, "#FF9EBB", GOLD][i % 3], segments=7, rings=5,
                   at=place(.59 + i * .12, -1.64, .74 + i % 2 * .05))
        if level > 2:
            lantern(m, place(.22, -1.62, 1.4))
            lantern(m, place(1.62, -1.62, 1.4))


def cloth_roof(m, colour, at):
    """Builds the roof of a new house: striped cloth that sags between its poles."""
    half, stripes, width = 1.75, 7, 3.5
    top = [(half * (i / 4 - 1), .5 - .3 * sin(pi * i / 8) - .22 * i / 8) for i in range(9)]
    profile = top + [(x, z - .07) for x, z in reversed(top)]
    band = width / stripes
    with m.inside(at):
        for i in range(stripes):
            tone = mix(colour, TRIM, .18) if i % 2 == 0 else "#FBE6C6"
            m.slab(profile, band, tone, bevel=0, flat=True, top=mix(tone, TRIM, .1),
                   at=place((i + .5) * band - width / 2, rz=-90))
        for side in (-1, 1):
            for y, height in ((half - .06, .5), (.06 - half, .3)):
                m.cylinder(.06, height + .3, WOOD, sides=7, bevel=.02, top=WOOD_LIGHT, at=place(side * 1.66, y, -.3))


@model("home_b_1", occlusion=1.3, level=1, cloth=TEAL, shutters=CORAL, flip=-1)
@model("home_b_2", occlusion=1.3, level=2, cloth=TEAL, shutters=CORAL, flip=-1)
@model("home_c_1", occlusion=1.3, level=1, cloth=PLUM, shutters=TEAL, flip=1)
@model("home_c_2", occlusion=1.3, level=2, cloth=PLUM, shutters=TEAL, flip=1)
@model("home_d_1", occlusion=1.3, level=1, cloth=CORAL, shutters=TEAL, flip=-1)
@model("home_d_2", occlusion=1.3, level=2, cloth=CORAL, shutters=TEAL, flip=-1)
@model("home_e_1", occlusion=1.3, level=1, cloth="#3E9B68", shutters=CORAL, flip=1)
@model("home_e_2", occlusion=1.3, level=2, cloth="#3E9B68", shutters=CORAL, flip=1)
def young_home(m, level, cloth, shutters, flip):
    """Builds a hut under cloth in the house's own colour. Higher levels add shutters, an awning and pots on the
    roof."""
    hut(m, level, cloth, shutters, flip)
    if level == 1:
        cloth_roof(m, cloth, place(0, 0, 2.28))
        return
    pot(m, "#D9703F", .8, place(-1.2, .75, 2.25))
    pot(m, TEAL_DARK, .62, place(1.25, -.5, 2.25))
    crate(m, .55, place(.6 * flip, .5, 2.25, rz=20))


@model("home_b_3", occlusion=1.3)
def home_b(m):
    """Builds a house with a tiled roof and a balcony with washing."""
    hut(m, 3, TEAL, CORAL, -1)
    walls(m, 2.5, 1.7, 1.3, place(-.25, .42, 2.15))
    window(m, place(.3, -.45, 2.5), .44, .66, shutters=CORAL)
    window(m, place(-.8, -.45, 2.5), .44, .66, shutters=CORAL)
    tiles(m, 2.9, 2.1, .95, CORAL_DARK, CORAL_LIGHT, place(-.25, .42, 3.5))
    for i in range(6):
        m.box(.07, .07, .42, WOOD, bevel=.015, top=WOOD_LIGHT, at=place(-1.4 + i * .56, -1.18, 2.26))
    m.box(3.0, .1, .09, WOOD, bevel=.025, top=WOOD_LIGHT, at=place(0, -1.18, 2.64))
    for x, tone in ((-.9, GOLD), (.1, TRIM), (.75, PINK)):
        m.box(.42, .13, .36, tone, bevel=.03, top=mix(tone, TRIM, .3), at=place(x, -1.2, 2.4))


@model("home_c_3", occlusion=1.3)
def home_c(m):
    """Builds a house with two plum domes of different size."""
    hut(m, 3, PLUM, TEAL, 1)
    walls(m, 1.8, 1.7, 1.25, place(-.62, .3, 2.15))
    window(m, place(-.62, -.54, 2.5), .46, .66)
    dome(m, .78, place(-.62, .3, 3.46), PLUM, PLUM_LIGHT)
    m.lathe([(.6, 0), (.6, .6), (.66, .64), (.66, .76), (0, .76)], PLASTER, sides=14, top=TRIM, at=place(.95, .5, 2.2))
    dome(m, .5, place(.95, .5, 2.92), PLUM, PLUM_LIGHT)
    pot(m, "#D9703F", .72, place(.75, -.75, 2.25))
    pot(m, TEAL_DARK, .5, place(1.25, -.8, 2.25))


@model("home_d_3", occlusion=1.3)
def home_d(m):
    """Builds a house with a round tower at its corner, under a pointed roof."""
    hut(m, 3, CORAL, TEAL, -1)
    with m.inside(place(-.85, .35, 2.1)):
        m.lathe([(.98, 0), (.93, 1.0), (.9, 1.9)], PLASTER, sides=18, top=PLASTER_LIGHT)
        m.lathe([(.88, 1.8), (1.06, 1.86), (1.08, 2.04), (.9, 2.1)], TRIM, sides=18)
        m.lathe([(1.2, 2.02), (1.22, 2.1), (.82, 2.6), (.42, 3.25), (.1, 3.9), (0, 3.95)], TEAL_DARK, sides=18,
                top=TEAL_LIGHT)
        m.ball(.13, GOLD, segments=8, rings=6, top=GOLD_LIGHT, at=place(z=3.98))
        window(m, place(0, -.92, .75), .46, .72)
        window(m, place(rz=62) @ place(0, -.92, .75), .4, .6)
    for x in (.45, 1.35):
        m.cylinder(.05, 1.2, WOOD, sides=6, bevel=0, top=WOOD_LIGHT, at=place(x, -1.0, 2.25))
        m.cylinder(.05, 1.5, WOOD, sides=6, bevel=0, top=WOOD_LIGHT, at=place(x, 1.0, 2.25))
    for i in range(5):
        tone = CORAL if i % 2 == 0 else TRIM
        m.box(.26, 2.3, .06, tone, bevel=.02, top=mix(tone, TRIM, .15), at=place(.38 + i * .26, 0, 3.55, rx=8))
    pot(m, "#D9703F", .7, place(.95, -.4, 2.25))


@model("home_e_3", occlusion=1.3)
def home_e(m):
    """Builds a house with a garden on its roof and a small coral dome."""
    hut(m, 3, "#3E9B68", CORAL, 1)
    walls(m, 1.6, 1.5, 1.2, place(.72, .45, 2.15))
    window(m, place(.72, -.29, 2.45), .44, .64)
    dome(m, .7, place(.72, .45, 3.4), CORAL_DARK, "#FF9A6B")
    random = Random(4)
    m.box(1.5, 2.2, .22, WOOD_DARK, bevel=.04, top=WOOD, at=place(-.85, .05, 2.22))
    for i in range(9):
        x, y = -1.3 + i % 3 * .45, -.7 + i // 3 * .7
        m.ball((.3, .3, .26), LEAF_DARK, segments=8, rings=6, top=LEAF_LIGHT,
               at=place(x, y, 2.55 + random.uniform(0, .15)))
        m.ball(.09, (PINK, GOLD, TRIM)[i % 3], segments=6, rings=4, top=TRIM, at=place(x + .05, y - .16, 2.82))
    for i in range(5):          # plants that hang over the rim and down the wall
        m.ball((.26, .17, .3), LEAF_DARK, segments=8, rings=6, top=LEAF,
               at=place(-1.45 + i * .3, -1.42, 2.12 - i % 2 * .26))
