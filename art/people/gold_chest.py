"""A living chest that is full of gold. It has a skeleton and clips like an animal."""
from scenery.resources import DEPTH, GOLDEN, HEIGHT, chest_body, chest_lid

from kit import place

from .animals import Animal
from .clip import Clip, at, hit
from .clips.moves import wave

BONES = {"body": (None, (0, 0, 0)), "lid": ("body", (0, HEIGHT + .01, -DEPTH / 2))}
SHUT = dict(body=(0, 0, 0, 0, 0, 0), lid=(0, 0, 0))

AFK = Clip("afk", 60, motion=lambda t, pose: dict(body=(0, 0, 0), lid=(-1 - wave(t), 0, 0)))

# hops, while the gold lifts its lid
IDLE = Clip("idle", 60,
    at(0, **SHUT), at(8, body=(0, 0, 0, 0, 0, 0)), at(13, body=(-4, 0, 7, 0, .20, 0), lid=(-20, 0, 0)),
    hit(18, body=(0, 0, 0, 0, 0, 0), lid=(0, 0, 0)), at(23, body=(3, 0, -7, 0, .13, 0), lid=(-14, 0, 0)),
    hit(28, body=(0, 0, 0, 0, 0, 0), lid=(0, 0, 0)), at(40, **SHUT),
    motion=lambda t, pose: dict(lid=(pose["lid"][0] - 2 - 2 * wave(4 * t), 0, 0)), events={"PlayGoldenChestIdle": 16})

OPEN = Clip("open", 30,
    at(0, **SHUT), at(5, body=(6, 0, 0, 0, 0, 0), lid=(0, 0, 0)),
    at(11, body=(-9, 0, 0, 0, .22, 0), lid=(-132, 0, 0)), hit(17, body=(0, 0, 0, 0, 0, 0), lid=(-104, 0, 0)),
    at(23, lid=(-118, 0, 0)), at(30, body=(0, 0, 0, 0, 0, 0), lid=(-112, 0, 0)),
    loop=False, events={"PlayGoldenChestOpen": 5})


def gold_chest():
    chest = Animal("gold_chest", BONES, [AFK, IDLE, OPEN])
    chest.bone = "body"
    chest_body(chest, **GOLDEN)
    chest.bone = "lid"
    with chest.inside(place(0, DEPTH / 2, HEIGHT + .01)):
        chest_lid(chest, **GOLDEN)
    return chest
