"""The hero's tools. They are held at 0 in the right hand and point forward (-y), and their upper side is up."""
from kit import (CORAL, CORAL_DARK, CORAL_LIGHT, CRYSTAL, CRYSTAL_LIGHT, GOLD, GOLD_DARK, GOLD_LIGHT, LEATHER, STEEL,
                 STEEL_LIGHT, STONE, STONE_LIGHT, TEAL, TEAL_DARK, TEAL_LIGHT, TRIM, WATER_LIGHT, WOOD, WOOD_DARK,
                 WOOD_LIGHT, Model, place)

FORWARD = place(rx=90)      # turns shapes that were built upright, so that they point forward
DARK_INSIDE = "#6B3550"


def handle(tool, length, thickness=.043, wrap=None):
    """Builds a wooden handle. A coloured wrap can show where it is held."""
    tool.tube([(0, .20, 0), (0, -.3, 0), (0, -length, 0)], [thickness * 1.05, thickness, thickness * 1.15], WOOD,
              sides=7, steps=1, top=WOOD_LIGHT)
    if wrap:
        tool.ball((thickness * 1.9,) * 3, wrap, at=place(0, .21), segments=8, rings=6)
        tool.tube([(0, .15, 0), (0, -.13, 0)], thickness * 1.35, wrap, sides=8, steps=1)


def pick_head(tool, colour, tip, size, thickness, at=-.74, sides=7):
    """Builds the head of a pickaxe, with one curved point up and one down."""
    half = [(0, at + .16 * size, .44 * size), (0, at + .04 * size, .22 * size), (0, at, 0)]
    points = half + [(x, y, -z) for x, y, z in half[-2::-1]]
    widths = [.018, thickness * .95, thickness * 1.2, thickness * .95, .018]

    def shine(point):
        """Returns how bright a point is: 1 at both ends of the head."""
        return tip if abs(point.z) > .3 * size else colour
    tool.tube(points, widths, colour, sides=sides, steps=3, paint=shine)


def pickaxe_1(tool):
    """Builds a stone tied to a stick."""
    handle(tool, .76)
    tool.tube([(0, -.62, .34), (0, -.70, .16), (0, -.72, 0), (0, -.70, -.14), (0, -.66, -.24)],
              [.03, .075, .10, .08, .045], STONE, sides=6, steps=2, top=STONE_LIGHT)
    for tilt in (-38, 38):
        tool.lathe([(.10, -.04), (.128, -.025), (.128, .025), (.10, .04)], "#F0D9AC", at=place(0, -.715, rx=tilt),
                   sides=10)


def pickaxe_2(tool):
    """Builds a copper pickaxe with a leather grip."""
    handle(tool, .78, wrap=LEATHER)
    pick_head(tool, "#D98A4E", "#FFC48A", 1, .062)
    tool.box(.185, .20, .15, LEATHER, at=place(0, -.735, -.075), bevel=.035)


def pickaxe_3(tool):
    """Builds a steel pickaxe with a golden collar."""
    handle(tool, .80, wrap=TEAL_DARK)
    pick_head(tool, STEEL, STEEL_LIGHT, 1.08, .066, at=-.76)
    tool.box(.20, .215, .17, GOLD, at=place(0, -.755, -.085), bevel=.035, top=GOLD_LIGHT)


def pickaxe_4(tool):
    """Builds a broad, heavy pickaxe of gold and steel."""
    handle(tool, .82, .048, wrap=CORAL)
    pick_head(tool, GOLD, GOLD_LIGHT, 1.18, .078, at=-.78)
    tool.box(.23, .25, .21, STEEL, at=place(0, -.775, -.105), bevel=.045, top=STEEL_LIGHT)
    for side in (-1, 1):
        tool.ball((.03, .06, .06), CORAL, at=place(side * .115, -.775), segments=8, rings=5, top=CORAL_LIGHT)
    tool.cylinder(.07, .05, GOLD, at=place(0, -.50) @ FORWARD, sides=9, bevel=.015)


def pickaxe_5(tool):
    """Builds a pickaxe of two crystals in a golden crown."""
    handle(tool, .84, .05, wrap=TEAL)
    with tool.inside(place(0, -.80)):
        for up in (1, -1):
            crystal = [(0, -.10), (.085, 0), (.10, .12), (.055, .34), (0, .54)]
            tool.lathe(crystal, CRYSTAL, at=place(0, .01, up * .06, rx=up * -16 if up > 0 else 196), sides=6,
                       flat=True, top=CRYSTAL_LIGHT)
            tool.cylinder(.12, .07, GOLD, at=place(0, 0, .07 if up > 0 else -.14), sides=10, bevel=.025, top=GOLD_LIGHT)
        tool.box(.20, .23, .18, GOLD_DARK, at=place(z=-.09), bevel=.05, top=GOLD)
        for side in (-1, 1):
            tool.ball((.035, .07, .07), "#E0479E", at=place(side * .10), segments=8, rings=5, top="#FFB2E0")
    for y in (-.52, -.60):
        tool.cylinder(.072, .04, GOLD, at=place(0, y) @ FORWARD, sides=9, bevel=.012, top=GOLD_LIGHT)


def super_pickaxe(tool):
    """Builds the super pickaxe, which is only lent to the hero: a golden block with a crystal as long as an arm on
    each side."""
    handle(tool, .96, .058, wrap=TEAL)
    for y in (-.34, -.46, -.58):
        tool.cylinder(.085, .05, GOLD, at=place(0, y) @ FORWARD, sides=9, bevel=.014, top=GOLD_LIGHT)
    with tool.inside(place(0, -.92)):
        tool.box(.34, .36, .40, GOLD_DARK, at=place(z=-.20), bevel=.07, top=GOLD_LIGHT)
        for side in (-1, 1):
            tool.ball((.05, .11, .11), CORAL, at=place(side * .17), segments=10, rings=6, top=CORAL_LIGHT)
        for up in (1, -1):
            tool.cylinder(.19, .08, TEAL_DARK, at=place(0, 0, .20 if up > 0 else -.28), sides=12, bevel=.03,
                          top=TEAL_LIGHT)
            crystal = [(0, -.10), (.14, 0), (.17, .16), (.09, .46), (0, .70)]
            tool.lathe(crystal, CRYSTAL, at=place(0, .02, up * .20, rx=-14 if up > 0 else 194), sides=6, flat=True,
                       top=CRYSTAL_LIGHT)
            for angle in (40, 160, 280):
                tool.lathe([(0, -.06), (.06, 0), (.045, .12), (0, .26)], CRYSTAL_LIGHT, sides=5, flat=True,
                           at=place(0, 0, up * .22, rx=0 if up > 0 else 180) @ place(rz=angle) @ place(.13, 0, 0,
                                                                                                       ry=28),
                           top="#FFFFFF")


def horn(tool, mouth, length, colour, edge, rim, sides=14):
    """Builds the vacuum's horn, which widens from the pipe to the mouth that sucks in the sand. It is dark inside."""
    end = .38 + length
    tool.lathe([(.07, .40), (.10, .43), (.12, .38 + length * .45), (mouth * .88, end - .04), (mouth, end)], colour,
               sides=sides, top=edge)
    tool.lathe([(mouth * .93, end - .01), (mouth * 1.13, end), (mouth * 1.18, end + .04), (mouth * 1.13, end + .09),
                (mouth * .95, end + .10), (mouth * .84, end + .07)],
               rim, sides=sides)
    tool.lathe([(mouth * .89, end + .08), (.10, end - .04), (0, end - .08)], DARK_INSIDE, sides=sides, top=DARK_INSIDE)


def pipe(tool, colour=TRIM, ring=TEAL):
    tool.cylinder(.085, .42, "#EDE2D4", bevel=.03, top=colour)
    tool.cylinder(.10, .08, ring, at=place(z=.12), bevel=.025)


def hoover_1(tool):
    pipe(tool)
    horn(tool, .225, .32, "#FFB52E", "#FF9A2A", TRIM)


def hoover_2(tool):
    """Builds a teal vacuum with a golden rim and a second ring."""
    pipe(tool, ring=CORAL)
    horn(tool, .25, .33, TEAL_DARK, TEAL, GOLD)
    tool.cylinder(.135, .06, GOLD, at=place(z=.40), sides=12, bevel=.02, top=GOLD_LIGHT)


def hoover_3(tool):
    """Builds a coral vacuum with a glass drum in which the sand turns."""
    pipe(tool, ring=TEAL)
    horn(tool, .27, .32, CORAL_DARK, CORAL_LIGHT, TRIM, sides=16)
    tool.lathe([(.09, .30), (.16, .33), (.17, .37), (.16, .43), (.11, .47)], "#F0B653", sides=14, top="#FFE39B")
    for height in (.28, .45):
        tool.cylinder(.145, .045, GOLD, at=place(z=height), sides=12, bevel=.015, top=GOLD_LIGHT)


def hoover_4(tool):
    """Builds a white and golden vacuum with three crystals."""
    pipe(tool, ring=GOLD)
    horn(tool, .29, .33, "#5B3E8C", "#8E62C8", GOLD, sides=16)
    tool.cylinder(.16, .12, TRIM, at=place(z=.34), sides=12, bevel=.04)
    for angle in (60, 180, 300):
        with tool.inside(place(z=.50, rz=angle)):
            tool.box(.05, .10, .20, GOLD, at=place(0, .17, -.08, rx=-20), bevel=.018, top=GOLD_LIGHT)
            tool.lathe([(0, -.09), (.055, 0), (.04, .07), (0, .12)], CRYSTAL, at=place(0, .23, .02, rx=-20), sides=6,
                       flat=True, top=CRYSTAL_LIGHT)


def super_hoover(tool):
    """Builds the super vacuum, which is only lent to the hero: as wide as a barrel, with two glowing tanks."""
    pipe(tool, ring=GOLD)
    horn(tool, .44, .46, CORAL_DARK, CORAL_LIGHT, GOLD, sides=18)
    for height, radius in ((.36, .17), (.52, .23), (.64, .31)):
        tool.cylinder(radius, .05, GOLD, at=place(z=height), sides=16, bevel=.016, top=GOLD_LIGHT)
    for side in (-1, 1):
        with tool.inside(place(side * .21, 0, .20)):
            tool.lathe([(0, -.16), (.09, -.13), (.11, -.05), (.11, .13), (.08, .20), (0, .22)], "#27B9E8", sides=12,
                       top=WATER_LIGHT)
            for height in (-.08, .12):
                tool.cylinder(.125, .04, GOLD, at=place(z=height), sides=12, bevel=.012, top=GOLD_LIGHT)


def watering_can(tool):
    """Builds a watering can. It is held by the handle over its lid, with the spout in front."""
    with tool.inside(place(0, -.10, -.42)):
        tool.lathe([(0, 0), (.17, 0), (.20, .04), (.19, .18), (.165, .28), (.10, .31), (0, .31)], TEAL_DARK, sides=14,
                   top=TEAL_LIGHT)
        tool.lathe([(.195, .02), (.218, .03), (.218, .07), (.195, .08)], GOLD, sides=14)
        tool.tube([(0, .17, .08), (0, .26, .26), (0, .20, .42), (0, .06, .44), (0, -.08, .40), (0, -.12, .27)], .032,
                  GOLD, sides=6, steps=2, top=GOLD_LIGHT)
        tool.tube([(0, -.15, .09), (0, -.30, .20), (0, -.42, .38)], [.06, .045, .035], TEAL_DARK, sides=7, steps=2,
                  top=TEAL)
        tool.lathe([(.035, 0), (.085, .07), (.08, .10), (0, .115)], GOLD, at=place(0, -.41, .36, rx=36), sides=10,
                   top=GOLD_LIGHT)


def hammer(tool):
    tool.tube([(0, .12, 0), (0, -.2, 0), (0, -.46, 0)], [.04, .038, .045], WOOD, sides=7, steps=1, top=WOOD_LIGHT)
    tool.cylinder(.10, .34, STEEL, at=place(0, -.44, -.17), sides=10, bevel=.03, top=STEEL_LIGHT)
    tool.cylinder(.11, .07, CORAL, at=place(0, -.44, -.035), sides=10, bevel=.02)


def burner(tool):
    """Builds a brass torch with a flask below it and a blue flame."""
    with tool.inside(place(0, .12) @ FORWARD):
        tool.cylinder(.07, .42, WOOD_DARK, sides=10, bevel=.02, top=WOOD)
        tool.cylinder(.09, .12, GOLD, at=place(z=.36), sides=12, bevel=.03, top=GOLD_LIGHT)
        tool.lathe([(.06, .46), (.07, .50), (.075, .62), (.115, .70), (.12, .74), (.09, .74), (.05, .66)], GOLD_DARK,
                   sides=12, top=GOLD)
        tool.ball((.075, .075, .13), "#1F9BEA", at=place(z=.80), segments=8, rings=7, top="#C9FBFF")
    tool.lathe([(0, -.12), (.09, -.11), (.11, -.06), (.11, .08), (.05, .13), (0, .13)], CORAL_DARK,
               at=place(0, -.22, -.16), sides=12, top=CORAL_LIGHT)
    tool.tube([(0, -.22, -.05), (0, -.24, 0)], .035, GOLD, sides=6, steps=1)


def binoculars(tool):
    for side in (-1, 1):
        with tool.inside(place(side * .095, .12) @ FORWARD):
            tool.lathe([(0, 0), (.06, 0), (.075, .02), (.07, .07), (.075, .10), (.105, .24), (.105, .33), (.085, .34)],
                       LEATHER, sides=12, top="#A8704E")
            tool.cylinder(.115, .06, GOLD, at=place(z=.29), sides=12, bevel=.02, top=GOLD_LIGHT)
            tool.ball((.085, .085, .03), "#57D8E8", at=place(z=.335), segments=10, rings=5, top=WATER_LIGHT)
    tool.box(.10, .12, .07, GOLD_DARK, at=place(0, -.02, -.03), bevel=.02, top=GOLD)


TOOLS = [pickaxe_1, pickaxe_2, pickaxe_3, pickaxe_4, pickaxe_5, super_pickaxe,
         hoover_1, hoover_2, hoover_3, hoover_4, super_hoover, watering_can, hammer, burner, binoculars]


def tools():
    for build in TOOLS:
        tool = Model(build.__name__)
        # vacuums are built standing on their grip, and then turned forward
        with tool.inside(place(0, .14) @ FORWARD if "hoover" in build.__name__ else place()):
            build(tool)
        yield tool
