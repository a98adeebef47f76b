"""The hero's own sounds: steps, clothes, blows and a little voice."""
from numpy.random import uniform

from catalogue import sound
from effects.strikes import strike
from effects.work import bubbles
from materials import puff, tap, thump, whoosh
from voice import Speaker, speak
from waves import mix


@sound(6, -31)
def step_sand():
    return mix(
        (0, 0.8, puff(180, 1800, 0.008, 0.07, -5)),
        (uniform(0.05, 0.075), 0.55, puff(400, 2800, 0.012, 0.09, -4)),
        (0, 0.35, thump(85, 60, 0.05)),
    )


@sound(6, -31)
def step_stone():
    return mix(
        (0, 0.7, tap(uniform(210, 260), 0.1)),
        (0, 0.35, puff(500, 2800, 0.001, 0.02)),
        (0, 0.5, thump(110, 70, 0.04)),
        (0.05, 0.15, puff(600, 2500, 0.004, 0.03)),
    )


@sound(4, -15)
def cloth():
    """The rustle of clothes. It is loud here, because the game plays it at a sixteenth of its volume while people
    walk."""
    return whoosh(uniform(0.18, 0.28), 900, 1700, 500)


@sound(3, -30)
def swing():
    return whoosh(uniform(0.2, 0.26), 380, 1100)


@sound(2, -19)
def kick():
    return mix((0, 0.8, whoosh(0.14, 300, 900)), (0.12, 1, strike("wood", 2)), (0.12, 1, thump(95, 45, 0.2)))


@sound(2, -25)
def equip():
    return mix((0, 0.6, whoosh(0.16, 500, 1300, 400)), (0.12, 0.7, tap(520, 0.1)), (0.17, 0.5, tap(1250, 0.1, 1.4)))


@sound(4, -30)
def stroke():
    """One stroke of a swimmer: an arm enters the water, pulls, and drips."""
    return mix(
        (0, 0.5, puff(350, 1500, 0.02, 0.1, -5)),
        (0.04, 0.8, whoosh(0.42, 380, 950, 500, 0.35)),
        *bubbles(9, 0.12, 0.5, 380, 1000, 0.035, 0.3),
    )


@sound(3, -25)
def splash():
    """A person who jumps into the water or climbs out."""
    return mix(
        (0, 0.7, thump(120, 60, 0.1)),
        (0.01, 1, puff(300, 2600, 0.015, 0.35, -4)),
        *bubbles(26, 0.08, 0.8, 320, 1300, 0.04, 0.3),
    )


HERO = Speaker(205, 1.08)


@sound([3, 4, 5], -25)
def hero_hup(rise):
    return speak([("b", "a", "@", rise, -1, 0.15, 1)], HERO)


@sound([10, 7], -21)
def hero_yay(end):
    return speak([("b", "i", "e", 0, 6, 0.14, 0.9), ("", "a", "a", 8, end, 0.42, 1)], HERO)


@sound(3, -29)
def hero_puff():
    """The hero, out of breath."""
    return mix((0, 1, puff(650, 2400, 0.07, 0.16, -4)), (0.02, 0.25, speak([("", "a", "@", -2, -5, 0.2, 0.5)], HERO)))
