"""The carpenter's merry-go-round, a toy for hens."""
from math import cos, radians, sin

from kit import *
from scenery.catalogue import around, model

FLOOR = 2.65  # radius of the floor in metres
HIGH = .07  # height of the floor in metres
SEAT = 1.9  # metres from the middle to the riders


def striped(m, profile, count, *colours):
    """Builds a round shape from `count` wedges, which take turns with the given pairs of colours."""
    for i in range(count):
        foot, top = colours[i % len(colours)]
        m.lathe(profile, foot, sides=2, arc=(360 * i / count, 360 * (i + 1) / count), top=top)


@model("carousel", occlusion=.9)
def carousel(m):
    """Builds the merry-go-round, 5.3 m wide and with four arms. All of it turns, and nothing hangs over the floor that
    would hide the riders from the camera."""
    striped(m, [(FLOOR, 0), (FLOOR, HIGH - .03), (FLOOR - .03, HIGH), (0, HIGH)], 16, (CORAL_DARK, CORAL_LIGHT),
            (PLASTER, TRIM))
    m.lathe([(FLOOR - .16, HIGH - .02), (FLOOR - .15, HIGH + .05), (FLOOR - .04, HIGH + .05),
             (FLOOR - .02, HIGH - .02)],
            GOLD_DARK, sides=40, top=GOLD)
    with m.inside(place(scale=1.15)):
        column(m)
    for angle in around(4):
        with m.inside(place(rz=angle)):
            m.tube([(.5, 0, 2.7), (1.25, 0, 2.82), (SEAT, 0, 2.52)], .065, GOLD_DARK, sides=7, steps=4, top=GOLD)
            m.ball(.11, CORAL, segments=9, rings=7, top=CORAL_LIGHT, at=place(SEAT, 0, 2.52))
            for k in range(9):  # a pole of two colours, twisted like a sweet
                m.cylinder(.05, .265, (PLASTER, TEAL_DARK)[k % 2], sides=7, bevel=0, top=(TRIM, TEAL_LIGHT)[k % 2],
                           at=place(SEAT, 0, HIGH + k * .265))


def column(m):
    """Builds the column in the middle, with mirrors all around it and a small striped roof with a scalloped edge."""
    m.lathe([(.72, HIGH), (.74, .34), (.6, .42)], TEAL_DARK, sides=16, top=TEAL)
    m.cylinder(.5, 2.1, PLASTER, sides=8, bevel=.03, top=TRIM, at=place(z=.38))
    for angle in around(8, 22.5):
        with m.inside(place(rz=angle)):
            m.box(.05, .26, 1.0, GOLD_DARK, bevel=.02, top=GOLD, at=place(.47, 0, .78))
            m.box(.05, .17, .82, WATER, bevel=.01, top=WATER_LIGHT, at=place(.49, 0, .87))
            m.ball(.055, GOLD, segments=7, rings=5, top=GOLD_LIGHT, at=place(.5, 0, 1.98))
    m.lathe([(.5, 2.3), (.66, 2.42), (.62, 2.5)], TEAL_DARK, sides=16, top=TEAL_LIGHT)
    striped(m, [(1.02, 2.5), (1.08, 2.58), (.7, 2.86), (.3, 3.08), (0, 3.2)], 12, (CORAL_DARK, CORAL_LIGHT),
            (PLASTER_LIGHT, TRIM))
    for i, angle in enumerate(around(12, 15)):
        m.ball((.13, .05, .17), CORAL if i % 2 == 0 else PLASTER_LIGHT, segments=8, rings=6,
               top=CORAL_LIGHT if i % 2 == 0 else TRIM,
               at=place(1.02 * cos(radians(angle)), 1.02 * sin(radians(angle)), 2.49, rz=angle + 90))
    m.lathe([(.13, 3.14), (.16, 3.24), (.1, 3.34)], GOLD_DARK, sides=10, top=GOLD)


@model("carousel_donkey", occlusion=.35, ground=False)
def carousel_donkey(m):
    """Builds a donkey carved out of a beam, with a pole through it. Its saddle is .62 m above the middle of its belly."""
    m.ball((.2, .42, .21), WOOD, segments=12, rings=9, top=WOOD_LIGHT, at=place(z=.4))
    for x in (-.1, .1):
        for y, reach in ((-.3, -.16), (.3, .2)):
            m.tube([(x, y, .36), (x, y + reach * .5, .16), (x, y + reach, .04)], [.075, .06, .05], WOOD_DARK, sides=7,
                   steps=3, top=WOOD)
            m.cylinder(.062, .07, GOLD_DARK, sides=8, bevel=.015, top=GOLD, at=place(x, y + reach, 0))
    m.tube([(0, -.32, .44), (0, -.45, .58), (0, -.5, .7)], [.16, .14, .12], WOOD, sides=9, steps=4, top=WOOD_LIGHT)
    m.ball((.14, .25, .14), WOOD, segments=11, rings=8, top=WOOD_LIGHT, at=place(0, -.62, .72, rx=20))
    m.ball((.115, .12, .1), PLASTER, segments=9, rings=7, top=TRIM, at=place(0, -.8, .65, rx=20))
    for x in (-1, 1):
        m.tube([(x * .07, -.52, .82), (x * .13, -.46, 1), (x * .15, -.42, 1.16)], [.055, .06, .03], WOOD_DARK,
               sides=6, steps=3, top=WOOD_LIGHT)
        m.ball(.026, EYE, segments=6, rings=5, at=place(x * .115, -.68, .78))
        m.tube([(x * .2, -.1, .56), (x * .23, -.12, .3)], .02, LEATHER, sides=5, steps=1)
        m.cylinder(.05, .03, GOLD_DARK, sides=8, bevel=.01, top=GOLD, at=place(x * .23, -.12, .24, ry=90))
    for i in range(5):  # a mane of pegs
        m.ball((.04, .06, .07), CORAL_DARK, segments=7, rings=5, top=CORAL_LIGHT,
               at=place(0, -.3 - i * .035, .62 + i * .05))
    m.ball((.235, .2, .1), TEAL_DARK, segments=12, rings=7, top=TEAL_LIGHT, at=place(0, 0, .55))
    m.tube([(0, .4, .46), (0, .54, .4), (0, .56, .22)], [.05, .06, .07], CORAL_DARK, sides=7, steps=3, top=CORAL_LIGHT)


@model("winding_key", occlusion=.3, ground=False)
def winding_key(m):
    """Builds the wing nut that winds up the merry-go-round, .7 m wide."""
    m.cylinder(.07, .34, GOLD_DARK, sides=10, bevel=.015, top=GOLD)
    for x in (-1, 1):
        with m.inside(place(x * .2, 0, .45, rx=90)):
            m.lathe([(.1, -.05), (.2, -.05), (.23, 0), (.2, .05), (.1, .05), (.08, 0), (.1, -.05)], GOLD_DARK,
                    sides=16, top=GOLD)
    m.ball((.11, .08, .11), GOLD, segments=9, rings=7, top=GOLD_LIGHT, at=place(z=.4))
