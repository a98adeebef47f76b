"""The list of all effects. A function marked with `sound` is one: its name is the file's name.

    @sound(3, -30)
    def swing():            # swing_1.ogg, swing_2.ogg, swing_3.ogg; never the same, because the dice fall differently
        ...

Where the variations differ on purpose, a list of what tells them apart stands in place of their number.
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
    """`lufs` is the loudness of the file's loudest 0.4 s: sources play it at full volume."""
    SOUNDS[name] = Sound(recipe, [()] * variations if isinstance(variations, int) else [(v,) for v in variations], lufs)


def sound(variations, lufs):
    def keep(recipe):
        add(recipe.__name__, variations, lufs, recipe)
        return recipe

    return keep


def files(name):
    """The names of a sound's files."""
    count = len(SOUNDS[name].variations)
    return [name] if count == 1 else [f"{name}_{i + 1}" for i in range(count)]


def is_loop(name):
    return name.startswith(("amb_", "music_")) or name.endswith("_loop")


def record(name, variation):
    """One finished clip: trimmed, with soft ends, at its loudness and under the ceiling."""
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
