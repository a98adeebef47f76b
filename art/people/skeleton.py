"""The skeleton that all people share, so that every clip fits every person.

Here and in all poses, x points to the figure's left, y up and z forward. Lengths are in metres.
In Blender every bone points straight up. It then has the same axes, and no rotation at rest.
"""
from mathutils import Vector

LEFT_SIDE = {
    "arm_l": ("spine", (.235, .90, 0)),
    "forearm_l": ("arm_l", (.425, .715, 0)),
    "hand_l": ("forearm_l", (.60, .545, 0)),
    "leg_l": ("hips", (.125, .47, 0)),
    "shin_l": ("leg_l", (.14, .305, .01)),
    "foot_l": ("shin_l", (.15, .14, 0)),
}


def _right(bone):
    return bone.removesuffix("_l") + "_r" if bone.endswith("_l") else bone


# bone: (parent, joint); parents come first
SKELETON = {
    "root": (None, (0, 0, 0)),
    "hips": ("root", (0, .50, 0)),
    "spine": ("hips", (0, .62, 0)),
    "head": ("spine", (0, 1.05, .01)),
    "eyes": ("head", (0, 1.42, .40)),
    "back": ("spine", (0, .80, -.22)),
    **LEFT_SIDE,
    **{_right(bone): (_right(parent), (-x, y, z)) for bone, (parent, (x, y, z)) in LEFT_SIDE.items()},
    "tool_r": ("hand_r", (-.60, .545, 0)),
}


def offsets(bones):
    """Returns where each joint is, counted from the joint of its parent."""
    return {bone: Vector(joint) - Vector(bones[parent][1] if parent else (0, 0, 0))
            for bone, (parent, joint) in bones.items()}


def to_blender(point):
    """Converts a point to Blender's axes, in which figures face -y and z points up."""
    x, y, z = point
    return Vector((x, -z, y))


def from_blender(point):
    return Vector((point.x, point.z, -point.y))


PARENT = {bone: parent for bone, (parent, _) in SKELETON.items()}
JOINT = {bone: Vector(joint) for bone, (_, joint) in SKELETON.items()}
OFFSET = offsets(SKELETON)
