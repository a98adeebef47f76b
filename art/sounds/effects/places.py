"""The wind of each place, and sounds that come from far away now and then."""
import numpy as np
from numpy.random import choice, randint, uniform

from catalogue import sound
from effects.villagers import MOODS
from materials import A5, B5, D6, E6, FS6, bubble, struck
from voice import Speaker, speak
from waves import band, clock, course, echo, mix, noise, phase, room, swell

VALLEY = room(1.6, 2600, 0.03, 8)[0]


def far(x, share=0.6):
    """Makes a sound distant: its high tones get softer, and it gets an echo."""
    return echo(band(x, 150, 3200, 1), VALLEY, share)


@sound(6, -34)
def bird():
    notes, start = [], 0.0
    for _ in range(randint(2, 6)):
        seconds = uniform(0.05, 0.13)
        u = course(seconds)
        sweep = uniform(1700, 2600) * (1 + uniform(-0.25, 0.35) * u + 0.08 * np.sin(2 * np.pi * u))
        notes.append((start, uniform(0.5, 1), np.sin(phase(sweep)) * np.sin(np.pi * u) ** 1.5))
        start += seconds + uniform(0.02, 0.1)
    return far(mix(*notes), 0.25)


@sound([1, 0.75], -34)
def far_bell(size):
    return far(struck(np.array([293.66, 587, 699, 880, 1175]) * size, [0.5, 1, 0.4, 0.3, 0.2],
                      [3, 2.4, 1.6, 1.2, 0.8], 0.001, 0.004))


@sound(3, -34)
def tin():
    """A loose sheet of metal in the wind."""
    knocks = [(i * uniform(0.08, 0.14), uniform(0.3, 1)) for i in range(randint(2, 5))]
    return far(mix(*[(start, gain, struck([620, 1040, 1630], [1, 0.6, 0.3], [0.2, 0.13, 0.08])) for start,
                     gain in knocks]))


@sound(5, -34)
def chime():
    notes = choice([A5, B5, D6, E6, FS6], 3, False)
    return mix(*[(uniform(0, 0.7), uniform(0.4, 1),
                  struck([f, 2.76 * f], [1, 0.15], [2, 0.8], 0.0005, 0.003)) for f in notes])


@sound(5, -34)
def drip():
    return far(mix((0, 1, bubble(uniform(700, 1300))), (0.07, 0.4, bubble(uniform(900, 1500), 0.04))))


@sound([285, 185], -27)
def call_help(pitch):
    """A villager who calls from under the sand."""
    return band(far(speak(MOODS["help"], Speaker(pitch, 1.08))), 120, 1100)


def wind(seconds, low=90, high=900, gusts=(0.35, 1)):
    """Returns wind. Each ear hears a different noise, but the gusts are the same."""
    gust = swell(seconds, *gusts, 6)
    deep = lambda: noise(seconds, low, high * 0.5, -5) * (0.5 + 0.5 * gust)
    light = lambda: noise(seconds, 250, high * 1.6, -4) * gust * swell(seconds, 0.3, 1, 9)
    return np.array([deep() + 0.55 * light() for ear in (0, 1)])


def leaves(seconds, calm):
    return np.array([noise(seconds, 900, 3600) * swell(seconds, calm, 1, 12) for ear in (0, 1)])


def cricket(seconds, f, beat, songs, side):
    t = clock(seconds)
    singing = np.clip(np.sin(2 * np.pi * t * songs / seconds) * 4 - 0.4, 0, 1)
    return np.sin(2 * np.pi * f * t) * np.clip(np.sin(2 * np.pi * beat * t), 0, 1) ** 2 * singing * [[1 - side], [side]]


@sound(1, -36)
def amb_dry():
    return wind(24)


@sound(1, -36)
def amb_green():
    crickets = cricket(20, 2350, 15, 7, 0.3) + cricket(20, 2610, 18, 9, 0.75)
    return 0.6 * wind(20, 120, 700, (0.5, 1)) + 0.25 * leaves(20, 0.1) + 0.16 * crickets


@sound(1, -36)
def amb_ranch():
    return wind(20, 120, 1100) + 0.2 * leaves(20, 0.05)


@sound(1, -36)
def amb_station():
    return wind(20, 45, 380, (0.6, 1))


@sound(1, -36)
def amb_map():
    return wind(16, 200, 1300, (0.4, 1))


@sound(1, -36)
def amb_fields():
    """The wind of the fields, with dry stalks that rub against each other."""
    return 0.8 * wind(20, 110, 900, (0.4, 1)) + 0.5 * leaves(20, 0.05) * swell(20, 0.2, 1, 5)


@sound(1, -36)
def amb_works():
    """The wind of the factory, with pipes and chimneys that each sing a note now and then."""
    murmur = lambda f: sum(np.sin(2 * np.pi * (f + k / 11) * clock(22) + uniform(0, 6)) for k in range(-20, 21, 3)) / 4
    pipes = sum(np.outer([1 - side, side], murmur(f) * swell(22, 0, 1, 5) ** 3) for f,
                side in ((147, 0.3), (220, 0.7), (330, 0.5)))
    return 0.7 * wind(22, 70, 600, (0.5, 1)) + 0.35 * pipes


@sound(1, -36)
def amb_heights():
    """The wind on the heights. It is strong, and a flag flaps in it."""
    flag = np.array(
        [
            noise(20, 90, 500, -5) * np.clip(np.sin(2 * np.pi * 5 * clock(20) + 4 * swell(20, -1, 1, 4)), 0,
                                             1) ** 3 * swell(20, 0, 0.5, 6)
            for ear in (0, 1)
        ]
    )
    return wind(20, 140, 1400, (0.3, 1)) + 0.5 * flag
