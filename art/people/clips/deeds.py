"""What the hero does once."""
from ..clip import Clip, at, hit
from .moves import HANGING

KICK = Clip("kick", 27,
    at(0, hips=(0, -.02, 0, 0, 0, 0), spine=(0, 0, 0), head=(-4, 0, 0), arm_l=HANGING, arm_r=HANGING,
       foot_r=(-.15, 0, 0, 0, 6), squash=1),
    at(4, hips=(.03, -.08, -.04, 6, -8, 0), spine=(8, -8, 0), head=(-14, 10, 0), arm_l=(-30, 30, 30, 0),
       arm_r=(30, 30, 40, 0), foot_r=(-.15, .02, -.12, 30, 6), squash=.93),
    at(8, hips=(.07, .02, -.09, -16, -6, 0), spine=(-6, -6, 0), head=(2, 8, 0), arm_l=(40, 60, 30, 0),
       arm_r=(-30, 60, 20, 0), foot_r=(-.10, .42, .14, -20, 0), squash=1.05),
    hit(11, hips=(.07, -.02, .04, -26, 10, 0), spine=(-2, 10, 0), head=(8, -12, 0), arm_l=(-20, 84, 10, 0),
        arm_r=(-10, 84, 10, 0), foot_r=(-.08, .52, .62, -66, 0), squash=.96),
    at(13, foot_r=(-.08, .50, .58, -60, 0), squash=1.02),
    at(17, hips=(-.05, -.08, .10, 9, 0, 6), spine=(6, 0, -8), head=(-26, 0, 8), arm_l=(-50, 60, 20, 0),
       arm_r=(-40, 70, 20, 0), foot_r=(-.20, 0, .26, -10, 10), squash=.92),
    at(21, hips=(.03, -.03, .03, 2, 0, -4), spine=(2, 0, 6), head=(-8, 0, -6), arm_l=(0, 50, 20, 0),
       arm_r=(0, 44, 20, 0), foot_r=(-.18, 0, .12, 0, 8), squash=1.03),
    bounce=.5, events={"PlaySpecialKick": 11})
