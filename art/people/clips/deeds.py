"""Single actions of the hero."""
from ..clip import Clip, at, hit
from .moves import HANGING, at_eyes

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

STANDING = dict(hips=(0, -.02, 0, 0, 0, 0), spine=(0, 0, 0), head=(-4, 0, 0), arm_l=HANGING, arm_r=HANGING, squash=1,
                reach=1)

# raises the binoculars, looks from left to right, and lowers them
BINOCULARS = Clip("binoculars", 108,
    at(0, **STANDING, face_r=at_eyes(0), face_l=at_eyes(0, .22), tool=(15, 0, 0)),
    at(5, hips=(0, -.05, 0, 2, 0, 0), squash=.95, face_r=at_eyes(0), face_l=at_eyes(0, .22)),
    at(13, hips=(0, .01, 0, 1, 0, 0), spine=(-2, 0, 0), face_r=at_eyes(1), face_l=at_eyes(1, .22), tool=(-24, 0, 0),
       squash=1.04),
    at(18, squash=1),
    at(30, hips=(0, 0, 0, 2, 12, 0), spine=(-2, 10, 0), head=(-10, 6, 3)),
    at(42, hips=(0, 0, 0, 2, 12, 0), spine=(-2, 10, 0), head=(-10, 6, 3)),
    at(62, hips=(0, 0, .02, 3, -10, 0), spine=(0, -10, 0), head=(-11, -6, -3)),
    at(66, squash=1.04), at(70, squash=1),
    at(84, hips=(0, 0, .03, 4, -10, 0), spine=(1, -10, 0), head=(-13, -6, -3), face_r=at_eyes(1),
       face_l=at_eyes(1, .22), tool=(-24, 0, 0)),
    at(94, hips=(0, -.04, 0, 0, 0, 0), spine=(2, 0, 0), head=(-4, 0, 0), face_r=at_eyes(0), face_l=at_eyes(0, .22),
       squash=.96, arm_l=HANGING, arm_r=HANGING),
    at(100, squash=1.02),
    at(108, **STANDING, tool=(15, 0, 0)),
    loop=False, bounce=.3)

# gets onto the monowheel
MOUNT = Clip("mount", 18,
    at(0, **STANDING, foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6)),
    at(4, hips=(0, -.14, 0, 8, 0, 0), spine=(10, 0, 0), head=(-28, 0, 0), arm_l=(-40, 30, 20, 0),
       arm_r=(-40, 30, 20, 0), squash=.88, foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6)),
    at(10, hips=(0, .78, 0, -4, 0, 0), spine=(-4, 0, 0), head=(-8, 0, 0), arm_l=(20, 110, 10, 0),
       arm_r=(20, 110, 10, 0), squash=1.06, foot_l=(.32, .56, .05, 20, -12), foot_r=(-.32, .56, .05, 20, 12)),
    hit(14, hips=(0, .50, -.02, 6, 0, 0), spine=(10, 0, 0), head=(-24, 0, 0), squash=1, foot_l=(.25, .44, .05, 0, -12),
        foot_r=(-.25, .44, .05, 0, 12)),
    at(18, hips=(0, .55, -.02, 3, 0, 0), spine=(5, 0, 0), head=(-14, 0, 0), arm_l=(24, 66, 26, 0),
       arm_r=(24, 66, 26, 0)),
    loop=False, bounce=.4, events={"PlayGetMovement": 5, "PlayMonoWheelEngine": 14, "PlayMonoWheelTire": 14})
