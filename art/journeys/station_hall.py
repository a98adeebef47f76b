"""The station's hall, with glass under iron ribs and a clock that has stopped at ten past ten."""
from math import atan2, cos, degrees, pi, sin

from kit import *
from scenery.catalogue import around, model
from scenery.houses import arch, lantern, window

PLUM, PLUM_LIGHT = "#5E3F7A", "#9A78BE"
NIGHT, NIGHT_LIGHT = "#3F4A78", "#7C8BC4"
RUST, RUST_LIGHT = "#9A4A3C", "#D98468"
GLOW, GLOW_LIGHT = "#FFB93F", "#FFF3B8"


def clock(m, radius, at, hours=315, minutes=70):
    with m.inside(at @ place(rx=90)):
        m.lathe([(radius * .9, -.1), (radius * 1.12, -.08), (radius * 1.12, .1), (radius * .95, .14), (0, .12)],
                GOLD_DARK, sides=20, top=GOLD)
        m.lift = .9
        m.cylinder(radius * .92, .05, "#FFE9B0", sides=20, bevel=0, top="#FFF8DF", at=place(z=.1))
        m.lift = 0
        for angle in around(12):
            m.box(.05, radius * .16, .02, "#5B3557", bevel=0, at=place(rz=angle) @ place(0, radius * .76, .155))
        for angle, long in ((hours, .46), (minutes, .68)):
            m.box(.07, radius * long, .03, "#5B3557", bevel=.01, at=place(rz=angle) @ place(0, radius * long / 2, .165))


@model("station_hall", occlusion=1.4)
def station_hall(m):
    """Builds a hall of 10 x 5 m: three glass arches under a vault of iron ribs, and a leaning clock tower."""
    width, depth, height = 8.4, 4.4, 3.0
    m.box(width, depth, height, "#C9A0A4", bevel=.12, cuts=3, top="#F6DEDA")
    m.box(width + .3, depth + .3, .28, TRIM, bevel=.08, at=place(z=height - .14))
    for i, x in enumerate((-2.75, 0, 2.75)):
        with m.inside(place(x, -depth / 2 - .02)):
            m.slab(arch(2.1, 2.6), .24, "#B48AA0", bevel=.05, top=TRIM)
            m.lift = .75
            m.slab(arch(1.74, 2.38), .32, "#F08A3A" if i == 1 else "#5E4A86", bevel=.02,
                   top="#FFE08A" if i == 1 else "#A48AD0")
            m.lift = 0
            for bar in (-.58, 0, .58):
                m.box(.08, .4, 2.1 + .24 * (bar == 0), NIGHT, bevel=.015, top=NIGHT_LIGHT, at=place(bar))
            for z in (.75, 1.5):
                m.box(1.7, .4, .08, NIGHT, bevel=.015, top=NIGHT_LIGHT, at=place(0, 0, z))
    # the vault: glass between the ribs, with some panes missing
    radius = depth / 2 + .1
    for i in range(9):
        x = (i - 4) * width / 8.4
        m.tube([(x, -radius * cos(a), height + .1 + radius * .62 * sin(a)) for a in (pi * k / 8 for k in range(9))], .1,
               NIGHT, sides=6, steps=1, top=NIGHT_LIGHT)
    for i in range(8):
        for k in range(6):
            if (i * 5 + k * 3) % 7 == 0 or i == 5 and k > 3:
                continue
            a = pi * (k + 1) / 8
            b = pi * (k + 1.94) / 8
            y1, z1, y2, z2 = -radius * cos(a), .62 * radius * sin(a), -radius * cos(b), .62 * radius * sin(b)
            m.box(width / 8.4 * .86, ((y2 - y1) ** 2 + (z2 - z1) ** 2) ** .5, .05, "#5AA6C8", bevel=.01, jitter=.06,
                  top="#BFEFF6", at=place((i - 3.5) * width / 8.4, (y1 + y2) / 2, height + .1 + (z1 + z2) / 2,
                                          rx=degrees(atan2(z2 - z1, y2 - y1))))
    with m.inside(place(5.1, .2)):  # the clock tower
        m.box(2.1, 2.1, 5.6, "#C9A0A4", bevel=.1, taper=.94, cuts=3, top="#F6DEDA")
        m.box(2.4, 2.4, .3, TRIM, bevel=.08, at=place(z=5.4))
        clock(m, .78, place(0, -1.04, 4.35))
        m.lathe([(1.5, 5.66), (1.54, 5.78), (.95, 6.4), (.5, 7.1), (.12, 7.8), (0, 7.85)], TEAL_DARK, sides=8,
                top=TEAL_LIGHT, at=place(rz=22.5))
        m.ball(.14, GOLD, segments=8, rings=6, top=GOLD_LIGHT, at=place(z=7.9))
        window(m, place(0, -1.08, 1.4), .6, 1.0)
    # the roof over the platform
    for i in range(12):
        m.box(width / 12 * .97, 1.9, .1, RUST, bevel=.03, jitter=.06, top=RUST_LIGHT if i % 3 else "#E8A088",
              at=place((i - 5.5) * width / 12, -3.05, 2.62, rx=8))
    for i in range(12):
        m.slab([(-.3, 0), (.3, 0), (0, -.3)], .05, (CORAL, TRIM)[i % 2], bevel=0,
               at=place((i - 5.5) * width / 12, -3.99, 2.52))
    for x in (-3.9, -1.35, 1.35, 3.9):
        m.tube([(x, -3.8, 0), (x, -3.8, 2.5)], .1, NIGHT, sides=8, steps=1, top=NIGHT_LIGHT)
        m.lathe([(.2, 0), (.2, .2), (.1, .34)], GOLD_DARK, sides=8, top=GOLD, at=place(x, -3.8))
        lantern(m, place(x, -3.95, 1.75))
