"""The village's kitchen and its tables."""
from kit import *
from scenery.catalogue import around, model
from scenery.houses import awning, dome, lantern


def bowl(m, at, soup="#F2954A"):
    with m.inside(at):
        m.lathe([(.07, 0), (.14, .05), (.17, .12), (.14, .12), (0, .1)], TRIM, sides=10)
        m.cylinder(.14, .01, soup, sides=9, bevel=0, top="#FFC07A", at=place(z=.105))


@model("table", occlusion=.6)
def table(m):
    """Builds a round table with three bowls and four stools."""
    m.cylinder(.14, .62, WOOD_DARK, radius_top=.1, sides=8, bevel=0, top=WOOD)
    m.cylinder(.72, .1, WOOD, sides=18, bevel=.035, top=WOOD_LIGHT, at=place(z=.62))
    m.lathe([(.5, .725), (.52, .73), (.26, .735), (0, .735)], CORAL, sides=8, top=CORAL_LIGHT)
    for angle in (20, 150, 265):
        bowl(m, place(rz=angle) @ place(.48, 0, .72))
    m.lathe([(.07, 0), (.1, .08), (.05, .2), (.07, .26), (0, .26)], TEAL_DARK, sides=9, top=TEAL_LIGHT,
            at=place(0, 0, .73))
    for angle, tone in ((45, CORAL), (135, TEAL), (225, GOLD), (315, TEAL)):
        with m.inside(place(rz=angle) @ place(1.15)):
            m.cylinder(.2, .36, WOOD, radius_top=.24, sides=9, bevel=.03, top=WOOD_LIGHT)
            m.ball((.25, .25, .08), mix(tone, CORAL_DARK, .15), segments=10, rings=5, top=mix(tone, TRIM, .3),
                   at=place(z=.4))


@model("kitchen_1", occlusion=1.2, level=1)
@model("kitchen_2", occlusion=1.2, level=2)
@model("kitchen_3", occlusion=1.2, level=3)
@model("kitchen_4", occlusion=1.2, level=4)
def kitchen(m, level):
    """Builds an open kitchen, with the oven at the back and a large pot of soup in front, where the player can see
    it."""
    m.box(4.8, 3.6, .16, PAVING, bevel=.06, cuts=1, top=PAVING_LIGHT)
    with m.inside(place(-1.3, .7, .12)):        # the oven
        m.lathe([(1.12, 0), (1.12, .55), (1.02, .6), (.95, 1.05), (.7, 1.5), (.3, 1.78), (0, 1.82)], "#D98A6A",
                sides=18, top="#F7D2B4")
        m.lathe([(1.1, .5), (1.2, .54), (1.2, .68), (1.0, .72)], TRIM, sides=18)
        with m.inside(place(0, -1.0, .3)):
            m.slab([(-.46, 0), (.46, 0), (.46, .42), (.3, .7), (0, .8), (-.3, .7), (-.46, .42)], .26, STONE,
                   bevel=.05, top=TRIM)
            m.lift = 1
            m.slab([(-.3, .08), (.3, .08), (.3, .4), (.18, .56), (0, .62), (-.18, .56), (-.3, .4)], .32, "#FF7A2E",
                   bevel=.02, top="#FFD04F")
            m.lift = 0
        for x in (-.25, .05, .32):
            m.ball((.17, .13, .1), "#D98F4A", segments=8, rings=5, top="#FFD79A", at=place(x, -1.2, .4))
        tall = 2.2 if level > 1 else 1.5
        m.box(.56, .56, tall, PLASTER, bevel=.06, cuts=1, top=PLASTER_LIGHT, at=place(0, .5, 1.1))
        m.box(.76, .76, .2, TRIM, bevel=.06, at=place(0, .5, 1.02 + tall))
        m.box(.4, .4, .22, CORAL_DARK, bevel=.05, top=CORAL_LIGHT, at=place(0, .5, 1.2 + tall))
    with m.inside(place(.95, -1.0, .14)):       # the pot
        for angle in around(7):
            m.rock((.2, .16, .16), STONE, seed=int(angle), points=9, bevel=.04, top=STONE_LIGHT,
                   at=place(rz=angle) @ place(.58))
        m.lift = 1
        for angle in around(5):
            m.ball((.13, .13, .2), "#FF7A2E", segments=6, rings=5, top="#FFD04F",
                   at=place(rz=angle) @ place(.3, 0, .12))
        m.lift = 0
        # low enough for a cook who stands behind it
        m.lathe([(.3, .2), (.6, .3), (.68, .5), (.62, .7), (.72, .76), (.72, .84), (.6, .84), (.58, .76), (0, .76)],
                "#7E4560", sides=18, top="#B26E86")
        m.cylinder(.6, .02, "#F08A3A", sides=18, bevel=0, top="#FFB25E", at=place(z=.77))
        for x, y, tone in ((.2, .1, GOLD), (-.22, .16, LEAF_LIGHT), (.05, -.28, CORAL), (-.28, -.16, GOLD),
                           (.34, -.18, LEAF_LIGHT)):
            m.ball((.09, .09, .05), tone, segments=7, rings=4, top=mix(tone, TRIM, .35), at=place(x, y, .8))
        for side in (-1, 1):
            m.tube([(side * .64, -.12, .62), (side * .84, 0, .66), (side * .64, .12, .62)], .045, GOLD_DARK, sides=6,
                   steps=2, top=GOLD)
    m.box(1.5, .6, .82, WOOD, bevel=.05, top=WOOD_LIGHT, at=place(1.35, 1.2, .12))       # the counter
    m.box(1.7, .74, .1, TRIM, bevel=.04, at=place(1.35, 1.2, .92))
    for i in range(3):
        bowl(m, place(.9 + i * .45, 1.15, 1.02))
    if level == 1:
        for x in (-.1, 2.25):
            m.cylinder(.06, 2.2, WOOD, sides=7, bevel=0, top=WOOD_LIGHT, at=place(x, 1.5, .1))
        return
    awning(m, place(1.1, 1.95, 2.75), width=2.7, depth=1.25, stripes=9, colour=CORAL, poles=False)
    for x in (-.18, 2.36):
        m.cylinder(.07, 2.6, WOOD, sides=8, bevel=0, top=WOOD_LIGHT, at=place(x, 1.7, .1))
        m.cylinder(.06, 2.2, WOOD, sides=8, bevel=0, top=WOOD_LIGHT, at=place(x, .78, .1))
    if level == 2:
        return
    lantern(m, place(-.18, .62, 1.85))
    lantern(m, place(2.36, .62, 1.85))
    if level > 3:       # a dome over the oven, and flags
        dome(m, .62, place(-1.3, .7, 1.72))
        for i in range(7):
            tone = (CORAL, GOLD, TEAL, TRIM)[i % 4]
            m.slab([(-.17, 0), (.17, 0), (0, -.34)], .04, tone, bevel=0, top=mix(tone, TRIM, .2),
                   at=place(-.02 + i * .37, .45, 2.36))
    for i, tone in enumerate((CORAL, GOLD, LEAF, CORAL, TRIM)):        # food that dries under the roof
        m.ball((.07, .07, .15), tone, segments=6, rings=5, top=mix(tone, TRIM, .3), at=place(.15 + i * .46, .78, 2.05))
