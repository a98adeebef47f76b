"""Machines, fires and water."""
from numpy.random import uniform

from catalogue import sound
from effects.building import knock
from materials import bubble, creak, crumbs, puff, rasp, struck, tap, whoosh
from waves import around, mix, noise, swell


def shake(wood):
    return mix((0, 0.5, tap(wood, 0.14)), (0.01, 0.5, crumbs(0.14, 26, 700, 2300, 0.02, 1)),
               (0, 0.6, puff(500, 2800, 0.03, 0.1)))


@sound(1, -28)
def sieve_loop():
    """Gravel in the sieve, shaken eight times to and fro."""
    return around(2, [(0.25 * i + uniform(0, 0.01), 1 - 0.1 * (i % 2), shake((230, 260)[i % 2])) for i in range(8)])


@sound(3, -27)
def sieve_start():
    """Sand that slides into the sieve, and the belt that pulls tight."""
    return mix(
        (0, 0.5, puff(350, 2600, 0.08, 0.4, -4)),
        (0, 0.3, crumbs(0.4, 30, 700, 2200, 0.02, 1)),
        (0.05, 0.3, creak(0.3, 320, 25, 70)),
        (0.34, 0.9, tap(uniform(200, 220), 0.16)),
    )


@sound(3, -28)
def sieve_stop():
    """Two slower shakes of the sieve, and the last grains."""
    return mix(
        (0, 0.8, shake(230)),
        (0.32, 0.6, shake(uniform(200, 215))),
        (0.35, 0.3, crumbs(0.6, 26, 700, 2000, 0.016)),
        (0.62, 0.5, tap(170, 0.17)),
    )


@sound(1, -30)
def glass_loop():
    """A furnace with seething glass."""
    seething = [(uniform(0, 4), 0.5, bubble(uniform(180, 420), 0.08)) for _ in range(14)]
    return noise(4, 60, 900, -6) * swell(4, 0.7, 1) + around(4, seething)


@sound(1, -30)
def craft_loop():
    sawing = [(start, 0.5, rasp(0.3)) for start in (0, 0.36, 0.72)]
    blows = [(start, 0.9, knock(0.5)) for start in (1.5, 1.8, 2.1)]
    return around(3, [*sawing, *blows, (2.55, 0.4, tap(800, 0.07))])


@sound(1, -30)
def belt_loop():
    """Glass panes that leave the furnace on wooden rollers."""
    rollers = [(0.3 * i + uniform(0, 0.02), 0.8, tap((210, 250, 230, 260)[i % 4], 0.1)) for i in range(8)]
    glass = [(at, 0.25, struck([1180, 1890], [1, 0.3], [0.2, 0.12], 0.03)) for at in (0.35, 1.55)]
    return 0.15 * noise(2.4, 150, 1200, -5) + around(2.4, [*rollers, *glass])


@sound(1, -31)
def pot_loop():
    """A pot of soup that is being stirred."""
    boiling = [(uniform(0, 4), uniform(0.3, 1), bubble(uniform(170, 460), 0.07)) for _ in range(60)]
    spoon = [(at, 0.45, tap(uniform(400, 460), 0.13)) for at in (0.5, 1.3, 2.6, 3.3)]
    return 0.12 * noise(4, 250, 1500, -5) * swell(4, 0.6, 1, 8) + around(4, [*boiling, *spoon])


@sound(1, -28)
def melt_loop():
    """Iron that glows in the burner's flame and drips."""
    sparks = [(uniform(0, 3), uniform(0.2, 1), tap(uniform(900, 2300), 0.015)) for _ in range(50)]
    drops = [(uniform(0, 3), 0.5, bubble(uniform(220, 420), 0.06)) for _ in range(9)]
    return 0.5 * noise(3, 120, 1800, -5) * swell(3, 0.6, 1, 20) + around(3, [*sparks, *drops])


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


@sound(1, -28)
def extinguisher_loop():
    """The foam of a fire extinguisher."""
    return noise(3, 350, 2600, -4) * swell(3, 0.8, 1, 16) + 0.3 * noise(3, 80, 400)


def splashing(seconds, count, low, high, size):
    drops = [(uniform(0, seconds), uniform(0.2, 1), bubble(uniform(low, high), uniform(*size))) for _ in range(count)]
    return around(seconds, drops)


@sound(1, -32)
def water_loop():
    return 0.25 * noise(6, 250, 1800, -5) + splashing(6, 130, 380, 1500, (0.02, 0.06))


@sound(1, -31)
def hose_loop():
    return noise(4, 280, 1300, -4) * swell(4, 0.7, 1, 24) + splashing(4, 60, 260, 700, (0.05, 0.05))


@sound(3, -29)
def water_stop():
    """Water that stops flowing: a last gulp in the pipe, and drops that get fewer."""
    gulps = [(0.05 + 0.13 * i, 0.6 - 0.12 * i, bubble(uniform(260, 300) + 40 * i, 0.09)) for i in range(3)]
    drops = [(0.45 + 0.16 * i**1.2, 0.4 - 0.08 * i, bubble(uniform(700, 1300), 0.035)) for i in range(4)]
    return mix((0, 0.8, puff(260, 1500, 0.01, 0.35, -4)), *gulps, *drops)
