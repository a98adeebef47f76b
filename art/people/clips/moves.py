"""What many clips share."""
from math import pi, sin


def wave(phase):
    return sin(2 * pi * phase)


def stance(left, right):
    """Both feet stand still: (out, forward, turned) each."""
    (lx, lz, lt), (rx, rz, rt) = left, right
    return dict(foot_l=(lx, 0, lz, 0, lt), foot_r=(-rx, 0, rz, 0, rt))


def ease(t):
    t = min(1, max(0, t))
    return t * t * (3 - 2 * t)


def mouth(share):
    """The right hand at the mouth."""
    return -.10, .20, .60, share

# arms at rest
HANGING, LIFTED = (6, 18, 24, 24), (4, 23, 28, 24)
FOLDED = (34, 14, 62, 52)       # hands on the belly
