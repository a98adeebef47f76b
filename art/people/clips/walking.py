"""How people walk, run, swim and ride."""
from math import cos, pi, sin

from ..clip import Clip
from .moves import FOLDED, ease, wave
from .working import DRUM


def step(phase, side, reach, grounded, lift, heel, toe=-18):
    """Returns the place of one foot. On the ground it moves back evenly, so that it doesn't slide, and then it
    swings forward in an arc."""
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


def gait(name, frames, reach, grounded, lift, bob, sway, lean, twist, arm, roll, elbow, heel, rock=0):
    """Builds a clip of walking or running. The left foot lands in the first frame. The body is lowest just after
    each landing, and highest when the legs pass each other.
    rock: degrees by which the whole figure tips over the foot that it stands on."""
    def motion(phase, _):
        turn, side, height = cos(2 * pi * phase), cos(2 * pi * (phase - .28)), -cos(4 * pi * (phase - .07))
        left = -arm * cos(2 * pi * (phase - .06))
        return dict(
            tilt=(0, -rock * side),
            foot_l=step(phase, 1, reach, grounded, lift, heel),
            foot_r=step(phase + .5, -1, reach, grounded, lift, heel),
            hips=(sway * side, bob * height - .02, 0, lean, -twist * turn, -roll * side),
            spine=(lean + 2 * cos(4 * pi * (phase - .1)), twist * 1.9 * turn, 1.5 * roll * side),
            head=(-lean * 1.2, -twist * .8 * turn, -.5 * roll * side),
            arm_l=(left + 4, 17, elbow + .5 * max(0, left), 24),
            arm_r=(4 - left, 17, elbow + .5 * max(0, -left), 24),
            squash=1 - .035 * cos(4 * pi * (phase - .05)))

    steps = [1, 1 + frames // 2]
    sound = "PlayFootstepRun" if name.startswith(("run", "sprint")) else "PlayFootstepWalk"
    dust = {"ThrowDust": steps} if name.startswith("sprint") else {}
    return Clip(name, frames, motion=motion, events={sound: steps, **dust}, metres=2 * reach / grounded)


WALK = gait("walk", 22, reach=.28, grounded=.56, lift=.11, bob=.05, sway=.035, lean=3, twist=12, arm=46, roll=7,
            elbow=36, heel=42)

RUN = gait("run", 16, reach=.30, grounded=.30, lift=.20, bob=.07, sway=.015, lean=7, twist=13, arm=62, roll=4,
           elbow=72, heel=62)

# half of the time in the air
SPRINT = gait("sprint", 15, reach=.36, grounded=.24, lift=.27, bob=.09, sway=.01, lean=11, twist=15, arm=76, roll=3,
              elbow=84, heel=74)

WALK_VILLAGER = gait("walk_villager", 24, reach=.18, grounded=.60, lift=.08, bob=.04, sway=.05, lean=2, twist=12,
                     arm=34, roll=11, elbow=38, heel=28)

# follows the hero, happy to be free
RUN_VILLAGER = gait("run_villager", 15, reach=.28, grounded=.30, lift=.16, bob=.08, sway=.03, lean=5, twist=15, arm=58,
                    roll=9, elbow=78, heel=50)

# walks of single villagers
WALK_WADDLE = gait("walk_waddle", 26, reach=.17, grounded=.62, lift=.08, bob=.035, sway=.08, lean=-3, twist=9, arm=26,
                   roll=6, elbow=52, heel=20, rock=8)
WALK_MARCH = gait("walk_march", 24, reach=.20, grounded=.56, lift=.14, bob=.045, sway=.015, lean=-2, twist=6, arm=54,
                  roll=2, elbow=12, heel=20)
WALK_SKIP = gait("walk_skip", 22, reach=.19, grounded=.50, lift=.14, bob=.10, sway=.03, lean=1, twist=17, arm=52,
                 roll=9, elbow=44, heel=46)
WALK_HURRY = gait("walk_hurry", 18, reach=.19, grounded=.52, lift=.09, bob=.03, sway=.03, lean=9, twist=13, arm=48,
                  roll=6, elbow=84, heel=34)


def drumming(gait):
    """Adds hands that beat a drum in front of the belly, one with each step."""
    for frame, pose in enumerate(gait.poses):
        beat = DRUM.poses[frame * DRUM.frames // gait.frames]
        pose.update(arm_l=beat["arm_l"], arm_r=beat["arm_r"])
    gait.events["PlayDrum"] = [1, 1 + gait.frames // 2]
    return gait


# marches with raised knees
MARCH = drumming(gait("march", 22, reach=.34, grounded=.44, lift=.30, bob=.06, sway=.02, lean=-5, twist=5, arm=0,
                      roll=3,
                      elbow=40, heel=24))


def leaning_on_a_stick(gait):
    """Adds a walking stick. It stays in place while the figure walks past it, and then swings forward."""
    for frame, pose in enumerate(gait.poses):
        _, lift, ahead, *_ = step(frame / gait.frames, -1, gait.metres * .31, .62, .07, 0)
        lean = pose["hips"][3] + pose["spine"][0]
        pose.update(hand_r=(-.44, .76 + lift, .30 + ahead, 1), tool=(-lean - 40 * ahead, 0, 0), arm_l=FOLDED)
    return gait


WALK_STICK = leaning_on_a_stick(gait(
    "walk_stick", 32, reach=.14, grounded=.64, lift=.05, bob=.03, sway=.045, lean=5, twist=4, arm=10, roll=8, elbow=40,
    heel=16))

# the surface of the water is at the figure's place
SWIM = Clip("swim", 36, motion=lambda t, pose: dict(
    root=(0, -.80 + .04 * wave(2 * t), 0, 0),
    hips=(0, 0, 0, 8, 6 * wave(t), 0),
    spine=(6, 8 * wave(t), 4 * wave(t + .25)),
    head=(-14, -10 * wave(t), -4 * wave(t + .25)),
    arm_l=(70 + 50 * wave(t), 50 + 30 * wave(t + .25), 30, 0),
    arm_r=(70 - 50 * wave(t), 50 - 30 * wave(t + .25), 30, 0),
    foot_l=(.14, 0, .12 * wave(2 * t), 40, -6),
    foot_r=(-.14, 0, -.12 * wave(2 * t), 40, 6)))

FLOAT = Clip("float", 60, motion=lambda t, pose: dict(
    root=(0, -.86 + .05 * wave(t), 0, 0),
    spine=(2, 5 * wave(t), 0),
    head=(-8, -4 * wave(t), 0),
    arm_l=(34, 62 + 14 * wave(2 * t), 34, 0),
    arm_r=(34, 62 + 14 * wave(2 * t), 34, 0),
    foot_l=(.14, 0, .08 * wave(2 * t), 20, -6),
    foot_r=(-.14, 0, -.08 * wave(2 * t), 20, 6)))


def riding(name, side):
    """Returns the pose of a rider on the monowheel. The monowheel hangs on the bone "root", so it leans together
    with the rider."""
    return Clip(name, 24, motion=lambda t, pose: dict(
        tilt=(4 + wave(2 * t), -15 * side + 2 * wave(t)),
        hips=(-.05 * side, .55 + .012 * wave(2 * t), -.02, 3, 8 * side, -4 * side - 2 * wave(t)),
        spine=(5 + 1.5 * wave(2 * t), 8 * side, 9 * side - 3 * wave(t)),
        head=(-14, 12 * side, 6 * side),
        arm_l=(24, 66 + 5 * wave(t) - 22 * side, 26, 0), arm_r=(24, 66 - 5 * wave(t) + 22 * side, 26, 0),
        foot_l=(.25, .44, .05, 0, -12), foot_r=(-.25, .44, .05, 0, 12)), bounce=.7)


RIDE, RIDE_LEFT, RIDE_RIGHT = riding("ride", 0), riding("ride_left", 1), riding("ride_right", -1)
