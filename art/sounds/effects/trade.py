"""The market."""
from numpy.random import uniform

from catalogue import sound
from materials import struck
from waves import mix


@sound(2, -24)
def market_bell():
    """A bell that rings when something has been sold."""
    bell = lambda: struck(
        [293.66, 587.33, 698, 880, 1174.66, 1566], [0.3, 1, 0.3, 0.35, 0.4, 0.15], [1.4, 1.1, 0.7, 0.7, 0.5,
                                                                                    0.3], 0.001, 0.0015
    )
    return mix((0, 1, bell()), (uniform(0.22, 0.28), 0.7, bell()))
