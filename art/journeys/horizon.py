"""The evening sky and the distant hills, which are only seen from the lookout."""
from random import Random

from kit import *
from scenery.catalogue import model


@model("sky", occlusion=.01, ground=False)
def sky(m):
    """Builds a backdrop for the sky, 260 m wide and 70 m high, orange below and violet above."""
    def fade(point):
        height = min(1, max(0, point.z / 52))
        if height < .5:
            return mix("#FFD9A8", "#F49AA0", height * 2)
        return mix("#F49AA0", "#7C6FB8", height * 2 - 1)
    m.lift = 1
    m.box(260, .5, 70, "#FFFFFF", bevel=0, cuts=14, paint=fade)


@model("ridge_1", occlusion=.6, seed=3)
@model("ridge_2", occlusion=.6, seed=8)
def ridge(m, seed):
    """Builds 40 m of hills."""
    random = Random(seed)
    for i in range(7):
        size = random.uniform(4, 8)
        m.rock((size * 1.3, 4, size * .8), "#8A5F8C", seed=seed + i, points=14, bevel=.3, top="#D99AA0",
               at=place((i - 3) * 6, random.uniform(-2, 2)))
