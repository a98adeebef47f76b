"""The parts that all people are made of. Each part follows one bone, except for parts that bend between two."""
from math import sqrt

from mathutils import Vector

from kit import EYE, Model, mix, place
from kit.light import visible

from .skeleton import JOINT, from_blender, to_blender

BLUSH = "#F08A6C"
MOVES_WITH = {"eyes": "head", "hips": "spine"}


def blend(start, end, x):
    """Returns a number that rises smoothly from 0 at `start` to 1 at `end`."""
    x = min(1, max(0, (x - start) / (end - start)))
    return x * x * (3 - 2 * x)


def bending(before, after, joint, way, reach):
    """Returns a function that gives the weights for a part that bends at a joint. `way` leads from the bone before
    the joint to the one after it."""
    way = Vector(way).normalized()

    def weights(point):
        share = blend(-reach, reach, (point - JOINT[joint]).dot(way))
        return {before: 1 - share, after: share}
    return weights


WAIST = bending("hips", "spine", "spine", (0, 1, 0), .12)


def hem(point):
    """Returns the weights of a robe. Its hem partly follows the nearer leg, which makes it swing."""
    if point.y > JOINT["spine"].y - .12:
        return WAIST(point)
    left = blend(-.16, .16, point.x)
    leg, nearness = ("leg_l", 2 * left - 1) if left > .5 else ("leg_r", 1 - 2 * left)
    share = .62 * nearness * blend(.50, .06, point.y)
    return {"hips": 1 - share, leg: share}


class Body(Model):
    """A model on the skeleton of people. Set `bone` before adding shapes: either a bone's name, or a function that
    returns the weights for a point.
    detail: the share of their usual sides that round shapes keep."""

    def __init__(self, name, detail=1):
        super().__init__(name)
        self.bone, self.detail = "spine", detail
        self.stands = True      # True if it stands on a floor, which darkens its foot

    def ball(self, radius, colour, segments=14, rings=9, **look):
        super().ball(radius, colour, self._fewer(segments), self._fewer(rings, 3), **look)

    def cylinder(self, radius, height, colour, sides=12, **look):
        super().cylinder(radius, height, colour, sides=self._fewer(sides), **look)

    def lathe(self, profile, colour, sides=16, **look):
        super().lathe(profile, colour, self._fewer(sides), **look)

    def tube(self, points, radius, colour, sides=8, steps=4, **look):
        super().tube(points, radius, colour, self._fewer(sides, 3), self._fewer(steps, 1), **look)

    def _fewer(self, sides, least=4):
        return min(sides, max(least, round(sides * self.detail)))

    def weights(self, point):
        weights = self.bone(from_blender(point)) if callable(self.bone) else {self.bone: 1}
        return {bone: weight for bone, weight in weights.items() if weight > 0}

    def drop_buried(self):
        """Removes faces that are never seen, because they are inside parts that move together with them."""
        def mover(face):
            weights = self.vertices[face[0]].bones
            bone = max(weights, key=weights.get)
            return MOVES_WITH.get(bone, bone)

        groups = {}
        for face in self.faces:
            groups.setdefault(mover(face), []).append(face)
        self.drop([face for group in groups.values() for face in visible(self.vertices, group, ground=False)])

    def head(self, at, skin, ears=True, brows=None):
        """Builds a face that looks forward (-y). A bone of its own closes the eyes."""
        width, depth, height = .424, .388, .392

        def on_face(x, z, out=.002):
            """Returns the point on the face at this distance from its middle (x) and this height (z)."""
            return x, -depth * sqrt(1 - (x / width) ** 2 - (z / height) ** 2) - out, z

        with self.inside(at):
            self.lift, self.bone = .7, "head"
            self.ball((width, depth, height), skin, segments=18, rings=12, top=mix(skin, "#FFFFFF", .08))
            self.ball((.05, .05, .042), mix(skin, BLUSH, .30), at=place(*on_face(0, -.055)), segments=7, rings=5)
            smile = [on_face(x, z) for x, z in ((-.078, -.138), (-.042, -.168), (.042, -.168), (.078, -.138))]
            self.tube(smile, .0145, "#8C3B3F", sides=4, steps=2)
            for side in (-1, 1):
                self.ball((.066, .018, .044), mix(skin, BLUSH, .55),
                          at=place(*on_face(side * .245, -.105, .004), rz=side * 38), segments=8, rings=4)
                brow = [on_face(side * x, z, .006) for x, z in ((.100, .196), (.155, .203), (.212, .172))]
                self.tube(brow, .0155, brows or mix(EYE, skin, .2), sides=4, steps=2)
                if ears:
                    self.ball((.055, .05, .085), mix(skin, BLUSH, .18), at=place(side * .416, 0, -.02), segments=6,
                              rings=5)
                self.bone = "eyes"
                self.ball((.068, .03, .100), EYE, at=place(side * .150, -.358, rz=side * 14), segments=10, rings=7,
                          top=EYE)
                self.ball((.025, .012, .030), "#FFFFFF", at=place(side * .150 + .020, -.386, .040), segments=6, rings=4)
                self.bone = "head"
            self.lift = 0

    def arm(self, side, sleeve, skin, cuff, radius=.10, sides=8):
        """Builds an arm from a sleeve, a cuff and a mitten-like hand."""
        shoulder, elbow, wrist = (to_blender(JOINT[bone + side]) for bone in ("arm_", "forearm_", "hand_"))
        upper, lower = (elbow - shoulder).normalized(), (wrist - elbow).normalized()
        self.bone = bending("arm_" + side, "forearm_" + side, "forearm_" + side,
                            JOINT["hand_" + side] - JOINT["arm_" + side], .055)
        self.tube([shoulder - upper * .03, elbow, wrist - lower * .06], [radius * .95, radius * 1.02, radius * 1.12],
                  sleeve, sides=sides)
        self.bone = "forearm_" + side
        self.tube([wrist - lower * .12, wrist - lower * .07], radius * 1.24, cuff, sides=sides, steps=1)
        # the hand turns freely, so the cuff must not leave a shadow on it
        self.bone, self.lift = "hand_" + side, .7
        self.ball(.125, skin, at=place(*(wrist + lower * .03)), segments=10, rings=7)
        self.lift = 0

    def leg(self, side, trousers, boot):
        hip, knee, ankle = (to_blender(JOINT[bone + side]) for bone in ("leg_", "shin_", "foot_"))
        self.bone = bending("leg_" + side, "shin_" + side, "shin_" + side, (0, -1, 0), .05)
        self.tube([hip, knee, ankle + Vector((0, 0, .02))], [.135, .13, .12], trousers, sides=8, steps=3)
        self.boot(side, boot)
        self.cylinder(.15, .10, mix(boot, "#FFFFFF", .25), at=place(ankle.x, .01, .15), sides=10, bevel=.035)

    def boot(self, side, colour, height=1):
        def flat_sole(point):
            return Vector((point.x, point.y, max(point.z, -.75)))

        self.bone = "foot_" + side
        foot = place(JOINT["foot_" + side].x, rz=6 if side == "l" else -6)
        self.ball((.135, .205, .125 * height), colour, at=foot @ place(0, -.055, .10 * height), segments=10, rings=7,
                  warp=flat_sole, top=mix(colour, "#FFFFFF", .12))

    def robe(self, foot, top, trim):
        """Builds a robe that is shaped like a bell, with a thick rim."""
        self.bone = hem
        self.lathe([(0, .05), (.320, .04), (.360, .07), (.354, .15), (.330, .26), (.313, .36), (.296, .47),
                    (.286, .58), (.269, .69),
                    (.245, .80), (.187, .96), (.102, 1.02), (0, 1.03)], foot, sides=18, top=top)
        self.lathe([(.347, .06), (.377, .075), (.374, .14), (.347, .16)], trim, sides=18)
