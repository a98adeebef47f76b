"""Gates, doors and locks, and the lattice that has to be broken."""
from numpy.random import uniform

from catalogue import sound
from effects.strikes import strike
from materials import creak, crumbs, puff, struck, tap, thump
from waves import mix


@sound(1, -18)
def gate_open():
    """A blow, two halves of a gate that turn and hit the wall, and running sand."""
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


@sound(2, -24)
def lock_open():
    """A key that turns, and a bolt that slides back."""
    return mix(
        *[(0.07 * i, 0.6, tap(uniform(900, 1050), 0.03, 1.5)) for i in range(3)],
        (0.3, 1, struck([310, 560, 980], [1, 0.6, 0.3], [0.16, 0.12, 0.08])),
        (0.3, 0.6, thump(130, 80, 0.08)),
    )


@sound(1, -17)
def lattice_fall():
    """An iron lattice that groans, leans and crashes onto the paving. Its last bars go on ringing."""
    return mix(
        (0, 0.5, creak(0.9, 190, 16, 70)),
        (0.1, 0.25, creak(0.8, 410, 20, 60)),
        (0.9, 1.1, strike("iron", 2.6)),
        (0.9, 1.3, thump(78, 36, 0.5)),
        *[(0.95 + 0.9 * i**1.4 / 14, 0.8 - 0.06 * i, strike("iron", uniform(1, 2))) for i in range(1, 9)],
        (0.92, 0.5, puff(160, 1800, 0.06, 1.1, -5)),
        (1, 0.15, crumbs(1.2, 30, 700, 2000, 0.03)),
    )
