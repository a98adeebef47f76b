"""Walls and gates of the buried village. Broken plaster shows the bricks behind it."""
from math import cos, pi, sin
from random import Random

from kit import *
from .catalogue import model

BRICK, BRICK_LIGHT = "#C98A63", "#E8B489"


def bricks(m, count, seed, at):
    """Builds a patch of bare bricks on a wall that faces -y."""
    random = Random(seed)
    with m.inside(at):
        for i in range(count):
            row = i // 2
            m.box(.3, .08, .15, BRICK, bevel=.035, top=BRICK_LIGHT, jitter=.08,
                  at=place((i % 2 + row % 2 * .5 - .75) * .34 + random.uniform(-.03, .03), 0, row * .18))


@model("ruin_wall", columns=[5, 5, 4, 3, 4], patches=[(-.9, .9, 4), (.9, .8, 5)])
@model("ruin_wall_2", columns=[4, 3, 2, 3, 5], patches=[(-1.1, .6, 4), (1.1, .75, 4)])
@model("ruin_wall_3", columns=[4, 5, 5, 5, 4], patches=[(0, 1.1, 6)])
def ruin_wall(m, columns, patches):
    """Builds a ruined wall from x = -2 to 2. Its unbroken parts are five rows of bricks high."""
    random = Random(columns[1])
    course, width = .59, .8
    tone = lambda z: mix(PLASTER, PLASTER_LIGHT, z / 3)
    m.box(4.02, .64, .36, STONE, bevel=.08, top=STONE_LIGHT)
    for i, courses in enumerate(columns):
        x, top = (i - 2) * width, courses * course
        for row in range(courses):
            m.box(width, .5, course, tone(row * course), bevel=0, flat=True, top=tone((row + 1) * course),
                  at=place(x, 0, row * course))
        if courses == 5:
            m.box(width * 1.03, .66, .2, TRIM, bevel=.07, jitter=.02, at=place(x, 0, top - .08))
            m.box(.25, .56, .25, TEAL_DARK, bevel=.02, top=TEAL_LIGHT, at=place(x, 0, top - .53, ry=45))
            continue
        for side in (-1, 1):
            m.box(.42, .6, .24, BRICK, bevel=.06, top=BRICK_LIGHT, jitter=.08,
                  at=place(x + side * .2, 0, top - .1 + random.uniform(0, .05), rz=random.uniform(-5, 5)))
    for x, z, count in patches:
        for front in (0, 180):
            bricks(m, count, count, at=place(rz=front) @ place(x, -.235, z))


@model("ruin_pillar")
def ruin_pillar(m):
    m.box(.84, .84, .4, STONE, bevel=.08, top=STONE_LIGHT)
    m.box(.68, .68, 3.1, PLASTER, bevel=.08, cuts=2, top=PLASTER_LIGHT)
    m.box(.86, .86, .22, TRIM, bevel=.07, at=place(z=3.04))
    m.ball((.26, .26, .24), TEAL_DARK, segments=12, rings=7, top=TEAL_LIGHT, at=place(z=3.36))


@model("ruin_arch")
def ruin_arch(m):
    """Builds a free-standing arch, 2.4 m wide inside."""
    radius, stones = 1.45, 11
    for i in range(stones):
        angle = pi * (i + .5) / stones
        m.box(.46, .62, .46, STONE, bevel=.07, taper=1.05, top=STONE_LIGHT, jitter=.06,
              at=place(radius * cos(angle), 0, 1.4 + radius * sin(angle), ry=90 - 180 * angle / pi) @ place(z=-.23))
    for side in (-1, 1):
        for row in range(3):
            m.box(.6, .7, .46, STONE, bevel=.08, top=STONE_LIGHT, jitter=.06, at=place(side * radius, 0, row * .45))
        m.box(.74, .84, .18, TRIM, bevel=.05, at=place(side * radius, 0, 1.3))


@model("gate_post")
def gate_post(m):
    for row in range(5):
        m.box(.94 - row % 2 * .06, .94 - row % 2 * .06, .64, STONE, bevel=.09, top=STONE_LIGHT, jitter=.05,
              at=place(z=row * .62))
    m.box(1.14, 1.14, .24, TRIM, bevel=.08, at=place(z=3.1))
    m.lathe([(.42, 0), (.44, .12), (.4, .34), (.26, .56), (.08, .68), (0, .7)], TEAL_DARK, sides=14, top=TEAL_LIGHT,
            at=place(z=3.32))
    m.ball(.1, GOLD, segments=8, rings=6, at=place(z=4.06))


@model("gate_leaf", occlusion=.5)
def gate_leaf(m):
    """Builds one half of a gate. Its hinge is at x = 0, and it reaches 2 m to the east."""
    for i in range(5):
        height = 2.5 + .32 * sin(pi / 2 * (i + .5) / 5)
        m.box(.38, .14, height, WOOD_DARK, bevel=.03, top=WOOD, jitter=.07, at=place(.2 + i * .4, 0, .06))
    for z in (.42, 1.95):
        m.box(1.96, .24, .26, WOOD, bevel=.04, top=WOOD_LIGHT, at=place(1, 0, z))
        m.box(.7, .3, .15, GOLD_DARK, bevel=.03, top=GOLD, at=place(.34, 0, z + .055))
        for x in (.9, 1.3, 1.7):
            m.ball((.055, .15, .055), GOLD, segments=7, rings=5, at=place(x, 0, z + .13))
    m.box(.2, .2, 1.75, WOOD, bevel=.04, top=WOOD_LIGHT, at=place(.42, 0, .5, ry=42))
    for front in (-1, 1):
        m.tube([(1.72, front * .1, 1.42), (1.72, front * .22, 1.36), (1.72, front * .22, 1.16),
                (1.72, front * .1, 1.1)], .04, GOLD, sides=6, steps=2)


@model("lattice", occlusion=.5)
def lattice(m):
    """Builds a grille of iron bars, 4 m wide, riveted where the bars cross."""
    for x in range(9):
        m.box(.12, .12, 2.7, STEEL, bevel=.03, top=STEEL_LIGHT, at=place(-1.8 + x * .45))
    for z in (.25, .95, 1.65, 2.35):
        m.box(3.9, .1, .14, "#7A6470", bevel=.03, top=STEEL_LIGHT, at=place(0, 0, z))
        for x in range(9):
            m.ball(.07, GOLD_DARK, segments=6, rings=4, top=GOLD, at=place(-1.8 + x * .45, -.08, z + .07))
    m.box(4, .2, .2, "#6B5560", bevel=.05, top=STEEL_LIGHT, at=place(0, 0, 2.66))


@model("gas_can", occlusion=.3)
def gas_can(m):
    """Builds the can that feeds a burner, with a tap and a coil of hose."""
    m.lathe([(0, .02), (.2, .02), (.24, .07), (.24, .5), (.2, .6), (.1, .66), (0, .67)], CORAL_DARK, sides=14,
            top=CORAL_LIGHT)
    m.lathe([(.245, .2), (.255, .21), (.255, .36), (.245, .37)], TRIM, sides=14)
    m.slab([(-.05, .2), (.05, .2), (.085, .26), (.05, .32), (0, .4), (-.05, .32), (-.085, .26)], .03, CORAL, bevel=0,
           at=place(0, -.25, 0))
    m.cylinder(.06, .12, GOLD_DARK, sides=8, bevel=.015, top=GOLD, at=place(z=.64))
    m.box(.24, .05, .05, GOLD_DARK, bevel=.015, top=GOLD, at=place(z=.76))
    m.tube([(-.17, 0, .6), (-.19, 0, .86), (.19, 0, .86), (.17, 0, .6)], .03, STEEL, sides=6, steps=2, top=STEEL_LIGHT)
    m.tube([(.05, -.02, .7), (.24, -.08, .66), (.38, -.12, .3), (.42, -.2, .05), (.62, -.3, .04), (.7, -.08, .04),
            (.5, .04, .04), (.42, -.16, .08), (.64, -.26, .09)], .035, "#4B4E74", sides=6, steps=3, top="#7F86B8")
