"""The hero, with a teal jacket, a coral cap with goggles, a glass backpack, and a hose to the vacuum."""
from mathutils import Vector

from kit import CORAL, CORAL_LIGHT, GOLD, LEATHER, SKIN_LIGHT, TEAL, TEAL_DARK, TRIM, place

from .body import WAIST, Body, blend
from .skeleton import JOINT, to_blender

HEAD = place(0, -.07, 1.42, rx=-16)
CREAM, CREAM_LIGHT = "#F5DDBD", "#FFF6E4"
SCARF, SCARF_LIGHT = "#F09A25", "#FFD053"
FELT = "#D9503B"
HAIR = "#6B3A2E"


def hero():
    """Builds the body and the hose. The game only shows the hose while the vacuum is in use."""
    return [figure(), hose()]


def figure():
    body = Body("hero")
    for side in "lr":
        body.leg(side, "#3C4A7A", LEATHER)
        body.arm(side, TEAL, SKIN_LIGHT, "#F5E3C8")
    jacket(body)
    body.head(HEAD, SKIN_LIGHT)
    with body.inside(HEAD):
        cap(body)
        goggles(body)
    backpack(body)
    return body


def jacket(body):
    body.bone = WAIST
    body.lathe([(0, .40), (.20, .41), (.275, .46), (.30, .55), (.295, .65), (.27, .78), (.23, .91), (.15, 1.0),
                (0, 1.02)],
               TEAL_DARK, top=TEAL)
    body.lathe([(.285, .50), (.315, .515), (.315, .575), (.29, .59)], "#6B4439")
    body.box(.12, .05, .09, GOLD, at=place(0, -.32, .50), bevel=.02)
    body.bone = "spine"
    for side in (-1, 1):
        body.tube([(side * .15, -.275, .60), (side * .17, -.27, .80), (side * .13, -.12, 1.0)], .034, "#8A5138",
                  sides=5, steps=3)
    # the scarf: a collar with one loose end
    body.lathe([(.17, .95), (.25, .96), (.285, 1.02), (.25, 1.09), (.16, 1.10)], SCARF, at=place(0, -.03, 0, rx=4),
               sides=14, top=SCARF_LIGHT)
    body.tube([(.13, -.14, 1.0), (.17, -.28, .90), (.15, -.30, .72)], [.06, .085, .105], SCARF,
              at=place(0, -.12, scale=(1, .62, 1)), sides=8, steps=2, top=SCARF_LIGHT)


def cap(body):
    """Builds a flying cap with an open face, fur at its edge, and a lock of hair."""
    def open_front(point):
        brim = -.32 if point.y > -.02 else min(.40, -.32 - .72 * (point.y + .02) / .33)
        return Vector((point.x, point.y, max(point.z, brim)))

    body.bone = "head"
    body.ball((.462, .441, .449), FELT, at=place(0, .03, .03), segments=20, rings=13, warp=open_front, top=CORAL_LIGHT)
    body.tube([(0, -.41, .24), (0, -.26, .42), (0, .03, .485), (0, .318, .38), (0, .462, .148), (0, .470, -.05)], .028,
              "#FFC9A0", sides=5, steps=2)
    brim = [(.41, -.02, -.20), (.415, -.10, .05), (.30, -.30, .22), (0, -.42, .235)]
    body.tube([(-x, y, z) for x, y, z in brim] + brim[-2::-1], .058, CREAM, sides=6, steps=3, top=CREAM_LIGHT)
    for side in (-1, 1):
        body.ball((.07, .13, .15), FELT, at=place(side * .445, .03, -.17, ry=side * 8), segments=8, rings=6,
                  top="#F5704E")
    for root, tip in ((-.10, .10), (.02, .13), (.12, .09)):
        lock = [(root, -.378, .23), (root * 1.4 + .02, -.43, .17), (root * 1.7 + .05, -.412, tip)]
        body.tube(lock, [.05, .045, .012], HAIR, sides=5, steps=1)


def goggles(body):
    with body.inside(place(0, .015, .245, rx=-5)):
        body.lathe([(.385, -.05), (.422, -.03), (.412, .035), (.36, .05)], "#6B4439", at=place(0, .014), sides=20)
        for side in (-1, 1):
            with body.inside(place(side * .145, -.40, .005, rx=78, rz=side * 16)):
                body.cylinder(.135, .10, GOLD, sides=14, bevel=.03, top="#FFE07A")
                body.ball((.10, .10, .035), "#57D8E8", at=place(z=.095), segments=10, rings=5, top="#D6FBFF")


def backpack(body):
    body.bone = "back"
    with body.inside(place(0, .34, .52, rx=4)):
        body.box(.50, .26, .60, "#E8DCCB", at=place(0, -.01), bevel=.10, top=TRIM)
        # the glass; the sand inside is a model of its own, pack_sand
        body.cylinder(.175, .56, "#A9D9DA", at=place(0, .16, .08), sides=14, bevel=.06, top="#E3F8F4")
        for height in (.05, .56):
            body.cylinder(.21, .09, CORAL, at=place(0, .16, height), sides=14, bevel=.03, top="#FF8A66")
        body.ball((.09, .09, .07), GOLD, at=place(0, .16, .67), segments=8, rings=5)
        for side in (-1, 1):
            body.cylinder(.055, .34, TEAL_DARK, at=place(side * .27, .06, .16), sides=8, bevel=.03, top="#7FE3DA")


def hose():
    """Builds the hose from the backpack to the tool. Along its length, its weights change from one bone to the
    other."""
    end = to_blender(JOINT["tool_r"]) + Vector((0, .02, 0))
    points = [Vector(p) for p in ((-.16, .50, .62), (-.42, .60, .50), (-.70, .36, .44), (-.72, .10, .50))] + [end]
    pieces = list(zip(points, points[1:]))
    lengths = [(b - a).length for a, b in pieces]

    def along(point):
        """Returns how far along the hose a point is, from 0 to 1."""
        point, nearest = to_blender(point), []
        for i, (a, b) in enumerate(pieces):
            share = max(0, min(1, (point - a).dot(b - a) / (b - a).length_squared))
            nearest.append(((point - a.lerp(b, share)).length, sum(lengths[:i]) + share * lengths[i]))
        return min(nearest)[1] / sum(lengths)

    def weights(point):
        share = blend(.02, .98, along(point))
        return {"back": 1 - share, "tool_r": share}

    hose = Body("hose")
    hose.bone = weights
    hose.tube(points, .062, "#4B4E74", sides=7, steps=5, top="#6D72A0")
    return hose
