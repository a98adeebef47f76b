"""A railway wagon that opens and shows a laid table."""
from kit import *
from scenery.catalogue import model
from .platform import glowing
from .station_hall import *
from .trains import vault, wheels

LENGTH, WIDTH, FLOOR, HIGH = 4.8, 1.9, .98, 1.9
INNER = "#E8CDB8"


def wall(m, length, thick=.1):
    """Builds a wall that can be seen from both sides: plum below, cream above, with curtains. It stands on its lower
    edge."""
    m.box(length, thick, .9, PLUM, bevel=.03, top=PLUM_LIGHT)
    m.box(length, thick, 1, INNER, bevel=.03, top=TRIM, at=place(z=.9))
    count = max(1, round(length / .95))
    for i in range(count):
        x = ((i + .5) / count - .5) * length
        m.box(.6, thick + .04, .62, "#5B3557", bevel=.03, top="#8A4A5E", at=place(x, 0, 1.08))
        m.box(.2, thick + .09, .6, CORAL, bevel=.03, top=CORAL_LIGHT, at=place(x - .2, 0, 1.09))


@model("dining_wagon", occlusion=.7)
def dining_wagon(m):
    """Builds the wagon without its southern side and its roof, so that the player can see the table."""
    m.box(5, 2, .26, NIGHT, bevel=.05, top=NIGHT_LIGHT, at=place(0, 0, .72))
    m.box(LENGTH - .2, WIDTH - .1, .05, CORAL_DARK, bevel=.01, top=CORAL, at=place(0, 0, FLOOR - .01))
    with m.inside(place(0, WIDTH / 2 - .05, FLOOR)):
        wall(m, LENGTH)
    for x in (-1, 1):
        with m.inside(place(x * (LENGTH / 2 - .05), 0, FLOOR, rz=90)):
            wall(m, WIDTH)
    for x in (-1.6, 1.6):
        wheels(m, x)
    with m.inside(place(0, .1, FLOOR + .04)):
        m.cylinder(.1, .62, GOLD_DARK, sides=9, bevel=.02, top=GOLD)
        m.cylinder(.62, .08, INNER, sides=20, bevel=.03, top="#FFF6E6", at=place(z=.62))
        m.lathe([(.64, .42), (.66, .7), (.6, .71)], INNER, sides=20, top="#FFFBF2")
        for x in (-1, 1):
            m.cylinder(.2, .03, TEAL, sides=14, bevel=.01, top=TEAL_LIGHT, at=place(x * .36, 0, .71))
            m.cylinder(.13, .03, INNER, sides=12, bevel=.01, top="#FFFBF2", at=place(x * .36, 0, .735))
            m.lathe([(.05, 0), (.07, .14), (.05, .14)], GOLD_DARK, sides=9, top=GOLD, at=place(x * .2, .3, .71))
            m.cylinder(.3, .34, PLUM, sides=14, bevel=.08, top=CORAL_LIGHT, at=place(x * 1.1, 0))
        m.cylinder(.035, .2, INNER, sides=7, bevel=.01, top="#FFFBF2", at=place(z=.71))
        glowing(m, (.05, .05, .08), GLOW, segments=8, rings=6, top=GLOW_LIGHT, at=place(z=.98))
    for x in (-2, 2):  # palms beside the guests
        m.lathe([(.14, 0), (.2, .3), (.16, .32)], TEAL_DARK, sides=10, top=TEAL_LIGHT, at=place(x, .5, FLOOR))
        m.ball((.3, .3, .34), "#3F9A4E", segments=10, rings=7, top="#7FD06A", at=place(x, .5, FLOOR + .58))


@model("dining_wagon_side", occlusion=.3, ground=False)
def dining_wagon_side(m):
    """Builds the southern side, which folds down around its lower edge."""
    wall(m, LENGTH)
    m.tube([(-2.35, -.08, .92), (2.35, -.08, .92)], .05, GOLD_DARK, sides=6, steps=1, top=GOLD)


@model("dining_wagon_roof", occlusion=.4, ground=False)
def dining_wagon_roof(m):
    """Builds the roof, which opens around its northern edge."""
    with m.inside(place(0, -WIDTH / 2, .1)):
        vault(m, 5.1, 2.2, .5, place())
        for x in (-1.5, 0, 1.5):
            m.cylinder(.14, .3, GOLD_DARK, sides=9, bevel=.03, top=GOLD, at=place(x, 0, .44))
            m.ball((.2, .2, .07), NIGHT, segments=9, rings=5, top=NIGHT_LIGHT, at=place(x, 0, .76))
