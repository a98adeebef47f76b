"""Walls that rise, buildings that are finished, gates and doors that open."""
import numpy as np
from numpy.random import normal, uniform

from catalogue import sound
from effects.strikes import strike
from materials import creak, crumbs, puff, rasp, struck, tap, thump, whoosh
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
    """It stands. Two hands wipe off the dust."""
    return mix(
        (0, 1, strike("wood", 1.8)),
        (0, 0.8, thump(95, 50, 0.2)),
        (0.13, 0.12, puff(1800, 5000, 0.01, 0.05)),
        (0.21, 0.09, puff(1800, 5000, 0.01, 0.05)),
    )


@sound(1, -24)
def build_start():
    """Cloth, tools, the first blow."""
    return mix((0, 0.7, whoosh(0.25, 400, 1200, 400)), (0.2, 0.8, tap(330, 0.17)), (0.29, 0.6, tap(470, 0.14)), (0.41, 1, knock()))


@sound(1, -27)
def build_loop():
    blows = [(0, 1), (0.4, 0.8), (0.8, 0.9), (2, 0.7), (2.4, 1), (2.8, 0.85), (3.2, 0.6)]
    return around(
        4.8,
        [(start + normal(0, 0.01), gain, knock(0.7)) for start, gain in blows]
        + [(start, 0.35, rasp(0.32)) for start in (1.25, 1.65, 3.75, 4.15)],
    )


@sound(1, -18)
def gate_open():
    """A blow, two leaves that turn and meet the wall, sand running down."""
    return mix(
        (0, 1.1, strike("wood", 2.2)),
        (0, 1.2, thump(90, 42, 0.35)),
        (0.1, 0.3, creak(1.3, 270, 22, 60)),
        (0.2, 0.25, creak(1.2, 350, 18, 48)),
        (1.45, 1, strike("wood", 2.4)),
        (1.45, 1, thump(80, 40, 0.35)),
        (1.53, 0.7, strike("wood", 2)),
        (1.5, 0.5, puff(200, 2000, 0.06, 0.9, -5)),
        (1.6, 0.15, crumbs(0.9, 40, 700, 2200, 0.018)),
    )


@sound(1, -22)
def door_open():
    return mix((0, 0.8, tap(260, 0.2)), (0.1, 0.5, creak(0.8, 330, 22, 58)), (0.95, 1, strike("wood", 1.5)))
