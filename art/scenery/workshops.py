"""Places where things are made: the sieve, the workbenches, and the fence and pegs of a building site."""
from kit import *
from .catalogue import around, model
from .items import coin
from .props import crate


# the sieve

BELT = place(0, -.32, 1.0, rx=12)


@model("sieve", occlusion=.9)
def sieve(m):
    """Builds the sieve. Sand is poured in at the top and falls onto a belt. In front of the belt, coins roll down the
    chute, and the sand falls to the ground."""
    for x in (-.95, .95):
        for y in (-.55, .62):
            m.box(.16, .16, 2.15, WOOD_DARK, bevel=.035, top=WOOD, at=place(x, y))
        m.box(.12, 1.3, .14, WOOD, bevel=.03, top=WOOD_LIGHT, at=place(x, .03, .55))
        m.box(.14, 1.36, .16, WOOD, bevel=.03, top=WOOD_LIGHT, at=place(x, .03, 1.62))
    m.box(2.15, .14, .16, WOOD, bevel=.03, top=WOOD_LIGHT, at=place(0, .62, 1.72))

    with m.inside(place(0, .3, 1.35)):
        m.lathe([(.3, 0), (.88, .72), (1, .74), (1, .88), (.86, .9), (.8, .8)], TEAL_DARK, sides=16, top=TEAL_LIGHT)
        m.lathe([(.97, .72), (1.05, .74), (1.05, .9), (.95, .92)], GOLD_DARK, sides=16, top=GOLD)
        m.lathe([(.86, .74), (.5, .84), (.2, .94), (0, .96)], SAND, sides=16, top="#FFD58E")
        m.cylinder(.33, .14, GOLD_DARK, sides=14, bevel=.03, top=GOLD, at=place(z=-.06))

    with m.inside(BELT):
        m.box(1.5, 1.1, .06, "#4B4E74", bevel=.01, top="#6A6F9E")
        for y in (-.58, .58):
            m.tube([(-.8, y, .05), (.8, y, .05)], .13, CORAL_DARK, sides=10, steps=1, top=CORAL_LIGHT)
        for x in (-.79, .79):
            m.box(.1, 1.3, .22, CORAL_DARK, bevel=.03, top=CORAL_LIGHT, at=place(x, 0, -.04))

    with m.inside(place(.5, -.72, .6, rx=28)):
        m.box(.62, 1.05, .07, TEAL_DARK, bevel=.025, top=TEAL, at=place(0, -.3))
        for side in (-1, 1):
            m.box(.08, 1.05, .2, TEAL, bevel=.025, top=TEAL_LIGHT, at=place(side * .3, -.3))
    with m.inside(place(.5, -1.55)):
        m.lathe([(0, 0), (.3, 0), (.36, .28), (.4, .3), (.4, .36), (.33, .36), (.31, .24), (0, .24)], WOOD, sides=14,
                top=WOOD_LIGHT)
        for angle in around(5):
            m.cylinder(.12, .05, GOLD_DARK, sides=9, bevel=.012, top=GOLD,
                       at=place(rz=angle) @ place(.15, 0, .25, ry=18))
    m.ball((.45, .3, .3), SAND, segments=16, rings=9, top="#FFD58E", at=place(-.32, -.82))
    coin(m, at=place(.95, -.55, 2.48))


@model("sieve_belt", occlusion=.2, ground=False)
def sieve_belt(m):
    """Builds the slats of the sieve's belt, 25 cm apart, with sand between them. They are placed where the sieve
    stands. While they move from one slat to the next, both ends stay inside the rollers."""
    with m.inside(BELT):
        for i in range(5):
            with m.inside(place(0, (i - 1.5) * .25 - .02, .06)):
                m.box(1.46, .05, .045, STEEL, bevel=.012, top=STEEL_LIGHT)
                if i < 4:
                    for x, size in ((-.42, .14), (-.12, .1), (.3, .16)):
                        m.ball((size, .09, .08), SAND, segments=8, rings=5, top="#FFD58E", at=place(x, .12))


@model("foot_mat", occlusion=.15)
def foot_mat(m):
    """Builds a round woven mat with the prints of two boots, which shows where the hero stands to use a thing."""
    for radius, colour in ((.6, TRIM), (.49, CORAL), (.38, "#FFE3AE")):
        m.lathe([(radius + .06, 0), (radius + .04, .045), (radius - .04, .055), (radius - .06, .03)], colour, sides=20)
    m.cylinder(.34, .045, "#FFE3AE", sides=16, bevel=0)
    for side in (-1, 1):
        with m.inside(place(side * .16, .02, .05, rz=side * -8)):
            m.ball((.115, .19, .02), TEAL_DARK, segments=12, rings=4, at=place(0, .09))
            m.ball((.095, .085, .02), TEAL_DARK, segments=10, rings=4, at=place(0, -.21))


# workbenches

def bench(m, width=2.2, depth=.95):
    """Builds a thick table top on four legs, with a shelf below."""
    for x in (-1, 1):
        for y in (-1, 1):
            m.box(.18, .18, .8, WOOD_DARK, bevel=.035, top=WOOD, at=place(x * (width / 2 - .16), y * (depth / 2 - .14)))
    m.box(width - .3, depth - .22, .08, WOOD_DARK, bevel=.02, top=WOOD, at=place(z=.24))
    for i in range(3):
        m.box(width, depth / 3, .15, WOOD, bevel=.035, top=WOOD_LIGHT, jitter=.06,
              at=place(0, (i - 1) * depth / 3, .78))


def back_boards(m, colour, top):
    """Builds a board at each end of a bench's back edge. Somebody who works behind the bench reaches through between
    them."""
    for x in (-.84, .84):
        m.box(.52, .08, .6, colour, bevel=.03, top=top, at=place(x, .46, .85))


def pickaxe(m, at, handle=.95):
    """Builds an upright pickaxe whose points face left and right."""
    with m.inside(at):
        m.cylinder(.05, handle, WOOD_DARK, sides=7, bevel=.015, top=WOOD_LIGHT)
        m.tube([(-.42, 0, handle - .2), (-.2, 0, handle - .07), (0, 0, handle - .04), (.2, 0, handle - .07),
                (.42, 0, handle - .2)],
               [.03, .07, .085, .07, .03], STEEL, sides=7, steps=1, top=STEEL_LIGHT)


def anvil(m, at):
    with m.inside(at):
        m.box(.42, .28, .1, "#5E6B8C", bevel=.03, top="#7F8FB2")
        m.box(.24, .2, .2, "#5E6B8C", bevel=.03, top="#7F8FB2", at=place(z=.06))
        m.box(.5, .26, .16, "#7F8FB2", bevel=.035, top="#C3D0E2", at=place(z=.2))
        m.ball((.2, .1, .07), "#7F8FB2", segments=8, rings=5, top="#C3D0E2", at=place(-.28, 0, .29))


@model("tool_bench", occlusion=.8)
def tool_bench(m):
    """Builds a bench with an anvil, a vice and unfinished tools."""
    bench(m)
    anvil(m, place(-.6, -.02, .93, rz=8))
    with m.inside(place(.86, -.42, .8)):
        m.box(.3, .14, .28, CORAL_DARK, bevel=.03, top=CORAL_LIGHT)
        m.box(.3, .1, .28, CORAL_DARK, bevel=.03, top=CORAL_LIGHT, at=place(0, -.2))
        m.tube([(0, -.34, .1), (0, 0, .1)], .045, STEEL, sides=7, steps=1)
        m.tube([(-.15, -.36, .1), (.15, -.36, .1)], .03, STEEL_LIGHT, sides=6, steps=1)
    with m.inside(place(.2, .05, .95, rx=90, rz=-28)):
        pickaxe(m, place(z=-.4), handle=.8)
    for i, (x, turn) in enumerate(((-.4, 4), (.05, -5), (-.12, 9))):
        m.box(1.15, .2, .08, WOOD_LIGHT, bevel=.02, top="#F0BE80", jitter=.06,
              at=place(x * .5, 0, .32 + i * .085, rz=turn))
    back_boards(m, WOOD_DARK, WOOD)
    for x, head in ((-.84, .3), (.7, .18), (.94, .22)):
        m.cylinder(.03, .36, WOOD_LIGHT, sides=6, bevel=0, at=place(x, .38, 1.0))
        m.box(head, .1, .12, STEEL, bevel=.025, top=STEEL_LIGHT, at=place(x, .37, 1.33))
    with m.inside(place(-1.5, -.1)):
        m.cylinder(.3, .5, WOOD_DARK, sides=12, bevel=.04, top=WOOD_LIGHT)
        m.cylinder(.25, .03, WATER, sides=12, bevel=0, top=WATER_LIGHT, at=place(z=.485))


@model("vacuum_bench", occlusion=.8)
def vacuum_bench(m):
    """Builds a bench with the parts of a vacuum: tank, hose and nozzle."""
    bench(m)
    with m.inside(place(-.55, .08, .93)):
        m.cylinder(.27, .62, "#F0B653", sides=14, bevel=.05, top="#FFE39B")
        for z in (0, .54):
            m.cylinder(.31, .1, CORAL, sides=14, bevel=.03, top=CORAL_LIGHT, at=place(z=z))
        m.ball((.12, .12, .09), GOLD, segments=9, rings=6, at=place(z=.68))
    m.tube([(-.3, .05, 1.1), (-.02, .2, 1.08), (.22, .08, 1.0), (.3, -.2, 1.0), (.52, -.24, 1.05)], .065, "#4B4E74",
           sides=8, steps=3, top="#7F86B8")
    with m.inside(place(.5, -.24, 1.1, ry=78)):
        m.cylinder(.09, .2, TRIM, sides=10, bevel=.02)
        m.lathe([(.09, .16), (.12, .3), (.22, .48), (.25, .5), (.25, .58), (.19, .58), (.1, .4)], GOLD_DARK, sides=14,
                top="#FFB52E")
    back_boards(m, TEAL_DARK, TEAL)
    for x, radius in ((-.84, .14), (.74, .16), (.98, .1)):
        with m.inside(place(x, .42, 1.24 - radius * .3, rx=90)):
            m.cylinder(radius, .07, GOLD_DARK, sides=10, bevel=.02, top=GOLD)
            m.cylinder(radius * .4, .1, "#5B3557", sides=8, bevel=.01)
    with m.inside(place(.2, 0, .32)):
        crate(m, .4, place(-.75))
        m.cylinder(.16, .34, TEAL_DARK, sides=10, bevel=.03, top=TEAL_LIGHT, at=place(.1))
        m.cylinder(.16, .28, CORAL_DARK, sides=10, bevel=.03, top=CORAL_LIGHT, at=place(.5))


@model("craft_table", occlusion=.8)
def craft_table(m):
    """Builds a saw horse with a half-sawn log, where planks are made."""
    bench(m, 2, 1.05)
    with m.inside(place(0, -.55, 1.1, rx=-90)):
        m.cylinder(.19, 1.15, "#A0623A", sides=10, bevel=.025, top="#B97745")
        m.cylinder(.16, .02, "#F2C88C", sides=10, bevel=0, at=place(z=-.015))
        m.cylinder(.09, .02, WOOD_LIGHT, sides=8, bevel=0, at=place(z=-.025))
    with m.inside(place(.1, -.1, 1.1, ry=-14)):
        m.slab([(-.7, .16), (.5, .02), (.5, .34), (-.7, .26)], .04, STEEL, bevel=.012, top=STEEL_LIGHT)
        m.box(.26, .11, .38, CORAL_DARK, bevel=.035, top=CORAL_LIGHT, at=place(.6))
    for i in range(3):
        m.box(1.5, .26, .09, WOOD_LIGHT, bevel=.025, top="#F0BE80", jitter=.05,
              at=place(0, 0, .32 + i * .095, rz=i * 5 - 5))
    for x, y in ((-.45, -.3), (-.3, -.1), (.36, -.34)):
        m.ball((.14, .11, .06), "#F2C88C", segments=8, rings=5, at=place(x, y, .93))


# building sites

@model("plank_wall", occlusion=.5)
def plank_wall(m):
    """Builds 1 m of the fence that rises around a building site."""
    for i, height in enumerate((1.42, 1.55, 1.36, 1.5)):
        m.box(.245, .09, height, WOOD, bevel=.03, top=WOOD_LIGHT, jitter=.07, at=place((i - 1.5) * .25))
    for z in (.35, 1.05):
        m.box(1, .2, .13, WOOD_DARK, bevel=.03, top=WOOD, at=place(0, 0, z))
        for x in (-.375, .125):
            m.ball((.035, .115, .035), GOLD, segments=6, rings=4, at=place(x, 0, z + .065))


@model("site_floor", occlusion=.3)
def site_floor(m):
    """Builds 1 x 1 m of levelled ground, which is stretched to the size of the building."""
    m.box(1, 1, .05, PAVING, bevel=.008, top=PAVING_LIGHT)
    for i in range(3):
        for j in range(3):
            m.box(.31, .31, .03, PAVING, bevel=.008, jitter=.05, top=PAVING_LIGHT,
                  at=place((i - 1) * .32, (j - 1) * .32, .04))


@model("site_peg", occlusion=.3)
def site_peg(m):
    m.cylinder(.075, .62, WOOD_DARK, radius_top=.06, sides=7, bevel=.02, top=WOOD_LIGHT)
    m.ball(.09, CORAL, segments=8, rings=6, at=place(z=.64))


@model("site_rope", occlusion=.2, ground=False)
def site_rope(m):
    """Builds 2 m of rope with flags. It is upright here, with its flags to the north; the game stretches it between
    two pegs."""
    m.tube([(0, 0, -1), (0, .1, 0), (0, 0, 1)], .028, "#F0D6A0", sides=5, steps=3)
    for i, colour in enumerate((CORAL, GOLD, TEAL)):
        with m.inside(place(0, .08, (i - 1) * .5, rx=90) @ place(rz=90)):
            m.slab([(-.1, 0), (.1, 0), (0, -.2)], .03, colour, bevel=0)


# decorations on the fence of a building site. They hang down from a nail at (0, 0, 0) and face the player.

@model("site_tape", occlusion=.2, ground=False)
def site_tape(m):
    """Builds barrier tape across 1 m of the fence, and a loose end."""
    def sag(x):
        return .6 * x * x - .15

    stripes = 8
    for i in range(stripes):
        left, right = i / stripes - .5, (i + 1) / stripes - .5
        slant = 0 if i in (0, stripes - 1) else .04
        m.slab([(left - slant, sag(left) - .08), (right - slant, sag(right) - .08),
                (right + slant, sag(right) + .08), (left + slant, sag(left) + .08)],
               .03, CORAL if i % 2 else TRIM, bevel=0)
    with m.inside(place(.44, -.03, -.02, ry=12)):
        for i in range(3):
            m.slab([(-.07, -.16 * (i + 1)), (.07, -.16 * (i + 1)), (.07, -.16 * i), (-.07, -.16 * i)],
                   .03, TRIM if i % 2 else CORAL, bevel=0)
    for x in (-.46, .46):
        m.ball(.045, STEEL, segments=7, rings=5, at=place(x, -.04, 0))


@model("site_road_sign", occlusion=.2, ground=False)
def site_road_sign(m):
    """Builds a red triangle with an exclamation mark."""
    m.slab([(-.42, -.7), (.42, -.7), (0, .04)], .06, CORAL_DARK, bevel=.025, top=CORAL)
    m.slab([(-.27, -.615), (.27, -.615), (0, -.14)], .09, TRIM, bevel=.01)
    m.slab([(-.025, -.47), (.025, -.47), (.045, -.27), (-.045, -.27)], .12, EYE, bevel=0)
    m.ball((.036, .07, .036), EYE, segments=8, rings=6, at=place(0, 0, -.54))


@model("site_yellow_sign", occlusion=.2, ground=False)
def site_yellow_sign(m):
    """Builds a yellow board with two arrows that lead round the building site."""
    m.box(.92, .06, .44, GOLD_DARK, bevel=.03, top=GOLD, at=place(z=-.44))
    for x in (-.2, .2):
        m.slab([(x - .17, -.35), (x - .05, -.35), (x + .12, -.22), (x - .05, -.09), (x - .17, -.09), (x, -.22)],
               .09, EYE, bevel=0)


@model("site_wood", occlusion=.2, ground=False)
def site_wood(m):
    """Builds three fresh boards that hang in a loop of rope."""
    for i, (long, slope) in enumerate(((.86, 3), (.74, -4), (.8, 2))):
        m.box(long, .1, .13, "#E0A868", bevel=.025, top="#FFDCA6", jitter=.04,
              at=place((i - 1) * .03, 0, -.36 - i * .145, ry=slope))
    for x in (-.24, .24):
        m.tube([(0, -.04, 0), (x, -.075, -.36)], .026, CORAL, sides=6, steps=1)
        m.tube([(x, -.075, -.36), (x, -.075, -.66)], .026, CORAL, sides=6, steps=1)
