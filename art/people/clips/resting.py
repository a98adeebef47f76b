"""How people rest and get up again."""
from ..clip import Clip, at, hit
from .moves import FOLDED, HANGING, wave

# on the ground, with the legs stretched forward
SITTING = dict(hips=(0, -.33, -.08, -4, 0, 0), spine=(6, 0, 0), head=(-6, 0, 0), arm_l=(20, 20, 44, 30),
               arm_r=(20, 20, 44, 30), squash=1, eyes=1,
               foot_l=(.19, .02, .36, -62, -12), foot_r=(-.19, .02, .36, -62, 12))

# lies on the back; the middle of the body is at the figure's place, and the head behind it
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


def seated(t):
    """Returns the pose of a figure that sits on a seat 45 cm high and swings its legs."""
    return dict(hips=(0, .06, -.04, -4, 0, 0), foot_l=(.15, .10, .34 + .05 * wave(3 * t), -8 - 14 * wave(3 * t), -6),
                foot_r=(-.15, .10, .34 - .05 * wave(3 * t), -8 + 14 * wave(3 * t), 6))


SIT_BENCH = Clip("sit_bench", 96,
    at(0, breath=1, spine=(3, 0, 0), head=(-8, 0, 0), eyes=1), at(24, breath=1.035, head=(-8, 20, 2)),
    at(48, breath=1, spine=(3, 0, 3), head=(-10, 16, -3), eyes=1), at(51, eyes=.08), at(54, eyes=1),
    at(72, breath=1.035, head=(-8, -18, 2)),
    motion=lambda t, pose: dict(seated(t), arm_l=(10, 26, 16, 30), arm_r=(10, 26, 16, 30)), bounce=.3)

# yawns, rubs one eye with a fist, and stretches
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
