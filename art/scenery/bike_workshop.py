"""The workshop where monowheels are made."""
from kit import *
from scenery.catalogue import around, model
from scenery.houses import awning, walls
from scenery.props import crate

DARK = "#5B3557"


@model("bike_workshop", occlusion=1.1)
@model("bike_workshop_2", occlusion=1.1, wheels=2)
def bike_workshop(m, wheels=1):
    """Builds an open shed. The wheels above its door show what is made there."""
    walls(m, 3.6, 2.2, 2.2, place(0, .5))
    m.slab([(-1.2, 0), (1.2, 0), (1.2, 1.75), (-1.2, 1.75)], .2, DARK, bevel=.03, top="#8A4A5E", at=place(-.2, -.58))
    awning(m, place(-.2, -.6, 2.15), width=2.9, depth=.8, stripes=8, colour=TEAL)
    for x in (-.35, .35):
        m.tube([(x, -.5, 2.2), (x * .6, -.2, 3.1)], .07, WOOD_DARK, sides=6, steps=1, top=WOOD_LIGHT)
    for i in range(wheels):                             # the wheels lean back, so that they face the camera
        wheel(m, 1.0 - .25 * i, place(1.55 * i - .45 * (wheels - 1), -.35, 3.25 - .2 * i, rx=-34))
    wheel(m, .72, place(-.6, -1.35, .72, rz=20))
    m.tube([(1.55, -.75, 0), (1.55, -.75, .78), (1.55, -1.0, .8)], .07, WOOD_DARK, sides=6, steps=1, top=WOOD_LIGHT)
    crate(m, .55, place(1.95, -.2, rz=20))


@model("workshop_wheel", ground=False)
def workshop_wheel(m):
    """Builds a wheel that turns on the stand in front of the shed."""
    wheel(m, .62, place())


def wheel(m, radius, at):
    with m.inside(at @ place(rx=90)):
        m.lathe([(radius * .84, -.09), (radius * .97, -.09), (radius, 0), (radius * .97, .09), (radius * .84, .09),
                 (radius * .84, -.09)], "#4B4E74", sides=20, top="#7F86B8")
        m.lathe([(radius * .76, -.05), (radius * .86, -.05), (radius * .86, .05), (radius * .76, .05),
                 (radius * .76, -.05)], CORAL_DARK, sides=20, top=CORAL_LIGHT)
        for angle in around(6):
            m.tube([(0, 0, 0), (radius * .8, 0, 0)], .035, GOLD, sides=5, steps=1, at=place(rz=angle))
        m.cylinder(.15, .22, GOLD_DARK, sides=9, bevel=.03, top=GOLD, at=place(z=-.11))
