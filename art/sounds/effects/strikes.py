"""Tools and fists that hit wood, stone, iron, sand and plants."""
import numpy as np
from numpy.random import uniform

from catalogue import add, sound
from materials import crumbs, puff, struck, tap, thump, tine
from waves import mix


# The partials of each material, how strong they are and how long they ring, and how much they vary from strike to
# strike.
BODIES = dict(
    wood=([150, 238, 392, 640, 1010], [0.8, 1, 0.65, 0.4, 0.2], [0.34, 0.3, 0.22, 0.15, 0.09], 0.03),
    stone=([330, 610, 1080, 1720, 2500], [0.8, 1, 0.55, 0.2, 0.07], [0.18, 0.16, 0.12, 0.08, 0.05], 0.05),
    iron=([262, 419, 873, 1398, 2210], [0.7, 1, 0.6, 0.3, 0.1], [0.6, 0.5, 0.36, 0.2, 0.1], 0.012),
)


def strike(material, weight=1.0):
    """Returns a strike: a click, a ringing body, and crumbs that fall. Heavier things sound lower."""
    partials, gains, rings, stray = BODIES[material]
    body = struck(np.array(partials) * uniform(0.94, 1.06) / weight**0.35, gains, rings, stray)
    if material == "wood":
        return mix(
            (0, 0.35, puff(400, 4500, 0.0005, 0.02)),
            (0, 0.8, body),
            (0, 0.8, thump(120, 68, 0.1)),
            (0.03, 0.12, crumbs(0.12, 5, 900, 2200)),
        )
    if material == "stone":
        return mix(
            (0, 0.4, puff(600, 3600, 0.0005, 0.04)),
            (0, 0.75, body),
            (0, 0.8, thump(130, 75, 0.09)),
            (0.02, 0.16, crumbs(0.2, 9, 700, 2000, 0.02)),
        )
    return mix((0, 0.35, puff(600, 5000, 0.0004, 0.015)), (0, 0.6, body), (0, 0.8, thump(125, 70, 0.09)))


SPLINTERS = dict(wood=(350, 1500), stone=(600, 1900), iron=(500, 1700))
PIECES = dict(wood=(260, 1300, 0.1), stone=(380, 1900, 0.055), iron=(400, 1500, 0.4))


def crack(material):
    return mix((0, 1, strike(material, 1.3)), (0.012, 0.5, crumbs(0.16, 16, *SPLINTERS[material], 0.04, 1.3)))


def breaking(material):
    return mix(
        (0, 1, strike(material, 1.7)),
        (0, 1.1, thump(100, 46, 0.3)),
        (0.03, 0.55, crumbs(0.75, 22, *PIECES[material])),
        (0.02, 0.5, puff(200, 2200, 0.05, 0.7, -5)),
    )


for material in ("wood", "stone", "iron"):
    add(f"hit_{material}", 4, -21, lambda m=material: strike(m))
    add(f"crack_{material}", 3, -20, lambda m=material: crack(m))
    add(f"break_{material}", 3, -21, lambda m=material: breaking(m))


@sound(3, -23)
def hit_sand():
    return mix((0, 1, puff(160, 2600, 0.004, 0.16, -5)), (0, 0.7, thump(95, 55, 0.1)),
               (0.02, 0.1, crumbs(0.25, 14, 900, 2400, 0.014)))


@sound(3, -25)
def hit_plant():
    return mix((0, 0.6, puff(400, 2600, 0.01, 0.12, -5)), (0.02, 0.5, tap(420, 0.1)),
               (0.05, 0.2, crumbs(0.12, 8, 700, 1900, 0.018)))


@sound(3, -18)
def hit_super():
    return mix((0, 1, strike("stone", 1.6)), (0, 1, thump(90, 42, 0.25)), (0, 0.25, tine(293.66, 0.4, 0.5)))


@sound(2, -26)
def refuse():
    """A sound that says no: wrong tool, full bag or locked door."""
    return mix((0, 1, tap(190, 0.17)), (0.1, 0.8, tap(160, 0.2)))
