"""Trains that look like toys."""
from math import cos, pi, sin

from kit import *
from scenery.catalogue import model
from .station_hall import *
from .platform import glowing


def wheels(m, x, radius=.42):
    for y in (-.84, .84):
        with m.inside(place(x, y, radius + .3, rx=90)):
            m.cylinder(radius, .16, RUST, sides=14, bevel=.03, top=CORAL, at=place(z=-.08))
            m.cylinder(.14, .24, GOLD_DARK, sides=8, bevel=.02, top=GOLD, at=place(z=-.12))


def vault(m, length, width, rise, at):
    """Builds a round roof in plum with pale ribs. It runs from west to east."""
    curve = [(width / 2 * cos(pi * i / 8), rise * sin(pi * i / 8)) for i in range(9)]
    with m.inside(at):
        count = max(2, round(length / 1.25))
        for i in range(count):  # one piece between two ribs
            m.slab(curve + [(-width / 2, -.12), (width / 2, -.12)], length / count, PLUM, bevel=0, top=PLUM_LIGHT,
                   at=place(((i + .5) / count - .5) * length, rz=90))
        for i in range(count + 1):
            x = (i / count - .5) * (length - .1)
            m.tube([(x, y, z + .02) for y, z in curve], .07, "#E8CDB8", sides=5, steps=1, top=TRIM)


@model("engine", occlusion=1)
def engine(m):
    """Builds a small steam engine, 5.4 m long. Its lamp points west (to -x)."""
    m.box(5.2, 1.9, .3, PLUM, bevel=.06, top=PLUM_LIGHT, at=place(0, 0, .75))
    with m.inside(place(-.5, 0, 1.85, ry=-90)):
        m.cylinder(.82, 3.3, NIGHT, sides=18, bevel=.08, top=NIGHT_LIGHT, at=place(z=-1.3))
        for z in (-1.2, -.2, .8, 1.75):
            m.lathe([(.8, z), (.89, z + .02), (.89, z + .14), (.8, z + .16)], GOLD_DARK, sides=18, top=GOLD)
    with m.inside(place(-2.62, 0, 1.85)):
        m.ball((.3, .66, .66), PLUM, segments=14, rings=9, top=PLUM_LIGHT)
        m.cylinder(.22, .3, GOLD_DARK, sides=12, bevel=.03, top=GOLD, at=place(-.2, 0, .5, ry=-90))
        glowing(m, (.1, .2, .2), GLOW, segments=10, rings=7, top=GLOW_LIGHT, at=place(-.48, 0, .5))
    m.lathe([(.2, 0), (.2, .5), (.38, .85), (.42, .95), (.3, .98), (0, .9)], PLUM, sides=14, top=PLUM_LIGHT,
            at=place(-1.85, 0, 2.5))
    m.lathe([(.38, .8), (.46, .84), (.46, .95), (.36, .97)], GOLD_DARK, sides=14, top=GOLD, at=place(-1.85, 0, 2.5))
    m.lathe([(.34, 0), (.34, .24), (.2, .44), (0, .5)], GOLD_DARK, sides=12, top=GOLD, at=place(-.6, 0, 2.55))
    m.box(1.7, 2.0, 1.9, CORAL_DARK, bevel=.08, cuts=1, top=CORAL_LIGHT, at=place(1.7, 0, 1.0))
    for y in (-1.02, 1.02):
        m.box(.95, .08, .72, "#5B3557", bevel=.02, top="#8A4A5E", at=place(1.7, y, 1.95))
    vault(m, 2.1, 2.3, .42, place(1.7, 0, 2.86))
    for x in (-1.9, -.7, .5, 1.8):
        wheels(m, x, .46 if x != 1.8 else .36)
    m.tube([(-1.9, -1.0, .72), (.5, -1.0, .72)], .06, STEEL, sides=6, steps=1, top=STEEL_LIGHT)
    for i in range(5):
        m.tube([(-2.6, (i - 2) * .3, .85), (-3.15, (i - 2) * .42, .2)], .07, CORAL, sides=6, steps=1, top=TRIM)


@model("wagon", occlusion=1)
def wagon(m):
    """Builds a passenger wagon, 5 m long, cream above plum, with closed curtains."""
    m.box(5, 2, .26, NIGHT, bevel=.05, top=NIGHT_LIGHT, at=place(0, 0, .72))
    m.box(4.8, 1.9, .95, PLUM, bevel=.08, cuts=1, top=PLUM_LIGHT, at=place(0, 0, .95))
    m.box(4.7, 1.84, 1.05, "#E8CDB8", bevel=.07, cuts=1, top=TRIM, at=place(0, 0, 1.85))
    m.tube([(-2.4, -.96, 1.9), (2.4, -.96, 1.9)], .06, GOLD_DARK, sides=6, steps=1, top=GOLD)
    for i in range(5):
        for y in (-.94, .94):
            m.box(.62, .1, .66, "#5B3557", bevel=.04, top="#8A4A5E", at=place(-1.8 + i * .9, y, 2.02))
            m.box(.2, .14, .62, CORAL, bevel=.03, top=CORAL_LIGHT, at=place(-2.0 + i * .9, y, 2.04))
    vault(m, 5.1, 2.2, .5, place(0, 0, 2.86))
    for x in (-1.5, 0, 1.5):
        m.cylinder(.14, .3, GOLD_DARK, sides=9, bevel=.03, top=GOLD, at=place(x, 0, 3.3))
        m.ball((.2, .2, .07), NIGHT, segments=9, rings=5, top=NIGHT_LIGHT, at=place(x, 0, 3.62))
    for x in (-1.6, 1.6):
        wheels(m, x)


def rusty(m, size, at, foot="#7A4038", top="#6E76A8"):
    """Builds a wall of boards with rust from below."""
    width, depth, height = size
    across = width > depth
    count = round(max(width, depth) / .55)
    step = max(width, depth) / count
    for i in range(count):
        along = (i - (count - 1) / 2) * step
        m.box(step - .03 if across else width, depth if across else step - .03, height, foot, bevel=.025, jitter=.1,
              top=top, at=at @ place(along if across else 0, 0 if across else along))


@model("freight_wagon", occlusion=1)
def freight_wagon(m):
    """Builds a closed freight wagon, 4.4 m long, with an open door on the south side."""
    m.box(4.4, 1.9, .24, "#5A3340", bevel=.05, top=RUST, at=place(z=.72))
    m.box(3.9, 1.5, 1.7, "#3A2E50", bevel=0, top="#4E4270", at=place(z=.95))
    for y, parts in ((-.86, ((-1.45, 1.4), (1.45, 1.4))), (.86, ((0, 4.3),))):
        for x, width in parts:
            rusty(m, (width, .1, 1.75), place(x, y, .95))
    for x in (-2.12, 2.12):
        rusty(m, (.1, 1.7, 1.75), place(x, 0, .95))
    m.box(1.3, .1, 1.7, "#8E4B3E", bevel=.03, top="#C77F62", at=place(1.5, -.98, .97))
    for x in (.95, 2.05):
        m.box(.1, .08, 1.7, RUST, bevel=.02, top="#E0A080", at=place(x, -1.04, .97))
    m.tube([(-2.1, -.98, 2.72), (2.15, -.98, 2.72)], .05, RUST, sides=5, steps=1, top=STEEL_LIGHT)
    curve = [(1.08 * cos(pi * i / 6), .42 * sin(pi * i / 6)) for i in range(7)]
    for i in range(4):
        m.slab(curve + [(-1.08, -.08), (1.08, -.08)], 1.1, "#7A4A58", bevel=0, top="#A98AAE" if i != 2 else "#C08070",
               at=place((i - 1.5) * 1.12, 0, 2.72, rz=90))
    for x in (-1.4, 1.4):
        wheels(m, x, .4)


@model("coal_wagon", occlusion=.8)
def coal_wagon(m):
    """Builds an open coal wagon, 3.4 m long, that is full of sand."""
    m.box(3.4, 1.8, .24, "#5A3340", bevel=.05, top=RUST, at=place(z=.7))
    for y in (-.84, .84):
        rusty(m, (3.3, .1, .85), place(0, y, .92), top="#5C8A94")
    for x in (-1.62, 1.62):
        rusty(m, (.1, 1.6, .85), place(x, 0, .92), top="#5C8A94")
    for x in (-.8, .8):
        for y in (-.92, .92):
            m.box(.12, .08, .95, RUST, bevel=.02, top="#E0A080", at=place(x, y, .88))
    m.ball((1.55, .78, .5), SAND, segments=16, rings=8, top=SAND_LIGHT, at=place(.1, 0, 1.4))
    for x in (-1.05, 1.05):
        wheels(m, x, .36)
