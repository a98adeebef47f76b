"""The shape kit. Every model in the game is made of seven simple shapes that may intersect.

    from kit import Model, place

    m = Model("crate")
    m.box(.8, .8, .7, WOOD, at=place(z=.1), jitter=.05)
    m.save("assets/models")

Lengths are in metres and z points up. Models stand on z = 0. People, animals and tools face -y, buildings +y.
"""
from .colour import *
from .model import Model
from .space import place
