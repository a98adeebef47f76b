"""Things that villagers hold at work and at the table. Like tools, they are held at 0 and point forward (-y), and
their upper side is up."""
from math import cos, pi, sin

from kit import (CORAL, CORAL_DARK, CORAL_LIGHT, GOLD, GOLD_DARK, GOLD_LIGHT, LEATHER, STEEL, STEEL_LIGHT, TEAL_DARK,
                 TEAL_LIGHT, TRIM, WATER, WATER_LIGHT, WOOD, WOOD_DARK, WOOD_LIGHT, Model, place)

from .tools import FORWARD


# at the table

def cup(thing):
    with thing.inside(place(0, -.10, -.10)):
        thing.lathe([(.075, 0), (.105, .03), (.13, .24), (.108, .24), (0, .20)], TEAL_DARK, sides=11, top=TEAL_LIGHT)
        thing.lathe([(.112, .222), (0, .23)], WATER, sides=11, top=WATER_LIGHT)


def bottle(thing):
    """Builds a bottle of water in blue glass. It is held by its neck."""
    with thing.inside(place(0, -.08, -.36)):
        thing.lathe([(.08, 0), (.115, .03), (.12, .22), (.06, .32), (.055, .40)], WATER, sides=11, top=WATER_LIGHT)
        thing.lathe([(.065, .39), (.07, .40), (.065, .47), (0, .48)], GOLD_DARK, sides=8, top=GOLD_LIGHT)


def bowl(thing):
    """Builds a bowl of soup, which lies in the left hand."""
    with thing.inside(place(0, -.05, .06)):
        thing.lathe([(.08, 0), (.18, .06), (.22, .17), (.19, .17), (0, .13)], TEAL_DARK, sides=13, top=TEAL_LIGHT)
        thing.lathe([(.186, .162), (0, .17)], "#F08A3A", sides=13, top="#FFC07A")
        for x, y, colour in ((.06, .05, "#D22F35"), (-.07, .02, "#93D45C"), (.01, -.08, "#FFE45C")):
            thing.ball((.045, .045, .035), colour, at=place(x, y, .172), segments=6, rings=4)


def spoon(thing):
    thing.tube([(0, .10, -.02), (0, -.16, 0), (0, -.28, -.03)], [.022, .02, .026], WOOD, sides=5, steps=1,
               top=WOOD_LIGHT)
    thing.ball((.07, .095, .04), WOOD, at=place(0, -.35, -.035), segments=8, rings=5, top=WOOD_LIGHT)


# at work

def ladle(thing):
    """Builds a ladle that points down and forward, and is long enough for the pot."""
    thing.tube([(0, .2, .06), (0, -.3, -.1), (0, -.86, -.36)], [.036, .033, .037], WOOD, sides=6, steps=2,
               top=WOOD_LIGHT)
    thing.ball((.13, .13, .1), WOOD, segments=9, rings=6, top=WOOD_LIGHT, at=place(0, -.92, -.42))


def wrench(thing):
    """Builds a wrench as long as a villager is wide."""
    thing.tube([(0, .14, 0), (0, -.62, 0)], .06, STEEL, sides=7, steps=1, top=STEEL_LIGHT)
    thing.tube([(0, .16, 0), (0, -.1, 0)], .085, CORAL, sides=8, steps=1, top=CORAL_LIGHT)
    jaw = [(.14 * cos(a) + .02, .14 * sin(a), 0) for a in (pi * (.3 + 1.4 * i / 6) for i in range(7))]
    thing.tube(jaw, .075, STEEL, at=place(0, -.78, rz=-90), sides=6, steps=1, top=STEEL_LIGHT)


def broom(thing):
    """Builds a broom whose bristles reach the ground in front."""
    thing.tube([(0, .35, .42), (0, -.5, -.42)], .035, WOOD, sides=6, steps=1, top=WOOD_LIGHT)
    thing.lathe([(.07, 0), (.09, .05), (.2, .3), (0, .31)], "#D9A24A", at=place(0, -.44, -.36, rx=135), sides=9,
                top=GOLD_LIGHT)
    thing.lathe([(.08, .0), (.105, .03), (.115, .08), (.10, .1)], CORAL, at=place(0, -.46, -.38, rx=135), sides=9)


def saw(thing):
    thing.tube([(0, .06, .07), (0, .10, 0), (0, .02, -.06), (0, -.06, .0), (0, .06, .07)], .035, CORAL, sides=6,
               steps=2, top=CORAL_LIGHT)
    thing.slab([(-.06, .06), (-.05, -.08), (.56, -.05), (.56, .02)], .03, STEEL, at=place(0, -.04, 0, rz=-90), bevel=0,
               top=STEEL_LIGHT)


def extinguisher(thing):
    """Builds a red fire extinguisher with a hose and a black horn in front."""
    with thing.inside(place(0, -.02, -.46)):
        thing.lathe([(0, 0), (.14, .01), (.165, .05), (.165, .32), (.10, .41), (.05, .43)], "#B92C34", sides=13,
                    top="#F4575A")
        thing.lathe([(.168, .17), (.175, .18), (.175, .26), (.168, .27)], TRIM, sides=13)
        thing.box(.06, .24, .05, "#4B4E74", at=place(0, -.04, .44), bevel=.015, top="#6D72A0")
    thing.tube([(0, -.14, .0), (0, -.30, .02), (0, -.40, -.06)], [.035, .035, .04], "#4B4E74", sides=6, steps=2,
               top="#6D72A0")
    thing.lathe([(.045, 0), (.10, .20), (.085, .20), (0, .10)], "#4A2C4E", at=place(0, -.40, -.05, rx=112), sides=10,
                top="#7E5C80")


def i_extinguisher(thing):
    """Builds the same fire extinguisher for its icon and for the ground, where it has to be found. It is larger
    there."""
    with thing.inside(place(y=.3, z=.76, scale=1.65)):
        extinguisher(thing)


def telescope(thing):
    """Builds an extended telescope. Its small end is at the eye."""
    for y, radius, colour, top in ((.16, .058, GOLD_DARK, GOLD), (-.08, .076, LEATHER, "#A8704E"),
                                   (-.34, .096, GOLD_DARK, GOLD)):
        thing.cylinder(radius, .27, colour, at=place(0, y) @ FORWARD, sides=11, bevel=.02, top=top)
    thing.ball((.08, .03, .08), "#57D8E8", at=place(0, -.60), segments=10, rings=5, top=WATER_LIGHT)


def drum(thing):
    """Builds a drum that hangs in front of the belly, on the bone "spine"."""
    with thing.inside(place(0, -.50, -.20, rx=20)):
        thing.lathe([(.20, 0), (.24, .12), (.32, .40), (.32, .46)], CORAL_DARK, sides=14, top=CORAL_LIGHT)
        thing.lathe([(.30, .38), (.36, .40), (.36, .48), (.30, .50)], GOLD_DARK, sides=14, top=GOLD)
        thing.lathe([(.32, .47), (0, .48)], "#F6E2C8", sides=14, top=TRIM)
        for i in range(6):
            thing.tube([(.345, 0, .40), (.25, 0, .08)], .016, TRIM, sides=3, steps=1, at=place(rz=60 * i))


def whistle(thing):
    thing.ball(.10, GOLD, at=place(0, -.18, -.02), segments=10, rings=7, top=GOLD_LIGHT)
    thing.box(.08, .20, .07, GOLD_DARK, at=place(0, -.09, .01), bevel=.02, top=GOLD)
    thing.tube([(0, .02, .02), (0, .10, -.10), (0, .06, -.22)], .018, CORAL, sides=4, steps=2, top=CORAL_LIGHT)


def stick(thing):
    """Builds a walking stick. It stands on the ground when the hand is 75 cm above it."""
    thing.tube([(0, -.02, -.74), (0, -.02, -.1), (0, 0, .10)], [.038, .045, .05], WOOD_DARK, sides=7, steps=2,
               top=WOOD_LIGHT)
    thing.tube([(0, 0, .08), (.09, 0, .22), (-.01, -.01, .31), (-.11, 0, .21)], .05, WOOD, sides=6, steps=2,
               top=WOOD_LIGHT)


# to carry things home

def basket(thing):
    """Builds a basket that hangs from the hand."""
    with thing.inside(place(0, -.05, -.52)):
        thing.lathe([(0, .02), (.20, 0), (.28, .10), (.31, .26), (.35, .28), (.35, .33), (.29, .33), (.22, .08),
                     (0, .06)], WOOD, sides=14, top=WOOD_LIGHT)
        thing.tube([(-.3, 0, .3), (-.2, 0, .5), (0, 0, .56), (.2, 0, .5), (.3, 0, .3)], .03, WOOD_DARK, sides=5,
                   steps=2, top=WOOD)


def basket_corn(thing):
    basket(thing)
    for i in range(6):
        cob = place(0, -.05, -.24) @ place(rz=60 * i) @ place(.13, 0, .02 * (i % 2), ry=62, rz=24)
        thing.ball((.07, .07, .17), "#F6A921", at=cob, segments=7, rings=6, top="#FFE45C")
    thing.ball((.07, .07, .17), "#F6A921", at=place(0, -.05, -.15, ry=80, rz=40), segments=7, rings=6, top="#FFE45C")


# to ride

def monowheel(thing):
    """Builds the monowheel's saddle, lamp and pegs, which hang on the bone "root". The wheel turns inside, around an
    axle 44 cm above the ground."""
    for side in (-1, 1):
        thing.tube([(side * .15, 0, .44), (side * .16, .02, .70), (side * .07, .02, .90)], .045, TEAL_DARK, sides=6,
                   steps=2, top=TEAL_LIGHT)
        thing.box(.18, .26, .06, GOLD_DARK, at=place(side * .26, -.02, .40), bevel=.02, top=GOLD)
    thing.ball((.15, .27, .08), CORAL_DARK, at=place(0, .05, .93), segments=12, rings=7, top=CORAL_LIGHT)
    thing.tube([(0, -.14, .90), (0, -.40, .82), (0, -.56, .66)], .04, TEAL_DARK, sides=6, steps=2, top=TEAL_LIGHT)
    thing.ball((.10, .08, .10), GOLD, at=place(0, -.60, .64), segments=10, rings=7, top=GOLD_LIGHT)
    thing.ball((.07, .04, .07), "#FFF6D8", at=place(0, -.66, .64), segments=8, rings=5, top="#FFFFFF")
    thing.lathe([(.47, -.12), (.51, -.10), (.51, .10), (.47, .12)], TEAL_DARK, at=place(z=.44, rx=90, ry=90), sides=12,
                arc=(100, 200), top=TEAL_LIGHT)


def monowheel_wheel(thing):
    """Builds the monowheel's wheel, which turns around the x axis through its middle."""
    with thing.inside(place(ry=90)):
        thing.lathe([(.33, -.10), (.41, -.10), (.44, -.05), (.44, .05), (.41, .10), (.33, .10)], "#4B4E74", sides=20,
                    top="#7F86B8")
        thing.lathe([(.29, -.06), (.35, -.06), (.35, .06), (.29, .06), (.29, -.06)], CORAL_DARK, sides=20,
                    top=CORAL_LIGHT)
        for i in range(5):
            thing.tube([(0, 0, 0), (.31, 0, 0)], .035, GOLD, at=place(rz=72 * i), sides=5, steps=1)
        thing.cylinder(.10, .20, GOLD_DARK, at=place(z=-.10), sides=9, bevel=.03, top=GOLD)


def i_monowheel(thing):
    """Builds the whole monowheel for its icon and for the ground."""
    monowheel(thing)
    with thing.inside(place(z=.44)):
        monowheel_wheel(thing)


THINGS = [cup, bottle, bowl, spoon, ladle, wrench, broom, saw, extinguisher, i_extinguisher, telescope, drum, whistle,
          stick, basket, basket_corn, monowheel, monowheel_wheel, i_monowheel]


def things():
    for build in THINGS:
        thing = Model(build.__name__)
        build(thing)
        yield thing
