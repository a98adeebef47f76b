"""How people get about."""
from math import cos, pi, sin

from ..clip import Clip
from .moves import ease, wave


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
