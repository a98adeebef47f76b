"""Windows and buttons, made of wooden beads, a few tines and a little cloth."""
from numpy.random import uniform

from catalogue import add, sound
from effects.pickups import coin, run
from materials import A4, A5, B4, B5, D5, D6, E5, FS5, FS6, A6, bead, bubble, crumbs, puff, tap, thump, tine, whoosh
from waves import around, mix, noise

for number, note in enumerate((A5, FS5, D5)):
    add(f"ui_click{number + 1}", 1, -28, lambda note=note: bead(note))


@sound(1, -28)
def ui_select():
    return mix((0, 0.8, bead(FS5)), (0.05, 1, bead(B5)))


@sound(1, -30)
def ui_tab():
    return mix((0, 0.5, whoosh(0.1, 600, 1300, 400)), (0.06, 1, bead(E5)))


# Notes for opening (upwards) and closing (downwards). There are three pairs, because these sounds are heard more often
# than all others.
STEPS = [(A4, D5), (B4, E5), (D5, FS5)]


@sound(STEPS, -26)
def ui_open(notes):
    low, high = notes
    return mix((0, 0.5, whoosh(0.2, 400, 1300, 400)), (0.03, 0.8, bead(low, 0.14)), (0.1, 0.8, tine(high, 0.5, 0.45)))


@sound(STEPS, -28)
def ui_close(notes):
    low, high = notes
    return mix((0, 0.4, whoosh(0.16, 1200, 400, 400)), (0, 0.7, bead(high, 0.14)), (0.08, 0.7, tine(low, 0.3, 0.3)))


@sound(1, -30)
def ui_popup():
    return mix((0, 0.8, bubble(330, 0.07)), (0.03, 0.4, bead(A5)))


@sound(1, -33)
def ui_popdown():
    return thump(420, 240, 0.06)


@sound([D5, FS5, A5, D6], -27)
def ui_step(note):
    return tine(note, 0.6, 0.45)


@sound(1, -24)
def ui_claim():
    return mix(*run(0, 0.08, 0.75, [A5, D6], 0.55, 0.65), (0.05, 0.3, coin()))


@sound(1, -24)
def ui_buy():
    return mix((0, 0.8, tap(240, 0.17)), *[(0.06 + 0.05 * i, 0.35, coin()) for i in range(4)],
               (0.3, 0.6, tine(A5, 0.5, 0.5)))


@sound(1, -27)
def ui_gems():
    return mix(*run(0, 0.06, 0.5, [FS5, A5, B5, D6, FS6, A6], 0.3, 0.4))


@sound(1, -27)
def ui_map_info():
    return mix((0, 0.8, whoosh(0.3, 700, 1800, 900, 0.4)), (0.05, 0.3, crumbs(0.2, 12, 800, 2400, 0.014, 1)),
               (0.25, 0.6, bead(A4, 0.17)))


@sound(1, -29)
def ui_map_edge():
    return mix(*run(0, 0.04, 0.55, [A4, E5], 0.2, 0.7))


@sound(1, -23)
def ui_map_unlock():
    return mix((0, 0.6, whoosh(0.9, 300, 1500, 500, 0.6)), *run(0.25, 0.09, 0.6, [A4, D5, FS5, A5], 0.5, 0.8))


@sound(4, -24)
def ui_map_tile():
    """The hero's piece, which hops to the next field of the map."""
    return mix((0, 1, tap(uniform(250, 300), 0.1)), (0, 0.4, thump(150, 100, 0.05)))


@sound(1, -27)
def ui_map_flight():
    """The camera, which flies over the map."""
    return mix((0, 1, whoosh(1.7, 260, 900, 500, 0.45)), (0.2, 0.3, whoosh(1.3, 1500, 700, 800, 0.4)))


@sound(1, -22)
def ui_gift():
    """A ribbon that is pulled, and a lid that jumps up."""
    return mix(
        (0, 0.5, whoosh(0.25, 700, 1900, 700)),
        (0.22, 0.9, tap(230, 0.15)),
        (0.24, 0.4, puff(500, 2600, 0.01, 0.2, -4)),
        *run(0.26, 0.07, 0.55, [D5, FS5, A5, D6, FS6], 0.5, 0.8),
    )


@sound(1, -27)
def film_start():
    """A film projector that starts: first its lamp, then its reel."""
    frames = [(0.15 + 0.8 * (i / 14) ** 0.7, 0.5, tap(420, 0.03)) for i in range(14)]
    return mix((0, 0.8, tap(200, 0.15)), *frames)


@sound(1, -32)
def film_loop():
    frames = [(i / 16, 0.8 + 0.2 * (i % 4 == 0), tap((400, 440)[i % 2], 0.03)) for i in range(32)]
    return 0.08 * noise(2, 200, 1500, -4) + around(2, frames)
