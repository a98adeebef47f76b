"""How people eat and drink."""
from ..clip import Clip, at, hit
from .moves import FOLDED, mouth
from .resting import seated

DRINK = Clip("drink", 60,
    at(0, hips=(0, -.01, 0, 0, 0, 0), spine=(0, 0, 0), head=(0, 0, 0), arm_r=(48, 12, 70, 34), arm_l=FOLDED,
       face_r=mouth(0), tool=(0, 20, 0), squash=1, chew=1, eyes=1, root=(0, 0, 0, 0), reach=1),
    at(5, spine=(4, 0, 0), head=(8, -6, -4), face_r=mouth(0), squash=.97, tool=(0, 20, 0)),
    at(11, spine=(-3, 0, 0), head=(-8, 4, 2), face_r=mouth(1), squash=1.02, tool=(-20, 20, 0), eyes=1, reach=1.1),
    at(15, spine=(-9, 0, 0), head=(-18, 4, 2), tool=(-52, 20, 0), chew=1.02, squash=1.03, eyes=.12),
    at(19, chew=.95),
    at(23, chew=1.03),
    at(27, chew=.95),
    at(31, spine=(-10, 0, 0), head=(-20, 4, 2), face_r=mouth(1), tool=(-58, 20, 0), chew=1.02, eyes=.12),
    at(37, spine=(5, 0, 0), head=(2, 0, 0), arm_r=(44, 14, 60, 34), face_r=mouth(0), tool=(0, 20, 0), chew=1, eyes=1,
       squash=.94, root=(0, 0, 0, 0), reach=1),
    at(42, spine=(-5, 0, 0), head=(-10, 0, 5), arm_l=(30, 60, 60, 20), root=(0, .08, 0, 0), squash=1.06),
    hit(46, root=(0, 0, 0, 0)),
    at(47, spine=(2, 0, 0), squash=.94),
    at(52, arm_l=FOLDED, squash=1.01),
    bounce=.6, events={"PlayDrink": 15})

# The bowl is in the left hand and the spoon in the right. After two spoonfuls, the rest is drunk from the bowl.
SPOON, SPOON_UP = (-.14, .78, .46), (-.42, .30, .40)
BOWL, BOWL_UP = (.16, .72, .48), (.10, .08, .54)
MEAL = [
    at(0, hips=(0, -.01, 0, 2, 0, 0), spine=(5, 0, 0), head=(-8, 6, 0), hand_r=(*SPOON, 1), face_r=(*SPOON_UP, 0),
       tool=(34, 46, 0), face_l=(*BOWL_UP, 0), squash=1, chew=1, eyes=1),
    at(5, hand_r=(-.10, .74, .46, 1), tool=(44, 50, 0), face_r=(*SPOON_UP, 0), squash=.98),
    at(13, spine=(2, 0, 0), head=(-4, 0, 3), face_r=(*SPOON_UP, 1), tool=(-6, 76, 0), squash=1.01, chew=1.03),
    hit(16, head=(4, -4, 4), chew=.94), at(20, face_r=(*SPOON_UP, 1), tool=(-6, 76, 0), chew=1.02),
    at(28, spine=(5, 0, 0), head=(-8, 6, -4), face_r=(*SPOON_UP, 0), tool=(44, 50, 0), chew=.95,
       hand_r=(-.10, .74, .46, 1)),
    at(32, chew=1.02, face_r=(*SPOON_UP, 0)),
    at(40, spine=(2, 0, 0), head=(-4, 0, 3), face_r=(*SPOON_UP, 1), tool=(-6, 76, 0), squash=1.01, chew=1.03),
    hit(43, head=(4, -4, 4), chew=.94), at(47, face_r=(*SPOON_UP, 1), tool=(-6, 76, 0), chew=1.02),
    at(54, head=(-8, 4, 0), face_r=(*SPOON_UP, 0), tool=(30, 30, 0), chew=.95, face_l=(*BOWL_UP, 0), eyes=1,
       squash=.97),
    at(63, spine=(-7, 0, 0), head=(-15, 0, 0), face_l=(*BOWL_UP, 1), squash=1.04, eyes=.08, chew=1.02),
    at(67, chew=.96),
    at(71, chew=1.02), at(75, face_l=(*BOWL_UP, 1), spine=(-8, 0, 0), head=(-16, 0, 0), eyes=.08, chew=.97),
    at(84, spine=(3, 0, 0), head=(-8, 0, 7), face_l=(*BOWL_UP, 0), squash=.97, chew=1, eyes=.08),
    at(88, squash=1.03), at(91, eyes=1)]
HEARD = {"PlayEat": [16, 43], "PlayDrink": 66}
EAT_BOWL = Clip("eat_bowl", 96, *MEAL, motion=lambda t, pose: dict(hand_l=(*BOWL, 1), tray=1), bounce=.3, events=HEARD)
EAT_BENCH = Clip("eat_bench", 96, *MEAL, motion=lambda t, pose: dict(seated(t), hand_l=(*BOWL, 1), tray=1), bounce=.3,
                 events=HEARD)
