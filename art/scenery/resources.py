"""Resources that the hero breaks. Each consists of numbered pieces, of which _1 breaks off first, and of remains
(_rest) that lie there until the resource grows back."""
from math import atan2, cos, hypot, pi, radians, sin
from random import Random

from mathutils import Vector

from kit import *
from .catalogue import around, model
from .plants import leaf
from .ruins import BRICK, BRICK_LIGHT

BARK, BARK_LIGHT = "#8F5B48", "#D3A183"
FRESH_WOOD = "#F2C88C"


def splinters(m, count, radius, colour=WOOD, top=WOOD_LIGHT):
    """Builds chips of wood on the ground."""
    random = Random(count)
    for angle in around(count):
        spot = place(random.uniform(.3, 1) * radius, rz=random.uniform(0, 180))
        with m.inside(place(rz=angle + random.uniform(-25, 25)) @ spot):
            m.box(random.uniform(.2, .42), .09, .06, colour, bevel=.02, top=top, jitter=.08)


def pebbles(m, count, radius, colour=STONE, top=STONE_LIGHT):
    random = Random(count)
    for angle in around(count):
        size = random.uniform(.08, .17)
        m.rock((size * 1.2, size, size * .8), colour, seed=round(angle), points=9, bevel=.025, top=top,
               at=place(rz=angle + random.uniform(-20, 20)) @ place(random.uniform(.6, 1) * radius, 0, .03))


# stone

@model("boulder_1", size=1, stones=slice(3, 4))
@model("boulder_2", size=1, stones=slice(1, 3))
@model("boulder_3", size=1, stones=slice(0, 1))
@model("path_boulder_1", size=1.55, stones=slice(3, 5))
@model("path_boulder_2", size=1.55, stones=slice(1, 3))
@model("path_boulder_3", size=1.55, stones=slice(0, 1))
def boulder(m, size, stones):
    """Builds one piece of a boulder. The first piece consists of the topmost stones."""
    pile = [((.55, .48, .46), (-.3, .16, .08), 9), ((.48, .44, .44), (.5, -.16, .08), 7),
            ((.78, .66, .72), (-.08, .12, .3), 18),
            ((.5, .46, .44), (.08, .08, .96), 16), ((.42, .38, .4), (-.7, -.28, .06), 3)]
    for radii, (x, y, z), seed in pile[stones]:
        m.rock([r * size for r in radii], STONE, seed=seed, points=10, bevel=.06 * size, top=STONE_LIGHT, jitter=.04,
               at=place(x * size, y * size, z * size))


@model("boulder_rest", occlusion=.3, radius=.6)
@model("path_boulder_rest", occlusion=.3, radius=1)
def boulder_rest(m, radius):
    pebbles(m, round(9 * radius), radius)


@model("rubble_1", rows=(1, 2))
@model("rubble_2", rows=(0,))
def rubble(m, rows):
    """Builds a heap of bricks with a piece of a fallen wall on it."""
    random = Random(4 + len(rows))
    for row in rows:
        for angle in around(9 - 3 * row, 25 * row):
            m.box(.36, .26, .2, BRICK, bevel=.05, top=BRICK_LIGHT, jitter=.09,
                  at=place(z=row * .2, rz=angle) @ place(.6 - .22 * row, 0, 0, random.uniform(-14, 14), 18,
                                                         random.uniform(0, 180)))
    if 0 in rows:
        m.box(.7, .4, .24, PLASTER, bevel=.07, top=PLASTER_LIGHT, at=place(.05, 0, .08, rx=8, rz=24))
    else:
        m.box(.85, .34, .75, PLASTER, bevel=.08, top=PLASTER_LIGHT, at=place(-.1, .1, .2, rx=-14, ry=16, rz=12))
        m.box(.5, .4, .16, TRIM, bevel=.05, at=place(.08, .28, .92, rx=-14, ry=16, rz=12))


@model("rubble_rest", occlusion=.3)
def rubble_rest(m):
    pebbles(m, 7, .6, BRICK, BRICK_LIGHT)


# pieces of a fallen roof; they are wide and flat, so that nobody mistakes them for the arms of the villager below

@model("beams_1", pieces=((-.35, -.3, .3, 24, 12, 2), (.5, .12, .42, -50, -14, 1)))
@model("beams_2", pieces=((-.1, .3, .1, 78, 7, 1), (.35, -.35, .06, -12, 4, 0)))
def beams(m, pieces):
    """Builds boards side by side, some of them still with rows of tiles."""
    for x, y, z, turn, tilt, rows in pieces:
        with m.inside(place(x, y, z, ry=tilt, rz=turn)):
            for i, length in enumerate((1.25, 1.5, 1.1)):
                m.box(length, .27, .08, WOOD_DARK, bevel=.025, top=WOOD, jitter=.08,
                      at=place((i - 1) * .08, (i - 1) * .28))
            for row in range(rows):
                for i in range(3):
                    m.box(.36, .27, .07, CORAL_DARK, bevel=.03, top=CORAL, jitter=.06,
                          at=place(-.35 + row * .3, (i - 1) * .28, .08, ry=-8))


@model("beams_rest", occlusion=.3)
def beams_rest(m):
    pebbles(m, 6, .6, WOOD, WOOD_LIGHT)


# wood

@model("dry_tree_1")
def dry_tree_crown(m):
    m.tube([(0, 0, 1.3), (-.02, .015, 1.55), (-.04, .03, 1.75)], [.22, .21, .2], BARK, sides=10, steps=2,
           top=BARK_LIGHT)
    for angle, start, length, rise in ((15, 1.5, .95, .75), (135, 1.6, .8, .95), (250, 1.35, .9, .5),
                                       (320, 1.7, .6, 1.0)):
        with m.inside(place(-.02, .02, start, rz=angle)):
            m.tube([(0, 0, 0), (length * .5, 0, rise * .35), (length, .1, rise)], [.16, .12, .06], BARK, sides=8,
                   steps=2, top=BARK_LIGHT)
            m.tube([(length * .55, 0, rise * .4), (length * .75, -.25, rise * .6),
                    (length * .95, -.36, rise * .62)], [.07, .05, .03], BARK_LIGHT, sides=6, steps=1)
            for x, y, z, turn in ((length, .1, rise, 0), (length, .1, rise, 130), (length, .1, rise, 240),
                                  (length * .95, -.36, rise * .62, 290)):
                leaf(m, .42, .11, rise=.12, droop=.3, foot="#B9623A", tip="#F0A052", at=place(x, y, z, rz=turn),
                     rings=4)


@model("dry_tree_2")
def dry_tree_trunk(m):
    m.tube([(.03, 0, .65), (.02, .01, 1), (-.03, .02, 1.35)], [.28, .25, .22], BARK, sides=10, steps=2, top=BARK_LIGHT)
    m.cylinder(.17, .05, FRESH_WOOD, sides=10, bevel=.015, at=place(-.03, .02, 1.53))


@model("dry_tree_3")
def dry_tree_foot(m):
    m.tube([(0, 0, 0), (.04, 0, .35), (.02, .01, .7)], [.34, .3, .26], BARK, sides=10, steps=2, top=BARK_LIGHT)
    m.cylinder(.21, .05, FRESH_WOOD, sides=10, bevel=.015, at=place(.02, .01, .92))
    for angle in around(5, 10):
        m.tube([(.1, 0, .25), (.32, 0, .08), (.46, 0, .0)], [.16, .13, .08], BARK, sides=7, steps=2, at=place(rz=angle))


@model("dry_tree_rest", occlusion=.4)
def dry_tree_rest(m):
    m.cylinder(.3, .22, BARK, radius_top=.25, sides=10, bevel=.03, top=BARK_LIGHT)
    m.cylinder(.2, .24, FRESH_WOOD, sides=10, bevel=.015)
    m.cylinder(.1, .25, WOOD_LIGHT, sides=8, bevel=0)
    splinters(m, 6, .65, BARK_LIGHT, FRESH_WOOD)


# the cart leans on the corner that has lost its wheel
CART = place(0, 0, .3, ry=11)


def wheel(m, at, spokes=8):
    """Builds a wheel, 0.9 m across, that lies on the ground unless `at` turns it."""
    with m.inside(at):
        m.lathe([(.36, 0), (.43, 0), (.45, .03), (.45, .07), (.43, .1), (.36, .1), (.34, .07), (.34, .03), (.36, 0)],
                WOOD_DARK, sides=16, top=WOOD)
        for angle in around(spokes):
            m.box(.32, .06, .05, WOOD_LIGHT, bevel=.015, at=place(rz=angle) @ place(.22, 0, .025))
        m.cylinder(.1, .16, GOLD_DARK, sides=8, bevel=.03, top=GOLD, at=place(z=-.03))


@model("broken_cart_1")
def broken_cart_load(m):
    """Builds the broken cart's load: sacks, rails and loose wheels."""
    with m.inside(CART):
        for side, foot in ((-1, .33), (1, .12), (1, .33)):
            m.box(1.46, .08, .16, CORAL_DARK, bevel=.03, top=CORAL if foot < .2 else CORAL_LIGHT, jitter=.04,
                  at=place(0, side * .53, foot))
        for x in (-.6, .6):
            m.box(.1, .13, .48, WOOD_DARK, bevel=.03, top=WOOD, at=place(x, .53, .05))
        m.box(.08, 1.0, .3, WOOD, bevel=.03, top=WOOD_LIGHT, at=place(-.7, 0, .12))
        m.ball((.3, .26, .26), "#E3C08F", segments=10, rings=7, top=TRIM, at=place(-.35, .18, .34))
        m.ball((.09, .09, .1), "#E3C08F", segments=7, rings=5, top=TRIM, at=place(-.35, .18, .62))
        m.ball((.26, .24, .22), "#D9A878", segments=10, rings=7, top=TRIM, at=place(-.3, -.24, .3))
    wheel(m, place(-.35, .68, .45, rx=90))
    wheel(m, place(.78, -.72, .1, rx=16, ry=-14), spokes=5)
    m.tube([(.6, -.15, .22), (1.15, -.15, .12), (1.35, -.1, .06)], .05, WOOD, sides=7, steps=1)


@model("broken_cart_2")
def broken_cart_floor(m):
    with m.inside(CART):
        for i in range(5):
            m.box(1.45, .2, .08, WOOD, bevel=.025, top=WOOD_LIGHT, jitter=.08, at=place(0, (i - 2) * .21, .05))
        m.box(1.5, .1, .1, WOOD_DARK, bevel=.03, at=place(0, -.3, -.04))
        m.box(1.5, .08, .17, CORAL_DARK, bevel=.03, top=CORAL, jitter=.04, at=place(0, -.53, .12))
        for x in (-.6, .6):
            m.box(.1, .13, .48, WOOD_DARK, bevel=.03, top=WOOD, at=place(x, -.53, .05))
    wheel(m, place(-.35, -.66, .45, rx=90, ry=10))


@model("broken_cart_rest", occlusion=.3)
def broken_cart_rest(m):
    splinters(m, 8, .7)
    m.box(.7, .18, .07, CORAL_DARK, bevel=.025, top=CORAL, at=place(.1, -.15, .03, rz=28))


# sand

@model("dune_heap_1", occlusion=.6)
def dune_heap(m):
    """Builds a heap of sand that the wind has shaped into a spiral."""
    def combed(point):
        away = min(1, hypot(point.x, point.y))
        height = .5 * (1 - away ** 4) ** .6 + .5 * (1 - away) ** 1.4
        wave = .36 * sin(4 * atan2(point.y, point.x) + 7 * away) * away * (1 - away)
        return Vector((point.x, point.y, height + wave if point.z > 0 else 0))
    m.ball((.95, .85, .74), SAND, segments=24, rings=17, warp=combed, top="#FFD58E")
    clods(m, 6, 1.05)


@model("dune_heap_rest", occlusion=.3)
def dune_heap_rest(m):
    clods(m, 8, .6)


def clods(m, count, radius):
    random = Random(count)
    for angle in around(count):
        size = random.uniform(.06, .13)
        m.ball((size, size, size * .8), SAND, segments=8, rings=5, top=SAND_LIGHT,
               at=place(z=size * .4, rz=angle) @ place(random.uniform(.5, 1) * radius))


# chests; a lid turns around 0, which is at the upper back edge of the chest's body

WIDTH, DEPTH, HEIGHT = .98, .64, .48
OAK = dict(wood=WOOD, light=WOOD_LIGHT, metal=GOLD_DARK, shine=GOLD)
IVORY = dict(wood="#E8D2C0", light=TRIM, metal=TEAL_DARK, shine=TEAL_LIGHT)
BLUE = dict(wood="#2F66B8", light="#74AEEB", metal=STEEL, shine=STEEL_LIGHT)
GREEN = dict(wood=LEAF_DARK, light=LEAF_LIGHT, metal=GOLD_DARK, shine=GOLD)
GOLDEN = dict(wood=GOLD_DARK, light=GOLD_LIGHT, metal="#A92F62", shine=GEM_LIGHT)


@model("chest_wood_body", occlusion=.5, **OAK)
@model("chest_white_body", occlusion=.5, **IVORY)
@model("chest_blue_body", occlusion=.5, **BLUE)
@model("chest_green_body", occlusion=.5, **GREEN)
@model("chest_gold_body", occlusion=.5, **GOLDEN)
def chest_body(m, wood, light, metal, shine):
    board = .08
    for side in (-1, 1):
        m.box(WIDTH, board, HEIGHT, wood, bevel=.025, top=light, at=place(0, side * (DEPTH - board) / 2))
        m.box(board, DEPTH, HEIGHT, wood, bevel=.025, top=light, at=place(side * (WIDTH - board) / 2))
        for front in (-1, 1):
            m.box(.15, .09, HEIGHT + .01, metal, bevel=.025, top=shine, at=place(side * .32, front * (DEPTH / 2 - .01)))
        m.box(.09, .3, .1, metal, bevel=.025, top=shine, at=place(side * WIDTH / 2, 0, .2))
    m.box(WIDTH - .1, DEPTH - .1, .3, GOLD_DARK, bevel=0)
    for i, angle in enumerate(around(9)):
        m.cylinder(.09, .035, GOLD_DARK, sides=8, bevel=.01, top=GOLD,
                   at=place(.3 * cos(radians(angle)), .15 * sin(radians(angle)), .3, rx=20 * sin(i),
                            ry=25 * cos(i * 2)))


@model("chest_wood_lid", occlusion=.4, ground=False, **OAK)
@model("chest_white_lid", occlusion=.4, ground=False, **IVORY)
@model("chest_blue_lid", occlusion=.4, ground=False, **BLUE)
@model("chest_green_lid", occlusion=.4, ground=False, **GREEN)
@model("chest_gold_lid", occlusion=.4, ground=False, **GOLDEN)
def chest_lid(m, wood, light, metal, shine):
    def vault(swell):
        """Returns the outline of the lid from the side. Its hinge is at 0."""
        half = DEPTH / 2
        curve = [(-half - (half + swell) * cos(turn), .05 + (.3 + swell) * sin(turn) ** .8)
                 for turn in (pi * i / 8 for i in range(1, 8))]
        return [(-DEPTH - swell, 0), *curve, (swell, 0)]
    with m.inside(place(rz=90)):
        m.slab(vault(0), WIDTH, wood, bevel=.03, top=light)
        for side in (-1, 1):
            m.slab(vault(.025), .15, metal, bevel=.025, top=shine, at=place(0, side * .32))
    m.box(.2, .1, .22, metal, bevel=.03, top=shine, at=place(0, -DEPTH - .02, -.08))
    m.ball((.035, .02, .045), "#5B3557", segments=7, rings=5, at=place(0, -DEPTH - .075, .03))


@model("i_chest", occlusion=.5, **OAK)
def chest(m, **looks):
    chest_body(m, **looks)
    with m.inside(place(0, .36, .49)):
        chest_lid(m, **looks)
