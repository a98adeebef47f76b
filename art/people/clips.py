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


WALK = gait("walk", 22, reach=.28, grounded=.56, lift=.11, bob=.05, sway=.035, lean=3, twist=12, arm=46, roll=7, elbow=36, heel=42)
RUN = gait("run", 16, reach=.30, grounded=.30, lift=.20, bob=.07, sway=.015, lean=7, twist=13, arm=62, roll=4, elbow=72, heel=62)
WALK_VILLAGER = gait("walk_villager", 24, reach=.18, grounded=.60, lift=.08, bob=.04, sway=.05, lean=2, twist=12, arm=34, roll=11, elbow=38, heel=28)


# standing

HANGING, LIFTED = (6, 18, 24, 24), (4, 23, 28, 24)
FOLDED = (34, 14, 62, 52)       # hands rest on the belly

IDLE = Clip("idle", 72,
    at(0, hips=(.012, -.02, 0, 0, 0, -1.5), spine=(0, 0, 2), breath=1, head=(-4, 0, 0), arm_l=HANGING, arm_r=HANGING, eyes=1),
    at(18, breath=1.03, arm_l=LIFTED, arm_r=LIFTED),
    at(24, head=(0, -3, 0)),
    at(30, head=(3, 14, 0), eyes=1),
    at(32, eyes=.08),
    at(34, eyes=1),
    at(36, hips=(-.012, -.025, 0, 0, 3, 1.5), spine=(1, 3, -2), breath=.99, head=(-7, 32, 4), arm_l=HANGING, arm_r=HANGING),
    at(50, head=(-7, 29, 4)),
    at(54, breath=1.03, arm_l=LIFTED, arm_r=LIFTED),
    at(59, head=(2, 8, 0)))

IDLE_VILLAGER = Clip("idle_villager", 72,
    at(0, hips=(.012, -.01, 0, 0, 0, -2), spine=(0, 0, 2.5), breath=1, arm_l=FOLDED, arm_r=FOLDED, head=(-3, 0, -2)),
    at(18, breath=1.03),
    at(36, hips=(-.012, -.01, 0, 0, 0, 2), spine=(0, 0, -2.5), breath=.995, head=(-3, -18, 4), arm_l=(37, 14, 62, 52), arm_r=(37, 14, 62, 52)),
    at(44, eyes=1),
    at(46, eyes=.08),
    at(48, eyes=1),
    at(54, breath=1.03))


# digging

MINER = stance((.19, .15, -4), (.19, -.13, 26))
READY = dict(hips=(0, -.03, 0, 3, -4, 0), spine=(7, -6, 0), head=(-12, 4, 0), arm_r=(50, 16, 44, 25), tool=(-10, 10, 0), grip=(.28, 1), squash=1, reach=1)
WOUND_UP = dict(hips=(-.025, .03, -.06, -8, -21, 0), spine=(-15, -24, 8), head=(0, 32, 0), arm_r=(58, 80, 72, -12), tool=(-76, -82, 0), grip=(.16, .85), squash=1.06, reach=1.28)
STRIKE = dict(hips=(0, -.10, .07, 12, 8, 0), spine=(22, 12, 0), head=(-30, -8, 0), arm_r=(74, 10, 4, 20), tool=(20, 4, 0), grip=(.30, 1), squash=.89, reach=1.12)

MINE = Clip("mine", 24,
    at(0, **READY),
    at(3, hips=(0, -.06, .02, 5, -4, 0), spine=(9, -6, 0), squash=.95, tool=(-2, 12, 0)),
    at(8, hips=(-.02, .02, -.05, -6, -18, 0), spine=(-12, -20, 6), head=(0, 28, 0), arm_r=(60, 74, 66, -10), tool=(-66, -66, 0), grip=(.16, .85), squash=1.06, reach=1.25),
    at(10, **WOUND_UP),
    hit(12, **STRIKE),
    at(14, hips=(0, -.085, .06, 11, 7, 0), spine=(18, 10, 0), head=(-26, -6, 0), arm_r=(82, 10, 14, 20), tool=(-10, 6, 0), squash=1.03, reach=1),
    at(17, hips=(0, -.07, .05, 9, 4, 0), spine=(16, 5, 0), head=(-22, 0, 0), arm_r=(70, 12, 20, 20), tool=(6, 6, 0), squash=1),
    motion=lambda phase, pose: MINER, bounce=.5, events={"OnExtraction": 12})

VACUUM = Clip("vacuum", 30, bounce=1, motion=lambda t, pose: dict(
    hips=(.012 * wave(t), -.06 + .007 * wave(4 * t), -.03, -2, 6 * wave(t), 0),
    spine=(10 + 1.5 * wave(4 * t + .1), 8 * wave(t - .04), 2 * wave(t)),
    head=(-10, -8 * wave(t - .12), 2 * wave(t - .1)),
    arm_r=(26 + 2 * wave(4 * t), 34, 62 + 3 * wave(4 * t + .2), 30),
    tool=(38 + 2.5 * wave(5 * t), -4 + 13 * wave(t - .1), 0),
    grip=(.24, 1),
    squash=1 + .012 * wave(4 * t),
    **stance((.19, .13, -6), (.20, -.11, 20))))

CLIPS = [IDLE, WALK, RUN, MINE, VACUUM, WALK_VILLAGER, IDLE_VILLAGER]
