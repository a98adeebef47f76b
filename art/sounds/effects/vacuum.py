"""The vacuum: a hum of 100 Hz that rises, runs and falls, and the sand in its hose."""
import numpy as np
from numpy.random import uniform

from catalogue import sound
from materials import crumbs, puff, tap, thump, whoosh
from waves import around, band, clock, course, mix, noise, phase, swell

HUM = {1: 1, 2: 0.62, 3: 0.4, 4: 0.3, 5: 0.16, 6: 0.12, 8: 0.05}


def hum(turn):
    return 0.4 * sum(gain * np.sin(k * turn + k) for k, gain in HUM.items())


def air(seconds):
    return 0.5 * band(noise(seconds, 150, 2400, -5), 150, 2400, 1)


@sound(1, -26)
def vacuum_start():
    u = course(0.53)
    speed = 1 - (1 - u) ** 2
    x = hum(phase(38 + 62 * speed)) + air(0.53) * speed
    return x * np.clip(u * 8, 0, 1) * (0.35 + 0.65 * speed) * np.clip((1 - u) * 18, 0, 1)


@sound(1, -26)
def vacuum_loop():
    t = clock(4)
    wobble = 0.25 * np.sin(2 * np.pi * 1.25 * t) + 0.12 * np.sin(2 * np.pi * 4.5 * t)
    return (hum(2 * np.pi * 100 * t + wobble) + 0.5 * noise(4, 150, 2400, -5)) * (1 + 0.06 * np.sin(2 * np.pi * 7 * t))


@sound(1, -26)
def vacuum_stop():
    u = course(0.75)
    speed = (1 - u) ** 1.6
    x = (hum(phase(34 + 66 * speed)) + air(0.75) * speed) * speed * np.clip(u * 60, 0, 1)
    return mix((0, 1, x), (0.5, 0.25, tap(170, 0.17)))


@sound(1, -29)
def vacuum_sand_loop():
    grains = around(4, [(uniform(0, 4), uniform(0.1, 1) ** 2, tap(uniform(700, 2400), 0.018)) for _ in range(1500)])
    return 0.5 * grains / grains.std() + noise(4, 350, 2800, -5) * swell(4, 0.6, 1, 14)


@sound(1, -23)
def vacuum_full():
    """A full vacuum, which coughs twice."""
    return mix(
        (0, 1, puff(150, 1500, 0.01, 0.1, -5)),
        (0, 0.6, thump(130, 60, 0.12)),
        (0.18, 1.1, puff(150, 1700, 0.01, 0.16, -5)),
        (0.18, 0.7, thump(110, 50, 0.18)),
        (0.3, 0.2, crumbs(0.25, 14, 800, 2000, 0.018)),
    )


@sound(1, -19)
def sand_done():
    """The last sand of a field, which disappears with a deep "whoomp"."""
    return mix(
        (0, 1.2, thump(105, 40, 0.55)),
        (0, 0.9, puff(120, 1500, 0.12, 0.8, -6)),
        (0.1, 0.35, whoosh(1.2, 1500, 260, 500, 0.25)),
        (0.2, 0.12, crumbs(1, 40, 900, 2300, 0.014)),
    )
