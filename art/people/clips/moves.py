"""Parts of poses that many clips share."""
from math import pi, sin


def wave(phase):
    return sin(2 * pi * phase)


def stance(left, right):
    """Returns the places of two feet that stand still. Each is given as (outward, forward, turned)."""
    (lx, lz, lt), (rx, rz, rt) = left, right
    return dict(foot_l=(lx, 0, lz, 0, lt), foot_r=(-rx, 0, rz, 0, rt))


def ease(t):
    t = min(1, max(0, t))
    return t * t * (3 - 2 * t)


def bump(t, start, end):
    """Returns a number that rises from 0 to 1 between two moments and falls back to 0."""
    return sin(pi * min(1, max(0, (t - start) / (end - start)))) ** 2


def mouth(share):
    """Returns the place of a right hand at the mouth."""
    return -.10, .20, .60, share

def at_eyes(share, x=0):
    """Returns the place of a hand in front of the eyes, moved sideways by `x`. It is slightly too high, because the
    camera looks down on it."""
    return x, .54, .55, share


# arms that hang down, first relaxed and then slightly lifted
HANGING, LIFTED = (6, 18, 24, 24), (4, 23, 28, 24)
FOLDED = (34, 14, 62, 52)       # hands on the belly
HIP = (-6, 50, 80, 90)          # a fist on the hip
BEHIND = (-34, 14, 52, 130)     # hands behind the back
KNEE = (52, 14, 10, 10)         # hands on the knees of a figure that bends down
