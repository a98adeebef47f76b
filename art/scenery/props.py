"""Small things that stand around in the village."""
from kit import *
from .catalogue import around, model
from .plants import leaf


def log(m, length, radius, at):
    """Builds a log that lies along x, with year rings at both ends."""
    with m.inside(at @ place(ry=90)):
        m.cylinder(radius, length, "#A0623A", sides=9, bevel=.025, top="#B97745", jitter=.07, at=place(z=-length / 2))
        for end in (0, 180):
            with m.inside(place(rx=end) @ place(z=length / 2)):
                m.cylinder(radius * .84, .02, "#F2C88C", sides=9, bevel=0)
                m.cylinder(radius * .48, .03, "#D99E60", sides=7, bevel=0)


def pot(m, colour, scale, at):
    with m.inside(at @ place(scale=scale)):
        m.lathe([(.15, 0), (.2, .05), (.29, .24), (.27, .42), (.17, .54), (.16, .58), (.21, .62), (.21, .66),
                 (.15, .66), (.12, .56), (0, .54)],
                colour, sides=14, top=mix(colour, TRIM, .28))
        m.lathe([(.285, .25), (.305, .28), (.3, .33), (.278, .36)], TRIM, sides=14)


def crate(m, size, at):
    with m.inside(at):
        m.box(size * .92, size * .92, size * .92, "#C07F48", bevel=.02, top="#DB9C60", at=place(z=size * .04))
        for side in around(4):
            with m.inside(place(rz=side)):
                for z in (0, size * .86):
                    m.box(size, .07, size * .14, WOOD_LIGHT, bevel=.02, top="#F0BE80", jitter=.04,
                          at=place(0, -size * .47, z))
                m.box(size * .14, .08, size * .98, WOOD_LIGHT, bevel=.02, top="#F0BE80", jitter=.04,
                      at=place(-size * .43, -size * .47))


@model("rug", occlusion=.3, border=CORAL, field="#C23E56", gem=TEAL)
@model("rug_2", occlusion=.3, border=TEAL_DARK, field="#2C5F8A", gem=CORAL)
def rug(m, border, field, gem):
    m.box(2, 1.3, .05, border, bevel=.02)
    m.box(1.74, 1.04, .02, "#FFD9A0", bevel=.005, at=place(z=.045))
    m.box(1.6, .9, .02, field, bevel=.005, at=place(z=.055))
    for x in (-.5, 0, .5):
        m.box(.34, .34, .02, GOLD, bevel=.005, at=place(x, 0, .065, rz=45))
        m.box(.18, .18, .02, gem, bevel=.005, at=place(x, 0, .078, rz=45))
    for side in (-1, 1):
        for i in range(9):
            m.box(.15, .05, .035, "#FFE9C2", bevel=.012, at=place(side * 1.06, -.56 + i * .14))


@model("pots", occlusion=.6)
def pots(m):
    pot(m, "#D9703F", 1.15, place())
    pot(m, TEAL_DARK, .85, place(.58, -.18))
    pot(m, "#F2B04A", .75, place(-.46, -.36))
    for angle in around(7):
        leaf(m, .34, .05, rise=.3, droop=.22, at=place(-.46, -.36, .46, rz=angle), rings=5)


@model("crates", occlusion=.6)
def crates(m):
    crate(m, .72, place(rz=8))
    crate(m, .58, place(.82, .12, rz=-14))
    crate(m, .52, place(.06, .05, .72, rz=-20))
    for i, colour in enumerate([CORAL, "#FF9A3C", LEAF_LIGHT, CORAL, "#FF9A3C", CORAL]):
        m.ball(.12, colour, segments=9, rings=6, top=mix(colour, TRIM, .3),
               at=place(.82, .12, .6 + (i == 5) * .12, rz=i * 72) @ place(.15 * (i < 5)))


BUNTING = [(-2.1 + .42 * i, 0, 3.5 - .4 * (1 - (i / 5 - 1) ** 2)) for i in range(11)]


@model("bunting", occlusion=.4)
def bunting(m):
    """Builds a rope with flags between two poles, 4.2 m long and higher than all hats."""
    m.tube(BUNTING, .02, LEATHER, sides=4, steps=1)
    for side in (-2.1, 2.1):
        m.cylinder(.06, 3.65, WOOD, sides=8, bevel=.02, top=WOOD_LIGHT, at=place(side))
        m.ball(.1, GOLD, segments=9, rings=7, at=place(side, 0, 3.7))


@model("bunting_cloth", sway=-.12, occlusion=.4, ground=False)
def bunting_cloth(m):
    colours = [CORAL, GOLD, TEAL, "#FF8FB0", TRIM]
    for i, ((x1, _, z1), (x2, _, z2)) in enumerate(zip(BUNTING, BUNTING[1:])):
        colour = colours[i % 5]
        m.slab([(x1 + .05, z1), ((x1 + x2) / 2, (z1 + z2) / 2 - .38), (x2 - .05, z2)], .03, colour, bevel=0,
               top=mix(colour, TRIM, .2))


@model("well", occlusion=.9)
def well(m):
    stones = 11
    for row in range(3):
        for angle in around(stones, 180 / stones * (row % 2)):
            m.box(.5, .26, .25, STONE, bevel=.07, jitter=.08, top=STONE_LIGHT,
                  at=place(rz=angle) @ place(0, -.8, row * .235))
    for angle in around(stones):
        m.box(.56, .34, .12, STONE_LIGHT, bevel=.05, jitter=.04, top=TRIM, at=place(rz=angle) @ place(0, -.8, .7))
    m.cylinder(.74, .05, "#25BFD8", sides=20, bevel=0, top="#25BFD8", at=place(z=.55))
    for radius in (.34, .54):
        m.lathe([(radius + .03, .6), (radius + .03, .606), (radius, .606)], "#8FECEE", sides=20)
    for side in (-1, 1):
        m.box(.15, .17, 1.85, WOOD, bevel=.04, top=WOOD_LIGHT, at=place(side * .9, 0, .25))
    m.tube([(-1, 0, 1.52), (1.18, 0, 1.52), (1.2, 0, 1.28)], [.07, .06, .04], WOOD_LIGHT, sides=8, steps=1)
    m.tube([(-.18, 0, 1.52), (.18, 0, 1.52)], .13, "#F0D6A0", sides=9, steps=1)
    m.cylinder(.018, .5, "#F0D6A0", sides=4, bevel=0, at=place(0, -.1, 1))
    m.lathe([(.15, 0), (.19, .27), (.155, .27), (.14, .2), (0, .2)], WOOD, sides=12, top=WOOD_LIGHT,
            at=place(0, -.1, .72))
    for front in (0, 180):
        for row in range(3):
            for i in range(5):
                m.box(.5, .36, .07, [TEAL, "#45C4B8", "#249E9E"][(i * 2 + row) % 3], bevel=.035, jitter=.05,
                      at=place(rz=front) @ place(-.92 + i * .46, -.18 - .25 * row, 2.23 - .155 * row, rx=32))
    m.tube([(-1.14, 0, 2.36), (1.14, 0, 2.36)], .085, GOLD_DARK, sides=8, steps=1, top=GOLD)


@model("wood_pile", occlusion=.6)
def wood_pile(m):
    for count, z in ((4, .17), (3, .455), (2, .74)):
        for i in range(count):
            log(m, 1.3, .165, at=place((i * 7 + count) % 3 * .05 - .05, (i - (count - 1) / 2) * .335, z))
    for x in (-.42, .42):
        for y in (-.74, .74):
            m.box(.12, .12, .75, WOOD_DARK, bevel=.03, top=WOOD, at=place(x, y))


@model("lamp_post", occlusion=.5)
def lamp_post(m):
    m.cylinder(.2, .2, STONE, sides=10, bevel=.05, top=STONE_LIGHT)
    m.tube([(0, 0, .1), (0, 0, 1.9), (.12, 0, 2.25), (.5, 0, 2.3)], [.075, .06, .055, .045], WOOD, sides=8, steps=3,
           top=WOOD_LIGHT)
    with m.inside(place(.5, 0, 1.72)):
        m.cylinder(.02, .3, GOLD_DARK, sides=5, bevel=0, at=place(z=.34))
        m.cylinder(.13, .07, GOLD_DARK, sides=10, bevel=.02, top=GOLD)
        m.ball((.13, .13, .17), "#FFD04F", segments=10, rings=7, top="#FFF6C8", at=place(z=.2))
        m.cylinder(.18, .14, CORAL_DARK, radius_top=.05, sides=10, bevel=.02, top=CORAL_LIGHT, at=place(z=.32))


@model("signpost", occlusion=.5)
def signpost(m):
    m.rock((.26, .24, .2), STONE, seed=5, points=12, bevel=.05, top=STONE_LIGHT, at=place(.05, 0, .05))
    m.box(.14, .14, 1.75, WOOD_DARK, bevel=.03, top=WOOD)
    arrow = [(-.42, 0), (.34, 0), (.56, .16), (.34, .32), (-.42, .32)]
    m.slab(arrow, .08, WOOD, top=WOOD_LIGHT, at=place(.06, -.1, 1.28, ry=-4))
    m.slab([(-x, z) for x, z in arrow], .08, CORAL, top=CORAL_LIGHT, at=place(-.06, -.1, .86, ry=5))
    m.ball(.1, GOLD, segments=9, rings=6, at=place(z=1.78))
