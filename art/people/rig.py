"""Writes people, animals and their clips as GLB files.

A clip becomes an animation with the same name. Its `extras` contain further data:

    "events": "OnExtraction@0.400;PlayFootstepWalk@0.033"     method@seconds; "" if there are none
    "metres": 1.0                                             distance of one cycle at scale 1; 0 when standing
    "loop": 1                                                 1: repeats; 0: stays in its last pose

Keys are linear, with one per frame from time 0. A bone that rests during the whole clip has none. A file of clips
contains the skeleton and a tiny triangle, because glTF only stores a skeleton together with a mesh that it moves.
"""
import bpy
import numpy

from kit.model import export

from .clip import FPS
from .pose import bake
from .skeleton import SKELETON, offsets, to_blender


def save(path, bodies=(), clips=(), bones=SKELETON, bake=bake):
    """Writes bodies and clips that share a skeleton. `bake` turns a clip into rows of positions, rotations and
    scales for each bone."""
    bpy.context.scene.render.fps = FPS
    for other in bpy.data.actions:      # otherwise the file would contain these, too
        bpy.data.actions.remove(other)
    skeleton = _skeleton(path.stem, bones)
    things = [_body(body, skeleton, bones) for body in bodies] or [_marker(skeleton)]
    for clip in clips:
        track = skeleton.animation_data_create().nla_tracks.new()
        track.name = clip.name
        track.strips.new(clip.name, 0, _action(clip, bake(clip), offsets(bones)))
        track.mute = True       # otherwise Blender would play all clips at the same time
    motion = dict(export_animations=True, export_nla_strips=True, export_force_sampling=False, export_extras=True)
    export(path, [skeleton, *things], export_skins=True, **(motion if clips else {}))
    print(f"{path.stem}: " + ", ".join([*(f"{body.triangles()} triangles" for body in bodies),
                                        *(f"{clip.name} {clip.frames}" for clip in clips)]))


def _skeleton(name, bones):
    armature = bpy.data.armatures.new(name)
    skeleton = bpy.data.objects.new(name + "_skeleton", armature)
    bpy.context.scene.collection.objects.link(skeleton)
    bpy.context.view_layer.objects.active = skeleton
    bpy.ops.object.mode_set(mode="EDIT")
    for name, (parent, joint) in bones.items():
        bone = armature.edit_bones.new(name)
        bone.head = to_blender(joint)
        bone.tail = bone.head.x, bone.head.y, bone.head.z + .1
        bone.parent = armature.edit_bones[parent] if parent else None
    bpy.ops.object.mode_set(mode="OBJECT")
    return skeleton


def _body(body, skeleton, bones):
    body.drop_buried()
    thing = _skinned(body.name, body.mesh(occlusion=.5, ground=body.stands), skeleton)
    groups = {bone: thing.vertex_groups.new(name=bone) for bone in bones}
    for index, vertex in enumerate(body.vertices):
        for bone, weight in vertex.bones.items():
            groups[bone].add([index], weight, "REPLACE")
    return thing


def _marker(skeleton):
    mesh = bpy.data.meshes.new("skeleton")
    mesh.from_pydata([(0, 0, .5), (.001, 0, .5), (0, 0, .501)], [], [(0, 1, 2)])
    mesh.color_attributes.new("colour", "FLOAT_COLOR", "POINT")
    marker = _skinned("skeleton", mesh, skeleton)
    marker.vertex_groups.new(name="hips").add([0, 1, 2], 1, "REPLACE")
    return marker


def _skinned(name, mesh, skeleton):
    thing = bpy.data.objects.new(name, mesh)
    thing.parent = skeleton
    thing.modifiers.new("skeleton", "ARMATURE").object = skeleton
    return thing


def _action(clip, rows_by_bone, rest_places):
    action = bpy.data.actions.new(clip.name)
    action.id_root = "OBJECT"
    action["events"] = ";".join(
        f"{event}@{frame / FPS:.3f}" for event, frames in clip.events.items() for frame in frames)
    action["metres"] = float(clip.metres)
    action["loop"] = clip.loop
    frames = numpy.arange(clip.frames + 1)
    for bone, rows in rows_by_bone.items():
        places, turns, sizes = numpy.split(rows, (3, 7), axis=1)
        places = places - numpy.array(rest_places[bone])        # Blender stores positions relative to the rest pose
        for channel, values, rest in (("location", places, (0, 0, 0)),
                                      ("rotation_quaternion", turns, (1, 0, 0, 0)),
                                      ("scale", sizes, (1, 1, 1))):
            if numpy.allclose(values, rest, atol=1e-5):
                continue
            for axis, track in enumerate(values.T):
                curve = action.fcurves.new(f'pose.bones["{bone}"].{channel}', index=axis, action_group=bone)
                curve.keyframe_points.add(len(frames))
                curve.keyframe_points.foreach_set("co", numpy.column_stack([frames, track]).ravel())
                for key in curve.keyframe_points:
                    key.interpolation = "LINEAR"
    return action
