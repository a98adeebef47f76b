"""The market stall and the tomato shop."""
from math import atan2, cos

from mathutils import Vector

from kit import *
from scenery.catalogue import around, model
from scenery.houses import awning, lantern
from scenery.plants import leaf
from scenery.props import crate, pot


@model("market_stall", occlusion=.9)
def market_stall(m):
    """Builds a long counter under striped cloth. The seller stands behind it, and the goods lie on the buyers' side."""
    m.box(3.2, .8, .8, WOOD, bevel=.05, cuts=1, top=WOOD_LIGHT, at=place(0, -.5))
    m.box(3.4, .95, .1, WOOD_LIGHT, bevel=.035, top="#F0BE80", at=place(0, -.5, .78))
    for i in range(6):
        m.slab([(-.27, 0), (.27, 0), (.27, -.3), (0, -.48), (-.27, -.3)], .05, (CORAL, TRIM)[i % 2], bevel=0,
               at=place(-1.35 + i * .54, -.99, .84))
    for i, tone in enumerate((CORAL, GOLD, LEAF_LIGHT, "#C2447E")):
        x = -1.2 + i * .8
        m.box(.7, .62, .16, WOOD, bevel=.03, top=WOOD_LIGHT, at=place(x, -.5, .88, rx=12))
        for k in range(8):
            m.ball(.115, tone, segments=7, rings=5, top=mix(tone, TRIM, .35),
                   at=place(x + (k % 4 - 1.5) * .16, -.62 + k // 4 * .22, 1.06 + k // 4 * .05))
    for x in (-1.6, 1.6):
        m.cylinder(.07, 2.5, WOOD, sides=8, bevel=0, top=WOOD_LIGHT, at=place(x, .75))
        m.cylinder(.07, 2.2, WOOD, sides=8, bevel=0, top=WOOD_LIGHT, at=place(x, -.1))
        m.ball(.1, GOLD, segments=7, rings=5, at=place(x, .75, 2.56))
    awning(m, place(0, 1.05, 2.62), width=3.6, depth=1.3, stripes=9, colour=CORAL, poles=False)
    lantern(m, place(-1.6, -.3, 1.6))
    crate(m, .6, place(2.05, .1, rz=12))
    pot(m, TEAL_DARK, .9, place(-2.05, .1))


@model("tomato_shop", occlusion=.9)
@model("tomato_shop_2", occlusion=.9, shelves=True)
def tomato_shop(m, shelves=False):
    """Builds a kiosk that looks like a tomato. Later it has a second row of shelves around its foot."""
    m.lathe([(1.3, 0), (1.3, .9), (1.38, .94), (1.38, 1.06), (1.2, 1.08)], WOOD, sides=16, top=WOOD_LIGHT)
    for angle in around(8, 22):
        m.cylinder(.07, 1.1, TRIM, sides=6, bevel=0, at=place(rz=angle) @ place(1.2, 0, 1.0))
    m.cylinder(1.16, .02, "#8A4A5E", sides=16, bevel=0, top="#8A4A5E", at=place(z=1.06))

    def ribs(point):
        swell = 1 + .05 * cos(6 * atan2(point.y, point.x)) * (1 - abs(point.z))
        return Vector((point.x * swell, point.y * swell, max(point.z, -.35)))
    m.ball((1.62, 1.62, 1.25), "#D22F35", segments=26, rings=12, warp=ribs, top="#FF6A4C", at=place(z=2.45))
    for angle in around(6, 15):
        leaf(m, 1.0, .27, rise=.12, droop=.42, foot=LEAF_DARK, at=place(z=3.62, rz=angle), rings=6)
    m.tube([(0, 0, 3.6), (.05, 0, 3.9), (.2, 0, 4.1)], [.12, .1, .09], LEAF_DARK, sides=8, steps=2, top=LEAF)
    for angle in (-125, -90, -55):
        with m.inside(place(rz=angle) @ place(1.2, 0, 1.08)):
            m.box(.5, .55, .12, WOOD_LIGHT, bevel=.03, top="#F0BE80")
            for k in range(4):
                m.ball(.13, "#D22F35", segments=7, rings=5, top="#FF7A5C",
                       at=place((k % 2 - .5) * .22, (k // 2 - .5) * .24, .2))
    if shelves:
        for angle in (-160, -132, -48, -20):
            with m.inside(place(rz=angle) @ place(1.62, 0, 0)):
                m.box(.5, .74, .5, WOOD, bevel=.03, top=WOOD_LIGHT)
                for k in range(6):
                    m.ball(.13, "#D22F35", segments=7, rings=5, top="#FF7A5C",
                           at=place((k % 2 - .5) * .22, (k // 2 - 1) * .22, .56))
        for angle in around(10):
            m.slab([(-.36, 0), (.36, 0), (.3, -.3), (0, -.42), (-.3, -.3)], .05, (TRIM, CORAL)[int(angle / 36) % 2],
                   bevel=0, at=place(rz=angle) @ place(1.36, 0, 1.95, rz=90))
