"""Things in the playground, the scene in which developers try out every feature."""
from math import pi
from random import Random

from kit import *
from .catalogue import around, model

STRAW, STRAW_LIGHT = "#E2B04A", "#FFE08A"


@model("cart", occlusion=.5)
def cart(m):
    """Builds a small wagon full of pots that heads north."""
    for x in (-.62, .62):
        for y in (-.55, .55):
            with m.inside(place(x, y, .3, ry=90)):
                m.lathe([(.2, -.05), (.29, -.05), (.31, 0), (.29, .05), (.2, .05), (.2, -.05)], WOOD_DARK, sides=14,
                        top=WOOD)
                m.cylinder(.08, .14, GOLD_DARK, sides=8, bevel=.02, top=GOLD, at=place(z=-.07))
                for angle in (0, 60, 120):
                    m.box(.42, .05, .04, WOOD_LIGHT, bevel=0, at=place(z=-.02, rz=angle))
    m.box(1.1, 1.7, .1, WOOD, bevel=.03, top=WOOD_LIGHT, at=place(z=.38))
    for x in (-.53, .53):
        m.box(.07, 1.7, .34, CORAL_DARK, bevel=.02, top=CORAL_LIGHT, at=place(x, 0, .46))
    for y in (-.83, .83):
        m.box(1.1, .07, .34, CORAL_DARK, bevel=.02, top=CORAL_LIGHT, at=place(0, y, .46))
    for x, y, size, colour, light in ((-.24, -.45, .26, TEAL_DARK, TEAL_LIGHT),
                                      (.24, -.35, .23, "#C4703E", "#F0A86C"), (-.2, .15, .22, GOLD_DARK, GOLD_LIGHT),
                                      (.25, .25, .27, TEAL_DARK, TEAL_LIGHT), (-.05, .55, .2, "#C4703E", "#F0A86C")):
        m.lathe([(0, 0), (size * .6, 0), (size, size * .8), (size * .85, size * 1.7), (size * .5, size * 2),
                 (size * .62, size * 2.3), (size * .4, size * 2.2), (0, size * 1.9)],
                colour, sides=12, top=light, at=place(x, y, .48))
    m.tube([(0, .85, .42), (0, 1.2, .4), (0, 1.42, .62)], .045, WOOD_DARK, sides=6, steps=2, top=WOOD_LIGHT)
    m.ball(.075, GOLD, segments=8, rings=6, top=GOLD_LIGHT, at=place(0, 1.42, .65))


@model("pool", occlusion=.3)
def pool(m):
    """Builds a pool 8 m across in a ring of flat stones. The water is level with the ground."""
    for radius, tone in ((4.02, "#9BEFFF"), (3.82, "#42C6F0"), (3.4, "#35BCF0"), (2.7, "#2AADEC"), (1.8, "#239FE4")):
        m.cylinder(radius, .012, tone, sides=40, bevel=0, top=tone, at=place(z=.03 + (4.02 - radius) * .004))
    random = Random(5)
    for angle in around(26):
        m.box(2 * pi * 4.25 / 26 * .94, random.uniform(.5, .62), .14, STONE, bevel=.05, jitter=.06, top=STONE_LIGHT,
              at=place(rz=angle + random.uniform(-1, 1)) @ place(0, 4.25))
    for angle in around(13, 8):
        m.box(.26, .26, .03, TEAL_DARK, bevel=.01, top=TEAL_LIGHT, at=place(rz=angle) @ place(0, 4.25, .13, rz=45))


@model("jetty", occlusion=.5)
def jetty(m):
    """Builds a jetty that leads north over the water, with a fishing rod."""
    for i in range(7):
        m.box(1.5, .32, .07, WOOD, bevel=.02, jitter=.07, top=WOOD_LIGHT, at=place(0, i * .35 - 1, .17, rz=(-1) ** i))
    for x in (-.68, .68):
        for y in (-1, 1.05):
            m.cylinder(.09, .5, WOOD_DARK, sides=8, bevel=.02, top=WOOD_LIGHT, at=place(x, y))
    m.tube([(.55, .6, .2), (.6, 1.3, .95), (.62, 2.2, 1.5)], [.045, .035, .02], WOOD_DARK, sides=6, steps=2,
           top=WOOD_LIGHT)
    m.cylinder(.2, .3, STEEL, radius_top=.25, sides=12, bevel=.02, top=STEEL_LIGHT, at=place(-.45, -.5, .22))


@model("bobber", occlusion=.1, ground=False)
def bobber(m):
    """Builds a bobber that floats half in the water."""
    m.ball((.08, .08, .1), CORAL_DARK, segments=10, rings=8, top=TRIM)
    m.cylinder(.015, .1, WOOD_DARK, sides=5, bevel=0, top=WOOD_LIGHT, at=place(z=.08))


@model("big_drum", occlusion=.4)
def big_drum(m):
    """Builds a drum as high as a hip, tied with a rope."""
    m.lathe([(0, .02), (.5, 0), (.6, .3), (.56, .6), (0, .6)], CORAL_DARK, sides=18, top=CORAL_LIGHT)
    m.lathe([(0, .58), (.6, .56), (.61, .64), (.54, .67), (0, .67)], TRIM, sides=18, top="#FFFFFF")
    for height, radius in ((.05, .53), (.54, .6)):
        m.lathe([(radius - .05, height), (radius + .02, height), (radius + .02, height + .07),
                 (radius - .05, height + .07)], GOLD_DARK, sides=18, top=GOLD_LIGHT)
    ends = [place(rz=angle) @ place(0, .55 if i % 2 else .62, .1 if i % 2 else .54) for i,
            angle in enumerate(around(16))]
    m.tube([tuple(end.translation) for end in ends + ends[:1]], .018, WOOD_DARK, sides=4, steps=1, top=WOOD_LIGHT)


@model("sandpit", occlusion=.4)
def sandpit(m):
    """Builds a sandpit of 6 x 4.5 m with a frame of beams, a bucket and a spade."""
    for y in (-2.36, 2.36):
        m.box(6.5, .26, .36, WOOD, bevel=.05, top=WOOD_LIGHT, at=place(0, y))
    for x in (-3.12, 3.12):
        m.box(.26, 4.6, .36, WOOD, bevel=.05, top=WOOD_LIGHT, at=place(x))
        for y in (-2.36, 2.36):
            m.cylinder(.22, .46, CORAL_DARK, sides=10, bevel=.05, top=CORAL_LIGHT, at=place(x, y))
    with m.inside(place(3.55, -1.6)):
        m.lathe([(0, 0), (.17, 0), (.24, .36), (.27, .37), (.25, .4), (.2, .38), (0, .34)], TEAL_DARK, sides=13,
                top=TEAL_LIGHT)
        m.ball((.2, .2, .1), SAND, segments=10, rings=5, top=SAND_LIGHT, at=place(z=.36))
    m.tube([(3.5, -.75, .04), (3.62, -.2, .07)], .035, WOOD_DARK, sides=6, steps=1, top=WOOD_LIGHT)
    m.box(.24, .3, .05, CORAL_DARK, bevel=.02, top=CORAL_LIGHT, at=place(3.46, -.92, .02, rz=-12))


@model("sand_clod", occlusion=.2, ground=False)
def sand_clod(m):
    """Builds a part of the rim around a dent in the sand, 1 m wide."""
    m.ball((.5, .34, .26), SAND, segments=9, rings=6, top=SAND_LIGHT)


@model("cube", occlusion=.3, ground=False)
def cube(m):
    """Builds a white cube with sides of 1 m. Its middle is at 0."""
    m.box(1, 1, 1, "#F2EEF2", bevel=.1, top="#FFFFFF", at=place(z=-.5))


@model("i_fish", occlusion=.3)
def fish(m):
    """Builds a fish that swims east."""
    with m.inside(place(z=.42)):
        m.ball((.42, .17, .27), CORAL_DARK, segments=16, rings=10, top="#FFA24C")
        for lift in (-1, 1):
            m.slab([(-.34, 0), (-.68, lift * .3), (-.58, lift * .02)], .06, GOLD_DARK, bevel=.01, top=GOLD_LIGHT)
        m.slab([(-.16, .2), (-.12, .42), (.16, .22)], .05, GOLD_DARK, bevel=.01, top=GOLD_LIGHT)
        for x in (-.08, .08):
            m.ball((.04, .175, .24), TRIM, segments=8, rings=8, at=place(x))
        for side in (-1, 1):
            m.ball((.07, .04, .07), "#FFFFFF", segments=9, rings=6, at=place(.26, side * .125, .06))
            m.ball((.04, .03, .045), EYE, segments=8, rings=6, at=place(.275, side * .155, .06))
