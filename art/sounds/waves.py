"""The basis of every sound: time, noise, filters, and layers that are mixed.

All random numbers come from numpy's shared generator. `catalogue.record` seeds it for each clip, so the same script
always writes the same bytes.
"""
import numpy as np
from numpy.random import random, uniform
from scipy.signal import butter, fftconvolve, lfilter, sosfilt

RATE = 44100


def samples(seconds):
    return int(round(seconds * RATE))


def clock(seconds):
    """Returns the time of every sample in seconds."""
    return np.arange(samples(seconds)) / RATE


def course(seconds):
    """Returns how much of a sound has been played at every sample, from 0 to 1."""
    return np.linspace(0, 1, samples(seconds))


def phase(frequency):
    """Returns the phase of a frequency that changes."""
    return 2 * np.pi * np.cumsum(frequency) / RATE


def fade(seconds, attack, ring, hold=0):
    """Returns a volume that rises softly, holds, and then falls by 60 dB in `ring` seconds."""
    t = clock(seconds)
    rise = np.sin(np.clip(t / attack, 0, 1) * np.pi / 2) ** 2
    return rise * 10 ** (-3 * np.clip(t - attack - hold, 0, None) / ring)


def band(x, low=None, high=None, order=2):
    """Keeps only what lies between two frequencies."""
    if low:
        x = sosfilt(butter(order, low, "high", fs=RATE, output="sos"), x)
    if high:
        x = sosfilt(butter(order, high, "low", fs=RATE, output="sos"), x)
    return x


def bell(x, frequency, decibels, width=1.0):
    """Makes the sound around one frequency louder or softer."""
    a, w = 10 ** (decibels / 40), 2 * np.pi * frequency / RATE
    s, c = np.sin(w) / 2 / width, -2 * np.cos(w)
    return lfilter([1 + s * a, c, 1 - s * a], [1 + s / a, c, 1 - s / a], x)


def noise(seconds, low=20, high=18000, tilt=-3.0):
    """Returns noise that loops without a seam. `tilt` is the change in dB per octave."""
    n = samples(seconds)
    f = np.fft.rfftfreq(n, 1 / RATE)
    f[0] = 1
    size = (f / 1000) ** (tilt / 6.02) / np.sqrt(1 + (low / f) ** 6) / np.sqrt(1 + (f / high) ** 6)
    x = np.fft.irfft(size * np.exp(2j * np.pi * random(len(f))), n)
    return x / x.std()


def swell(seconds, low, high, waves=5):
    """Returns a number that wanders slowly between two values and ends where it began."""
    t = course(seconds) * 2 * np.pi
    y = sum(np.sin(k * t + uniform(0, 2 * np.pi)) / np.sqrt(k) for k in range(1, waves + 1))
    return low + (high - low) * (y - y.min()) / np.ptp(y)


def mix(*layers):
    """Mixes layers into one clip, mono or stereo. Each layer is (start in seconds, volume, sound)."""
    end = max(samples(start) + x.shape[-1] for start, _, x in layers)
    y = np.zeros((*layers[0][2].shape[:-1], end))
    for start, gain, x in layers:
        y[..., samples(start) :][..., : x.shape[-1]] += gain * x
    return y


def around(seconds, layers):
    """Mixes layers into a loop. A layer that is longer than the loop continues at its start."""
    y = np.zeros(samples(seconds))
    for start, gain, x in layers:
        np.add.at(y, (samples(start) + np.arange(len(x))) % len(y), gain * x)
    return y


def fold(x, length):
    """Mixes everything after `length` into the start, which makes a seamless loop. Takes and returns stereo."""
    return sum(np.pad(part, ((0, 0), (0, length - part.shape[1]))) for part in np.split(x,
                                                                                        range(length, x.shape[1],
                                                                                              length), 1))


def room(seconds, bright=5000, delay=0.008, seed=0):
    """Returns the echo of a click in a room, for two ears: first a few walls, then a cloud of echoes that gets
    duller."""
    dice = np.random.RandomState(seed)
    t = clock(seconds * 1.1)
    ears = []
    for _ in range(2):
        x = dice.standard_normal(len(t))
        low, high = band(x, 180, 1200, 1), band(x, 1200, bright, 1)
        y = (low * 10 ** (-3 * t / seconds) + high * 10 ** (-3 * t / seconds / 0.55)) * np.clip((t - delay) / 0.02, 0,
                                                                                                1)
        for wall in range(7):
            y[samples(delay + dice.uniform(0.002, 0.045))] += dice.uniform(2, 5) * (1 - wall * 0.1)
        ears.append(y / np.sqrt((y**2).sum()))
    return np.array(ears)


def echo(x, hall, share):
    """Adds an echo to a sound, which gets longer by it. The result is mono or stereo, like the room."""
    y = fftconvolve(x, hall, axes=-1) * share
    y[..., : x.shape[-1]] += x
    return y
