"""Plants of the desert, and plants that return when the ground turns green."""
from math import cos, pi
from random import Random

from mathutils import Matrix, Vector

from kit import *
from .catalogue import around, model


def leaf(m, length, width, rise, droop, foot=LEAF_DARK, tip=LEAF_LIGHT, at=place(), rings=7):
    """Builds a folded leaf that grows along x, rises, and bends down at its end."""
    def bend(point):
        along = (point.z + 1) / 2
        side = point.x * width * (1.5 - 1.2 * along)
        height = rise * along * (2 - along) - droop * along ** 2
        return Vector((along * length, side, height - .5 * abs(side) + point.y * width * .2))
    m.ball(1, foot, segments=4, rings=rings, warp=bend, at=at, paint=lambda point: mix(foot, tip, point.x / length))


@model("palm_1", sway=.16, height=3.1, bend=.7, leaves=9)
@model("palm_2", sway=.13, height=2.4, bend=-.6, leaves=8, child=True)
@model("palm_top", sway=.06, height=.5, bend=.1, leaves=7)
def palm(m, height, bend, leaves, child=False):
    random = Random(leaves)
    rings = round(height * 2.6)
    stem = [Vector((bend * (i / rings) ** 1.7, 0, height * i / rings)) for i in range(rings + 1)]
    for i, (foot, end) in enumerate(zip(stem, stem[1:])):
        way = end - foot
        thick = .21 - .08 * i / rings
        upright = Matrix.Translation(foot) @ way.to_track_quat("Z", "Y").to_matrix().to_4x4()
        m.cylinder(thick * .8, way.length * 1.08, "#9A6238", radius_top=thick * 1.18, sides=9, bevel=.035,
                   top="#DDA468", jitter=.05, at=upright)

    with m.inside(Matrix.Translation(stem[-1])):
        for i, angle in enumerate(around(leaves)):
            green = mix(LEAF_DARK, LEAF, random.uniform(.3, 1))
            leaf(m, random.uniform(1.5, 1.8), .3, rise=.75 if i % 2 else .5, droop=1.3, foot=green, tip="#A4DE62",
                 at=place(z=.04, rz=angle + random.uniform(-9, 9)), rings=9)
        for angle in around(3):
            m.ball(.13, "#8A4B2E", segments=9, rings=6, top="#C07A45", at=place(rz=angle) @ place(.16, z=-.1))
    if child:
        with m.inside(place(.35, .15, rz=30)):
            palm(m, height * .7, -bend, leaves - 1)


@model("cactus", occlusion=.5)
def cactus(m):
    green, light = "#2F9A6B", "#7CD68A"
    def ribbed(point):
        swell = 1 + .08 * cos(8 * Vector((point.x, point.y)).angle_signed(Vector((1, 0)), 0))
        return Vector((point.x * swell, point.y * swell, point.z))
    m.ball((.3, .3, .72), green, segments=32, rings=9, warp=ribbed, top=light, at=place(z=.62))
    m.tube([(.22, 0, .55), (.52, 0, .58), (.56, 0, .95)], [.13, .14, .13], green, sides=10, steps=3, top=light)
    m.tube([(-.22, 0, .75), (-.48, 0, .8), (-.5, 0, 1.08)], [.11, .12, .11], green, sides=10, steps=3, top=light)
    for angle in around(5):
        m.ball((.09, .05, .12), "#FF7FA5", segments=7, rings=5, top="#FFD0DC", at=place(z=1.34, rz=angle) @ place(.07))
    m.ball(.05, GOLD, segments=7, rings=5, at=place(z=1.41))


@model("agave", sway=.02, occlusion=.35)
def agave(m):
    for ring, (count, length, rise) in enumerate([(7, .62, .3), (5, .5, .55), (3, .3, .7)]):
        for angle in around(count, ring * 27):
            leaf(m, length, .062, rise, droop=.2, at=place(z=.02, rz=angle), rings=5)


@model("dry_bush", sway=.03, occlusion=.4)
def dry_bush(m):
    random = Random(3)
    for ring, (count, length, rise) in enumerate([(8, .55, .3), (7, .45, .55), (4, .25, .75)]):
        for angle in around(count, ring * 31):
            leaf(m, length * random.uniform(.85, 1.15), .045, rise, droop=.16, foot="#8C5A45", tip="#D9A878",
                 at=place(z=.02, rz=angle + random.uniform(-12, 12)), rings=4)
    for angle in around(3, 20):
        m.tube([(0, 0, 0), (.12, 0, .3), (.3, .05, .5)], [.03, .025, .012], LEATHER, sides=5, steps=2,
               at=place(rz=angle))


def blade(m, length, width, rise, foot, tip, at=place()):
    """Builds the simplest leaf, for plants that grow by the hundred."""
    leaf(m, length, width, rise, droop=.03, foot=foot, tip=tip, at=at, rings=2)


@model("grass_1", sway=.06, occlusion=.3, blades=5, height=.42)
@model("grass_2", sway=.07, occlusion=.3, blades=7, height=.55)
@model("grass_3", sway=.05, occlusion=.3, blades=4, height=.3)
def grass(m, blades, height):
    random = Random(blades)
    for angle in around(blades):
        blade(m, random.uniform(.2, .38), .09, rise=height * random.uniform(.85, 1.3), foot=LEAF, tip="#C6E06A",
              at=place(z=-.01, rz=angle + random.uniform(-20, 20)))


@model("flower_1", sway=.05, occlusion=.3, petals="#FF7FA5", light="#FFD0DC", heads=[(0, 0, .42), (.17, .08, .28)])
@model("flower_2", sway=.05, occlusion=.3, petals="#FFF3E0", light="#FFFFFF",
       heads=[(0, 0, .3), (-.15, .07, .38), (.1, .16, .24)])
def flower(m, petals, light, heads):
    def petalled(point):
        """Shapes a ball into five petals by moving every third corner towards the middle."""
        corner = round(Vector((point.x, point.y)).angle_signed(Vector((1, 0)), 0) / (2 * pi / 15))
        return point if corner % 3 else Vector((point.x * .5, point.y * .5, point.z))
    for x, y, height in heads:
        m.lift = .8
        with m.inside(place(x, y, height, rx=24)):
            m.ball((.135, .135, .03), petals, segments=15, rings=2, warp=petalled, top=light, flat=True)
            m.ball((.045, .045, .035), GOLD, segments=5, rings=2, at=place(z=.02))
        m.lift = 0
        foot, head = Vector((x * .4, y * .4, 0)), Vector((x, y, height))
        m.lathe([(.016, 0), (.012, (head - foot).length)], LEAF_DARK, sides=3, top=LEAF,
                at=Matrix.Translation(foot) @ (head - foot).to_track_quat("Z", "Y").to_matrix().to_4x4())
    for angle in around(3, 40):
        blade(m, .22, .05, rise=.16, foot=LEAF, tip=LEAF_LIGHT, at=place(rz=angle))


@model("tuft_1", sway=.03, occlusion=.2, blades=4, foot="#8E8A4A", tip="#D9C98A")
@model("tuft_2", sway=.04, occlusion=.2, blades=5, foot="#6F8F45", tip="#BFD06E")
def tuft(m, blades, foot, tip):
    """Builds a small tuft for bare soil."""
    random = Random(blades)
    for angle in around(blades):
        blade(m, random.uniform(.16, .26), .06, rise=random.uniform(.2, .32), foot=foot, tip=tip,
              at=place(rz=angle + random.uniform(-25, 25)))
