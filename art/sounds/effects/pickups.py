"""Things that are picked up, paid and thrown, and the chests that they come from."""
import numpy as np
from numpy.random import uniform

from catalogue import sound
from effects.strikes import crack, strike
from materials import A5, D5, D6, FS5, FS6, A6, LADDER, creak, puff, struck, tap, thump, tine
from waves import mix


@sound(4, -34)
def pickup_pop():
    return mix((0, 0.6, puff(250, 1800, 0.003, 0.03)), (0, 0.5, thump(210, 130, 0.035)))


@sound(list(enumerate(LADDER)), -28)
def pickup_note(step):
    """A note for each thing that is picked up. When several follow each other quickly, each plays the next note."""
    i, note = step
    return tine(note, 0.8 - 0.05 * i, 0.6 - 0.025 * i)


def clink():
    return struck(np.array([1560, 2330, 3460, 4700]) * uniform(0.94, 1.05), [1, 0.55, 0.22, 0.08],
                  [0.2, 0.15, 0.08, 0.05])


@sound(5, -27)
def coin():
    return mix((0, 0.7, clink()), (uniform(0.03, 0.06), 0.5, clink()))


def glass():
    """Returns glass that is out of tune on purpose, because the game plays it at random pitches."""
    return struck(np.array([1190, 1930, 3080]) * uniform(0.95, 1.06), [1, 0.4, 0.1], [0.45, 0.3, 0.16], 0.01, 0.0015)


@sound(3, -27)
def gem():
    return mix((0, 0.7, glass()), (uniform(0.05, 0.07), 0.5, glass()))


@sound(4, -30)
def pay():
    return mix((0, 1, tap(uniform(560, 640), 0.055)), (0, 0.2, tap(1600, 0.07, 1.5)))


@sound(3, -29)
def throw_wood():
    return struck([310, 520, 850, 1300], [1, 0.7, 0.3, 0.1], [0.17, 0.13, 0.08, 0.05], 0.08)


@sound(3, -29)
def throw_stone():
    return mix((0, 1, tap(640, 0.07, 1.6)), (0, 0.6, thump(140, 90, 0.05)), (0.04, 0.4, tap(900)))


@sound(3, -29)
def throw_sand():
    return puff(300, 2600, 0.01, 0.14, -4)


@sound(3, -29)
def throw_metal():
    return struck([480, 790, 1310, 2050], [1, 0.6, 0.3, 0.1], [0.2, 0.15, 0.1, 0.05], 0.04)


@sound(3, -29)
def throw_glass():
    return struck([1180, 1890, 2960], [1, 0.4, 0.12], [0.2, 0.13, 0.07], 0.05)


@sound(3, -29)
def throw_soft():
    return mix((0, 1, thump(170, 110, 0.05)), (0, 0.3, puff(300, 1600, 0.003, 0.03)))


def run(start, gap, gain, notes, bright, ring):
    """Returns tines that are played one after the other, as layers for a mix."""
    return [(start + gap * i, gain, tine(note, bright, ring)) for i, note in enumerate(notes)]


@sound(1, -20)
def chest_open():
    return mix((0, 1, crack("wood")), (0.08, 0.35, creak(0.4, 420, 35, 80)),
               *run(0.34, 0.07, 0.5, [D5, FS5, A5, D6], 0.6, 0.7))


@sound(1, -20)
def gold_open():
    return mix(
        (0, 1, strike("iron", 1.4)),
        (0.08, 0.3, creak(0.5, 420, 30, 80)),
        *run(0.4, 0.08, 0.5, [D5, FS5, A5, D6, FS6, A6], 0.6, 0.9),
        *[(0.5 + 0.07 * i, 0.15, coin()) for i in range(7)],
    )


@sound(2, -29)
def gold_idle():
    """Gold that rattles in a closed chest."""
    rattle = [(0.08 * i + uniform(0, 0.02), 0.5, tap(uniform(280, 420), 0.1)) for i in range(4)]
    return mix(*rattle, (0.1, 0.3, coin()))


@sound(1, -23)
def gold_gone():
    return mix((0, 1, puff(200, 2500, 0.03, 0.4, -4)), (0, 0.6, thump(180, 70, 0.15)),
               *run(0.08, 0.06, 0.25, [A6, D6, A5], 0.4, 0.4))
