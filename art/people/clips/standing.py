"""How people stand when nothing calls them."""
from ..clip import Clip, at
from .moves import FOLDED, HANGING, LIFTED

IDLE = Clip("idle", 72,
    at(0, hips=(.012, -.02, 0, 0, 0, -1.5), spine=(0, 0, 2), breath=1, head=(-4, 0, 0), arm_l=HANGING, arm_r=HANGING,
       eyes=1),
    at(18, breath=1.03, arm_l=LIFTED, arm_r=LIFTED),
    at(24, head=(0, -3, 0)),
    at(30, head=(3, 14, 0), eyes=1),
    at(32, eyes=.08),
    at(34, eyes=1),
    at(36, hips=(-.012, -.025, 0, 0, 3, 1.5), spine=(1, 3, -2), breath=.99, head=(-7, 32, 4), arm_l=HANGING,
       arm_r=HANGING),
    at(50, head=(-7, 29, 4)),
    at(54, breath=1.03, arm_l=LIFTED, arm_r=LIFTED),
    at(59, head=(2, 8, 0)))

IDLE_VILLAGER = Clip("idle_villager", 72,
    at(0, hips=(.012, -.01, 0, 0, 0, -2), spine=(0, 0, 2.5), breath=1, arm_l=FOLDED, arm_r=FOLDED, head=(-3, 0, -2)),
    at(18, breath=1.03),
    at(36, hips=(-.012, -.01, 0, 0, 0, 2), spine=(0, 0, -2.5), breath=.995, head=(-3, -18, 4), arm_l=(37, 14, 62, 52),
       arm_r=(37, 14, 62, 52)),
    at(44, eyes=1),
    at(46, eyes=.08),
    at(48, eyes=1),
    at(54, breath=1.03))
