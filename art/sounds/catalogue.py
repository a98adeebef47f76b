"""The list of all sound effects. A function marked with `sound` makes one, and gives the file its name.

    @sound(3, -30)
    def swing():            # swing_1.ogg, swing_2.ogg and swing_3.ogg, each with other random numbers
        ...

Instead of a number of variations, `sound` also takes a list. The function is then called with one value after the
other.
"""
from typing import Callable, NamedTuple

import numpy as np

from loudness import loudest, round_peaks
from waves import band, samples


class Sound(NamedTuple):
    recipe: Callable
    variations: list
    lufs: float


SOUNDS = {}


def add(name, variations, lufs, recipe):
    """Adds an effect. `lufs` is the loudness of its loudest 0.4 s, because the game plays the file at full volume."""
    SOUNDS[name] = Sound(recipe, [()] * variations if isinstance(variations, int) else [(v,) for v in variations], lufs)


def sound(variations, lufs):
    def keep(recipe):
        add(recipe.__name__, variations, lufs, recipe)
        return recipe

    return keep


def files(name):
    """Returns the names of a sound's files."""
    count = len(SOUNDS[name].variations)
    return [name] if count == 1 else [f"{name}_{i + 1}" for i in range(count)]


def is_loop(name):
    return name.startswith(("amb_", "music_")) or name.endswith("_loop")


def record(name, variation):
    """Returns a finished clip. It is trimmed, its ends are soft, and it has the wanted loudness without too high
    peaks."""
    recipe, variations, lufs = SOUNDS[name]
    np.random.seed([*name.encode(), variation])
    x = recipe(*variations[variation])
    if not is_loop(name):
        x = trim(band(x, 35, 9000, 1))
    for _ in range(3):
        x = round_peaks(x * 10 ** ((lufs - loudest(x)) / 20))
    return x


def trim(x):
    size = np.abs(np.atleast_2d(x)).max(0)
    heard = np.nonzero(size > size.max() * 10 ** (-52 / 20))[0]
    x = x[..., max(0, heard[0] - 24) : heard[-1] + 1]
    x[..., :24] *= np.linspace(0, 1, 24)
    end = min(x.shape[-1] // 3, samples(0.04))
    x[..., -end:] *= np.cos(np.linspace(0, np.pi / 2, end)) ** 2
    return x
