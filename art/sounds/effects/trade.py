"""The craft table, the market, and what houses pay."""
from numpy.random import uniform

from catalogue import sound
from effects.pickups import clink, run
from materials import A5, B5, D5, D6, E5, FS5, bead, rasp, struck, tap, thump, tine, whoosh
from waves import mix


@sound(2, -24)
def market_bell():
    """Somebody wants to trade."""
    bell = lambda: struck(
        [293.66, 587.33, 698, 880, 1174.66, 1566], [0.3, 1, 0.3, 0.35, 0.4, 0.15], [1.4, 1.1, 0.7, 0.7, 0.5, 0.3], 0.001, 0.0015
    )
    return mix((0, 1, bell()), (uniform(0.22, 0.28), 0.7, bell()))


@sound(3, -26)
def house_coins():
    """Three coins fall into the bowl at the door."""
    bowl = struck([430, 980, 1620], [1, 0.4, 0.15], [0.25, 0.16, 0.1], 0.05)
    times = [0.11 * i + uniform(0, 0.03) for i in range(3)]
    return mix(*[(at, 0.6, clink()) for at in times], *[(at, 0.5, bowl) for at in times])


@sound(2, -25)
def craft_start():
    """The plan is smoothed out, a tool is taken up, the first stroke."""
    return mix(
        (0, 0.5, whoosh(0.2, 900, 1700, 600)), (0.17, 0.7, tap(420, 0.12)), (0.28, 0.8, rasp(0.28, 1300)), (0.58, 0.5, tap(250, 0.16))
    )


@sound([(D5, A5), (E5, B5), (FS5, A5)], -27)
def craft_tick(notes):
    """One more piece lies on the table."""
    return mix((0, 0.9, tap(300, 0.12)), (0.02, 0.6, bead(notes[0])), (0.09, 0.7, tine(notes[1], 0.5, 0.4)))


@sound(3, -25)
def craft_collect():
    """From the table into the bag."""
    wood = lambda: struck([310, 520, 850], [1, 0.6, 0.25], [0.14, 0.1, 0.07], 0.08)
    return mix(
        (0, 0.5, whoosh(0.16, 500, 1200, 400)),
        *[(0.08 + 0.07 * i, 0.7, wood()) for i in range(3)],
        (0.3, 0.6, thump(150, 95, 0.07)),
        *run(0.3, 0.07, 0.5, [A5, D6], 0.5, 0.5)
    )
