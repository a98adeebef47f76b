"""How people talk and show their feelings."""
from ..clip import Clip, at, hit
from .moves import FOLDED, HANGING, HIP, bump, mouth, wave


# the pose in which single actions begin and end: hands on the belly
CALM = dict(hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(-3, 0, 0), arm_l=FOLDED, arm_r=FOLDED, squash=1, reach=1)


def tucked_legs(phase, pose):
    """Returns the feet of a figure that jumps. They swing back a little while it is in the air."""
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

# whistles, after a deep breath, a long and a short time, and raises an arm to let a train depart
WHISTLE = Clip("whistle", 60,
    at(0, **CALM, face_r=mouth(0), tool=(15, 0, 0), chew=1, eyes=1),
    at(6, hips=(0, -.04, 0, 2, 0, 0), squash=.95, face_r=mouth(0), chew=1),
    at(13, hips=(0, .01, 0, -2, 0, 0), spine=(-7, 0, 0), head=(-9, 0, 0), face_r=mouth(1), tool=(-10, 150, 0),
       chew=1.05, squash=1.06, eyes=1),
    hit(18, hips=(0, -.02, .03, 4, 0, 0), spine=(5, 0, 0), head=(-14, 0, 0), chew=.95, squash=.97, eyes=.08,
        arm_l=(-24, 146, 4, 0), reach=1.25),
    at(30, chew=.96, eyes=.08, arm_l=(-22, 138, 4, 0)), at(33, chew=1.04, squash=1.02), hit(36, chew=.95, squash=.97),
    at(41, face_r=mouth(1), tool=(-10, 150, 0), eyes=.08, arm_l=(-24, 146, 4, 0), reach=1.25),
    at(45, eyes=1),
    at(51, face_r=mouth(0), chew=1, squash=1.02),
    at(60, **CALM, tool=(15, 0, 0)),
    loop=False, bounce=.4, events={"PlayWhistle": 18})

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
    bounce=.6, events={"PlayTalk": 4})

# Everybody cheers in a different way. Clapping hands are this many metres from the middle: closed, then open.
CLAP, OPEN = .10, .40


def clapping(x, height=.98):
    return dict(hand_l=(x, height, .50, 1), hand_r=(-x, height, .50, 1))


CHEER_CLAP = Clip("cheer_clap", 48,
    at(0, **CALM, root=(0, 0, 0, 0), hand_l=(CLAP, .9, .50, 0), hand_r=(-CLAP, .9, .50, 0)),
    at(5, hips=(0, -.06, 0, 2, 0, 0), **clapping(OPEN), squash=.94, root=(0, 0, 0, 0)),
    hit(10, hips=(0, .01, 0, 0, 0, 3), spine=(-3, 0, -5), head=(-10, 0, 8), **clapping(CLAP), squash=1.05,
        root=(0, .10, 0, 0)),
    at(16, hips=(0, -.05, 0, 2, 0, 0), **clapping(OPEN), squash=.94, root=(0, 0, 0, 0)),
    hit(21, hips=(0, .01, 0, 0, 0, -3), spine=(-3, 0, 5), head=(-10, 0, -8), **clapping(CLAP), squash=1.05,
        root=(0, .10, 0, 0)),
    at(27, hips=(0, -.05, 0, 2, 0, 0), **clapping(OPEN), squash=.94, root=(0, 0, 0, 0)),
    hit(32, hips=(0, .01, 0, 0, 0, 3), spine=(-3, 0, -5), head=(-10, 0, 8), **clapping(CLAP), squash=1.06,
        root=(0, .14, 0, 0)),
    hit(38, root=(0, 0, 0, 0)),
    at(40, squash=.95, hand_l=(CLAP, .9, .50, 0), hand_r=(-CLAP, .9, .50, 0)),
    at(48, **CALM),
    loop=False, motion=tucked_legs, bounce=.5)

# spins around on the toes with flying arms
CHEER_SPIN = Clip("cheer_spin", 48,
    at(0, **CALM, root=(0, 0, 0, 0)),
    at(6, hips=(0, -.12, 0, 6, -26, 0), spine=(8, -20, 0), head=(-24, 30, 0), squash=.88, arm_l=(30, 50, 40, 40),
       arm_r=(-30, 40, 30, 0), root=(0, 0, 0, 0)),
    at(12, hips=(0, .02, 0, -2, 10, 0), spine=(-4, 10, 0), head=(-10, 0, 0), squash=1.10, arm_l=(10, 92, 10, 0),
       arm_r=(10, 92, 10, 0), root=(0, .18, 0, 110), reach=1.2),
    at(19, root=(0, .24, 0, 270)),
    hit(25, hips=(0, 0, 0, 0, 0, 0), root=(0, 0, 0, 360), arm_l=(0, 100, 10, 0), arm_r=(0, 100, 10, 0)),
    at(27, hips=(0, -.08, 0, 4, 8, 0), spine=(4, 6, 0), squash=.88),
    at(32, hips=(.02, .01, 0, -3, 0, 3), spine=(-5, 0, -6), head=(-10, 0, 8), squash=1.06, arm_l=(-24, 146, -10, 0),
       arm_r=(-24, 146, -10, 0), reach=1.3),
    at(39, squash=1, spine=(-4, 0, 0), arm_l=(-22, 138, -6, 0), arm_r=(-22, 138, -6, 0), reach=1.25),
    at(48, **CALM, root=(0, 0, 0, 360)),
    loop=False, motion=tucked_legs, bounce=.5)

# raises a fist, even if it holds something
CHEER_FIST = Clip("cheer_fist", 42,
    at(0, **CALM, tool=(15, 0, 0)),
    at(6, hips=(0, -.05, 0, 2, -10, 0), spine=(4, -8, 0), squash=.93, arm_r=(20, 40, 80, 10), arm_l=HIP),
    at(11, hips=(.02, .02, 0, -3, 6, 3), spine=(-6, 4, -8), head=(-10, 4, 10), arm_r=(-24, 152, 4, 0), squash=1.08,
       reach=1.35, tool=(-60, 0, 0)),
    hit(18, hips=(0, -.10, .02, 4, -8, 0), spine=(6, -8, 4), head=(-16, 6, -4), arm_r=(30, 46, 104, 10), squash=.91,
        reach=1, tool=(-70, 0, 0)),
    at(21, squash=1.01), at(25, arm_r=(-24, 150, 4, 0), hips=(.02, .02, 0, -3, 6, 3), spine=(-6, 4, -8),
       head=(-10, 4, 10), squash=1.05, reach=1.32, tool=(-60, 0, 0)),
    hit(31, hips=(0, -.07, .02, 3, -6, 0), spine=(4, -6, 3), head=(-14, 6, -4), arm_r=(30, 46, 104, 10), squash=.94,
        reach=1, tool=(-70, 0, 0)),
    at(35, squash=1.02), at(42, **CALM, tool=(15, 0, 0)),
    loop=False, bounce=.5)

# salutes with closed heels, and then jumps for joy
CHEER_SALUTE = Clip("cheer_salute", 54,
    at(0, **CALM, root=(0, 0, 0, 0), face_r=(-.36, .54, .34, 0)),
    at(5, hips=(0, -.05, 0, 2, 0, 0), squash=.95, face_r=(-.36, .54, .34, 0), arm_r=(20, 50, 60, 20)),
    hit(10, hips=(0, .02, 0, -4, 0, 0), spine=(-6, 0, 0), head=(-4, 0, 0), squash=1.05, face_r=(-.36, .54, .34, 1),
        arm_l=(0, 8, 4, 0)),
    at(13, squash=1),
    at(24, hips=(0, .02, 0, -4, 0, 0), face_r=(-.36, .54, .34, 1), root=(0, 0, 0, 0), arm_l=(0, 8, 4, 0)),
    at(29, hips=(0, -.12, 0, 6, 0, 0), spine=(8, 0, 0), head=(-24, 0, 0), squash=.88, face_r=(-.36, .54, .34, 0),
       arm_r=(-40, 30, 20, 0), arm_l=(-40, 30, 20, 0), root=(0, 0, 0, 0)),
    at(36, hips=(0, .02, 0, -4, 0, 0), spine=(-6, 0, 0), head=(-8, 0, 0), squash=1.08, arm_r=(-24, 146, -10, 0),
       arm_l=(-24, 146, -10, 0), root=(0, .26, 0, 0), reach=1.3),
    hit(42, root=(0, 0, 0, 0)),
    at(44, hips=(0, -.07, 0, 4, 0, 0), squash=.91, arm_r=(10, 80, 30, 0), arm_l=(10, 80, 30, 0), reach=1),
    at(49, squash=1.03), at(54, **CALM),
    loop=False, motion=tucked_legs, bounce=.5)

# an old man dances with his stick and his knees in the air
CHEER_STICK = Clip("cheer_stick", 54,
    at(0, **CALM, tool=(15, 0, 0), foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6)),
    at(6, hips=(0, -.05, 0, 3, 0, 0), squash=.95),
    at(12, hips=(-.05, .01, 0, -2, 0, 5), spine=(-4, 0, -8), head=(-10, 0, 8), arm_r=(-24, 138, 4, 0), tool=(0, 0, 0),
       squash=1.04, reach=1.25, foot_l=(.20, .14, .14, -16, -14), arm_l=HIP),
    hit(18, hips=(0, -.04, 0, 2, 0, 0), spine=(0, 0, 0), squash=.95, foot_l=(.15, 0, 0, 0, -6),
        foot_r=(-.15, 0, 0, 0, 6)),
    at(24, hips=(.05, .01, 0, -2, 0, -5), spine=(-4, 0, 6), head=(-10, 0, -8), arm_r=(-22, 144, 4, 0), squash=1.04,
       foot_r=(-.20, .14, .14, -16, 14), tool=(-14, 0, 16)),
    hit(30, hips=(0, -.04, 0, 2, 0, 0), spine=(0, 0, 0), squash=.95, foot_r=(-.15, 0, 0, 0, 6),
        foot_l=(.15, 0, 0, 0, -6)),
    at(36, hips=(-.05, .01, 0, -2, 0, 5), spine=(-4, 0, -8), head=(-10, 0, 8), arm_r=(-24, 138, 4, 0), squash=1.04,
       foot_l=(.20, .14, .14, -16, -14), reach=1.25, tool=(-14, 0, -16)),
    hit(42, hips=(0, -.04, 0, 2, 0, 0), squash=.95, foot_l=(.15, 0, 0, 0, -6)),
    at(47, arm_r=(30, 40, 50, 10), tool=(0, 0, 0), squash=1.02),
    at(54, **CALM, tool=(15, 0, 0), foot_l=(.15, 0, 0, 0, -6), foot_r=(-.15, 0, 0, 0, 6)),
    loop=False, bounce=.4)


# with other people

# whispers behind a hand, then shakes with laughter
GOSSIP = Clip("gossip", 84,
    at(0, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(-4, 0, 0), arm_l=FOLDED, arm_r=FOLDED, eyes=1, squash=1,
       face_l=(.22, .22, .50, 0)),
    at(7, squash=.97, face_l=(.22, .22, .50, 0)),
    at(15, hips=(-.03, -.03, .05, 6, 0, 4), spine=(9, 0, 6), head=(-20, -14, 6), face_l=(.22, .22, .50, 1),
       squash=1.01),
    at(22, head=(-16, -14, 3)),
    at(28, head=(-21, -14, 7)), at(34, head=(-16, -14, 3), face_l=(.22, .22, .50, 1), eyes=1,
       hips=(-.03, -.03, .05, 6, 0, 4), spine=(9, 0, 6)),
    at(41, hips=(0, -.02, -.02, -4, 0, 0), spine=(-8, 0, 0), head=(-8, 0, 0), face_l=(.22, .22, .50, 0), eyes=.08,
       arm_l=(30, 18, 70, 50), arm_r=(30, 18, 70, 50), squash=1.05),
    at(45, squash=.96), at(49, squash=1.03), at(53, squash=.96), at(57, squash=1.03, spine=(-7, 0, 0), head=(-9, 0, 4)),
    at(61, squash=.97, eyes=.08), at(66, eyes=1),
    at(74, squash=1, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), arm_l=FOLDED, arm_r=FOLDED),
    bounce=.4, events={"PlayTalk": 15})

# nods, thinks, and nods again
LISTEN = Clip("listen", 78,
    at(0, hips=(.02, -.01, 0, 0, 0, -2), spine=(0, 0, 3), head=(-4, 0, 4), arm_l=FOLDED, arm_r=FOLDED, eyes=1,
       face_r=(-.20, .06, .42, 0), squash=1),
    at(8, head=(3, 0, 4)), at(14, head=(-7, 0, 5)), at(20, head=(3, 0, 4)), at(28, head=(-7, 0, 6), eyes=1),
    at(31, eyes=.08), at(34, eyes=1, face_r=(-.20, .06, .42, 0)),
    at(42, hips=(-.02, -.01, 0, 0, 0, 2), spine=(0, 0, -3), head=(-6, 0, -9), face_r=(-.20, .06, .42, 1), squash=.99),
    at(58, head=(-6, 0, -10), face_r=(-.20, .06, .42, 1)),
    at(65, head=(-10, 0, 0), face_r=(-.20, .06, .42, 0), squash=1.03), at(71, head=(2, 0, 2), squash=1),
    bounce=.4)

# lets the shoulders hang, kicks a pebble, and sighs deeply
SULK = Clip("sulk", 108,
    at(0, hips=(0, -.05, 0, 4, 0, 3), spine=(11, 0, -4), breath=.99, head=(-16, -14, 8), arm_l=(14, 6, 8, 10),
       arm_r=(14, 6, 8, 10), eyes=.55, foot_r=(-.15, 0, 0, 0, 6), squash=.98),
    at(24, head=(-15, -18, 10), breath=1, foot_r=(-.15, 0, 0, 0, 6)),
    at(31, foot_r=(-.15, .06, -.14, 30, 6), hips=(.04, -.04, 0, 4, 0, -2)),
    hit(36, foot_r=(-.13, .05, .24, -20, 6), squash=1),
    at(44, foot_r=(-.15, 0, 0, 0, 6), hips=(0, -.05, 0, 4, 0, -2), spine=(11, 0, 3), head=(-16, 10, -8), squash=.98),
    at(60, breath=1, head=(-16, 12, -8), eyes=.55, squash=.98),
    at(74, hips=(0, -.01, 0, 1, 0, 0), spine=(3, 0, 0), breath=1.07, head=(-14, 0, 0), squash=1.03, eyes=.4,
       arm_l=(8, 12, 12, 10), arm_r=(8, 12, 12, 10)),
    at(86, hips=(0, -.07, 0, 5, 0, 2), spine=(14, 0, -3), breath=.97, head=(-18, 0, 6), squash=.95, eyes=.3),
    bounce=.3)

# being freed

UNDER_BEAMS = dict(hips=(0, -.26, -.04, 8, 0, 0), spine=(14, 0, 0), head=(-30, 0, 0), foot_l=(.17, 0, .16, 0, -10),
                   foot_r=(-.18, 0, -.06, 34, 12))
HUGGED = (46, 2, 78, 66)

# crouches under beams, reaches out with one arm to wave, and shivers
TRAPPED = Clip("trapped", 102,
    at(0, arm_l=HUGGED, arm_r=HUGGED, eyes=1, squash=1, reach=1, **UNDER_BEAMS),
    at(8, squash=.96),
    at(14, hips=(.03, -.22, -.02, 4, 0, 3), spine=(6, 0, -6), head=(-22, 0, 8), arm_r=(-24, 146, 2, 0), squash=1.04,
       reach=1.36),
    at(20, arm_r=(-20, 118, 0, 0)), at(26, arm_r=(-24, 150, 4, 0)), at(32, arm_r=(-20, 118, 0, 0)),
    at(38, arm_r=(-24, 150, 4, 0), reach=1.36),
    at(44, arm_r=(-20, 122, 0, 0), spine=(6, 0, -6), head=(-22, 0, 8), eyes=1),
    at(56, arm_l=HUGGED, arm_r=HUGGED, eyes=.3, squash=.97, reach=1, **UNDER_BEAMS),
    at(86, eyes=.3), at(92, eyes=1, squash=1),
    motion=lambda t, pose: dict(hips=(pose["hips"][0] + .012 * wave(16 * t) * bump(t, .52, .90), *pose["hips"][1:])),
    bounce=.4)

# stretches from head to toe, knocks off the dust, and shakes her head
FREED = Clip("freed", 120,
    at(0, arm_l=HUGGED, arm_r=HUGGED, eyes=.3, squash=.97, reach=1, root=(0, 0, 0, 0), **UNDER_BEAMS),
    at(8, head=(-34, 0, 0), eyes=1),
    at(18, hips=(0, -.08, 0, 4, 0, 0), spine=(8, 0, 0), head=(-24, 14, 0), squash=.97, foot_l=(.15, 0, .02, 0, -6),
       foot_r=(-.15, 0, 0, 0, 6), arm_l=(20, 20, 50, 30), arm_r=(20, 20, 50, 30), reach=1),
    at(30, hips=(0, .03, 0, -5, 0, 0), spine=(-10, 0, 5), head=(-12, 0, -6), arm_l=(-24, 148, -6, 0),
       arm_r=(-24, 140, -6, 0), squash=1.10, reach=1.35, eyes=.08),
    at(42, hips=(0, .03, 0, -5, 0, 0), spine=(-10, 0, -5), head=(-12, 0, 6), arm_l=(-24, 140, -6, 0),
       arm_r=(-24, 148, -6, 0), squash=1.11, reach=1.38, eyes=.08),
    at(50, hips=(0, -.06, 0, 3, 10, 0), spine=(6, 10, 0), head=(-14, 8, 4), squash=.94, eyes=1, reach=1,
       arm_l=(20, 40, 24, 0), arm_r=(40, 10, 60, 60)),
    hit(55, arm_r=(26, 4, 30, 70), squash=.98), at(59, arm_r=(44, 10, 62, 60)), hit(63, arm_r=(26, 4, 30, 70)),
    at(70, hips=(0, -.06, 0, 3, -10, 0), spine=(6, -10, 0), head=(-14, -8, -4), arm_r=(20, 40, 24, 0),
       arm_l=(40, 10, 60, 60), squash=.97),
    hit(75, arm_l=(26, 4, 30, 70), squash=.99), at(79, arm_l=(44, 10, 62, 60)), hit(83, arm_l=(26, 4, 30, 70)),
    at(88, hips=(0, -.03, 0, 2, 0, 0), spine=(4, 0, 0), head=(-10, 26, 8), eyes=.08, arm_l=(10, 40, 30, 0),
       arm_r=(10, 40, 30, 0), squash=1),
    at(91, head=(-10, -26, -8)), at(94, head=(-10, 24, 8)), at(97, head=(-10, -20, -6), eyes=.08, root=(0, 0, 0, 0)),
    at(101, head=(-8, 0, 0), eyes=1, squash=.94), at(106, root=(0, .14, 0, 0), squash=1.06, arm_l=(20, 70, 40, 0),
       arm_r=(20, 70, 40, 0)),
    hit(110, root=(0, 0, 0, 0)), at(112, squash=.95), at(120, **CALM),
    loop=False, bounce=.5, events={"PlayDust": [55, 63, 75, 83]})

# puts both hands on her heart, bows deeply, and stretches both arms towards the hero
THANK = Clip("thank", 72,
    at(0, **CALM, eyes=1, root=(0, 0, 0, 0)),
    at(8, arm_l=(44, 2, 96, 60), arm_r=(40, 4, 98, 62), spine=(-4, 0, 0), head=(-9, 0, 5), squash=1.03, eyes=1),
    at(14, squash=1), at(22, hips=(0, -.05, -.04, 12, 0, 0), spine=(14, 0, 0), head=(-22, 0, 0), squash=.96, eyes=.08,
       arm_l=(44, 2, 96, 60), arm_r=(40, 4, 98, 62)),
    at(32, hips=(0, -.05, -.04, 12, 0, 0), spine=(14, 0, 0), head=(-22, 0, 0), eyes=.08),
    at(36, eyes=1, root=(0, 0, 0, 0)),
    at(41, hips=(0, .01, .02, 0, 0, 0), spine=(-6, 0, 0), head=(-10, 0, 7), arm_l=(56, 54, 20, -20),
       arm_r=(56, 54, 20, -20), squash=1.07, root=(0, .10, 0, 0), reach=1.15),
    hit(46, root=(0, 0, 0, 0)), at(48, squash=.95), at(52, squash=1.01),
    at(60, arm_l=(50, 50, 24, -20), arm_r=(50, 50, 24, -20), head=(-10, 0, -6), spine=(-5, 0, 0), reach=1.1),
    at(72, **CALM),
    loop=False, bounce=.5)


# dances at the feast, with one turn in four beats
DANCE = Clip("dance", 86, motion=lambda t, pose: dict(
    root=(.10 * wave(2 * t), .05 * abs(wave(4 * t)), 0, 0),
    hips=(.05 * wave(4 * t), -.04 + .03 * wave(8 * t), 0, 0, 14 * wave(2 * t), 7 * wave(4 * t)),
    spine=(-2, -10 * wave(2 * t), -10 * wave(4 * t)),
    head=(-8 + 3 * wave(8 * t), 10 * wave(2 * t), 10 * wave(4 * t - .05)),
    arm_l=(-10 + 10 * wave(4 * t), 92 + 44 * wave(2 * t), 26, 0),
    arm_r=(-10 - 10 * wave(4 * t), 92 - 44 * wave(2 * t), 26, 0), reach=1.12, squash=1 + .035 * wave(8 * t - .1),
    foot_l=(.16, .07 * max(0, wave(4 * t)), 0, 26 * max(0, wave(4 * t)), -8),
    foot_r=(-.16, .07 * max(0, -wave(4 * t)), 0, 26 * max(0, -wave(4 * t)), 8)), bounce=.6)
