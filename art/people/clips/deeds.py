"""What the hero does once."""
from ..clip import Clip, at, hit
from .moves import HANGING, HIP, at_eyes, stance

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

# the lever ends 1.35 m high before him, and half a metre lower
PULL_LEVER = Clip("pull_lever", 39,
    at(0, **STANDING, hand_r=(-.14, 1.35, .58, 0), hand_l=(.02, 1.35, .58, 0)),
    at(4, hips=(0, -.06, 0, 3, 0, 0), squash=.95, hand_r=(-.14, 1.35, .58, 0), hand_l=(.02, 1.35, .58, 0)),
    at(10, hips=(0, .02, .02, 2, 0, 0), spine=(-3, 0, 0), head=(-8, 0, 0), hand_r=(-.14, 1.35, .58, 1),
       hand_l=(.02, 1.35, .58, 1), squash=1.05),
    at(14, hips=(0, .03, -.03, -4, 0, 0), spine=(-6, 0, 0), squash=1.06, hand_r=(-.14, 1.36, .57, 1),
       hand_l=(.02, 1.36, .57, 1)),
    hit(19, hips=(0, -.12, .02, 8, 0, 0), spine=(14, 0, 0), head=(-28, 0, 0), hand_r=(-.14, .84, .66, 1),
        hand_l=(.02, .84, .66, 1), squash=.90),
    at(22, hips=(0, -.09, .02, 6, 0, 0), hand_r=(-.14, .88, .66, 1), hand_l=(.02, .88, .66, 1), squash=1.02),
    at(26, hand_r=(-.14, .86, .66, 1), hand_l=(.02, .86, .66, 1), squash=1),
    at(33, hips=(0, 0, 0, -2, 0, 0), spine=(-3, 0, 0), head=(-6, 0, 0), hand_r=(-.2, .80, .5, 0), hand_l=(.1, .80, .5, 0),
       squash=1.02),
    at(39, **STANDING),
    loop=False, motion=lambda t, pose: stance((.18, .06, -6), (.18, -.05, 10)), bounce=.4,
    events={"PlayGetMovement": 16})

# it sticks, and sticks, and gives way
PUSH_DOOR = Clip("push_door", 54,
    at(0, **STANDING, hand_r=(-.24, 1.0, .62, 0), hand_l=(.24, 1.0, .62, 0), foot_l=(.15, 0, 0, 0, -6),
       foot_r=(-.15, 0, 0, 0, 6)),
    at(7, hips=(0, -.04, -.03, 4, 0, 0), spine=(4, 0, 0), head=(-14, 0, 0), hand_r=(-.24, 1.0, .62, 1),
       hand_l=(.24, 1.0, .62, 1), foot_r=(-.17, 0, -.16, 14, 10), squash=1.02),
    hit(13, hips=(0, -.12, .06, 16, 0, 0), spine=(12, 0, 0), head=(-38, 0, 4), hand_r=(-.24, 1.0, .64, 1),
        hand_l=(.24, 1.0, .64, 1), foot_r=(-.18, 0, -.26, 34, 10), squash=.94),
    at(18, hips=(0, -.09, .02, 12, 0, 0), spine=(9, 0, 0), head=(-30, 0, -4), squash=1.01, hand_r=(-.24, 1.0, .63, 1),
       hand_l=(.24, 1.0, .63, 1)),
    hit(25, hips=(0, -.15, .08, 20, 0, 0), spine=(14, 0, 0), head=(-44, 0, 6), hand_r=(-.24, 1.0, .66, 1),
        hand_l=(.24, 1.0, .66, 1), foot_r=(-.18, 0, -.30, 42, 10), foot_l=(.15, 0, .02, 0, -6), squash=.92),
    at(29, hand_r=(-.24, 1.0, .70, 1), hand_l=(.24, 1.0, .70, 1)),
    hit(34, hips=(0, -.06, .14, 15, 0, 0), spine=(10, 0, 0), head=(-28, 0, 0), hand_r=(-.34, .96, .92, 1),
        hand_l=(.34, .96, .92, 1), foot_l=(.15, .05, .22, -10, -6), squash=1.05),
    at(39, hips=(0, -.07, .08, 4, 0, 3), spine=(-2, 0, -4), head=(-8, 0, 4), hand_r=(-.44, .90, .60, 0),
       hand_l=(.44, .90, .60, 0), arm_l=(20, 60, 30, 0), arm_r=(20, 60, 30, 0), foot_l=(.15, 0, .16, 0, -6),
       foot_r=(-.16, .04, -.06, 20, 8), squash=.94),
    at(46, hips=(0, 0, .02, -2, 0, 0), spine=(-3, 0, 0), foot_l=(.15, 0, .06, 0, -6), foot_r=(-.15, 0, .02, 0, 6),
       squash=1.03, arm_l=HANGING, arm_r=HANGING),
    at(54, **STANDING, foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6)),
    loop=False, bounce=.4, events={"PlayGetMovement": [10, 30]})

# out of the ground and up beside the head for all to see
FIND = Clip("find", 81,
    at(0, **STANDING, hand_r=(-.10, .25, .50, 0), root=(0, 0, 0, 0), tool=(15, 0, 0), eyes=1),
    at(7, hips=(0, -.22, -.02, 16, 0, 0), spine=(24, 0, 0), head=(-48, 0, 0), hand_r=(-.10, .25, .50, 1), squash=.93,
       arm_l=(-30, 36, 20, 0)),
    at(12, hips=(0, -.24, -.02, 16, 0, 0), spine=(25, 0, 0), squash=.90, root=(0, 0, 0, 0), hand_r=(-.10, .25, .50, 1)),
    at(16, hand_r=(-.30, .80, .56, .8), tool=(0, 0, 0)),
    at(20, hips=(.03, .03, 0, -3, 0, 2), spine=(-6, 0, -7), head=(-10, 8, 10), arm_r=(-24, 150, 2, 0),
       hand_r=(-.40, 1.3, .4, 0), root=(0, .16, 0, 0), squash=1.12, reach=1.38, arm_l=(10, 40, 30, 0)),
    hit(26, root=(0, 0, 0, 0), squash=.99),
    at(28, hips=(.02, -.05, 0, 0, 0, 2), squash=.93, arm_r=(-22, 140, 6, 0), arm_l=HIP),
    at(33, hips=(.03, .01, 0, -2, 0, 3), spine=(-5, 0, -8), head=(-10, 12, 12), arm_r=(-24, 154, 2, 0), squash=1.03,
       reach=1.38, eyes=1),
    at(38, squash=1, eyes=.12), at(48, arm_r=(-22, 144, 4, 0), spine=(-4, 0, -4), head=(-10, 12, 6), eyes=.12),
    at(52, eyes=1), at(58, arm_r=(-24, 154, 2, 0), spine=(-5, 0, -8), head=(-10, 10, 12), reach=1.38, tool=(0, 0, 0)),
    at(68, hips=(0, -.05, 0, 2, 0, 0), spine=(3, 0, 0), head=(-8, 0, 0), arm_r=(40, 34, 60, 20), squash=.96, reach=1.05),
    at(75, squash=1.02, arm_l=HANGING),
    at(81, **STANDING, tool=(15, 0, 0)),
    loop=False, bounce=.5, events={"PlayGetMovement": 12, "SaveHappy": 20})

# puts them on, looks from left to right, takes them off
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
    at(84, hips=(0, 0, .03, 4, -10, 0), spine=(1, -10, 0), head=(-13, -6, -3), face_r=at_eyes(1), face_l=at_eyes(1, .22),
       tool=(-24, 0, 0)),
    at(94, hips=(0, -.04, 0, 0, 0, 0), spine=(2, 0, 0), head=(-4, 0, 0), face_r=at_eyes(0), face_l=at_eyes(0, .22),
       squash=.96, arm_l=HANGING, arm_r=HANGING),
    at(100, squash=1.02),
    at(108, **STANDING, tool=(15, 0, 0)),
    loop=False, bounce=.3)

# onto the monowheel
MOUNT = Clip("mount", 18,
    at(0, **STANDING, foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6)),
    at(4, hips=(0, -.14, 0, 8, 0, 0), spine=(10, 0, 0), head=(-28, 0, 0), arm_l=(-40, 30, 20, 0), arm_r=(-40, 30, 20, 0),
       squash=.88, foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6)),
    at(10, hips=(0, .78, 0, -4, 0, 0), spine=(-4, 0, 0), head=(-8, 0, 0), arm_l=(20, 110, 10, 0), arm_r=(20, 110, 10, 0),
       squash=1.06, foot_l=(.32, .56, .05, 20, -12), foot_r=(-.32, .56, .05, 20, 12)),
    hit(14, hips=(0, .50, -.02, 6, 0, 0), spine=(10, 0, 0), head=(-24, 0, 0), squash=1, foot_l=(.25, .44, .05, 0, -12),
        foot_r=(-.25, .44, .05, 0, 12)),
    at(18, hips=(0, .55, -.02, 3, 0, 0), spine=(5, 0, 0), head=(-14, 0, 0), arm_l=(24, 66, 26, 0), arm_r=(24, 66, 26, 0)),
    loop=False, bounce=.4, events={"PlayGetMovement": 5, "PlayMonoWheelEngine": 14, "PlayMonoWheelTire": 14})
