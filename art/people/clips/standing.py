"""How people stand while they have nothing to do."""
from ..clip import Clip, at, hit
from .moves import BEHIND, FOLDED, HANGING, HIP, KNEE, LIFTED, at_eyes, bump, ease, wave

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

# each villager's own way to stand

# puts her fists on her hips, then wipes her forehead
IDLE_MIRA = Clip("idle_mira", 108,
    at(0, hips=(.02, -.01, 0, 0, 4, -3), spine=(-2, 0, 4), breath=1, head=(-5, 0, -3), arm_l=HIP, arm_r=HIP, squash=1,
       eyes=1, face_r=(-.12, .52, .56, 0)),
    at(20, breath=1.03, head=(-5, 18, -3)),
    at(40, hips=(-.02, -.01, 0, 0, -4, 3), spine=(-2, 0, -4), breath=1, head=(-5, -16, 3), arm_r=HIP),
    at(52, hips=(-.02, -.03, 0, 2, 0, 3), head=(-2, 0, 4), squash=.97, face_r=(-.26, .50, .54, 0), eyes=1),
    at(60, spine=(-5, 0, -4), head=(-9, 4, 6), face_r=(-.26, .50, .54, 1), squash=1.02, eyes=.08, reach=1.05),
    at(69, head=(-9, -6, -4), face_r=(.08, .52, .58, 1), eyes=.08),
    at(76, face_r=(-.30, .40, .60, 0), arm_r=(30, 70, 40, 20), eyes=1, squash=1, reach=1),
    at(84, breath=1.04, spine=(-5, 0, 0), head=(-8, 0, 0), arm_r=HIP),
    bounce=.4)

# stands with his chest out, and pats his belly twice
IDLE_BRAM = Clip("idle_bram", 96,
    at(0, hips=(0, -.01, .02, -5, 0, -3), spine=(-5, 0, 4), breath=1, head=(2, 0, -4), arm_l=HIP, arm_r=HIP, squash=1),
    at(16, breath=1.04, head=(0, 14, -2)),
    at(32, hips=(0, -.01, .02, -5, 0, 3), spine=(-5, 0, -4), breath=1, head=(2, -14, 4), arm_r=HIP, squash=1),
    at(46, arm_r=(40, 34, 60, 60), squash=1.02),
    hit(52, arm_r=(24, 12, 70, 60), squash=.97, head=(5, 0, 0)),
    at(57, arm_r=(38, 26, 66, 60), squash=1.02),
    hit(62, arm_r=(24, 12, 70, 60), squash=.97),
    at(68, squash=1.01, head=(-2, 0, 0)),
    at(80, breath=1.04, arm_r=HIP, squash=1),
    bounce=.5)

# rocks on his heels and twirls a hammer
IDLE_JOSS = Clip("idle_joss", 84, motion=lambda t, pose: dict(
    hips=(.015 * wave(t), -.02 + .02 * wave(4 * t), 0, 0, 5 * wave(t), 2 * wave(2 * t)),
    spine=(1, 3 * wave(t), -2 * wave(2 * t)),
    head=(-6 + 3 * wave(4 * t + .2), 14 * wave(t + .1), 4 * wave(2 * t)),
    arm_l=HIP, arm_r=(22 + 10 * bump(t, .38, .66), 22, 70, 10),
    tool=(-40 - 360 * ease((t - .42) / .2), 10, 0),
    squash=1 + .02 * wave(4 * t - .1)), bounce=.5)

# crosses her arms and taps with one foot, then looks over her glasses
IDLE_TILDA = Clip("idle_tilda", 96,
    at(0, spine=(0, 0, -3), head=(-2, 0, 4), breath=1, squash=1),
    at(24, breath=1.025, head=(-2, 16, 2)),
    at(48, spine=(0, 0, -3), breath=1, head=(-2, 14, 2)),
    at(56, spine=(5, -3, -2), head=(1, -8, -9)),
    at(74, spine=(5, -3, -2), head=(1, -10, -9)),
    at(84, breath=1.03, head=(-6, 0, 2)),
    motion=lambda t, pose: dict(
        hips=(.03, -.01, 0, 0, 0, 3), arm_l=(46, 6, 84, 66), arm_r=(34, 8, 92, 68),
        foot_r=(-.17, 0, .10, -24 * abs(wave(3 * t)) * bump(t, .02, .56), 18)), bounce=.3)

# raises the telescope, looks for something in the sky, and lowers it; it stays so steep that it misses the head of
# somebody who stands a metre in front
IDLE_ADA = Clip("idle_ada", 150,
    at(0, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), breath=1, head=(-4, 0, 0), arm_l=HANGING, arm_r=(30, 16, 60, 30),
       tool=(-20, 14, 0), face_r=at_eyes(0, -.15), squash=1, eyes=1),
    at(5, tool=(-20, 14, 0)),
    at(16, breath=1.03, head=(-4, 20, 0), face_r=at_eyes(0, -.15), tool=(-88, 14, 0)),
    at(24, hips=(0, -.04, 0, 2, 0, 0), squash=.95, head=(0, 10, 0), tool=(-102, 14, 0)),
    at(32, hips=(0, .01, 0, 0, 8, 0), spine=(-2, 10, 0), head=(-24, 10, 5), face_r=at_eyes(1, -.15), tool=(-62, 10, 0),
       squash=1.04, arm_l=HIP, reach=1.1),
    at(38, squash=1),
    at(56, hips=(0, 0, 0, 0, 8, 0), spine=(-2, 10, 0), head=(-24, 10, 5)),
    at(70, hips=(0, 0, 0, 0, -8, 0), spine=(-2, -10, 0), head=(-24, -10, 5), tool=(-62, -10, 0)),
    at(92, hips=(0, 0, 0, 0, -9, 0), spine=(-2, -11, 0), head=(-24, -10, 5), face_r=at_eyes(1, -.15),
       tool=(-62, -10, 0)),
    at(102, hips=(0, -.02, 0, 0, 0, 0), spine=(3, 0, 0), head=(2, 0, 0), face_r=at_eyes(0, -.15), tool=(-88, 0, 0),
       squash=.97, reach=1, arm_l=HIP),
    at(112, tool=(-20, 14, 0), spine=(-2, 0, 5), head=(-4, 0, 10), squash=1.01, eyes=1),
    at(115, eyes=.08), at(118, eyes=1),
    at(130, spine=(-2, 0, 5), head=(-4, 0, 10), breath=1.03, arm_l=HANGING),
    bounce=.4)

# lets her skirt swing and watches the birds
IDLE_WREN = Clip("idle_wren", 96, motion=lambda t, pose: dict(
    hips=(.03 * wave(2 * t), -.01, 0, 0, 16 * wave(2 * t), 3 * wave(2 * t)),
    spine=(0, -9 * wave(2 * t), -4 * wave(2 * t)),
    head=(-8 - 5 * wave(t), 22 * wave(t) - 5 * wave(2 * t), 5 * wave(t + .2)),
    arm_l=(12 + 16 * wave(2 * t - .1), 22, 14, 20), arm_r=(12 - 16 * wave(2 * t - .1), 24, 14, 20),
    tool=(0, 8 * wave(2 * t - .2), 6 * wave(2 * t - .2)),
    squash=1 + .01 * wave(4 * t)), bounce=.5)

# rests the wrench on his shoulder
IDLE_HUGO = Clip("idle_hugo", 96,
    at(0, hips=(-.02, -.01, 0, 0, 0, 3), spine=(-2, 0, -4), breath=1, head=(-4, 0, 4), arm_r=(30, 36, 100, -14),
       tool=(-128, 58, 0), arm_l=HIP, squash=1, eyes=1),
    at(22, breath=1.035, head=(-4, 20, 2)),
    at(44, hips=(.02, -.01, 0, 0, 0, -3), spine=(-2, 0, 4), breath=1, head=(-5, 18, -4)),
    at(54, squash=.98, arm_r=(30, 36, 100, -14), tool=(-128, 58, 0)),
    at(60, squash=1.02, arm_r=(38, 40, 96, -14), tool=(-108, 58, 0), head=(-8, 0, 0)),
    hit(66, squash=.97, arm_r=(30, 36, 100, -14), tool=(-130, 58, 0), head=(-1, -4, 0)),
    at(72, squash=1, head=(-4, -10, 3), eyes=1),
    at(76, eyes=.08), at(80, eyes=1, breath=1.03),
    bounce=.5)

# rocks from heel to toe with his hands behind his back
IDLE_NILS = Clip("idle_nils", 90, motion=lambda t, pose: dict(
    hips=(0, .015 * wave(2 * t), .03 * wave(2 * t), 3 * wave(2 * t), 0, 0),
    spine=(-5 + 2 * wave(2 * t - .15), 0, 0),
    head=(2 - 2 * wave(2 * t - .2), 26 * wave(t), 3 * wave(t)),
    arm_l=BEHIND, arm_r=BEHIND, tool=(60, 0, 0),
    foot_l=(.13, 0, 0, 22 * max(0, wave(2 * t)) - 14 * max(0, -wave(2 * t)), -16),
    foot_r=(-.13, 0, 0, 22 * max(0, wave(2 * t)) - 14 * max(0, -wave(2 * t)), 16)), bounce=.4)

# keeps her fingers and shoulders moving all the time
IDLE_EDDA = Clip("idle_edda", 72, motion=lambda t, pose: dict(
    hips=(.035 * wave(2 * t), -.02 + .015 * wave(4 * t), 0, 0, 4 * wave(2 * t), -5 * wave(2 * t)),
    spine=(2, -3 * wave(2 * t), 7 * wave(2 * t)),
    head=(-7 + 3 * wave(4 * t + .1), 12 * wave(t), -9 * wave(2 * t - .08)),
    arm_l=(66 + 8 * wave(6 * t), 16, 58, 34), arm_r=(66 - 8 * wave(6 * t), 16, 58, 34),
    squash=1 + .015 * wave(4 * t - .1)), bounce=.5)

# turns his face and his palms to the sun
IDLE_SOL = Clip("idle_sol", 120,
    at(0, hips=(0, -.02, 0, 0, 0, 0), spine=(1, 0, 2), breath=1, head=(-4, 0, 0), arm_l=HANGING, arm_r=HANGING, eyes=1),
    at(22, breath=1.02, head=(-5, 18, 3), eyes=1),
    at(36, spine=(2, 0, 0), breath=.99, head=(-2, 0, 0), arm_l=(6, 20, 24, 0), arm_r=(6, 20, 24, 0)),
    at(45, eyes=1),
    at(54, hips=(0, 0, 0, -2, 0, 0), spine=(-7, 0, 0), breath=1.06, head=(-14, 0, 4), arm_l=(30, 52, 42, -50),
       arm_r=(30, 52, 42, -50), eyes=.08),
    at(74, spine=(-6, 0, 3), breath=1.01, head=(-14, 0, -4), arm_l=(26, 48, 42, -50), arm_r=(26, 48, 42, -50)),
    at(92, spine=(-7, 0, 0), breath=1.05, head=(-14, 0, 0), arm_l=(30, 52, 42, -50), arm_r=(30, 52, 42, -50), eyes=.08),
    at(97, eyes=1),
    at(102, breath=1, arm_l=(6, 20, 24, 0), arm_r=(6, 20, 24, 0)),
    bounce=.3)

# gets his breath back after running, and looks around for the others
IDLE_PIP = Clip("idle_pip", 105,
    at(0, hips=(0, -.05, -.04, 12, 0, 0), spine=(16, 0, 0), head=(-34, 0, 0), arm_l=KNEE, arm_r=KNEE, squash=1, eyes=1),
    at(8, spine=(11, 0, 0), head=(-29, 0, 0), squash=1.03), at(16, spine=(16, 0, 0), head=(-34, 0, 0), squash=.98),
    at(24, spine=(11, 0, 0), head=(-29, 0, 0), squash=1.03), at(32, spine=(16, 0, 0), head=(-34, 0, 0), squash=.98),
    at(38, hips=(0, -.06, -.04, 12, 0, 0), arm_l=KNEE, arm_r=KNEE, squash=.95),
    at(44, hips=(0, .02, 0, -2, 10, 0), spine=(-4, 8, 0), head=(-4, 24, 6), arm_l=(20, 40, 60, 0),
       arm_r=(20, 40, 60, 0), squash=1.06),
    at(54, squash=1, head=(-4, 26, 6)),
    at(60, hips=(0, .02, 0, -2, -10, 0), spine=(-4, -8, 0), head=(-4, -24, -6), squash=1.03),
    at(72, head=(-4, -26, -6), squash=1, eyes=1), at(75, eyes=.08), at(78, eyes=1),
    at(84, hips=(0, .02, 0, -3, 0, 0), spine=(-6, 0, 0), head=(-6, 0, 0), arm_l=(10, 44, 40, 0), arm_r=(10, 44, 40, 0),
       squash=1.05),
    at(94, hips=(0, -.05, -.04, 10, 0, 0), spine=(14, 0, 0), head=(-32, 0, 0), squash=.95),
    bounce=.3)

# leans on his stick, falls asleep, and wakes with a start
IDLE_GUS = Clip("idle_gus", 150,
    at(0, hips=(-.04, -.03, 0, 3, 0, 6), spine=(5, 0, 3), breath=1, head=(-8, 0, -5), eyes=1, squash=1),
    at(24, breath=1.03, head=(-8, 16, -5), eyes=1),
    at(48, breath=1, head=(-4, 6, 0), eyes=.5),
    at(84, hips=(-.07, -.06, .02, 5, 0, 9), spine=(10, 0, 7), breath=1.03, head=(6, 0, 7), eyes=.08, squash=.98),
    at(100, breath=1, spine=(11, 0, 8), head=(9, 0, 9), eyes=.08, squash=.98),
    at(105, hips=(-.02, .01, 0, 0, 0, 0), spine=(0, 0, 0), head=(-14, 0, -4), eyes=1, squash=1.06),
    at(112, squash=1, head=(-8, -18, 0)),
    at(124, head=(-8, 18, 0), eyes=1), at(128, eyes=.08), at(132, eyes=1),
    motion=lambda t, pose: dict(
        hand_r=(-.42, .76, .34, 1), arm_l=FOLDED, tool=(-pose["hips"][3] - pose["spine"][0], 0, 0)),
    bounce=.3)

# rubs his hands
IDLE_RUFUS = Clip("idle_rufus", 96,
    at(0, hips=(0, -.02, 0, 2, 0, -2), spine=(4, 0, 3), head=(-8, 0, -4), squash=1, eyes=1),
    at(24, head=(-8, 18, -2)),
    at(44, hips=(0, -.04, .02, 3, 0, 2), spine=(7, 0, -3), head=(-14, 0, 5), squash=.98, eyes=1),
    at(47, eyes=.08), at(50, eyes=1),
    at(60, head=(-8, -18, 2), squash=1.01),
    motion=lambda t, pose: dict(
        arm_l=(54, 4 + 5 * wave(8 * t), 66, 48), arm_r=(54, 4 - 5 * wave(8 * t), 66, 48)), bounce=.4)
