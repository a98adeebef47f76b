"""Animals: hens, a donkey and an owl."""
import numpy as np
from numpy.random import randint, uniform

from catalogue import sound
from materials import puff, whoosh
from voice import speak
from waves import band, course, mix, phase


@sound(5, -31)
def hen():
    """Two to four clucks, sometimes followed by a long one that sounds like a question."""
    clucks, start = [], 0.0
    for _ in range(randint(2, 5)):
        clucks.append((start, uniform(0.5, 1), speak([("b", "o", "@", 2, -1, uniform(0.07, 0.1), 1)],
                                                     uniform(370, 430))))
        start += uniform(0.16, 0.3)
    if uniform() < 0.5:
        clucks.append((start, 1, speak([("b", "o", "a", 0, 5, 0.34, 1)], 400)))
    return mix(*clucks)


@sound(2, -27)
def donkey():
    """A donkey's bray: in through the nose and out through the throat, three times, each time lower."""
    calls, start = [], 0.0
    for i in range(3):
        u = course(0.34)
        wheeze = band(np.sin(phase(620 - 60 * i + 90 * np.sin(np.pi * u))) * np.sin(np.pi * u) ** 0.7, 300, 2600)
        calls += [(start, 0.35, wheeze), (start, 0.5, puff(500, 2600, 0.14, 0.2))]
        calls.append((start + 0.36, 1, speak([("m", "a", "o", 3 - i, -4 - i, 0.5, 1)], 165)))
        start += 0.88
    return mix(*calls)


@sound(3, -30)
def owl():
    notes = [(0, 0.6, 0.16), (0.34, 1, 0.5)]
    hoots, pitch = [], 370 * uniform(0.92, 1.08)
    for start, gain, seconds in notes:
        u = course(seconds)
        hoots.append((start, gain, np.sin(phase(pitch * (1 - 0.07 * u))) * np.sin(np.pi * u) ** 1.2))
        hoots.append((start, 0.12 * gain, puff(300, 900, 0.05, seconds)))
    return mix(*hoots)


@sound(3, -31)
def wings():
    """Birds that fly up."""
    return mix(*[(i * uniform(0.07, 0.1), 1 - 0.09 * i, whoosh(0.11, 900, 420, 300)) for i in range(8)])
