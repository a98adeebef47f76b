"""The glassworks, where sand becomes glass."""
from kit import *
from scenery.catalogue import model
from scenery.houses import awning

PINK, PINK_LIGHT = "#E0479E", "#FFB2E0"


@model("glassworks_1", occlusion=1.2, level=1)
@model("glassworks_2", occlusion=1.2, level=2)
@model("glassworks_3", occlusion=1.2, level=3)
def glassworks(m, level):
    """Builds a glowing furnace with panes and bottles around it. Its chimney grows with the level."""
    m.box(4.6, 3.2, .14, PAVING, bevel=.05, cuts=1, top=PAVING_LIGHT)
    with m.inside(place(-.7, .35, .1)):
        m.lathe([(1.35, 0), (1.35, .7), (1.25, .76), (1.15, 1.4), (.8, 2.0), (.62, 2.2)], "#C77E62", sides=18,
                top="#F3C3A4")
        m.lathe([(1.32, .62), (1.44, .66), (1.44, .84), (1.22, .88)], TRIM, sides=18)
        tall = {1: 1.2, 2: 2.0, 3: 2.9}[level]
        m.lathe([(.62, 2.1), (.5, 2.1 + tall), (.46, 2.1 + tall)], "#C77E62", sides=14, top="#F7D8BE")
        for i in range(level):
            z = 2.3 + tall * (i + .5) / level
            m.lathe([(.5, z - .1), (.66, z - .06), (.66, z + .08), (.5, z + .12)], TEAL_DARK, sides=14, top=TEAL_LIGHT)
        m.lathe([(.44, 2.02 + tall), (.62, 2.06 + tall), (.64, 2.26 + tall), (.42, 2.28 + tall), (.4, 2.16 + tall),
                 (0, 2.1 + tall)], TRIM, sides=14)
        with m.inside(place(0, -1.24, .28)):
            m.slab([(-.62, 0), (.62, 0), (.62, .5), (.42, .9), (0, 1.05), (-.42, .9), (-.62, .5)], .3, STONE,
                   bevel=.06, top=TRIM)
            m.lift = 1
            m.slab([(-.42, .1), (.42, .1), (.42, .48), (.28, .74), (0, .84), (-.28, .74), (-.42, .48)], .38,
                   "#FF6A2A", bevel=.02, top="#FFE06A")
            m.lift = 0
    for i, (x, turn) in enumerate(((1.3, -14), (1.52, -10), (1.74, -6))):     # panes in a rack
        m.box(.07, 1.1, 1.05, "#3FB4EE", bevel=.025, top="#C9FBFF", at=place(x, .5, .3, ry=turn))
    m.box(1.0, 1.4, .2, WOOD, bevel=.04, top=WOOD_LIGHT, at=place(1.5, .5, .12))
    m.box(1.3, .5, .6, WOOD, bevel=.04, top=WOOD_LIGHT, at=place(1.4, -1.05, .12))
    for i, (tone, light) in enumerate((("#22B7D8", "#C9FBFF"), ("#3A9159", "#B9F0A0"), (PINK, PINK_LIGHT),
                                       ("#22B7D8", "#C9FBFF"))):
        m.lathe([(.07, 0), (.12, .06), (.12, .18), (.05, .27), (.06, .36), (0, .36)], tone, sides=9, top=light,
                at=place(.95 + i * .3, -1.05 + i % 2 * .12, .72))
    if level > 1:
        awning(m, place(1.3, 1.35, 2.3), width=2.1, depth=1.4, stripes=7, colour=TEAL, poles=False)
        for x in (.4, 2.2):
            m.cylinder(.06, 2.2, WOOD, sides=7, bevel=0, top=WOOD_LIGHT, at=place(x, 1.3, .1))
            m.cylinder(.06, 1.85, WOOD, sides=7, bevel=0, top=WOOD_LIGHT, at=place(x, .05, .1))
