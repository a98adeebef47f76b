"""What runs by itself: machines, fires, water, wheels."""
import numpy as np
from numpy.random import uniform

from catalogue import sound
from effects.building import knock
from materials import bubble, crumbs, puff, rasp, tap, whoosh
from waves import around, clock, mix, noise, swell


def shake(wood):
    return mix((0, 0.5, tap(wood, 0.14)), (0.01, 0.5, crumbs(0.14, 26, 700, 2300, 0.02, 1)), (0, 0.6, puff(500, 2800, 0.03, 0.1)))


@sound(1, -28)
def sieve_loop():
    """Gravel, eight times to and fro."""
    return around(2, [(0.25 * i + uniform(0, 0.01), 1 - 0.1 * (i % 2), shake((230, 260)[i % 2])) for i in range(8)])


@sound(1, -30)
def glass_loop():
    """A furnace, and glass that seethes in it."""
    seething = [(uniform(0, 4), 0.5, bubble(uniform(180, 420), 0.08)) for _ in range(14)]
    return noise(4, 60, 900, -6) * swell(4, 0.7, 1) + around(4, seething)


@sound(1, -30)
def craft_loop():
    sawing = [(start, 0.5, rasp(0.3)) for start in (0, 0.36, 0.72)]
    blows = [(start, 0.9, knock(0.5)) for start in (1.5, 1.8, 2.1)]
    return around(3, [*sawing, *blows, (2.55, 0.4, tap(800, 0.07))])


@sound(1, -27)
def burner_loop():
    return noise(3, 120, 2600, -4) * swell(3, 0.75, 1, 20) + 0.4 * noise(3, 50, 200)


@sound(1, -30)
def fire_loop():
    crackling = [(uniform(0, 6), uniform(0.3, 2.6), tap(uniform(700, 2400), 0.02)) for _ in range(70)]
    return 0.8 * noise(6, 60, 700, -6) * swell(6, 0.6, 1, 14) + around(6, crackling)


@sound(1, -25)
def fire_out():
    """Water on embers."""
    return whoosh(2.2, 1900, 700, 1200, 0.15)


def splashing(seconds, count, low, high, size):
    drops = [(uniform(0, seconds), uniform(0.2, 1), bubble(uniform(low, high), uniform(*size))) for _ in range(count)]
    return around(seconds, drops)


@sound(1, -32)
def water_loop():
    return 0.25 * noise(6, 250, 1800, -5) + splashing(6, 130, 380, 1500, (0.02, 0.06))


@sound(1, -31)
def hose_loop():
    return noise(4, 280, 1300, -4) * swell(4, 0.7, 1, 24) + splashing(4, 60, 260, 700, (0.05, 0.05))


@sound(1, -28)
def wheel_loop():
    """The motor of the one-wheeled cart."""
    turn = 2 * np.pi * 70 * clock(2)
    motor = sum(gain * np.sin(k * turn + k) for k, gain in {1: 1, 2: 0.7, 3: 0.35, 4: 0.25, 6: 0.1}.items())
    return motor * (1 + 0.3 * np.sin(turn / 4)) + 0.25 * noise(2, 200, 1800, -5)


@sound(1, -30)
def tire_loop():
    return noise(3, 120, 1600, -5) * swell(3, 0.7, 1, 30)
