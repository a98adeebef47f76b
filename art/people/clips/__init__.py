"""How people move. Every action winds up, hits, goes slightly too far and settles. Clips have 30 frames per second.

The channels of a pose are explained in clip.py. No hand reaches above the large head, so arms wind up beside it.
The head leans back when the body bends, so that the face stays visible. When an arm is raised more than 90 degrees
outward, its "forward" is reversed: -24 then brings it in front of the face.
"""
from ..clip import Clip
from . import deeds, digging, feelings, meals, resting, standing, walking, working

CLIPS = [clip for part in (standing, walking, digging, working, deeds, feelings, meals, resting)
         for clip in vars(part).values() if isinstance(clip, Clip)]
