"""Tools, food and water in the hands of the hero and the villagers."""
from numpy.random import uniform

from catalogue import sound
from effects.building import knock
from effects.strikes import strike
from materials import A5, D5, FS5, bubble, creak, crumbs, puff, struck, tap, thump, tine, whoosh
from waves import mix


def bubbles(count, start, end, low, high, seconds=0.05, gain=0.25):
    return [(uniform(start, end), gain, bubble(uniform(low, high), seconds)) for _ in range(count)]


@sound(3, -25)
def hammer():
    return knock(0.8)


@sound(3, -29)
def sharpen():
    """A blade that is drawn over a whetstone and goes on ringing."""
    return mix((0, 1, whoosh(0.42, 1300, 2400, 600, 0.5)),
               (0.05, 0.06, struck([1310, 2120], [1, 0.5], [0.4, 0.3], 0.02, 0.15)))


@sound(3, -31)
def broom():
    return whoosh(uniform(0.4, 0.5), 900, 1900, 900, 0.35)


@sound(3, -28)
def wrench():
    """A wrench: its ratchet, then its jaw on iron."""
    clicks = [(0.055 * i, 0.8, tap(900 + 20 * i, 0.042, 1.5)) for i in range(6)]
    return mix(*clicks, (0.4, 1, struck([520, 910, 1480], [1, 0.6, 0.2], [0.14, 0.1, 0.06], 0.03)))


@sound(3, -26)
def pump():
    """A hand pump: the lever, its stop, and a gush of water."""
    return mix(
        (0, 0.25, creak(0.35, 380, 30, 60)),
        (0.3, 0.8, tap(210, 0.2)),
        (0.32, 0.8, puff(250, 1600, 0.08, 0.5, -5)),
        *bubbles(14, 0.35, 0.85, 350, 900),
    )


@sound(3, -29)
def watering():
    return mix((0, 1, whoosh(1.8, 1100, 1500, 900, 0.4)), *bubbles(60, 0.1, 1.6, 600, 1700, 0.02, 0.22))


@sound(3, -29)
def cooking():
    """A simmering pot and a stirring spoon."""
    spoon = [(uniform(0.2, 0.5), 0.5, tap(430, 0.14)), (uniform(0.8, 1.1), 0.4, tap(470, 0.14))]
    return mix(*bubbles(22, 0, 1.3, 220, 620, 0.06, 0.4), *spoon)


@sound(3, -29)
def eat():
    bites = [(0.27 * i + uniform(0, 0.03), 0.9, crumbs(0.08, 9, 450, 1500, 0.024, 1)) for i in range(3)]
    return mix(*bites, *[(0.27 * i, 0.4, puff(250, 1500, 0.01, 0.05)) for i in range(3)])


@sound(3, -28)
def drink():
    gulps = [(0.28 * i, 0.8, bubble(300 + 25 * i, 0.08)) for i in range(3)]
    return mix(*gulps, *[(0.28 * i + 0.03, 0.25, puff(300, 1200, 0.01, 0.05)) for i in range(3)])


@sound(3, -28)
def harvest():
    """A harvest: leaves, a snapping stalk, and the fruit that falls into a basket."""
    return mix(
        (0, 0.5, puff(500, 3000, 0.05, 0.2, -4)),
        (0.16, 0.7, crumbs(0.06, 8, 600, 1900, 0.02, 1)),
        (0.17, 0.5, tap(380, 0.06)),
        (0.42, 0.7, thump(190, 120, 0.06)),
        (0.43, 0.25, crumbs(0.1, 6, 400, 1100, 0.03, 1)),
    )


@sound(1, -27)
def spyglass():
    """A telescope's three brass tubes, pulled out one after the other."""
    return mix(
        *[
            (
                0.17 * i,
                0.9,
                mix(
                    (0, 0.4, whoosh(0.12, 900 + 200 * i, 1500 + 200 * i, 500)),
                    (0.1, 0.7, struck([780 + 90 * i, 1290, 2050], [1, 0.5, 0.15], [0.12, 0.08, 0.05])),
                ),
            )
            for i in range(3)
        ]
    )


@sound(1, -24)
def climb():
    """Quick steps up a ladder."""
    return mix(*[(0.25 * i + uniform(0, 0.03), 1 - 0.1 * (i % 2), strike("wood", 1.2 - 0.07 * i)) for i in range(5)])


@sound([1, 0.94, 1.12, 1.06], -25)
def drum(tight):
    """A flat hand on a drum."""
    return mix((0, 1, thump(190 * tight, 110 * tight, 0.2)),
               (0, 0.35, struck([294 * tight, 467 * tight], [1, 0.5], [0.12, 0.07], 0.02)), (0, 0.4,
                                                                                             puff(300, 1800, 0.001,
                                                                                                  0.03)))


@sound([(293.66, D5), (369.99, FS5), (440, A5)], -27)
def grow(notes):
    """A growing plant."""
    low, high = notes
    return mix((0, 0.8, bubble(low, 0.12)), (0.05, 0.35, puff(700, 3000, 0.03, 0.15)),
               (0.1, 0.3, tine(high, 0.3, 0.35)))
