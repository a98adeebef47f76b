"""A clip is a list of key poses; this turns it into one value per frame and channel."""
from bisect import bisect_right

import numpy

FPS = 30

# What a pose can say, and what it is when it says nothing. Degrees and metres.
STANDING = dict(
    root=(0, 0, 0, 0),              # jumps: x, y, z, turn
    tilt=(0, 0),                    # the whole figure about its place: lean, roll
    squash=1,                       # height of the whole figure; its width makes up for it
    hips=(0, 0, 0, 0, 0, 0),        # moved by x, y, z; lean, turn, roll
    spine=(0, 0, 0),                # lean, turn, roll
    breath=1,                       # height of the chest
    head=(0, 0, 0),                 # nod, turn, roll
    chew=1,                         # height of the head
    eyes=1,                         # .08 is shut
    arm_l=(4, 16, 22, 20),          # from hanging: forward, outward, elbow, elbow turned inward
    arm_r=(4, 16, 22, 20),
    reach=1,                        # length of both arms
    tool=(15, 0, 0),                # right hand against the chest: down, turn, roll
    grip=(0, 0),                    # left hand on the tool: metres along it, how much
    hand_l=(0, 0, 0, 0),            # on what stands still: x, y, z from the figure's place, and how much
    hand_r=(0, 0, 0, 0),
    face_l=(0, 0, 0, 0),            # at the face: x, y, z from the head's joint, and how much
    face_r=(0, 0, 0, 0),
    tray=0,                         # left hand keeps level what lies in it: how much
    foot_l=(.15, 0, 0, 0, -6),      # x, y, z of the sole; heel up, turned
    foot_r=(-.15, 0, 0, 0, 6),
)


def at(frame, **pose):
    """A key pose. Channels it does not name run on to their next key."""
    return frame, pose, False


def hit(frame, **pose):
    """A key pose that is reached at full speed and left from rest."""
    return frame, pose, True


class Clip:
    """keys: see at() and hit(). motion: a function from the loop's phase (0 to 1) and the keyed pose to further
    channels. events: frames by the method they call. metres: how far a figure comes in one cycle, unscaled.
    bounce: how strongly head and backpack swing."""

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
    """Runs smoothly through the keys and never past them: overshoot is a pose of its own."""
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
    """The slope at a key: flat at a turning point, else the harmonic mean, which cannot overshoot."""
    both = numpy.where(a * b > 0, a + b, 1)
    return numpy.where(a * b > 0, 2 * a * b / both, 0)
