"""Turns the channels of a pose into bones. Hands and feet reach their goals, and the head and the backpack swing
with the chest."""
from math import radians, sqrt

import numpy
from mathutils import Quaternion, Vector

from .clip import FPS
from .skeleton import OFFSET, PARENT, SKELETON

LEFT, UP, FORWARD = Vector((1, 0, 0)), Vector((0, 1, 0)), Vector((0, 0, 1))
HEEL, BALL, ANKLE = Vector((0, 0, -.07)), Vector((0, 0, .13)), Vector((0, .14, 0))
STRETCH = 1.45


def turned(lean=0, turn=0, roll=0):
    """Returns a rotation in degrees. Positive numbers lean forward, turn to the left, and roll towards the right
    side."""
    return Quaternion(UP, radians(turn)) @ Quaternion(LEFT, radians(lean)) @ Quaternion(FORWARD, radians(roll))


class Figure:
    """The skeleton in one frame. Its bones are placed one after the other, from the hips outwards."""

    def __init__(self, pose):
        self.turn, self.joint, self.local = {}, {}, {}
        self._body(pose)
        self._arm("r", pose, *self._goals("r", pose))
        self._set("hand_r", self.turn["spine"] @ turned(*pose["tool"]), self.local["hand_r"][0])
        self._set("tool_r", self.turn["hand_r"])
        along, holds = pose["grip"]
        grip = self.joint["tool_r"] + self.turn["tool_r"] @ (FORWARD * along)
        self._arm("l", pose, (grip, holds), *self._goals("l", pose))
        hand, level = self.turn["hand_l"], self.turn["spine"]
        self._set("hand_l", hand.slerp(level, pose["tray"]), self.local["hand_l"][0])
        for side in "lr":
            self._leg(side, pose["foot_" + side])

    def _set(self, bone, turn, offset=None, scale=(1, 1, 1)):
        """Turns a bone in the figure's axes. The result is stored relative to the bone's parent."""
        parent = PARENT[bone]
        offset = OFFSET[bone] if offset is None else offset
        self.turn[bone] = turn
        self.joint[bone] = self.joint[parent] + self.turn[parent] @ offset if parent else offset
        self.local[bone] = offset, self.turn[parent].inverted() @ turn if parent else turn, scale

    def _body(self, pose):
        x, y, z, turn = pose["root"]
        lean, roll = pose["tilt"]
        self._set("root", turned(lean, turn, roll), Vector((x, y, z)), _squashed(pose["squash"]))
        x, y, z, *bend = pose["hips"]
        self._set("hips", self.turn["root"] @ turned(*bend), OFFSET["hips"] + Vector((x, y, z)))
        self._set("spine", self.turn["hips"] @ turned(*pose["spine"]), scale=_squashed(pose["breath"]))
        self._set("head", self.turn["spine"] @ turned(*pose["head"]), scale=_squashed(pose["chew"]))
        self._set("eyes", self.turn["head"], scale=(1, pose["eyes"], 1))
        self._set("back", self.turn["spine"])

    def _goals(self, side, pose):
        """Yields the points that a hand may touch, and how firmly it does: a fixed point, then a point on the face."""
        *place, touches = pose["hand_" + side]
        yield self.joint["root"] + self.turn["root"] @ _unsquashed(place, pose["squash"]), touches
        *place, touches = pose["face_" + side]
        yield self.joint["head"] + self.turn["head"] @ Vector(place), touches

    def _arm(self, side, pose, *goals):
        """Places an arm. It swings freely, unless its hand touches something and has to reach it."""
        out = 1 if side == "l" else -1
        chest, reach = self.turn["spine"], pose["reach"]
        forward, outward, bend, inward = pose["arm_" + side]
        upper = chest @ Quaternion(LEFT, radians(-forward)) @ Quaternion(FORWARD, radians(outward * out))
        lower = upper @ Quaternion(UP, radians(-inward * out)) @ Quaternion(LEFT, radians(-bend))
        upper_way, lower_way = upper @ -UP, lower @ -UP
        if any(touches > .001 for _, touches in goals):
            shoulder = self.joint["spine"] + chest @ OFFSET["arm_" + side]
            lengths = OFFSET["forearm_" + side].length * reach, OFFSET["hand_" + side].length * reach
            hand = shoulder + upper_way * lengths[0] + lower_way * lengths[1]
            for goal, touches in goals:
                hand = hand.lerp(goal, touches)
            elbow = chest @ Vector((.8 * out, -.7, -.15))
            upper_way, lower_way, longer = _reach(shoulder, hand, *lengths, elbow)
            reach = min(reach * longer, STRETCH)
        self._limb(("arm_", "forearm_", "hand_"), side, chest, upper_way, lower_way, reach)

    def _leg(self, side, foot):
        """Places a leg. The foot is where the pose says, and turns on its heel or on its ball."""
        x, y, z, heel_up, turn = foot
        straight = self.turn["root"] @ turned(turn=turn)
        sole = straight @ turned(heel_up)
        pivot = BALL if heel_up > 0 else HEEL
        ankle = (self.joint["root"] + self.turn["root"] @ Vector((x, y, z))
                 + straight @ pivot + sole @ (ANKLE - pivot))
        hips = self.turn["hips"]
        hip = self.joint["hips"] + hips @ OFFSET["leg_" + side]
        knee = hips @ Vector((.12 if side == "l" else -.12, 0, 1))
        upper, lower, longer = _reach(hip, ankle, OFFSET["shin_" + side].length, OFFSET["foot_" + side].length, knee)
        self._limb(("leg_", "shin_", "foot_"), side, hips, upper, lower, longer)
        self._set("foot_" + side, sole, self.local["foot_" + side][0])

    def _limb(self, bones, side, body, upper_way, lower_way, longer):
        """Points both halves of a limb in their directions, and stretches them."""
        upper, lower, end = (bone + side for bone in bones)
        self._set(upper, _pointed(body, OFFSET[lower], upper_way))
        self._set(lower, _pointed(self.turn[upper], OFFSET[end], lower_way), OFFSET[lower] * longer)
        self._set(end, self.turn[lower], OFFSET[end] * longer)


def _squashed(height):
    width = 1 / sqrt(height)
    return width, height, width


def _unsquashed(place, height):
    """Returns where a squashed figure has to put its hand to touch this place."""
    width = sqrt(height)
    return Vector((place[0] * width, place[1] / height, place[2] * width))


def _pointed(turn, bone, way):
    """Returns the rotation with the smallest further turn that points a bone in this direction."""
    return (turn @ bone.normalized()).rotation_difference(way) @ turn


def _reach(start, goal, upper, lower, bend):
    """Connects two points with two bones that bend towards one side. Returns the directions of both bones, and how
    much they have to be stretched."""
    way = goal - start
    distance = max(way.length, .02)
    longer = max(1, distance / (upper + lower) * 1.0005)
    upper, lower = upper * longer, lower * longer
    way.normalize()
    cosine = max(-1, min(1, (upper ** 2 + distance ** 2 - lower ** 2) / (2 * upper * distance)))
    side = (bend - way * bend.dot(way)).normalized()
    middle = start + way * upper * cosine + side * upper * sqrt(1 - cosine ** 2)
    return (middle - start).normalized(), (goal - middle).normalized(), longer


def bake(clip):
    """Returns one row per frame for every bone: position (3 numbers), rotation (w, x, y, z) and scale (3), relative
    to its parent."""
    figures = [Figure(pose) for pose in clip.poses]
    chest = [f.joint["spine"] + f.turn["spine"] @ (UP * .42) for f in figures]
    head = _swing(chest, clip, 3.6, .42, 190)
    back = _swing(chest, clip, 4.2, .30, -230)
    for figure, (nod, roll), (tip, sway) in zip(figures, head, back):
        # the face would be hidden if the head nodded further
        _add_turn(figure, "head", min(_soft(nod, 16), 5), _soft(roll, 16))
        _add_turn(figure, "back", _soft(tip, 13), _soft(sway, 13), UP * max(-.03, min(.03, tip * -.0022)))
    if clip.loop:
        figures[-1] = figures[0]
    rows = {bone: numpy.array([[v for part in figure.local[bone] for v in part] for figure in figures])
            for bone in SKELETON}
    for bone in rows.values():      # between two frames, a bone takes the shorter way round
        for before, after in zip(bone, bone[1:]):
            if before[3:7] @ after[3:7] < 0:
                after[3:7] *= -1
    return rows


def _add_turn(figure, bone, lean, roll, offset=Vector()):
    position, turn, scale = figure.local[bone]
    figure.local[bone] = position + offset, turn @ turned(lean, 0, roll), scale


def _soft(value, limit):
    return limit * numpy.tanh(value / limit)


def _swing(chest, clip, frequency, damping, strength):
    """Returns the angles (lean, roll) of something that hangs on the chest like on a spring. It swings when the
    chest speeds up or slows down."""
    path = numpy.array([tuple(p) for p in chest])
    path = numpy.concatenate([path[:-1]] * 5 + [path[:1]]) if clip.loop else numpy.concatenate([path[:1]] * 3 + [path])
    shake = numpy.zeros_like(path)
    shake[1:-1] = numpy.clip((path[2:] - 2 * path[1:-1] + path[:-2]) * FPS * FPS, -45, 45)
    stiffness, steps = 2 * numpy.pi * frequency, 8
    angle, speed, result = numpy.zeros(2), numpy.zeros(2), []
    for x, y, z in shake:
        push = strength * clip.bounce * numpy.array([.55 * y - z, x])
        for _ in range(steps):
            speed += (push - stiffness ** 2 * angle - 2 * damping * stiffness * speed) / FPS / steps
            angle = angle + speed / FPS / steps
        result.append(angle)
    return result[-len(chest):]
