"""The lookout tower."""
from kit import *
from scenery.catalogue import around, model
from scenery.houses import door


@model("lookout_tower", occlusion=1.2)
def lookout_tower(m):
    """Builds a tower 9 m high: a stone foot, crossed beams, and a balcony with a wide view."""
    m.box(3.2, 3.2, 1.5, STONE, bevel=.12, taper=.94, cuts=2, top=STONE_LIGHT)
    m.box(3.3, 3.3, .24, TRIM, bevel=.08, at=place(z=1.4))
    door(m, place(0, -1.55, .02), TEAL, width=.9, height=1.2)
    for x in (-1, 1):
        for y in (-1, 1):
            m.tube([(x * 1.25, y * 1.25, 1.5), (x * .95, y * .95, 6.1)], [.15, .12], WOOD_DARK, sides=7, steps=1,
                   top=WOOD_LIGHT)
    for side in around(4):
        with m.inside(place(rz=side)):
            for z, a, b in ((1.7, 1.22, 1.09), (3.75, 1.1, .97)):
                m.tube([(-a, -a, z), (b, -b, z + 2)], .07, WOOD, sides=5, steps=1, top=WOOD_LIGHT)
                m.tube([(a, -a, z), (-b, -b, z + 2)], .07, WOOD, sides=5, steps=1, top=WOOD_LIGHT)
            m.box(2.3, .14, .16, WOOD, bevel=.03, top=WOOD_LIGHT, at=place(0, -1.1, 3.68))
    balcony(m, 6.1)


def balcony(m, z):
    with m.inside(place(z=z)):
        m.box(3.3, 3.3, .2, WOOD, bevel=.05, cuts=1, top=WOOD_LIGHT)
        for i in range(7):
            m.box(.43, 3.1, .04, WOOD_LIGHT, bevel=.015, jitter=.06, top="#F0BE80", at=place((i - 3) * .45, 0, .19))
        for side in around(4):
            with m.inside(place(rz=side)):
                for i in range(5):
                    m.box(.1, .1, .72, WOOD, bevel=.02, top=WOOD_LIGHT, at=place(-1.5 + i * .75, -1.52, .2))
                m.box(3.24, .17, .12, TEAL_DARK, bevel=.035, top=TEAL_LIGHT, at=place(0, -1.52, .9))
        for x in (-1.52, 1.52):
            for y in (-1.52, 1.52):
                m.cylinder(.12, 1.1, WOOD_DARK, sides=8, bevel=.02, top=WOOD, at=place(x, y, .1))
                m.ball(.15, GOLD, segments=8, rings=6, top=GOLD_LIGHT, at=place(x, y, 1.26))
        # A lamp on a mast, and a pennant. There is no roof, because it would hide the people on the balcony.
        m.tube([(1.35, 1.35, .2), (1.35, 1.35, 3.5), (1.1, 1.25, 3.8), (.8, 1.15, 3.82)], [.1, .07, .055, .05],
               WOOD_DARK, sides=8, steps=2, top=WOOD_LIGHT)
        with m.inside(place(.78, 1.13, 3.06)):
            m.cylinder(.2, .1, GOLD_DARK, sides=10, bevel=.03, top=GOLD)
            m.lift = 1
            m.ball((.24, .24, .28), "#FFD04F", segments=10, rings=7, top="#FFF6C8", at=place(z=.33))
            m.lift = 0
            m.cylinder(.3, .24, CORAL_DARK, radius_top=.07, sides=10, bevel=.03, top=CORAL_LIGHT, at=place(z=.55))
        m.slab([(0, 0), (1.5, -.16), (1.05, -.36), (1.5, -.62), (0, -.7)], .05, CORAL_DARK, bevel=.01,
               top=CORAL_LIGHT, at=place(1.38, 1.35, 3.42, rz=12))
