"""Turns the key poses of a clip into one pose per frame. A pose consists of channels, such as the hips or an eye."""
from bisect import bisect_right

import numpy

FPS = 30

# All channels of a pose, and the values of a figure that just stands. Angles are in degrees and lengths in metres.
STANDING = dict(
    root=(0, 0, 0, 0),              # for jumps: moved by x, y, z; turn
    tilt=(0, 0),                    # the whole figure around its place: lean, roll
    squash=1,                       # height of the whole figure; it gets wider as it gets lower
    hips=(0, 0, 0, 0, 0, 0),        # moved by x, y, z; lean, turn, roll
    spine=(0, 0, 0),                # lean, turn, roll
    breath=1,                       # height of the chest
    head=(0, 0, 0),                 # nod, turn, roll
    chew=1,                         # height of the head, for chewing
    eyes=1,                         # .08 is shut
    # away from hanging down: forward, outward; then how far the elbow is bent and turned inward
    arm_l=(4, 16, 22, 20),
    arm_r=(4, 16, 22, 20),
    reach=1,                        # length of both arms
    tool=(15, 0, 0),                # right hand, compared with the chest: down, turn, roll
    grip=(0, 0),                    # left hand on the tool: metres along the tool, and how firmly, from 0 to 1
    hand_l=(0, 0, 0, 0),            # hand at a fixed point: x, y, z from the figure's place, and how firmly
    hand_r=(0, 0, 0, 0),
    face_l=(0, 0, 0, 0),            # hand at the face: x, y, z from the head's joint, and how firmly
    face_r=(0, 0, 0, 0),
    tray=0,                         # how level the left hand stays, for carrying a bowl, from 0 to 1
    foot_l=(.15, 0, 0, 0, -6),      # x, y, z of the sole; heel up, turn
    foot_r=(-.15, 0, 0, 0, 6),
)


def at(frame, **pose):
    """A key pose. A channel that it doesn't name keeps moving to its next key."""
    return frame, pose, False


def hit(frame, **pose):
    """A key pose that ends a hit: it is reached at full speed, and the next movement starts slowly."""
    return frame, pose, True


class Clip:
    """An animation.

    keys: see at() and hit().
    motion: a function that returns further channels. It gets the share of the clip that has been played, from 0 to
    1, and the pose from the keys.
    events: names of the game's methods that are called, and the frames in which this happens.
    metres: the distance that a figure covers in one cycle, at scale 1.
    bounce: how strongly the head and the backpack swing.
    """

    def __init__(self, name, frames, *keys, motion=None, loop=True, events={}, metres=0, bounce=1):
        self.name, self.frames, self.loop, self.metres, self.bounce = name, frames, loop, metres, bounce
        self.events = {event: [at] if isinstance(at, int) else at for event, at in events.items()}
        named = {channel for _, pose, _ in keys for channel in pose}
        self.poses = [dict(STANDING) for _ in range(frames + 1)]
        for channel in named:
            track = [(frame, pose[channel], fast) for frame, pose, fast in keys if channel in pose]
            for pose, value in zip(self.poses, _curve(track, frames, loop)):
                pose[channel] = value
        if motion:
            for frame, pose in enumerate(self.poses):
                pose.update(motion(frame / frames, pose))


def _curve(track, frames, loop):
    """Returns a value for each frame, on a smooth curve through the keys. The curve never goes beyond them, so a
    movement that overshoots needs a key pose for that."""
    if loop:
        track = [(frame + turn * frames, value, fast) for turn in (-1, 0, 1) for frame, value, fast in track]
    times = [frame for frame, _, _ in track]
    values = [numpy.array(value, float) for _, value, _ in track]
    slopes = [(b - a) / (t - s) for a, b, s, t in zip(values, values[1:], times, times[1:])]
    still = values[0] * 0
    through = [still, *(_between(a, b) for a, b in zip(slopes, slopes[1:])), still]
    for frame in range(frames + 1):
        i = bisect_right(times, frame) - 1
        if i < 0 or i == len(times) - 1:
            yield values[max(i, 0)]
            continue
        length = times[i + 1] - times[i]
        t = (frame - times[i]) / length
        leaving = still if track[i][2] else through[i]
        arriving = slopes[i] * 1.9 if track[i + 1][2] else through[i + 1]
        yield ((1 + 2 * t) * (1 - t) ** 2 * values[i] + t * (1 - t) ** 2 * length * leaving
               + t * t * (3 - 2 * t) * values[i + 1] + t * t * (t - 1) * length * arriving)


def _between(a, b):
    """Returns the slope of the curve at a key. It is 0 at a turning point, and otherwise a mean that can't
    overshoot."""
    both = numpy.where(a * b > 0, a + b, 1)
    return numpy.where(a * b > 0, 2 * a * b / both, 0)
