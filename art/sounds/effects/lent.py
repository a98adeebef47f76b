"""Things that the hero may use for a while: the monowheel and the super tools."""
import numpy as np
from numpy.random import uniform

from catalogue import sound
from effects.pickups import run
from effects.strikes import strike
from materials import A5, B5, D5, D6, E5, FS5, FS6, A6, bead, puff, struck, tap, thump, tine, whoosh
from waves import around, clock, course, mix, noise, phase, swell


@sound(1, -28)
def wheel_loop():
    """The monowheel's motor."""
    turn = 2 * np.pi * 70 * clock(2)
    motor = sum(gain * np.sin(k * turn + k) for k, gain in {1: 1, 2: 0.7, 3: 0.35, 4: 0.25, 6: 0.1}.items())
    return motor * (1 + 0.3 * np.sin(turn / 4)) + 0.25 * noise(2, 200, 1800, -5)


@sound(1, -30)
def tire_loop():
    return noise(3, 120, 1600, -5) * swell(3, 0.7, 1, 30)


@sound(1, -27)
def drift_loop():
    """The monowheel, which slides sideways and throws sand."""
    grit = [(uniform(0, 2), uniform(0.1, 1) ** 2, tap(uniform(600, 2000), 0.02)) for _ in range(420)]
    return noise(2, 250, 2000, -4) * swell(2, 0.6, 1, 24) + 0.4 * around(2, grit)


def whirr(speed):
    """Returns the monowheel's motor at a changing share of its full speed."""
    turn = phase(70 * speed)
    return sum(gain * np.sin(k * turn + k) for k, gain in {1: 1, 2: 0.7, 3: 0.35, 4: 0.25, 6: 0.1}.items())


@sound(1, -25)
def wheel_start():
    """The monowheel's start: a kick, a cough, and then the motor. It ends where wheel_loop goes on."""
    u = course(0.9)
    speed = np.clip(u * 1.5, 0, 1) ** 0.7 * (1 - 0.3 * np.exp(-(((u - 0.35) / 0.07) ** 2)))
    return mix(
        (0, 0.9, strike("iron", 1.6)),
        (0.05, 0.5, whirr(speed) * np.clip(u * 9, 0, 1) * np.clip((1 - u) * 20, 0, 1)),
        (0.3, 0.5, puff(150, 1500, 0.01, 0.15, -5)),
    )


@sound(1, -26)
def wheel_stop():
    u = course(0.8)
    return mix((0, 0.5, whirr((1 - u) ** 1.4) * (1 - u) * np.clip(u * 60, 0, 1)), (0.65, 0.5, tap(190, 0.15)))


@sound(1, -26)
def super_loop():
    """The super vacuum: the usual hum, but a fifth higher and with a bright tone in it."""
    t = 2 * np.pi * clock(4)
    motor = sum(gain * np.sin(150 * k * t + 0.2 * np.sin(1.25 * t) + k) for k,
                gain in {1: 1, 2: 0.6, 3: 0.35, 4: 0.2, 6: 0.08}.items())
    shine = sum(np.sin(f * t) * (0.5 + 0.5 * np.sin(beat * t)) for f,
                beat in ((587.25, 0.75), (880, 1), (1174.75, 1.5)))
    return 0.4 * motor + 0.05 * shine + 0.5 * noise(4, 150, 2400, -5)


@sound(3, -27)
def swing_super():
    """The super pickaxe, which draws lightning through the air."""
    sparks = [(uniform(0.05, 0.26), uniform(0.2, 0.6), tap(uniform(900, 1900), 0.02)) for _ in range(12)]
    hum = struck([146.83, 293.66, 440], [1, 0.6, 0.3], [0.6, 0.5, 0.4], 0.01, 0.09)
    return mix((0, 1, whoosh(uniform(0.32, 0.38), 230, 900, 380, 0.3)), (0, 0.3, hum), (0, 0.5, mix(*sparks)))


@sound(1, -21)
def super_take():
    """A super tool that the hero receives."""
    return mix(
        (0, 1, thump(70, 140, 0.4)),
        (0, 0.5, whoosh(0.7, 300, 1800, 600, 0.7)),
        *run(0.1, 0.07, 0.5, [D5, A5, D6, FS6, A6], 0.7, 0.9),
        (0.45, 0.5, struck([293.66, 880], [1, 0.3], [0.9, 0.5]))
    )


@sound(1, -25)
def super_end():
    return mix((0, 0.6, whoosh(0.5, 1200, 350, 500, 0.3)), *run(0, 0.1, 0.5, [A5, FS5, D5], 0.4, 0.5),
               (0.3, 0.6, thump(130, 70, 0.15)))


@sound([(D5, A5), (E5, B5), (FS5, A5)], -27)
def craft_tick(notes):
    """One of the last seconds in which the hero may use a super tool."""
    return mix((0, 0.9, tap(300, 0.12)), (0.02, 0.6, bead(notes[0])), (0.09, 0.7, tine(notes[1], 0.5, 0.4)))
