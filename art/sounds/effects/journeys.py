"""What tells the places of the journeys apart with closed eyes."""
import numpy as np
from numpy.random import uniform

from catalogue import sound
from effects.places import far
from materials import creak, puff, struck, tap, thump, whoosh
from waves import around, band, clock, course, fade, mix, noise, phase, swell


@sound(3, -32)
def cow_bell():
    """The cow has long gone; her bell hangs in the wind."""
    body = [554.4, 830, 1245, 1870]
    strokes = [(start, gain, struck(body, [1, 0.7, 0.35, 0.15], [0.5, 0.35, 0.2, 0.1], 0.01)) for start, gain in ((0, 1), (uniform(0.3, 0.45), 0.55), (uniform(0.8, 1), 0.3))]
    return far(mix(*strokes), 0.35)


@sound(4, -32)
def boards():
    """An old barn in the wind."""
    return far(mix((0, 1, creak(uniform(0.6, 1.1), uniform(240, 380), 14, uniform(26, 44))), (0.1, 0.25, puff(200, 900, 0.2, 0.4))), 0.3)


@sound(1, -31)
def mill_loop():
    """One turn of the big wheel: it squeaks once, and its rod goes up and down three times."""
    squeak = band(np.sin(phase(900 + 260 * np.sin(np.pi * course(0.5)))) * np.sin(np.pi * course(0.5)) ** 2, 500, 2200)
    strokes = [(1.5 * i, 0.7, mix((0, 1, tap(210, 0.12)), (0.06, 0.5, thump(90, 60, 0.12)), (0.5, 0.4, tap(290, 0.08)))) for i in range(3)]
    return 0.035 * noise(4.5, 200, 1100, -4) * swell(4.5, 0.5, 1, 3) + around(4.5, [(0.9, 0.4, squeak), (1.1, 0.3, creak(0.7, 420, 12, 24)), *strokes])


@sound(1, -31)
def steam_loop():
    """An engine that waits: a slow breath, and drops on hot iron."""
    breath = [(1.5 * i, 1, puff(250, 1700, 0.18, 0.75, -4)) for i in range(4)]
    hisses = [(uniform(0, 6), uniform(0.1, 0.3), puff(1200, 3200, 0.01, 0.2)) for _ in range(7)]
    return 0.05 * noise(6, 80, 700, -5) + around(6, [*breath, *hisses])


@sound(1, -20)
def train_whistle():
    """Three pipes in D, once short and once long."""
    def pipes(seconds):
        u, t = course(seconds), clock(seconds)
        bend = 1 - 0.05 * np.exp(-t * 14) - 0.03 * np.clip((u - 0.85) / 0.15, 0, 1)
        tone = sum(gain * np.sin(phase(f * bend * (1 + 0.004 * np.sin(2 * np.pi * 6 * t)))) for f, gain in ((587.33, 1), (739.99, 0.8), (880, 0.7), (1174.66, 0.15)))
        shape = np.clip(t / 0.05, 0, 1) * np.clip((seconds - t) / 0.12, 0, 1)
        return (tone + 0.25 * band(noise(seconds), 500, 2600)) * shape
    return far(mix((0, 0.8, pipes(0.35)), (0.55, 1, pipes(1.3))), 0.45)


@sound(1, -34)
def clock_loop():
    """The only thing at the station that is on time."""
    return around(4, [(i, 1 - 0.25 * (i % 2), mix((0, 1, tap((520, 410)[i % 2], 0.05)), (0.012, 0.4, tap(1100, 0.02)))) for i in range(4)])


@sound(3, -33)
def lamp_flicker():
    """A lamp that can't decide."""
    hum = np.sin(phase(np.full(len(clock(0.7)), 118.0))) * np.clip(np.sin(2 * np.pi * clock(0.7) * uniform(9, 14)) * 3, 0, 1)
    return mix((0, 0.5, band(hum * fade(0.7, 0.02, 1.2), 90, 900)), *[(uniform(0, 0.5), uniform(0.3, 1), tap(uniform(1200, 1900), 0.015)) for _ in range(5)])


@sound(2, -25)
def silo_groans():
    """Iron that leans a little further."""
    return mix((0, 1, creak(1.3, 150, 10, 30)), (0.2, 0.7, whoosh(1.2, 240, 120, 90)), (0.9, 0.8, thump(80, 45, 0.4)))
