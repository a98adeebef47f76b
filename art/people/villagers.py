"""The people of the village: one bell-shaped robe in a strong colour, and one contrasting hat."""
from mathutils import Vector

from kit import CORAL, GOLD, GOLD_LIGHT, LEATHER, SKIN, SKIN_DARK, SKIN_LIGHT, TEAL, TEAL_LIGHT, TRIM, mix, place

from .body import WAIST, Body, hem

HEAD = place(0, -.05, 1.38, rx=-14)
PLUM, PLUM_LIGHT = "#7C55B8", "#B98DE8"
CREAM = "#FFE6C8"


def villager(name, robe, robe_light, trim, skin):
    """What all villagers share; hat and hair come on top."""
    body = Body(name)
    for side in "lr":
        body.boot(side, LEATHER, height=.75)
        body.arm(side, mix(robe, robe_light, .7), skin, trim, sides=7)
    body.robe(robe, robe_light, trim)
    body.bone = WAIST
    body.lathe([(.27, .60), (.30, .62), (.295, .68), (.26, .70)], trim, sides=14)
    return body


def villager_girl():
    """Magenta, with a plum headscarf."""
    body = villager("villager_girl", "#B8427E", "#E8629A", GOLD, SKIN)
    body.head(HEAD, SKIN, ears=False)

    def open_front(point):
        if point.y < -.18 and point.z < .52 and abs(point.x) < .78:
            return Vector((point.x, -.20, point.z))
        return point

    body.bone = "head"
    with body.inside(HEAD):
        body.ball((.475, .47, .48), PLUM, at=place(0, .08, .03), segments=18, rings=13, warp=open_front, top=PLUM_LIGHT)
        body.tube([(-.36, -.12, -.17), (-.33, -.24, .16), (0, -.31, .33), (.33, -.24, .16), (.36, -.12, -.17)], .055,
                  "#FFD977", sides=6, steps=3)
        body.ball((.05, .03, .06), TEAL, at=place(0, -.37, .32), segments=8, rings=5)
    body.bone = "spine"
    body.lathe([(.20, .92), (.30, .95), (.32, 1.02), (.26, 1.10), (.16, 1.12)], PLUM, sides=14, top="#AE82E0")
    return body


def villager_boy():
    """Leaf green, with a coral turban and a tuft of hair."""
    hair = "#4A2A2E"
    body = villager("villager_boy", "#2F7D5B", "#5DB574", TRIM, SKIN_DARK)
    body.head(HEAD, SKIN_DARK, brows=hair)
    with body.inside(HEAD):
        short_hair(body, hair, "#6B4039")
        for x, tip in ((-.20, -.25), (-.10, -.13)):
            body.tube([(x, -.31, .25), (x * 1.1, -.36, .20), (tip, -.375, .14)], [.06, .05, .015], hair, sides=5,
                      steps=1)
        turban(body, CORAL, CREAM)
        body.ball((.055, .035, .065), GOLD, at=place(0, -.40, .28), segments=8, rings=5, top=GOLD_LIGHT)
    collar(body, CORAL)
    return body


def villager_elder():
    """Royal blue, with a white beard under a striped turban."""
    white = "#EFE6E0"
    body = villager("villager_elder", "#2F4FA8", "#4C78D8", CORAL, SKIN)
    body.head(HEAD, SKIN, brows=white)
    with body.inside(HEAD):
        short_hair(body, white, TRIM)
        turban(body, CREAM, CORAL)
        body.ball((.06, .035, .07), TEAL, at=place(0, -.40, .27), segments=8, rings=5, top=TEAL_LIGHT)
        body.lift = .7
        # the beard hides the chin, the moustache the mouth
        body.ball((.30, .17, .20), white, at=place(0, -.25, -.28, rx=-18), segments=12, rings=8, top=TRIM)
        for side in (-1, 1):
            body.tube([(side * .02, -.40, -.13), (side * .11, -.39, -.155), (side * .19, -.34, -.12)],
                      [.045, .05, .02], white, sides=6, steps=2, top=TRIM)
        body.lift = 0
    collar(body, CORAL)
    return body


def villager_baker():
    """Plum under a white apron, with a tall white hat."""
    hair = "#8A4A2C"
    body = villager("villager_baker", "#6A3A86", "#9A62B8", GOLD, SKIN_LIGHT)
    body.head(HEAD, SKIN_LIGHT, brows=hair)
    with body.inside(HEAD):
        short_hair(body, hair, "#B06A40")
        for side in (-1, 1):
            body.ball((.12, .13, .12), hair, at=place(side * .40, .08, -.20), segments=9, rings=7, top="#B06A40")
        body.cylinder(.36, .20, "#F0E2D0", at=place(0, .05, .20, rx=-8), radius_top=.34, sides=18, bevel=.04, top=TRIM)
        for x, y, size in ((-.17, -.06, .20), (.17, -.06, .20), (0, .20, .21), (-.02, .03, .22)):
            body.ball((size, size, size * .82), "#F0E2D0", at=place(x, y + .04, .47), segments=11, rings=8,
                      top="#FFFCF4")
    apron(body)
    collar(body, GOLD)
    return body


def short_hair(body, colour, top):
    """Covers the back of the head and ends above the face."""
    def open_front(point):
        return Vector((point.x, point.y, max(point.z, -.55 if point.y > -.15 else .50)))

    body.bone = "head"
    body.ball((.445, .43, .425), colour, at=place(0, .015, .01), segments=16, rings=11, warp=open_front, top=top)


def turban(body, colour, second):
    """Three rolls, one over the other, wound askew, and a knob."""
    half_round = [(.2, -1), (.7, -.75), (1, 0), (.7, .75), (.2, 1)]
    thick = .10
    body.bone = "head"
    for height, radius, tilt, tone in ((.22, .36, 7, colour), (.32, .295, -7, second), (.42, .19, 6, colour)):
        roll = [(radius + thick * (out - .2), thick * up) for out, up in half_round]
        roll = [(radius * .5, -thick), *roll, (radius * .5, thick)]
        body.lathe(roll, tone, at=place(0, .05, height, rx=-8, ry=tilt), sides=20, top=mix(tone, TRIM, .2))
    body.ball((.12, .12, .09), second, at=place(0, .06, .50), segments=10, rings=6, top=mix(second, TRIM, .3))


def collar(body, colour):
    body.bone = "spine"
    body.lathe([(.20, .93), (.27, .95), (.29, 1.01), (.24, 1.07), (.16, 1.09)], colour, sides=14,
               top=mix(colour, TRIM, .2))


def apron(body):
    """The front third of a slightly wider robe, so it swings with it."""
    body.bone = hem
    body.lathe([(.34, .17), (.372, .18), (.348, .26), (.331, .36), (.314, .47), (.306, .58), (.29, .60)], "#F0E2D0",
               sides=7, arc=(212, 328), top=TRIM)


def villagers():
    return [villager_girl(), villager_boy(), villager_elder(), villager_baker()]
