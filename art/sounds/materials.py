"""The parts from which effects are made. Each one is a short sound of wood, sand, air, water or metal."""
import numpy as np
from numpy.random import random, standard_normal, uniform
from scipy.signal import fftconvolve

from waves import band, clock, course, fade, mix, noise, phase, samples

# All tones use the notes D E F# A B, so they fit any bar of the music.
A4, B4 = 440, 493.88
D5, E5, FS5, A5, B5, D6, E6, FS6, A6, B6 = LADDER = [587.33, 659.26, 739.99, 880, 987.77, 1174.66, 1318.51, 1479.98,
                                                     1760, 1975.53]


def struck(partials, gains, rings, spread=0.02, attack=0.0008):
    """Returns the sound of a body that is struck. Its partials ring for different times, and each is slightly out of
    tune."""
    t = clock(max(rings))
    y = sum(
        gain * np.sin(2 * np.pi * f * (1 + uniform(-spread, spread)) * t + uniform(0, 0.6)) * 10 ** (-3 * t / ring)
        for f, gain, ring in zip(partials, gains, rings)
    )
    return y * np.clip(t / attack, 0, 1)


def tap(f, seconds=0.04, second=1.7):
    """Returns a finger's tap on something small."""
    return struck([f, f * second], [1, 0.3], [seconds, seconds / 2], 0.05, 0.0005)


def bead(f, seconds=0.075):
    """Returns two wooden beads that hit each other."""
    return mix((0, 1, struck([f, f * 2.4], [1, 0.2], [seconds, seconds / 3], 0.01)),
               (0, 0.1, puff(500, 3000, 0.0004, 0.006)))


def tine(f, bright=1.0, ring=0.9):
    """Returns a tongue of a kalimba: a pure tone, a short, high partial, and the thumb that lets go."""
    tone = struck([f, 2 * f, 5.4 * f], [1, 0.1 * bright, 0.16 * bright], [ring, ring * 0.4, 0.07], 0.0004, 0.0015)
    return mix((0, 1, tone), (0, 0.1 * bright, band(noise(0.04), 300, 2500) * fade(0.04, 0.0005, 0.03)))


def thump(high, low, seconds):
    """Returns a deep blow whose pitch falls."""
    t = clock(seconds * 2)
    return np.sin(phase(low + (high - low) * np.exp(-t * 30))) * fade(seconds * 2, 0.002, seconds * 2)


def puff(low, high, attack, seconds, tilt=-3):
    """Returns a puff of dust."""
    n = attack + seconds
    return band(noise(n, low, high, tilt), low, high, 1) * fade(n, attack, seconds) * 0.35


def whoosh(seconds, start, end, width=260, peak=0.45):
    """Returns air that is pushed aside. A band of noise glides from one pitch to another, and is loudest at the
    share `peak` of its length."""
    u = course(seconds)
    a, b = band(standard_normal((2, len(u))), None, width)
    glide = phase(start * (end / start) ** u)
    y = a * np.cos(glide) - b * np.sin(glide)
    return y / y.std() * 0.3 * np.sin(np.pi * u ** (np.log(0.5) / np.log(peak))) ** 2


def crumbs(seconds, count, low, high, size=0.035, early=1.8):
    """Returns falling splinters, grains or pebbles. There are many at first, then fewer and softer ones."""
    times = seconds * random(count) ** early
    return mix(
        (seconds, 0, np.zeros(samples(0.1))),
        *[(t, uniform(0.2, 1) * (1 - t / seconds) ** 1.3,
           tap(uniform(low, high), size * uniform(0.6, 1.5))) for t in times],
    )


def creak(seconds, f, slow, fast):
    """Returns creaking wood: taps that follow each other faster and faster."""
    u = course(seconds)
    rate = slow + (fast - slow) * u + 6 * np.interp(u, np.linspace(0, 1, 9), standard_normal(9))
    slips = np.diff(np.floor(phase(np.clip(rate, 8, None)) / 2 / np.pi), prepend=0) * uniform(0.6, 1, len(u))
    return fftconvolve(slips, mix((0, 1, tap(f)), (0, 0.5, tap(f * 1.9))))[: len(u)] * np.sin(np.pi * u) ** 0.6


def rasp(seconds, f=1500, teeth=85):
    """Returns one stroke of a saw."""
    u = course(seconds)
    bite = 0.55 + 0.45 * np.sin(phase(teeth * (0.7 + 0.6 * np.sin(np.pi * u))))
    return band(noise(seconds, 400, 3200), f * 0.5, f * 1.7, 1) * bite * np.sin(np.pi * u) ** 0.8 * 0.5


def bubble(f, seconds=0.05):
    """Returns a drop of water, whose tone rises."""
    t = clock(seconds * 1.6)
    return np.sin(phase(f * (1 + 5 * t))) * fade(seconds * 1.6, 0.003, seconds)
