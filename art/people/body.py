"""What people are made of. Parts belong to one bone; only what bends is shared between two."""
from mathutils import Vector

from kit import CORAL, EYE, LEATHER, Model, mix, place
from kit.light import visible

from .skeleton import JOINT, from_blender, to_blender

BLUSH = "#F08A6C"
MOVES_WITH = {"eyes": "head", "hips": "spine"}


def blend(start, end, x):
    """0 before the start, 1 after the end, smooth between."""
    x = min(1, max(0, (x - start) / (end - start)))
    return x * x * (3 - 2 * x)


def bending(before, after, joint, way, reach):
    """Weights for a part that bends at a joint: one bone before it, the other after it along a way."""
    way = Vector(way).normalized()

    def weights(point):
        share = blend(-reach, reach, (point - JOINT[joint]).dot(way))
        return {before: 1 - share, after: share}
    return weights


WAIST = bending("hips", "spine", "spine", (0, 1, 0), .12)


class Body(Model):
    """A model on the skeleton. Set `bone` before adding parts: its name, or a function from a point to weights.
    detail below 1 makes the same figure from fewer corners, for the distant camera."""

    def __init__(self, name, detail=1):
        super().__init__(name)
        self.bone = "spine"
        self.detail = detail

    def weights(self, point):
        weights = self.bone(from_blender(point)) if callable(self.bone) else {self.bone: 1}
        return {bone: weight for bone, weight in weights.items() if weight > 0}

    def drop_buried(self):
        """Drops the faces nobody can see, whatever the figure does: those inside parts that move with them."""
        def mover(face):
            weights = self.vertices[face[0]].bones
            bone = max(weights, key=weights.get)
            return MOVES_WITH.get(bone, bone)

        groups = {}
        for face in self.faces:
            groups.setdefault(mover(face), []).append(face)
        self.drop([face for group in groups.values() for face in visible(self.vertices, group, ground=False)])

    # simpler shapes for the distant figure

    def ball(self, radius, colour, segments=14, rings=9, **look):
        super().ball(radius, colour, max(5, round(segments * self.detail)), max(4, round(rings * self.detail)), **look)

    def lathe(self, profile, colour, sides=16, **look):
        super().lathe(profile, colour, max(6, round(sides * self.detail)), **look)

    def tube(self, points, radius, colour, sides=8, steps=4, **look):
        super().tube(points, radius, colour, max(4, round(sides * self.detail)), max(1, round(steps * self.detail)), **look)

    # parts

    def head(self, at, skin, radius=.40, ears=True, mouth=True, brows=None):
        """The face looks forward (-y); eyes blink by their own bone."""
        r = radius
        with self.inside(at):
            self.lift, self.bone = .7, "head"
            self.ball((r * 1.06, r * .97, r * .98), skin, segments=16, rings=11, top=mix(skin, "#FFFFFF", .08))
            self.ball((.05, .05, .042), mix(skin, BLUSH, .30), at=place(0, -r * .99, -.055), segments=7, rings=5)
            if mouth:
                smile = [(-.065, -r * .905, -.150), (0, -r * .915, -.178), (.065, -r * .905, -.150)]
                self.tube(smile, .016, "#8C3B3F", sides=4, steps=2)
            for side in (-1, 1):
                self.ball((.07, .02, .045), mix(skin, BLUSH, .55), at=place(side * .245, -r * .80, -.105, rz=side * 28), segments=7, rings=4)
                brow = [(side * .105, -r * .90, .170), (side * .16, -r * .86, .190), (side * .215, -r * .80, .165)]
                self.tube(brow, .016, brows or mix(EYE, skin, .2), sides=4, steps=1)
                if ears:
                    self.ball((.055, .05, .085), mix(skin, BLUSH, .18), at=place(side * r * 1.04, 0, -.02), segments=6, rings=5)
                self.bone = "eyes"
                self.ball((.068, .03, .100), EYE, at=place(side * .150, -r * .895, rz=side * 14), segments=10, rings=6, top=EYE)
                self.ball((.025, .012, .030), "#FFFFFF", at=place(side * .150 + .020, -r * .895 - .028, .040), segments=6, rings=4)
                self.bone = "head"
            self.lift = 0

    def arm(self, side, sleeve, skin, cuff, radius=.10, sides=8):
        """Sleeve, cuff and mitten hand."""
        shoulder, elbow, wrist = (to_blender(JOINT[bone + side]) for bone in ("arm_", "forearm_", "hand_"))
        upper, lower = (elbow - shoulder).normalized(), (wrist - elbow).normalized()
        self.bone = bending("arm_" + side, "forearm_" + side, "forearm_" + side, JOINT["hand_" + side] - JOINT["arm_" + side], .055)
        self.tube([shoulder - upper * .03, elbow, wrist - lower * .06], [radius * .95, radius * 1.02, radius * 1.12], sleeve, sides=sides)
        self.bone = "forearm_" + side
        self.tube([wrist - lower * .10, wrist - lower * .04], radius * 1.24, cuff, sides=sides, steps=1)
        self.bone = "hand_" + side
        self.ball(.125, skin, at=place(*(wrist + lower * .035)), segments=8, rings=6)

    def leg(self, side, trousers, boot):
        hip, knee, ankle = (to_blender(JOINT[bone + side]) for bone in ("leg_", "shin_", "foot_"))
        self.bone = bending("leg_" + side, "shin_" + side, "shin_" + side, (0, -1, 0), .05)
        self.tube([hip, knee, ankle + Vector((0, 0, .02))], [.135, .13, .12], trousers, sides=8, steps=3)
        self.boot(side, boot)
        with self.inside(place(ankle.x)):
            self.cylinder(.135, .09, mix(boot, "#FFFFFF", .25), at=place(0, .02, .16), sides=9, bevel=.03)

    def boot(self, side, colour, height=1):
        def flat_sole(point):
            return Vector((point.x, point.y, max(point.z, -.75)))

        self.bone = "foot_" + side
        foot = place(JOINT["foot_" + side].x, rz=6 if side == "l" else -6)
        self.ball((.135, .205, .125 * height), colour, at=foot @ place(0, -.055, .10 * height), segments=10, rings=7,
                  warp=flat_sole, top=mix(colour, "#FFFFFF", .12))

    def robe(self, foot, top, trim, height=1.02, radius=.34, belly=0):
        """One bell; its hem hangs partly on both legs and so swings by itself."""
        def hem(point):
            if point.y > JOINT["spine"].y - .12:
                return WAIST(point)
            hangs, left = .62 * blend(.50, .06, point.y), blend(-.16, .16, point.x)
            # two bones at most: the nearer leg and the hips
            leg, share = ("leg_l", 2 * left - 1) if left > .5 else ("leg_r", 1 - 2 * left)
            return {"hips": 1 - hangs * share, leg: hangs * share}

        r, h = radius, height
        self.bone = hem
        self.lathe([(0, .05), (r * .94, .04), (r * 1.06, .07), (r * 1.04, .15), (r * .97, .26), (r * .92, .36),
                    (r * .87 + belly * .7, .47), (r * .84 + belly, .58), (r * .79 + belly * .8, .69), (r * .72 + belly * .4, .80),
                    (r * .55, h - .06), (r * .3, h), (0, h + .01)], foot, sides=18, top=top)
        self.lathe([(r * 1.02, .06), (r * 1.11, .075), (r * 1.10, .14), (r * 1.02, .16)], trim, sides=18)
