"""The land between the places on the map, and its sky."""
from random import Random

from kit import *
from scenery.catalogue import model

RIVER = [(9.5, 36.6), (13.6, 33.4), (16.2, 30.6), (19, 28.4), (18.6, 24.6), (21.2, 21), (25.4, 19.6), (30.5, 18.4)]


@model("map_river", occlusion=.01)
def river(m):
    """Builds the river, which runs from the firs past the oasis and over the edge of the map."""
    m.lift = 1
    wide = [.7, .8, .95, 2.0, 1.0, 1.0, 1.05, 1.1]
    for extra, low, colour, light in ((.3, .05, "#D9B88A", "#F6DDB0"), (0, .11, "#1C8FE0", "#3DB4F2"),
                                      (-.45, .14, "#5CD0F4", "#8BE4FF")):
        m.tube([(x, y, 0) for x, y in RIVER], [w + extra for w in wide], colour, sides=8, steps=4, top=light,
               at=place(0, 0, low, scale=(1, 1, .1)))


@model("map_step", occlusion=.2)
def stepping(m):
    """Builds a dot of the dotted line that shows a journey's way."""
    m.cylinder(.34, .14, "#E8C9B0", sides=10, bevel=.05, top="#FFF6E4")


@model("map_mesa_1", occlusion=1, seed=1)
@model("map_mesa_2", occlusion=1, seed=5)
def mesa(m, seed):
    """Builds a flat-topped rock in three colours, 5 m wide."""
    random = Random(seed)
    for x, y, size, tall in ((0, 0, 2.0, 1), (1.9, -.5, 1.2, .6), (-1.6, .5, 1.0, .45)):
        z = 0
        for i, (tone, light) in enumerate((("#A85C4E", "#D08468"), ("#C9785C", "#EBA47E"), ("#D9907A", "#F7C4A4"))):
            high = tall * (1.0, .8, .7)[i]
            turn = random.uniform(0, 60)
            m.lathe([(size * (1 - .13 * i), 0), (size * (.98 - .13 * i), high * .9), (size * (.9 - .13 * i), high),
                     (0, high)], tone, sides=9, flat=False, top=light, at=place(x, y, z, rz=turn, scale=(1, .85, 1)))
            z += high * .96


@model("map_cloud_1", occlusion=.8, ground=False, seed=1)
@model("map_cloud_2", occlusion=.8, ground=False, seed=4)
def cloud(m, seed):
    """Builds a cloud 8 m long, with a flat, pink underside."""
    random = Random(seed)
    m.lift = .55
    for i in range(8):
        x = (i - 3.5) * 1.05
        size = 1.9 * (1 - (x / 5.6) ** 2) ** .5 * random.uniform(.75, 1.05)

        def flat(point):
            point.z = max(point.z, -.42)
            return point

        m.ball((size, size * .95, size * .86), "#F0C3C6", segments=12, rings=8, warp=flat, top="#FFFDF8",
               at=place(x, random.uniform(-.7, .7), size * .36))
