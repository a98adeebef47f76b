"""How people move. Every action winds up, hits, overshoots and settles; frames run at 30 a second.

Channels of a pose are explained in clip.py. The head is so big that no hand gets above it: wind up beside it.
It leans back whenever the body bends, so that the face stays visible. Above 90 degrees outward an arm's
"forward" turns round: -24 brings it before the face.
"""
from ..clip import Clip
from . import deeds, digging, feelings, meals, resting, standing, walking, working

CLIPS = [clip for part in (standing, walking, digging, working, deeds, feelings, meals, resting)
         for clip in vars(part).values() if isinstance(clip, Clip)]
