"""How people rest, and get up again."""
from ..clip import Clip, at, hit
from .moves import FOLDED, HANGING, wave

# on the ground, legs stretched forward
SITTING = dict(hips=(0, -.33, -.08, -4, 0, 0), spine=(6, 0, 0), head=(-6, 0, 0), arm_l=(20, 20, 44, 30),
               arm_r=(20, 20, 44, 30), squash=1, eyes=1,
               foot_l=(.19, .02, .36, -62, -12), foot_r=(-.19, .02, .36, -62, 12))

SIT = Clip("sit", 90,
    at(0, **SITTING, breath=1),
    at(20, breath=1.035),
    at(45, breath=.995, spine=(6, 0, 3), head=(-8, 16, -3), foot_l=(.19, .02, .36, -70, -6),
       foot_r=(-.19, .02, .36, -56, 16)),
    at(50, eyes=1),
    at(52, eyes=.08),
    at(54, eyes=1),
    at(66, breath=1.035, head=(-8, 14, -3)))

# on the back, head towards the figure's back, the middle over its place
SLEEP = Clip("sleep", 90,
    at(0, breath=.99, arm_l=(18, 16, 60, 60), arm_r=(18, 16, 60, 60), head=(24, 0, 0)),
    at(40, breath=1.06, arm_l=(24, 18, 60, 60), arm_r=(24, 18, 60, 60), head=(20, 0, 4)),
    motion=lambda phase,
    pose: dict(hips=(0, -.22, .42, -90, 0, 0), eyes=.08, foot_l=(.15, .14, .93, -84, -8),
               foot_r=(-.15, .14, .93, -84, 8)),
    events={"PlaySleep": 8})

FAINT = Clip("faint", 27,
    at(0, hips=(0, -.02, 0, 0, 0, 0), spine=(0, 0, 0), head=(-4, 0, 0), arm_l=HANGING, arm_r=HANGING,
       foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6), eyes=1, squash=1),
    at(4, hips=(.05, -.03, 0, 0, 0, 6), spine=(-4, 0, 8), head=(-6, 0, 16), arm_l=(10, 40, 20, 0),
       arm_r=(10, 30, 20, 0), eyes=.4),
    at(9, hips=(-.06, -.05, -.02, 0, 0, -6), spine=(-4, 0, -10), head=(-8, 0, -18), arm_l=(14, 40, 30, 0),
       arm_r=(14, 50, 30, 0), eyes=.6, squash=1.03),
    at(13, hips=(.02, -.12, -.06, 4, 0, 3), spine=(6, 0, 4), head=(-10, 0, 10), foot_l=(.16, 0, .04, 0, -8),
       foot_r=(-.16, 0, .04, 0, 8), eyes=.3, squash=1),
    hit(18, hips=(0, -.33, -.08, -6, 0, 0), spine=(4, 0, 0), head=(-8, 0, 0), arm_l=(0, 50, 20, 0),
        arm_r=(0, 50, 20, 0), foot_l=(.19, .02, .36, -50, -12), foot_r=(-.19, .02, .36, -50, 12), squash=.9),
    at(21, spine=(0, 0, 5), head=(-4, 0, 12), squash=1.03, eyes=.5, foot_l=(.19, .04, .36, -70, -12),
       foot_r=(-.19, .04, .36, -70, 12)),
    at(27, **{**SITTING, "eyes": .3, "head": (0, 0, -8)}),
    loop=False, bounce=.5)

GET_UP = Clip("get_up", 33,
    at(0, **{**SITTING, "eyes": .3, "head": (0, 0, -8)}),
    at(5, head=(-4, 14, 6), eyes=1, squash=1.02),
    at(8, head=(-4, -14, -6)),
    at(12, hips=(0, -.34, -.08, 8, 0, 0), spine=(10, 0, 0), head=(-32, 0, 0), arm_l=(-40, 30, 20, 0),
       arm_r=(-40, 30, 20, 0), foot_l=(.19, 0, .22, 0, -8), foot_r=(-.19, 0, .22, 0, 8), squash=.92),
    at(18, hips=(0, -.14, .05, 12, 0, 0), spine=(12, 0, 0), head=(-30, 0, 0), arm_l=(40, 40, 20, 0),
       arm_r=(40, 40, 20, 0), foot_l=(.18, 0, .08, 0, -8), foot_r=(-.18, 0, .08, 0, 8), squash=1.06),
    at(23, hips=(0, .02, 0, -3, 0, 0), spine=(-5, 0, 0), head=(-4, 0, 0), arm_l=(10, 60, 20, 0), arm_r=(10, 60, 20, 0),
       foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6), squash=1.07),
    at(28, hips=(0, -.05, 0, 0, 0, 0), arm_l=(6, 16, 24, 24), arm_r=(6, 16, 24, 24), spine=(2, 0, 0), squash=.96),
    at(33, hips=(0, -.02, 0, 0, 0, 0), spine=(0, 0, 0), arm_l=HANGING, arm_r=HANGING, squash=1),
    loop=False, bounce=.6)

SIT_DOWN = Clip("sit_down", 30,
    at(0, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(-3, 0, 0), arm_l=FOLDED, arm_r=FOLDED, squash=1, eyes=1,
       foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6)),
    at(5, head=(-6, 34, 0), spine=(2, 10, 0)),
    at(11, hips=(0, -.12, -.08, 14, 0, 0), spine=(12, 0, 0), head=(-32, 0, 0), arm_l=(-40, 30, 20, 0),
       arm_r=(-40, 30, 20, 0), squash=1.02, foot_l=(.17, 0, .14, 0, -8), foot_r=(-.17, 0, .14, 0, 8)),
    hit(18, hips=(0, -.35, -.08, -8, 0, 0), spine=(4, 0, 0), head=(-8, 0, 0), squash=.88,
        foot_l=(.19, .04, .36, -56, -12), foot_r=(-.19, .04, .36, -56, 12)),
    at(22, squash=1.04, foot_l=(.19, .05, .36, -70, -12), foot_r=(-.19, .05, .36, -70, 12)),
    at(30, **SITTING), loop=False, bounce=.5)

# on a bench or a stool 45 cm high; the legs swing
SIT_BENCH = Clip("sit_bench", 96,
    at(0, breath=1, spine=(3, 0, 0), head=(-8, 0, 0), eyes=1), at(24, breath=1.035, head=(-8, 20, 2)),
    at(48, breath=1, spine=(3, 0, 3), head=(-10, 16, -3), eyes=1), at(51, eyes=.08), at(54, eyes=1),
    at(72, breath=1.035, head=(-8, -18, 2)),
    motion=lambda t, pose: dict(
        hips=(0, .06, -.04, -4, 0, 0), arm_l=(10, 26, 16, 30), arm_r=(10, 26, 16, 30),
        foot_l=(.15, .10, .34 + .05 * wave(3 * t), -8 - 14 * wave(3 * t), -6),
        foot_r=(-.15, .10, .34 - .05 * wave(3 * t), -8 + 14 * wave(3 * t), 6)), bounce=.3)

# a yawn from deep down, one fist in the eyes, one more stretch: morning
WAKE = Clip("wake", 114,
    at(0, hips=(0, -.06, 0, 4, 0, 0), spine=(10, 0, 4), breath=1, head=(-12, 0, 9), arm_l=(8, 8, 10, 10),
       arm_r=(8, 8, 10, 10), eyes=.3, squash=.98, reach=1, chew=1, face_r=(-.16, .36, .52, 0)),
    at(10, eyes=.08, spine=(12, 0, 4), squash=.96, chew=1, reach=1),
    at(26, hips=(0, .02, 0, -4, 0, 0), spine=(-9, 0, 4), breath=1.07, head=(-13, 0, -5), arm_l=(-24, 146, -4, 0),
       arm_r=(-20, 112, 64, 0), eyes=.08, squash=1.08, chew=1.06, reach=1.32),
    at(42, hips=(0, .03, 0, -4, 0, 0), spine=(-10, 0, -4), head=(-14, 0, 5), arm_l=(-20, 112, 64, 0),
       arm_r=(-24, 146, -4, 0), squash=1.10, chew=1.07, reach=1.34, breath=1.07),
    at(52, hips=(0, -.05, 0, 3, 0, 0), spine=(8, 0, 0), breath=1, head=(-10, 0, 0), arm_l=HANGING, arm_r=HANGING,
       squash=.94, chew=.96, reach=1, face_r=(-.16, .36, .52, 0), eyes=.08),
    at(60, face_r=(-.16, .36, .52, 1), squash=1, chew=1), at(64, face_r=(-.20, .40, .51, 1)),
    at(68, face_r=(-.14, .35, .52, 1)), at(72, face_r=(-.20, .40, .51, 1)),
    at(76, face_r=(-.14, .35, .52, 1), eyes=.08),
    at(84, face_r=(-.16, .36, .52, 0), eyes=1, squash=.97, head=(-6, 0, 0), spine=(2, 0, 0)),
    at(87, eyes=.08), at(90, eyes=1), at(94, squash=1.05, spine=(-5, 0, 0), head=(-8, 14, 0), arm_l=(0, 34, 50, 0),
       arm_r=(0, 34, 50, 0)),
    at(101, squash=.98, head=(-6, -10, 0)),
    at(114, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(-3, 0, 0), arm_l=FOLDED, arm_r=FOLDED, squash=1),
    loop=False, bounce=.4)

# evening: the head gets heavier and heavier
TIRED = Clip("tired", 108,
    at(0, hips=(0, -.05, 0, 3, 0, 3), spine=(8, 0, -3), breath=1, head=(-14, 0, 4), eyes=.5, squash=.99, chew=1,
       face_l=(.12, .12, .56, 0)),
    at(24, hips=(0, -.06, 0, 4, 0, -3), spine=(9, 0, 4), breath=1.02, head=(-10, 0, -8), eyes=.3, squash=.98),
    at(40, spine=(10, 0, 4), breath=1, head=(-4, 0, -12), eyes=.08), at(46, head=(-16, 0, 4), eyes=.7, squash=1.02),
    at(58, spine=(5, 0, 0), face_l=(.12, .12, .56, 0), eyes=.5, chew=1, squash=1),
    at(68, spine=(-5, 0, 0), breath=1.06, head=(-14, 0, 0), face_l=(.12, .12, .56, 1), eyes=.08, chew=1.06,
       squash=1.05),
    at(80, spine=(-5, 0, 0), face_l=(.12, .12, .56, 1), chew=1.06, eyes=.08, squash=1.05),
    at(92, face_l=(.12, .12, .56, 0), chew=.98, squash=.97, spine=(8, 0, 0), eyes=.3),
    motion=lambda t, pose: dict(arm_l=(12, 8, 12, 12), arm_r=(12, 8, 12, 12)), bounce=.3)
