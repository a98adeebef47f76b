"""Resources that need a better pickaxe. Each consists of numbered pieces, of which _1 breaks off first, and of
remains (_rest) that lie there until the resource grows back."""
from math import cos, radians, sin
from random import Random

from kit import *
from .catalogue import around, model
from .resources import BARK, BARK_LIGHT, FRESH_WOOD, pebbles, splinters

IRON, IRON_LIGHT, IRON_SHINE = "#7B2F3B", "#CF6558", "#F0A58E"
RUST, RUST_LIGHT = "#7C4A38", "#B5764C"
BASALT, BASALT_LIGHT = "#5D4A66", "#A592B4"
MOSS, MOSS_LIGHT = "#6B8F3E", "#B6CF62"


# a giant tree that fell long ago; it is chopped up from its crown to its roots

@model("old_trunk_1", part=0)
@model("old_trunk_2", part=1)
@model("old_trunk_3", part=2)
@model("old_trunk_1_alive", part=0, alive=True)
@model("old_trunk_2_alive", part=1, alive=True)
@model("old_trunk_3_alive", part=2, alive=True)
def old_trunk(m, part, alive=False):
    """Builds a piece of the fallen tree. On green land, its twigs have leaves again and its moss blooms."""
    start, length, thick = [(.62, .68, .44), (-.12, .72, .5), (-.86, .72, .56)][part]
    with m.inside(place(start, 0, thick * .92, ry=90)):
        m.cylinder(thick, length, BARK, radius_top=thick * .9, sides=11, bevel=.05, top=BARK_LIGHT, jitter=.05)
        m.cylinder(thick * .78, .04, FRESH_WOOD, radius_top=thick * .74, sides=11, bevel=.01, at=place(z=length - .01))
        m.cylinder(thick * .42, .05, WOOD_LIGHT, sides=9, bevel=0, at=place(z=length))
    random = Random(part)
    for i in range(3):
        x = start + .12 + i * .22
        y = random.uniform(-.16, .1)
        m.ball((.2, .26, .1), MOSS, segments=8, rings=5, top=MOSS_LIGHT, at=place(x, y, thick * 1.82))
        if alive:
            for turn in around(3, i * 50):
                m.ball(.07, GEM if i % 2 else GOLD, segments=5, rings=3, top=TRIM,
                       at=place(x, y, thick * 1.82 + .09) @ place(rz=turn) @ place(.12))
    if part == 0:
        m.tube([(1, 0, .75), (1.05, .1, 1.15), (1.3, .16, 1.4)], [.14, .11, .07], BARK, sides=7, steps=2,
               top=BARK_LIGHT)
        if alive:
            sprout(m, 1.25, .15, 1.45)
    if part == 1:
        for x, z, size in ((.1, .55, .17), (.36, .4, .13)):
            m.cylinder(.05, .16, TRIM, sides=6, bevel=0, at=place(x, -.5, z, rx=60))
            m.ball((size, size, size * .6), CORAL_DARK, segments=9, rings=5, top=CORAL_LIGHT,
                   at=place(x, -.62, z + .08, rx=35))
    if part == 2:
        m.tube([(-.5, .2, .85), (-.55, .3, 1.2), (-.75, .32, 1.42)], [.15, .12, .08], BARK, sides=7, steps=2,
               top=BARK_LIGHT)
        if alive:
            sprout(m, -.72, .3, 1.48)


def sprout(m, x, y, z):
    for dx, dy, dz, size in ((0, 0, .12, .46), (.32, -.14, -.06, .32), (-.3, -.1, -.08, .34)):
        m.ball((size, size, size * .8), LEAF_DARK, segments=9, rings=6, top=LEAF_LIGHT,
               at=place(x + dx, y + dy, z + dz))


@model("old_trunk_4")
def old_trunk_roots(m):
    with m.inside(place(-1.2, 0, .56, ry=90)):
        m.cylinder(.64, .36, BARK, radius_top=.58, sides=11, bevel=.06, top=BARK_LIGHT)
        m.cylinder(.46, .04, FRESH_WOOD, sides=11, bevel=.01, at=place(z=.35))
    for angle in around(7, 12):
        with m.inside(place(-1.15, 0, .56, rx=angle)):
            m.tube([(0, 0, .32), (-.3, 0, .62), (-.42, .06, .95)], [.18, .13, .06], BARK, sides=7, steps=2,
                   top=BARK_LIGHT)


@model("old_trunk_rest", occlusion=.3)
def old_trunk_rest(m):
    splinters(m, 11, 1.1, BARK_LIGHT, FRESH_WOOD)
    m.ball((.3, .24, .07), MOSS, segments=8, rings=5, top=MOSS_LIGHT, at=place(-.2, .1, .02))


# violet ore with red nuggets

@model("iron_vein_1", stones=slice(4, 6))
@model("iron_vein_2", stones=slice(2, 4))
@model("iron_vein_3", stones=slice(1, 2))
@model("iron_vein_4", stones=slice(0, 1))
def iron_vein(m, stones):
    """Builds one piece of the ore. The first piece consists of the topmost stones."""
    pile = [((.86, .7, .5), (0, .04, .12), 5), ((.6, .52, .62), (-.3, .12, .58), 8), ((.5, .46, .56), (.4, .1, .5), 14),
            ((.36, .34, .4), (.72, -.28, .12), 3), ((.42, .36, .5), (-.16, .1, 1.18), 21), ((.28, .26, .32),
                                                                                            (.42, .06, 1.08), 12)]
    for radii, (x, y, z), seed in pile[stones]:
        m.rock(radii, ORE, seed=seed, points=10, bevel=.06, top=ORE_LIGHT, jitter=.04, at=place(x, y, z))
        random = Random(seed)
        for angle in (205, 258, 318):
            turn, lift = radians(angle + random.uniform(-14, 14)), radians(random.uniform(12, 62))
            spot = (x + radii[0] * .86 * cos(turn) * cos(lift), y + radii[1] * .86 * sin(turn) * cos(lift),
                    z + radii[2] * .86 * sin(lift))
            size = random.uniform(.13, .2)
            m.rock((size, size, size), IRON, seed=angle, points=8, bevel=.025, top=IRON_LIGHT, at=place(*spot))
            m.ball((.035, .03, .035), IRON_SHINE, segments=5, rings=3,
                   at=place(spot[0] - .03, spot[1] - size * .72, spot[2] + size * .5))


@model("iron_vein_rest", occlusion=.3)
def iron_vein_rest(m):
    pebbles(m, 7, .8, ORE, ORE_LIGHT)
    pebbles(m, 4, .45, IRON, IRON_LIGHT)


# six-sided columns, as cooled lava forms them

@model("basalt_1", columns=slice(0, 2))
@model("basalt_2", columns=slice(2, 5))
@model("basalt_3", columns=slice(5, 8))
@model("basalt_4", columns=slice(8, 13))
def basalt(m, columns):
    """Builds one piece of the columns. The first piece consists of the tallest ones."""
    heights = [(0, .1, 2.1), (-.46, .36, 1.85), (.46, .36, 1.6), (-.46, -.16, 1.45), (.02, .62, 1.7),
               (.48, -.16, 1.15), (0, -.42, 1),
               (-.92, .1, .95), (.94, .1, .75), (-.48, -.68, .6), (.48, -.68, .42), (-.94, -.42, .36), (.94, -.42, .3)]
    for x, y, height in heights[columns]:
        m.cylinder(.29, height, BASALT, radius_top=.27, sides=6, bevel=.05, top=BASALT_LIGHT, jitter=.07,
                   at=place(x, y, rz=30))
        m.cylinder(.19, .03, "#C3B2CF", sides=6, bevel=0, at=place(x, y, height, rz=30))


@model("basalt_rest", occlusion=.3)
def basalt_rest(m):
    for i, angle in enumerate(around(6, 15)):
        m.cylinder(.24, .08 + i % 3 * .05, BASALT, sides=6, bevel=.025, top=BASALT_LIGHT, jitter=.06,
                   at=place(rz=angle) @ place(.5))
    pebbles(m, 6, 1, BASALT, BASALT_LIGHT)


# an old steam engine: chimney, cabin, boiler and wheels

# its paint has faded, and rust runs down from every edge
FADED, FADED_LIGHT = "#7A5A4C", "#8FA394"
BLUSH, BLUSH_LIGHT = "#87493A", "#C08468"
BRASS, BRASS_LIGHT = "#80603A", "#B99A5C"


def engine_wheel(m, at, radius=.44):
    with m.inside(at):
        m.lathe([(radius * .74, 0), (radius * .95, 0), (radius, .03), (radius, .11), (radius * .95, .14),
                 (radius * .74, .14), (radius * .74, 0)],
                RUST, sides=14, top=RUST_LIGHT)
        for angle in around(5):
            m.box(radius * .8, .08, .07, RUST_LIGHT, bevel=.02, at=place(rz=angle) @ place(radius * .4, 0, .03))
        m.cylinder(.11, .2, BRASS, sides=8, bevel=.03, top=BRASS_LIGHT, at=place(z=-.02))


@model("iron_wreck_1")
def iron_wreck_top(m):
    with m.inside(place(0, 0, 0, ry=5)):
        m.lathe([(.13, 1.3), (.13, 1.62), (.24, 1.84), (.24, 1.92), (.17, 1.92), (.12, 1.7)], RUST, sides=12,
                top=RUST_LIGHT, at=place(.72))
        m.lathe([(.16, 1.3), (.18, 1.42), (.1, 1.54), (0, 1.57)], BRASS, sides=12, top=BRASS_LIGHT, at=place(.16))
        m.box(1, 1.16, .13, BLUSH, bevel=.05, top=BLUSH_LIGHT, at=place(-.72, 0, 1.72, ry=-6))


@model("iron_wreck_2")
def iron_wreck_cabin(m):
    with m.inside(place(0, 0, 0, ry=5)):
        for side in (-1, 1):
            m.box(.8, .1, .6, FADED, bevel=.03, top=FADED_LIGHT, at=place(-.72, side * .48, .62))
            for x in (-1.07, -.37):
                m.box(.11, .12, .56, FADED, bevel=.03, top=FADED_LIGHT, at=place(x, side * .48, 1.18))
        m.box(.1, .9, .62, FADED, bevel=.03, top=FADED_LIGHT, at=place(-1.08, 0, .62))


@model("iron_wreck_3")
def iron_wreck_boiler(m):
    with m.inside(place(0, 0, 0, ry=5)):
        with m.inside(place(-.32, 0, .95, ry=90)):
            m.cylinder(.43, 1.36, RUST, sides=14, bevel=.06, top=RUST_LIGHT)
            for z in (.12, .62, 1.1):
                m.lathe([(.43, 0), (.47, .02), (.47, .1), (.43, .12)], BRASS, sides=14, top=BRASS_LIGHT, at=place(z=z))
            m.cylinder(.3, .07, FADED, sides=12, bevel=.03, top=RUST_LIGHT, at=place(z=1.34))
        m.tube([(.9, -.45, 1.1), (.3, -.5, 1.14), (-.28, -.47, 1.08)], .04, RUST_LIGHT, sides=5, steps=1)


@model("iron_wreck_4")
def iron_wreck_wheels(m):
    m.box(2.3, .74, .2, FADED, bevel=.05, top=RUST_LIGHT, at=place(-.04, 0, .42, ry=5))
    for x, radius in ((.62, .36), (-.14, .36), (-.86, .46)):
        engine_wheel(m, place(x, -.42, radius * .86, rx=90), radius)
        m.cylinder(radius, .14, RUST, sides=14, bevel=.03, top=RUST_LIGHT, at=place(x, .56, radius * .86, rx=90))
    m.box(1.5, .06, .1, RUST_LIGHT, bevel=.02, at=place(-.1, -.62, .32, ry=3))
    m.slab([(-.2, 0), (.32, 0), (-.2, .42)], .8, BLUSH, bevel=.04, top=BLUSH_LIGHT, at=place(1.25, 0, .04))


@model("iron_wreck_rest", occlusion=.3)
def iron_wreck_rest(m):
    pebbles(m, 7, .9, RUST, RUST_LIGHT)
    engine_wheel(m, place(.2, .1, .02, rx=8), .34)
    m.box(.8, .16, .07, FADED, bevel=.02, top=FADED_LIGHT, at=place(-.45, -.25, .02, rz=35))
