"""The shape kit: everything in the game is made of seven simple shapes that intersect.

    from kit import Model, place

    m = Model("crate")
    m.box(.8, .8, .7, WOOD, at=place(z=.1), jitter=.05)
    m.save("assets/models")

Metres, z up, standing on z = 0. People, animals and tools face -y, buildings +y.
"""
from .colour import *
from .model import Model
from .space import place
