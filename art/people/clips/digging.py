"""How the hero digs and mines."""
from ..clip import Clip, at, hit
from .moves import HANGING, stance, wave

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

# the pickaxe bounces off a thing that is too hard for it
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
