"""Pictures for the shop's offers: heaps of coins and gems that grow from pack to pack, and a sleeping television."""
from mathutils import Matrix

from kit import *
from .catalogue import model
from .items import ITEM, coin


def put(m, part, x, y, z=0, size=1, **turn):
    with m.inside(place(x, y, z, **turn) @ Matrix.Scale(size, 4)):
        part(m)


def flat_coin(m):
    m.cylinder(.3, .1, "#E8871C", sides=16, bevel=.025, top="#FFC53A")
    m.cylinder(.21, .115, "#FFE06A", sides=14, bevel=.008, top="#FFE887")


def stack(m, x, y, count, size=1, lean=.02):
    for i in range(count):
        put(m, flat_coin, x + lean * ((i * 7) % 3 - 1), y + lean * ((i * 5) % 3 - 1), i * .115 * size, size)


def sack(m, colour="#C98A4B", top="#F0C07C"):
    m.lathe([(0, 0), (.34, 0), (.43, .1), (.43, .32), (.34, .47), (.3, .5), (.35, .58), (.3, .56), (0, .5)], colour,
            sides=16, top=top)


def chest(m, size=1.0):
    m.box(1.1, .7, .46, WOOD_DARK, bevel=.05, top=WOOD_LIGHT)
    for x in (-.42, .42):
        m.box(.13, .74, .49, GOLD_DARK, bevel=.03, top=GOLD, at=place(x, 0))
    with m.inside(place(0, .36, .47, rx=-62)):
        m.box(1.1, .7, .16, WOOD_DARK, bevel=.07, top=WOOD_LIGHT, at=place(0, -.3))
        for x in (-.42, .42):
            m.box(.13, .72, .22, GOLD_DARK, bevel=.03, top=GOLD, at=place(x, -.3, -.02))
    m.box(.2, .1, .2, GOLD, bevel=.03, top=GOLD_LIGHT, at=place(0, -.36, .2))


def heap(m, part, spots, size, seed=0):
    for i, (x, y, z) in enumerate(spots):
        put(m, part, x, y, z, size, rz=(i * 67 + seed) % 360, rx=((i * 37) % 50) - 25, ry=((i * 53) % 40) - 20)


RIM = [(-.3, -.12, .42), (-.08, -.2, .46), (.16, -.16, .44), (.34, -.08, .42), (-.2, .1, .5), (.05, .06, .58),
       (.26, .12, .5)]


@model("pack_coins_1", **ITEM)
def coins_1(m):
    stack(m, -.14, .08, 4)
    put(m, coin, .3, -.26, 0, .82, rz=-20, rx=0)


@model("pack_coins_2", **ITEM)
def coins_2(m):
    stack(m, -.34, .1, 3); stack(m, .3, .2, 5); stack(m, .06, -.34, 2)


@model("pack_coins_3", **ITEM)
def coins_3(m):
    stack(m, -.44, .1, 4); stack(m, .1, .3, 7); stack(m, .5, -.02, 3); stack(m, -.06, -.34, 3)


@model("pack_coins_4", **ITEM)
def coins_4(m):
    sack(m)
    heap(m, flat_coin, [(-.14, -.1, .5), (.14, -.08, .52), (0, .12, .56), (0, -.02, .62)], .62)
    put(m, coin, .5, -.34, 0, .7, rz=-24); put(m, flat_coin, -.46, -.3, 0, .8); put(m, flat_coin, -.42, -.28, .1, .8)


@model("pack_coins_5", **ITEM)
def coins_5(m):
    chest(m)
    heap(m, flat_coin, RIM, .62)
    put(m, flat_coin, -.5, -.52, 0, .7); put(m, flat_coin, .42, -.5, 0, .7)


MOUND = RIM + [(-.4, .04, .5), (.42, .04, .5), (-.24, -.06, .62), (0, -.08, .66), (.24, -.04, .62), (-.1, .06, .76),
               (.14, .08, .78), (.02, .04, .9)]


@model("pack_coins_6", **ITEM)
def coins_6(m):
    chest(m)
    heap(m, flat_coin, MOUND, .66)
    stack(m, -.46, -.56, 3, .74); stack(m, .5, -.54, 2, .74); stack(m, .12, -.6, 1, .74); put(m, coin, -.1, -.66, 0,
                                                                                              .66, rz=-15)


def lying(m):
    m.lathe([(0, 0), (.36, .36), (.38, .42), (.24, .58), (0, .59)], GEM, sides=8, flat=True, top=GEM_LIGHT,
            at=place(z=-.1))


@model("pack_gems_1", **ITEM)
def gems_1(m):
    put(m, lying, -.18, 0, .08, .9); put(m, lying, .26, -.16, .04, .62, ry=18)


@model("pack_gems_2", **ITEM)
def gems_2(m):
    put(m, lying, 0, .1, .14, .95); put(m, lying, -.42, -.12, .04, .66, ry=-20); put(m, lying, .4, -.16, .04, .7, ry=20)


@model("pack_gems_3", **ITEM)
def gems_3(m):
    put(m, lying, 0, .16, .3, 1); put(m, lying, -.46, .02, .06, .8, ry=-18); put(m, lying, .46, .02, .06, .8, ry=18)
    put(m, lying, -.16, -.34, .02, .66, ry=-10); put(m, lying, .24, -.36, .02, .6, ry=14)


@model("pack_gems_4", **ITEM)
def gems_4(m):
    sack(m, "#1B8C93", "#5FDCCB")
    for x, y, z, s, t in ((-.16, -.06, .5, .6, -16), (.16, -.04, .5, .6, 18), (0, .08, .6, .66, 0)):
        put(m, lying, x, y, z, s, ry=t)
    put(m, lying, .52, -.3, .04, .58, ry=18); put(m, lying, -.5, -.3, .04, .5, ry=-18)


@model("pack_gems_5", **ITEM)
def gems_5(m):
    chest(m)
    for i, (x, y, z) in enumerate(RIM):
        put(m, lying, x, y, z - .04, .5, ry=(i * 53) % 40 - 20, rz=i * 20)
    put(m, lying, -.5, -.52, .02, .46, ry=-15)


@model("pack_gems_6", **ITEM)
def gems_6(m):
    chest(m)
    for i, (x, y, z) in enumerate(MOUND):
        put(m, lying, x, y, z - .04, .54, ry=(i * 53) % 40 - 20, rz=i * 20)
    for x, y, s in ((-.46, -.54, .6), (.48, -.54, .62), (.06, -.6, .5)):
        put(m, lying, x, y, .04, s, ry=12 if x > 0 else -12)


@model("i_no_ads", **ITEM)
def no_ads(m):
    """Builds the sleeping television, which stands for a game without advertisements."""
    for x in (-.34, .34):
        m.tube([(x, 0, .12), (x * 1.15, 0, 0)], .05, WOOD_DARK, sides=7, steps=1)
    m.box(1.06, .42, .78, CORAL_DARK, bevel=.1, top=CORAL_LIGHT, at=place(z=.08))
    m.box(.86, .1, .6, TRIM, bevel=.06, top="#FFFFFF", at=place(0, -.2, .17))
    m.lift = .7
    m.box(.78, .1, .52, "#7C6FB8", bevel=.05, top="#A99BE8", at=place(0, -.215, .21))
    for x in (-.17, .17):
        m.tube([(x - .1, -.275, .53), (x, -.275, .46), (x + .1, -.275, .53)], .024, "#FFFFFF", sides=6, steps=3)
    m.tube([(-.07, -.275, .36), (0, -.275, .325), (.07, -.275, .36)], .022, "#FFFFFF", sides=6, steps=3)
    m.lift = 0
    for x in (-.26, .26):
        m.tube([(x * .25, .02, .84), (x, .02, 1.12)], .024, WOOD_DARK, sides=6, steps=1)
        m.ball(.06, GOLD_DARK, segments=8, rings=6, top=GOLD, at=place(x, .02, 1.13))
