"""Measures how loud people hear a sound (ITU-R BS.1770), and lowers its few highest peaks."""
import numpy as np
from scipy.ndimage import minimum_filter1d
from scipy.signal import fftconvolve, lfilter

from waves import RATE, samples


def ear(x):
    """Changes a sound in the way the ear does: the head makes high tones louder, and very low ones are hardly heard."""
    k, q, high = np.tan(np.pi * 1681.974 / RATE), 0.70718, 1.58489
    mid = high**0.49967
    x = lfilter(
        [high + mid * k / q + k * k, 2 * (k * k - high), high - mid * k / q + k * k],
        [1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k],
        x,
    )
    k, q = np.tan(np.pi * 38.13547 / RATE), 0.500327
    return lfilter([1, -2, 1], [1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k], x)


def powers(x):
    """Returns the power of 0.4 s of sound, measured every 0.1 s. A mono sound is heard from both speakers."""
    heard = np.cumsum(np.pad((ear(x) ** 2).sum(0) * (2 / len(x)), (1, 0)))
    starts = np.arange(0, len(heard) - samples(0.4), samples(0.1))
    return (heard[starts + samples(0.4)] - heard[starts]) / samples(0.4) + 1e-12


def lufs(power):
    return 10 * np.log10(power) - 0.691


def loudest(x):
    """Returns the loudness of the loudest 0.4 s in LUFS. Effects are measured in this way."""
    x = np.atleast_2d(x)
    return lufs(powers(np.pad(x, ((0, 0), (samples(0.4), samples(0.4))))).max())


def average(x):
    """Returns the loudness of a whole piece without its pauses, in LUFS. Music is measured in this way."""
    p = powers(np.atleast_2d(x))
    p = p[lufs(p) > -70]
    return lufs(p[lufs(p) > lufs(p.mean()) - 10].mean())


def round_peaks(x, ceiling=0.84):
    """Bends the few peaks near the ceiling back under it. Each sample is changed by itself, so loops stay seamless."""
    knee = ceiling * 0.7
    size = np.abs(x)
    return np.where(size < knee, x, np.sign(x) * (knee + (ceiling - knee) * np.tanh((size - knee) / (ceiling - knee))))


def duck_peaks(x, ceiling=0.8, seconds=0.012):
    """Returns the volume that keeps a mix under the ceiling at every moment. Its end fits its start, for loops."""
    w = samples(seconds)
    gain = minimum_filter1d(np.minimum(1, ceiling / (np.abs(x).max(0) + 1e-9)), 2 * w + 1, mode="wrap")
    smooth = np.hanning(w) / np.hanning(w).sum()
    return fftconvolve(np.pad(gain, w, "wrap"), smooth, "same")[w:-w]
