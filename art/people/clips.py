"""How people move. Every action winds up, hits, overshoots and settles; frames run at 30 a second.

Channels of a pose are explained in clip.py. The head is so big that no hand gets above it: wind up beside it.
It leans back whenever the body bends, so that the face stays visible. Above 90 degrees outward an arm's
"forward" turns round: -24 brings it before the face.
"""
from math import cos, pi, sin

from .clip import Clip, at, hit


def wave(phase):
    return sin(2 * pi * phase)


def stance(left, right):
    """Both feet stand still: (out, forward, turned) each."""
    (lx, lz, lt), (rx, rz, rt) = left, right
    return dict(foot_l=(lx, 0, lz, 0, lt), foot_r=(-rx, 0, rz, 0, rt))


# walking

def step(phase, side, reach, grounded, lift, heel, toe=-18):
    """One foot: on the ground it moves back evenly, so it does not slide; then it swings forward on an arc."""
    phase %= 1
    if phase < grounded:
        t = phase / grounded
        z, y = reach * (1 - 2 * t), 0
        pitch = toe * max(0, 1 - t / .22) + heel * ease((t - .62) / .38)
    else:
        t = (phase - grounded) / (1 - grounded)
        ground_speed = 2 * reach * (1 - grounded) / grounded
        z = reach * (2 * ease(t) - 1) - .55 * ground_speed * t * (1 - t) * (1 - 2 * t)
        y = lift * sin(pi * t) ** 1.1 * (1.15 - .3 * t)
        pitch = heel + (toe - heel) * ease(t)
    return side * .13, y, z, pitch, side * 6


def ease(t):
    t = min(1, max(0, t))
    return t * t * (3 - 2 * t)


def gait(name, frames, reach, grounded, lift, bob, sway, lean, twist, arm, roll, elbow, heel):
    """The left foot lands at 0; the body is lowest just after a landing and highest when the legs pass."""
    def motion(phase, _):
        turn, side, height = cos(2 * pi * phase), cos(2 * pi * (phase - .28)), -cos(4 * pi * (phase - .07))
        left = -arm * cos(2 * pi * (phase - .06))
        return dict(
            foot_l=step(phase, 1, reach, grounded, lift, heel),
            foot_r=step(phase + .5, -1, reach, grounded, lift, heel),
            hips=(sway * side, bob * height - .02, 0, lean, -twist * turn, -roll * side),
            spine=(lean + 2 * cos(4 * pi * (phase - .1)), twist * 1.9 * turn, 1.5 * roll * side),
            head=(-lean * 1.2, -twist * .8 * turn, -.5 * roll * side),
            arm_l=(left + 4, 17, elbow + .5 * max(0, left), 24),
            arm_r=(4 - left, 17, elbow + .5 * max(0, -left), 24),
            squash=1 - .035 * cos(4 * pi * (phase - .05)))

    sound = "PlayFootstepRun" if name == "run" else "PlayFootstepWalk"
    return Clip(name, frames, motion=motion, events={sound: [1, 1 + frames // 2]}, metres=2 * reach / grounded)


WALK = gait("walk", 22, reach=.28, grounded=.56, lift=.11, bob=.05, sway=.035, lean=3, twist=12, arm=46, roll=7,
            elbow=36, heel=42)
RUN = gait("run", 16, reach=.30, grounded=.30, lift=.20, bob=.07, sway=.015, lean=7, twist=13, arm=62, roll=4,
           elbow=72, heel=62)
WALK_VILLAGER = gait("walk_villager", 24, reach=.18, grounded=.60, lift=.08, bob=.04, sway=.05, lean=2, twist=12,
                     arm=34, roll=11, elbow=38, heel=28)


# standing

HANGING, LIFTED = (6, 18, 24, 24), (4, 23, 28, 24)
FOLDED = (34, 14, 62, 52)       # hands rest on the belly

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


# digging

MINER = stance((.19, .15, -4), (.19, -.13, 26))
READY = dict(hips=(0, -.03, 0, 3, -4, 0), spine=(7, -6, 0), head=(-12, 4, 0), arm_r=(50, 16, 44, 25),
             tool=(-10, 10, 0), grip=(.28, 1), squash=1, reach=1)
WOUND_UP = dict(hips=(-.025, .03, -.06, -8, -21, 0), spine=(-15, -24, 8), head=(0, 32, 0), arm_r=(58, 80, 72, -12),
                tool=(-76, -82, 0), grip=(.16, .85), squash=1.06, reach=1.28)
STRIKE = dict(hips=(0, -.10, .07, 12, 8, 0), spine=(22, 12, 0), head=(-30, -8, 0), arm_r=(74, 10, 4, 20),
              tool=(20, 4, 0), grip=(.30, 1), squash=.89, reach=1.12)

MINE = Clip("mine", 24,
    at(0, **READY),
    at(3, hips=(0, -.06, .02, 5, -4, 0), spine=(9, -6, 0), head=(-19, 4, 0), squash=.95, tool=(-2, 12, 0)),
    at(8, hips=(-.02, .02, -.05, -6, -18, 0), spine=(-12, -20, 6), head=(0, 28, 0), arm_r=(60, 74, 66, -10),
       tool=(-66, -66, 0), grip=(.16, .85), squash=1.06, reach=1.25),
    at(10, **WOUND_UP),
    hit(12, **STRIKE),
    at(14, hips=(0, -.085, .06, 11, 7, 0), spine=(18, 10, 0), head=(-26, -6, 0), arm_r=(82, 10, 14, 20),
       tool=(-10, 6, 0), squash=1.03, reach=1),
    at(17, hips=(0, -.07, .05, 9, 4, 0), spine=(16, 5, 0), head=(-22, 0, 0), arm_r=(70, 12, 20, 20), tool=(6, 6, 0),
       squash=1),
    motion=lambda phase, pose: MINER, bounce=.5, events={"PlayWoodHit": 10, "OnExtraction": 12})

VACUUM = Clip("vacuum", 30, bounce=1, motion=lambda t, pose: dict(
    hips=(.012 * wave(t), -.06 + .007 * wave(4 * t), -.03, -2, 6 * wave(t), 0),
    spine=(10 + 1.5 * wave(4 * t + .1), 8 * wave(t - .04), 2 * wave(t)),
    head=(-10, -8 * wave(t - .12), 2 * wave(t - .1)),
    arm_r=(26 + 2 * wave(4 * t), 34, 62 + 3 * wave(4 * t + .2), 30),
    tool=(38 + 2.5 * wave(5 * t), -4 + 13 * wave(t - .1), 0),
    grip=(.24, 1),
    squash=1 + .012 * wave(4 * t),
    **stance((.19, .13, -6), (.20, -.11, 20))))

WEAK_HIT = dict(hips=(0, -.07, .04, 8, 4, 0), spine=(14, 6, 0), head=(-22, -4, 0), arm_r=(66, 10, 10, 20),
                tool=(14, 4, 0), grip=(.30, 1), squash=.93, reach=1.05)

# the thing is too hard: the strike bounces off
MINE_STOP_SHORT = Clip("mine_stop_short", 9,
    at(0, hips=(0, .01, -.02, -2, -8, 0), spine=(-4, -10, 2), head=(-4, 14, 0), arm_r=(70, 44, 60, 0),
       tool=(-50, -24, 0), grip=(.22, 1), squash=1.03, reach=1.1),
    hit(4, **WEAK_HIT),
    at(6, hips=(0, -.03, -.03, 1, 0, 0), spine=(2, 0, 0), head=(-14, 0, 6), arm_r=(78, 14, 30, 20), tool=(-34, 8, 0),
       grip=(.28, 1), squash=1.04, reach=1),
    at(9, **READY),
    loop=False, motion=lambda phase, pose: MINER, bounce=.5, events={"OnExtraction": 4})

MINE_STOP_LONG = Clip("mine_stop_long", 18,
    at(0, **WOUND_UP),
    hit(4, **WEAK_HIT),
    at(6, hips=(0, .01, -.08, -8, -6, 0), spine=(-10, -6, 0), head=(-4, 6, 10), arm_r=(96, 24, 30, 10),
       tool=(-66, 0, 0), grip=(.26, .9), squash=1.06, reach=1.1),
    at(9, hips=(0, -.03, -.05, -3, -4, 0), spine=(-4, -6, 3), head=(-8, 6, -8), arm_r=(66, 40, 64, 0),
       tool=(-92, 10, 0), grip=(.2, .3), squash=.96, reach=1),
    at(13, hips=(0, 0, 0, 0, 0, 0), spine=(0, -4, -2), head=(-8, 6, 6), arm_r=(34, 40, 96, -14), tool=(-134, 64, 0),
       grip=(.2, 0), arm_l=HANGING, squash=1.02),
    at(18, hips=(0, -.02, 0, 0, 0, 0), spine=(0, -2, 0), head=(-6, 4, 0), arm_r=(30, 36, 96, -14), tool=(-126, 58, 0),
       arm_l=HANGING, squash=1),
    loop=False, motion=lambda phase, pose: MINER, bounce=.5, events={"OnExtraction": 4})


# carrying, watering, working

CARRY = Clip("carry", 30, motion=lambda t, pose: dict(
    spine=(-6 + 1.2 * wave(t), 0, 1.5 * wave(t)),
    head=(2, 0, 0),
    arm_l=(58 + 2 * wave(t), 16, 42, 14),
    arm_r=(58 + 2 * wave(t), 16, 42, 14),
    tool=(0, 0, 0)))

WATER = Clip("water", 42,
    at(0, hips=(-.01, -.03, 0, 2, -6, 0), spine=(6, -8, 2), head=(-10, 6, 0), arm_r=(62, 22, 34, 10), tool=(34, 0, 0),
       squash=1),
    at(7, hips=(-.01, -.01, -.02, 0, -10, 0), spine=(0, -12, 4), head=(-8, 12, -4), tool=(12, 0, 0),
       arm_r=(68, 24, 48, 10), squash=1.03),
    at(14, hips=(0, -.05, .02, 4, 0, 0), spine=(10, 0, 0), head=(-14, 0, 4), tool=(46, 6, 0), arm_r=(66, 18, 24, 14),
       squash=.97),
    at(21, tool=(40, 8, 0)),
    at(28, hips=(.01, -.04, .02, 4, 8, 0), spine=(9, 10, -2), head=(-14, -10, 6), tool=(48, 6, 0),
       arm_r=(64, 14, 26, 18)),
    at(35, tool=(42, 0, 0)),
    motion=lambda phase, pose: dict(arm_l=(-8, 34, 30, 10), **stance((.17, .10, -4), (.18, -.08, 16))),
    events={"PlayWatering": 8})

WORK = Clip("work", 27,
    at(0, hips=(0, -.02, 0, 3, 0, 0), spine=(8, 0, 0), head=(-8, 0, 0), arm_r=(60, 10, 40, 18), tool=(10, 10, 0),
       arm_l=(40, 10, 58, 30), squash=1, reach=1),
    at(3, squash=.965, tool=(18, 10, 0)),
    at(9, hips=(-.02, .01, -.03, -4, -10, -3), spine=(-8, -16, 6), head=(2, 22, -6), arm_r=(60, 76, 70, -12),
       tool=(-70, -56, 0), arm_l=(46, 12, 62, 34), squash=1.05, reach=1.22),
    at(11, spine=(-10, -18, 7), arm_r=(58, 82, 76, -14), tool=(-82, -66, 0), reach=1.25),
    hit(13, hips=(0, -.06, .04, 7, 5, 0), spine=(16, 8, 0), head=(-20, -6, 0), arm_r=(74, 8, 12, 22), tool=(10, 8, 0),
        squash=.90, reach=1.1),
    at(15, hips=(0, -.04, .03, 5, 3, 0), spine=(12, 5, 0), head=(-16, -3, 0), arm_r=(84, 10, 24, 20), tool=(-30, 8, 0),
       squash=1.03, reach=1),
    at(18, spine=(11, 2, 0), arm_r=(72, 10, 30, 20), tool=(-4, 9, 0), squash=1),
    bounce=.5, events={"PlayWork": 13})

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


# joy and talk

def tucked_legs(phase, pose):
    """Feet swing back a little while the figure is in the air."""
    height = pose["root"][1]
    return dict(foot_l=(.15 + .05 * height, 0, -.25 * height, 50 * height, -6),
                foot_r=(-.15 - .05 * height, 0, .2 * height, 60 * height, 6))


CHEER = Clip("cheer", 42,
    at(0, hips=(0, -.02, 0, 0, 0, 0), spine=(0, 0, 0), head=(-4, 0, 0), arm_l=HANGING, arm_r=HANGING,
       root=(0, 0, 0, 0), squash=1, reach=1),
    at(5, hips=(0, -.13, 0, 8, 0, 0), spine=(12, 0, 0), head=(-30, 0, 0), arm_l=(-50, 26, 30, 0),
       arm_r=(-50, 26, 30, 0), squash=.86, reach=1),
    at(7, arm_l=(-54, 28, 30, 0), arm_r=(-54, 28, 30, 0), root=(0, 0, 0, 0), squash=.87),
    at(10, hips=(0, .02, 0, -4, 0, 0), spine=(-6, 0, 0), head=(-8, 0, 0), arm_l=(20, 100, 20, 0),
       arm_r=(20, 100, 20, 0), squash=1.13, reach=1.15),
    at(14, hips=(0, .02, 0, -4, 0, 0), spine=(-6, 0, 0), head=(-8, 0, 0), arm_l=(-24, 146, -14, 0),
       arm_r=(-24, 146, -14, 0), root=(0, .40, 0, 0), squash=1.02, reach=1.3),
    hit(20, hips=(0, 0, 0, 0, 0, 0), root=(0, 0, 0, 0), squash=1.05),
    at(22, hips=(0, -.10, 0, 6, 0, 0), spine=(6, 0, 0), head=(-14, 0, 0), arm_l=(-6, 108, 14, 0),
       arm_r=(-6, 108, 14, 0), squash=.86, reach=1.1),
    at(26, hips=(0, 0, 0, -2, 0, 4), spine=(-4, 0, -7), head=(-8, 0, 7), arm_l=(-24, 146, -14, 0),
       arm_r=(-24, 146, -14, 0), squash=1.05, reach=1.28),
    at(31, hips=(0, -.03, 0, 0, 0, -4), spine=(-3, 0, 7), head=(-8, 0, -7), arm_l=(-20, 130, 0, 0),
       arm_r=(-20, 130, 0, 0), squash=.98, reach=1.22),
    at(35, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(-6, 0, 0), arm_l=(20, 100, 10, 0),
       arm_r=(20, 100, 10, 0), squash=1.01, reach=1.1),
    motion=tucked_legs, bounce=.6)

WAVE = Clip("wave", 36,
    at(0, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(-3, 0, 0), arm_r=FOLDED, arm_l=FOLDED, squash=1, reach=1),
    at(4, hips=(0, -.05, 0, 2, 0, 0), spine=(3, 0, 4), head=(-2, 0, -4), arm_r=(12, 26, 60, 30), squash=.94),
    at(9, hips=(.03, .02, 0, 0, 0, 3), spine=(-3, 0, -9), head=(-10, 0, 10), arm_r=(-24, 150, 4, 0), squash=1.06,
       reach=1.35),
    at(12, hips=(.025, 0, 0, 0, 0, 3), spine=(-2, 0, -7), arm_r=(-20, 124, 0, 0), squash=1),
    at(16, spine=(-2, 0, -9), head=(-10, 0, 13), arm_r=(-24, 160, 8, 0), squash=1.02),
    at(20, spine=(-2, 0, -6), head=(-10, 0, 7), arm_r=(-20, 122, 0, 0), squash=1),
    at(24, hips=(.025, 0, 0, 0, 0, 3), spine=(-2, 0, -8), head=(-10, 0, 12), arm_r=(-24, 156, 8, 0), squash=1.02,
       reach=1.35),
    at(30, hips=(0, -.03, 0, 0, 0, 0), spine=(1, 0, 0), head=(-3, 0, 0), arm_r=(36, 40, 60, 40), squash=.97,
       reach=1.05),
    bounce=.7)

TALK = Clip("talk", 60,
    at(0, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(-4, 0, 0), arm_l=FOLDED, arm_r=FOLDED, squash=1, eyes=1),
    at(4, spine=(3, 0, 2), head=(2, -4, -3), arm_r=(24, 12, 70, 50), squash=.96),
    at(10, hips=(0, 0, .01, 2, 4, 0), spine=(2, 6, -4), head=(-8, -6, 6), arm_r=(44, 46, 70, -30), squash=1.03),
    at(15, head=(3, -6, 6), arm_r=(38, 40, 62, -24), squash=.99),
    at(19, head=(-8, -4, 4), arm_r=(46, 48, 70, -30)),
    at(26, spine=(3, 0, 0), head=(2, 2, 0), arm_l=(24, 12, 70, 50), arm_r=(30, 22, 64, 20), squash=.96, eyes=1),
    at(28, eyes=.08),
    at(30, eyes=1),
    at(34, hips=(0, 0, .01, 2, -4, 0), spine=(0, -5, 3), head=(-9, 4, -7), arm_l=(46, 50, 72, -34),
       arm_r=(46, 50, 72, -34), squash=1.04),
    at(40, head=(3, 4, -6), arm_l=(38, 42, 62, -26), arm_r=(38, 42, 62, -26), squash=.98),
    at(45, head=(-7, 2, -3), squash=1),
    at(52, arm_l=FOLDED, arm_r=FOLDED, spine=(1, 0, 0), head=(1, 0, 0)),
    bounce=.6)


# food and rest

EAT = Clip("eat", 60,
    at(0, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(0, 0, 0), arm_r=(48, 12, 70, 34), arm_l=FOLDED, bite=0,
       tool=(-35, 20, 0), squash=1, chew=1, eyes=1, root=(0, 0, 0, 0), reach=1),
    at(5, spine=(4, 0, 0), head=(8, -8, -4), arm_r=(40, 14, 66, 34), bite=0, squash=.97),
    at(10, spine=(2, 0, 0), head=(0, 6, 3), bite=1, chew=1.03, squash=1.02, reach=1.1),
    hit(13, spine=(6, 0, 0), head=(14, 6, 3), bite=1, chew=.94),
    at(17, spine=(3, 0, 0), head=(2, 4, 0), bite=1, chew=1.03),
    at(19, bite=.9),
    at(24, head=(-2, 0, 6), arm_r=(44, 14, 60, 34), bite=0, chew=.94, eyes=1, reach=1),
    at(27, head=(-5, 0, 2), chew=1.03),
    at(31, head=(-2, 0, -6), chew=.94),
    at(35, head=(-5, 0, -2), chew=1.03),
    at(39, head=(-2, 0, 5), chew=.94, eyes=1),
    at(42, hips=(0, -.05, 0, 4, 0, 0), head=(-4, 0, 0), root=(0, 0, 0, 0), eyes=.12, chew=1, squash=.92),
    at(46, spine=(-6, 0, 0), head=(-10, 0, 0), arm_l=(30, 60, 60, 20), arm_r=(40, 50, 70, 20), root=(0, .12, 0, 0),
       squash=1.07),
    hit(50, root=(0, 0, 0, 0)),
    at(51, hips=(0, -.04, 0, 3, 0, 0), eyes=.12, squash=.92),
    at(54, arm_l=FOLDED, eyes=1, squash=1.02),
    bounce=.6, events={"PlayEat": 13})

DRINK = Clip("drink", 60,
    at(0, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(0, 0, 0), arm_r=(48, 12, 70, 34), arm_l=FOLDED, bite=0,
       tool=(0, 20, 0), squash=1, chew=1, eyes=1, root=(0, 0, 0, 0), reach=1),
    at(5, spine=(4, 0, 0), head=(8, -6, -4), bite=0, squash=.97, tool=(0, 20, 0)),
    at(11, spine=(-3, 0, 0), head=(-8, 4, 2), bite=1, squash=1.02, tool=(-20, 20, 0), eyes=1, reach=1.1),
    at(15, spine=(-9, 0, 0), head=(-18, 4, 2), tool=(-52, 20, 0), chew=1.02, squash=1.03, eyes=.12),
    at(19, chew=.95),
    at(23, chew=1.03),
    at(27, chew=.95),
    at(31, spine=(-10, 0, 0), head=(-20, 4, 2), bite=1, tool=(-58, 20, 0), chew=1.02, eyes=.12),
    at(37, spine=(5, 0, 0), head=(2, 0, 0), arm_r=(44, 14, 60, 34), bite=0, tool=(0, 20, 0), chew=1, eyes=1,
       squash=.94, root=(0, 0, 0, 0), reach=1),
    at(42, spine=(-5, 0, 0), head=(-10, 0, 5), arm_l=(30, 60, 60, 20), root=(0, .08, 0, 0), squash=1.06),
    hit(46, root=(0, 0, 0, 0)),
    at(47, spine=(2, 0, 0), squash=.94),
    at(52, arm_l=FOLDED, squash=1.01),
    bounce=.6, events={"PlayDrink": 15})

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

# the water's surface is at the figure's place
SWIM = Clip("swim", 36, motion=lambda t, pose: dict(
    root=(0, -.80 + .04 * wave(2 * t), 0, 0),
    hips=(0, 0, 0, 8, 6 * wave(t), 0),
    spine=(6, 8 * wave(t), 4 * wave(t + .25)),
    head=(-14, -10 * wave(t), -4 * wave(t + .25)),
    arm_l=(70 + 50 * wave(t), 50 + 30 * wave(t + .25), 30, 0),
    arm_r=(70 - 50 * wave(t), 50 - 30 * wave(t + .25), 30, 0),
    foot_l=(.14, 0, .12 * wave(2 * t), 40, -6),
    foot_r=(-.14, 0, -.12 * wave(2 * t), 40, 6)))

CLIPS = [
    IDLE, WALK, RUN, MINE, MINE_STOP_SHORT, MINE_STOP_LONG, VACUUM, CARRY, CHEER, KICK, WATER, SWIM,
    IDLE_VILLAGER, WALK_VILLAGER, WORK, EAT, DRINK, WAVE, TALK, SIT, SLEEP, FAINT, GET_UP,
]
