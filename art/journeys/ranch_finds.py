"""Things along the way to the ranch's barn."""
from kit import *
from scenery.catalogue import around, model
from scenery.plants import leaf
from scenery.resources import wheel
from .farmyard import GREY, GREY_LIGHT, STRAW, STRAW_LIGHT


@model("picture_board", occlusion=.5)
def picture_board(m):
    """Builds a board with two cream fields for pictures: what a gate needs, and what marks it. The middles of the
    fields are at x = ±.38, z = 1.25."""
    for x in (-.72, .72):
        m.tube([(x, .06, 0), (x, .06, 1.85)], [.075, .06], WOOD_DARK, sides=7, steps=1, top=WOOD_LIGHT)
    m.box(1.7, .1, .95, WOOD, bevel=.04, top=WOOD_LIGHT, at=place(z=.78))
    for x in (-.38, .38):
        m.box(.66, .08, .72, "#F6E2C8", bevel=.04, top=TRIM, at=place(x, -.05, .89))
    for side in (-1, 1):
        m.box(1.05, .5, .1, CORAL_DARK, bevel=.03, top=CORAL_LIGHT, at=place(side * .48, 0, 1.9, ry=side * 14))


@model("trough", occlusion=.5, water=True)
@model("trough_dry", occlusion=.5, water=False)
def trough(m, water):
    """Builds a trough, 2 m long."""
    for y in (-.3, .3):
        m.box(1.95, .11, .5, GREY, bevel=.04, top=GREY_LIGHT, at=place(0, y, .12, rx=8 if y < 0 else -8))
    for x in (-.92, .92):
        m.box(.12, .62, .5, GREY, bevel=.04, top=GREY_LIGHT, at=place(x, 0, .12))
        m.box(.16, .8, .2, WOOD_DARK, bevel=.04, top=WOOD, at=place(x * .8))
    m.box(1.8, .52, .04, WATER if water else "#B57A5C", bevel=0, top=WATER_LIGHT if water else "#D9A27C",
          at=place(z=.48 if water else .22))


@model("hay_wagon", occlusion=.8)
def hay_wagon(m):
    """Builds a full hay wagon, 2.6 m long. Its shaft points to the front."""
    for x in (-.72, .72):
        for y in (-.75, .75):
            wheel(m, place(x, y, .45, ry=90), spokes=6)
    m.box(1.15, 2.5, .12, WOOD, bevel=.03, top=WOOD_LIGHT, at=place(z=.55))
    for x in (-.58, .58):
        for z in (.75, 1.05):
            m.box(.08, 2.5, .14, CORAL_DARK, bevel=.03, jitter=.05, top=CORAL_LIGHT, at=place(x, 0, z, ry=x * 16))
        for y in (-1.1, 0, 1.1):
            m.box(.1, .1, .75, WOOD_DARK, bevel=.03, top=WOOD, at=place(x * 1.06, y, .55, ry=x * 16))
    for x, y, z, size, seed in ((0, .55, 1.0, .72, 3), (.05, -.5, .98, .7, 8), (-.02, .05, 1.35, .62, 5)):
        m.rock((size, size * .95, size * .62), STRAW, seed=seed, points=14, bevel=.08, top=STRAW_LIGHT,
               at=place(x, y, z))
    for i, angle in enumerate(around(9)):
        leaf(m, .5, .035, .14, .16, foot=STRAW, tip=STRAW_LIGHT, at=place(z=1.25 + i % 3 * .14, rz=angle), rings=3)
    m.tube([(0, -1.2, .55), (0, -1.7, .4), (0, -2.2, .12)], .055, WOOD_DARK, sides=6, steps=2, top=WOOD_LIGHT)


@model("cart_wheel", occlusion=.4)
def cart_wheel(m):
    """Builds a cart wheel that stands half buried in the sand."""
    wheel(m, place(0, 0, .3, rx=82, rz=14), spokes=6)


@model("straw_hat", occlusion=.4)
def straw_hat(m):
    """Builds a straw hat on a stick."""
    m.tube([(0, 0, 0), (.03, 0, .62), (0, 0, 1.15)], .04, WOOD_DARK, sides=6, steps=1, top=WOOD)
    with m.inside(place(0, 0, 1.08, rx=-16, ry=8)):
        m.lathe([(.1, 0), (.46, -.03), (.48, .01), (.24, .05), (.21, .2), (.12, .27), (0, .28)], STRAW, sides=16,
                top=STRAW_LIGHT)
        m.lathe([(.24, .05), (.255, .06), (.235, .12), (.22, .12)], CORAL_DARK, sides=16, top=CORAL)


@model("anvil", occlusion=.3)
def anvil(m):
    m.cylinder(.3, .42, WOOD_DARK, radius_top=.27, sides=11, bevel=.04, top=WOOD_LIGHT)
    m.box(.3, .24, .16, "#4B4E74", bevel=.03, top="#8E95D0", at=place(z=.42))
    m.box(.6, .26, .16, "#4B4E74", bevel=.04, top="#A9B0E4", at=place(z=.56))
    m.tube([(-.28, 0, .65), (-.5, 0, .67)], [.1, .03], "#4B4E74", sides=7, steps=1, top="#A9B0E4")


@model("nest", occlusion=.3)
def nest(m):
    m.lathe([(.2, .04), (.34, .03), (.4, .1), (.34, .19), (.24, .12), (0, .07)], STRAW, sides=12, top=STRAW_LIGHT)
    for angle in around(10):
        leaf(m, .26, .03, .1, .08, foot=STRAW, tip=STRAW_LIGHT, at=place(rz=angle) @ place(.24, 0, .08), rings=3)
    for x, y in ((-.08, 0), (.08, .05), (0, -.1)):
        m.ball((.07, .07, .09), "#F3E4DA", segments=8, rings=6, top=TRIM, at=place(x, y, .14))


@model("hen_track", occlusion=.05)
def hen_track(m):
    """Builds the footprint of a hen in dry ground: three toes to the front and one to the back."""
    for turn, length in ((-38, .17), (0, .2), (38, .17), (180, .09)):
        with m.inside(place(rz=turn)):
            m.box(.045, length, .02, "#B4623F", bevel=0, top="#BF6C46", at=place(0, -length / 2, 0))


@model("chain", occlusion=.1)
def chain(m):
    """Builds a chain that lies on the ground, 2 m long to the back."""
    link, count = .25, 8
    for i in range(count):
        with m.inside(place(0, (i + .5) * link, .09, ry=0 if i % 2 else 80)):
            m.tube([(-.055, -.14, 0), (.055, -.14, 0), (.075, 0, 0), (.055, .14, 0), (-.055, .14, 0), (-.075, 0, 0),
                    (-.055, -.14, 0)], .028, "#4B4E74", sides=5,
                   steps=1, top="#8E95D0")


@model("padlock", occlusion=.3, ground=False)
def padlock(m):
    """Builds a padlock. Its shackle is a model of its own."""
    m.box(.44, .18, .38, GOLD_DARK, bevel=.06, top=GOLD, at=place(z=-.38))
    m.box(.3, .2, .24, "#8A4A12", bevel=.04, top="#B56A20", at=place(z=-.31))
    m.cylinder(.05, .22, "#3A2636", sides=10, bevel=.01, at=place(0, .11, -.16, rx=90))
    m.slab([(-.025, -.28), (.025, -.28), (.02, -.16), (-.02, -.16)], .215, "#3A2636", bevel=0)


@model("padlock_bow", occlusion=.3, ground=False)
def padlock_bow(m):
    m.tube([(-.13, 0, -.04), (-.13, 0, .13), (-.08, 0, .21), (0, 0, .24), (.08, 0, .21), (.13, 0, .13),
            (.13, 0, -.04)], .035, "#9AA7B4", sides=8, steps=2, top="#E4EDF3")
