"""Building sites, and buildings that are finished."""
import numpy as np
from numpy.random import normal, uniform

from catalogue import sound
from effects.pickups import run
from effects.strikes import strike
from materials import A5, D5, D6, FS5, FS6, creak, crumbs, puff, rasp, struck, tap, thump, whoosh
from waves import around, mix


def knock(bright=1.0):
    """A hammer on a beam."""
    body = np.array([245, 410, 690, 1130]) * uniform(0.93, 1.08)
    return mix(
        (0, 1, struck(body, [1, 0.8, 0.5 * bright, 0.2 * bright], [0.24, 0.18, 0.12, 0.08])),
        (0, 0.3, puff(600, 4000, 0.0004, 0.012)),
    )


@sound(4, -23)
def wall_knock():
    return knock()


@sound(3, -31)
def wall_creak():
    return creak(uniform(0.25, 0.35), uniform(340, 460), 30, 75)


@sound(3, -31)
def wall_dust():
    return mix((0, 1, puff(200, 2000, 0.02, 0.3, -5)), (0.05, 0.2, crumbs(0.25, 8, 700, 1900, 0.02)))


@sound(2, -21)
def wall_set():
    """A wall that is set down, and two hands that wipe off the dust."""
    return mix(
        (0, 1, strike("wood", 1.8)),
        (0, 0.8, thump(95, 50, 0.2)),
        (0.13, 0.12, puff(1800, 5000, 0.01, 0.05)),
        (0.21, 0.09, puff(1800, 5000, 0.01, 0.05)),
    )


@sound(1, -24)
def build_start():
    """The start of building: cloth, tools, and the first blow."""
    return mix((0, 0.7, whoosh(0.25, 400, 1200, 400)), (0.2, 0.8, tap(330, 0.17)), (0.29, 0.6, tap(470, 0.14)),
               (0.41, 1, knock()))


@sound(1, -27)
def build_loop():
    blows = [(0, 1), (0.4, 0.8), (0.8, 0.9), (2, 0.7), (2.4, 1), (2.8, 0.85), (3.2, 0.6)]
    return around(
        4.8,
        [(start + normal(0, 0.01), gain, knock(0.7)) for start, gain in blows]
        + [(start, 0.35, rasp(0.32)) for start in (1.25, 1.65, 3.75, 4.15)],
    )


@sound([1, 2, 3, 4], -20)
def house_rise(level):
    """A new storey. Each one sounds heavier than the one before, and plays one more note."""
    blows = [(0.14 + 0.11 * i, 0.7, strike("wood" if i % 2 else "stone", 1.3 + 0.1 * level)) for i in range(level + 1)]
    end = 0.2 + 0.11 * (level + 1)
    return mix(
        (0, 0.7, whoosh(end + 0.1, 300, 1100, 500, 0.7)),
        *blows,
        (end, 1, thump(110, 60 - 5 * level, 0.16 + 0.06 * level)),
        (end, 0.3, puff(200, 1800, 0.03, 0.4, -5)),
        *run(end + 0.03, 0.09, 0.45, [D5, FS5, A5, D6, FS6][: level + 1], 0.5, 0.8),
    )


@sound(3, -20)
def beams_fall():
    """Fallen beams that roll off a buried villager."""
    return mix(
        (0, 0.3, creak(0.3, 240, 20, 60)),
        *[(0.25 + 0.13 * i + uniform(0, 0.03), 1 - 0.2 * i, strike("wood", 2.2 - 0.3 * i)) for i in range(4)],
        (0.27, 1, thump(85, 42, 0.3)),
        (0.3, 0.4, crumbs(0.7, 20, 300, 1300, 0.07)),
        (0.28, 0.45, puff(180, 1800, 0.05, 0.7, -5)),
    )


@sound(3, -27)
def firework():
    """A firework that rises and bursts softly, and falling paper."""
    return mix((0, 0.25, whoosh(0.28, 700, 2600, 300)), (0.26, 1, thump(150, 60, 0.22)),
               (0.26, 0.5, puff(500, 5000, 0.001, 0.16)), (0.34, 0.3, crumbs(0.8, 26, 1500, 5200, 0.012)))
