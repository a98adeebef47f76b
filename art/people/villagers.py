"""The people of the village: one bell-shaped robe in a strong colour, and one contrasting hat."""
from mathutils import Vector

from kit import CORAL, GOLD, GOLD_LIGHT, LEATHER, SKIN, SKIN_DARK, SKIN_LIGHT, TEAL, TRIM, mix, place

from .body import WAIST, Body

HEAD = place(0, -.05, 1.38, rx=-14)
PLUM, PLUM_LIGHT = "#7C55B8", "#B98DE8"


def villager(name, robe, robe_light, trim, skin, detail=1):
    """What all villagers share; hat and hair come on top."""
    body = Body(name, detail)
    for side in "lr":
        body.boot(side, LEATHER, height=.75)
        body.arm(side, mix(robe, robe_light, .7), skin, trim, sides=7)
    body.robe(robe, robe_light, trim)
    body.bone = WAIST
    body.lathe([(.27, .60), (.30, .62), (.295, .68), (.26, .70)], trim, sides=14)
    return body


def villager_girl(detail=1):
    """Magenta, with a plum headscarf."""
    body = villager("villager_girl", "#B8427E", "#E8629A", GOLD, SKIN, detail)
    body.head(HEAD, SKIN, ears=False)

    def open_front(point):
        if point.y < -.18 and point.z < .52 and abs(point.x) < .78:
            return Vector((point.x, -.20, point.z))
        return point

    body.bone = "head"
    with body.inside(HEAD):
        body.ball((.475, .47, .48), PLUM, at=place(0, .08, .03), segments=18, rings=13, warp=open_front, top=PLUM_LIGHT)
        body.tube([(-.36, -.12, -.17), (-.33, -.24, .16), (0, -.31, .33), (.33, -.24, .16), (.36, -.12, -.17)], .055, "#FFD977", sides=6, steps=3)
        body.ball((.05, .03, .06), TEAL, at=place(0, -.37, .32), segments=8, rings=5)
    body.bone = "spine"
    body.lathe([(.20, .92), (.30, .95), (.32, 1.02), (.26, 1.10), (.16, 1.12)], PLUM, sides=14, top="#AE82E0")
    return body


def villager_boy(detail=1):
    """Leaf green, with a coral turban and a tuft of hair."""
    body = villager("villager_boy", "#2F7D5B", "#5DB574", TRIM, SKIN_DARK, detail)
    body.head(HEAD, SKIN_DARK, brows="#4A2A2E")
    hair = "#4A2A2E"

    def back_of_head(point):
        brim = -.55 if point.y > -.05 else .25
        return Vector((point.x, point.y, max(point.z, brim)))

    body.bone = "head"
    with body.inside(HEAD):
        body.ball((.445, .415, .42), hair, at=place(0, .03, .01), segments=16, rings=11, warp=back_of_head, top="#6B4039")
        for x, tip in ((-.20, -.25), (-.10, -.13)):
            body.tube([(x, -.31, .25), (x * 1.1, -.36, .20), (tip, -.375, .14)], [.06, .05, .015], hair, sides=5, steps=1)
        # the turban: three rolls, one over the other, wound askew
        for height, radius, thick, tilt, foot, top in ((.22, .36, .10, 7, CORAL, "#FF8A66"), (.32, .295, .10, -7, "#FFE6C8", TRIM), (.42, .19, .10, 6, CORAL, "#FF9A78")):
            half_round = [(.2, -1), (.7, -.75), (1, 0), (.7, .75), (.2, 1)]
            roll = [(radius * .5, -thick)] + [(radius + thick * (out - .2), thick * up) for out, up in half_round] + [(radius * .5, thick)]
            body.lathe(roll, foot, at=place(0, .05, height, rx=-8, ry=tilt), sides=20, top=top)
        body.ball((.12, .12, .09), "#FFE6C8", at=place(0, .06, .50), segments=10, rings=6, top=TRIM)
        body.ball((.055, .035, .065), GOLD, at=place(0, -.40, .28), segments=8, rings=5, top=GOLD_LIGHT)
    body.bone = "spine"
    body.lathe([(.20, .93), (.27, .95), (.29, 1.01), (.24, 1.07), (.16, 1.09)], CORAL, sides=14, top="#FF8A66")
    return body


def villagers():
    return [villager_girl(), villager_boy()]
