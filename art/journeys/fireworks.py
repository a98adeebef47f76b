"""The station's fireworks wagon, its rockets, and what comes down by parachute. The wagon never reached its feast."""
from math import cos, pi, sin

from kit import *
from scenery.catalogue import around, model
from .station_hall import *
from .trains import wheels

LENGTH, WIDTH, FLOOR, HIGH = 4.8, 1.9, .98, 1.25


def star(m, size, at, points=5):
    """Builds a flat star that is seen from the front."""
    outline = [((size if i % 2 == 0 else size * .45) * sin(pi * i / points),
                (size if i % 2 == 0 else size * .45) * cos(pi * i / points))
               for i in range(2 * points)]
    m.slab(outline, .05, GOLD_DARK, bevel=.01, top=GOLD_LIGHT, at=at)


@model("rocket_wagon", occlusion=.7)
def rocket_wagon(m):
    """Builds the wagon, open above and empty. Its rockets and its roof are separate models."""
    m.box(5, 2, .26, NIGHT, bevel=.05, top=NIGHT_LIGHT, at=place(0, 0, .72))
    for y in (-1, 1):
        m.box(LENGTH, .1, HIGH, NIGHT, bevel=.03, cuts=1, top=NIGHT_LIGHT, at=place(0, y * (WIDTH / 2 - .05), FLOOR))
        m.box(LENGTH + .04, .14, .12, GOLD_DARK, bevel=.03, top=GOLD,
              at=place(0, y * (WIDTH / 2 - .05), FLOOR + HIGH - .1))
    for x in (-1, 1):
        m.box(.1, WIDTH - .1, HIGH, NIGHT, bevel=.03, cuts=1, top=NIGHT_LIGHT,
              at=place(x * (LENGTH / 2 - .05), 0, FLOOR))
    for x, z, size in ((-1.9, .72, .26), (-1.1, .36, .16), (-.35, .78, .2), (.5, .42, .28), (1.25, .82, .17),
                       (1.95, .46, .22)):
        for y in (-1, 1):
            star(m, size, place(x, y * WIDTH / 2, FLOOR + z, ry=x * 40))
    m.box(LENGTH - .2, WIDTH - .2, .05, "#4A2C48", bevel=0, top="#5B3557", at=place(0, 0, FLOOR + .1))
    for x in (-1.6, 1.6):
        wheels(m, x)


@model("rocket_wagon_roof", occlusion=.3, ground=False)
def rocket_wagon_roof(m):
    """Builds half of the wagon's striped roof, which turns around its northern edge."""
    count = 10
    curve = [(.95 * i / 4, .42 * sin(pi * i / 8)) for i in range(5)]
    for i in range(count):
        foot, top = ((CORAL_DARK, CORAL_LIGHT), ("#E8CDB8", TRIM))[i % 2]
        m.slab([(-y, z) for y, z in curve] + [(-.95, .34), (0, -.08)], 5.1 / count, foot, bevel=0, top=top,
               at=place(((i + .5) / count - .5) * 5.1, 0, 0, rz=90))
    m.tube([(-2.5, 0, .02), (2.5, 0, .02)], .05, GOLD_DARK, sides=6, steps=1, top=GOLD)


@model("rocket_1", occlusion=.3, ground=False, foot=CORAL_DARK, top=CORAL_LIGHT)
@model("rocket_2", occlusion=.3, ground=False, foot=GOLD_DARK, top=GOLD_LIGHT)
@model("rocket_3", occlusion=.3, ground=False, foot=TEAL_DARK, top=TEAL_LIGHT)
def rocket(m, foot, top):
    """Builds a rocket with a pointed tip, .75 m long without its stick."""
    m.cylinder(.03, .75, WOOD_DARK, sides=6, bevel=0, top=WOOD, at=place(.1, 0, -.45))
    m.cylinder(.13, .42, PLASTER, sides=10, bevel=.015, top=TRIM)
    for z in (.06, .24):
        m.cylinder(.14, .08, foot, sides=10, bevel=.01, top=top, at=place(z=z))
    m.lathe([(.2, .41), (.18, .44), (0, .78)], foot, sides=10, top=top)


@model("parachute", occlusion=.5, ground=False)
def parachute(m):
    """Builds a parachute with its cords, 2.6 m wide. It leaves room for a load 1 m high."""
    for i in range(12):
        foot, top = ((CORAL_DARK, CORAL_LIGHT), ("#E8CDB8", TRIM))[i % 2]
        m.lathe([(1.26, 2.3), (1.3, 2.36), (1.05, 2.75), (.6, 3.02), (0, 3.12)], foot, sides=2,
                arc=(30 * i, 30 * (i + 1)), top=top)
    for angle in around(6, 15):
        with m.inside(place(rz=angle)):
            m.tube([(.3, 0, .95), (1.27, 0, 2.34)], .02, LEATHER, sides=5, steps=1)
