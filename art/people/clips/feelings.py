"""How people show what they feel, and talk."""
from ..clip import Clip, at, hit
from .moves import FOLDED, HANGING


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
