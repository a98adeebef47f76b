"""What tells the places of the journeys apart with closed eyes."""
import numpy as np
from numpy.random import uniform

from catalogue import sound
from effects.places import far
from materials import (
    A4, A5, A6, B5, B6, D5, D6, E5, E6, FS5, FS6, creak, crumbs, puff, struck, tap, thump, tine, whoosh)
from waves import around, band, clock, course, fade, mix, noise, phase, swell


@sound(3, -32)
def cow_bell():
    """The cow has long gone; her bell hangs in the wind."""
    body = [554.4, 830, 1245, 1870]
    strokes = [(start, gain, struck(body, [1, 0.7, 0.35, 0.15], [0.5, 0.35, 0.2, 0.1], 0.01)) for start,
               gain in ((0, 1), (uniform(0.3, 0.45), 0.55), (uniform(0.8, 1), 0.3))]
    return far(mix(*strokes), 0.35)


@sound(4, -32)
def boards():
    """An old barn in the wind."""
    return far(mix((0, 1, creak(uniform(0.6, 1.1), uniform(240, 380), 14, uniform(26, 44))),
                   (0.1, 0.25, puff(200, 900, 0.2, 0.4))), 0.3)


@sound(1, -31)
def mill_loop():
    """One turn of the big wheel: it squeaks once, and its rod goes up and down three times."""
    squeak = band(np.sin(phase(900 + 260 * np.sin(np.pi * course(0.5)))) * np.sin(np.pi * course(0.5)) ** 2, 500, 2200)
    strokes = [(1.5 * i, 0.7, mix((0, 1, tap(210, 0.12)), (0.06, 0.5, thump(90, 60, 0.12)),
                                  (0.5, 0.4, tap(290, 0.08)))) for i in range(3)]
    return 0.035 * noise(4.5, 200, 1100, -4) * swell(4.5, 0.5, 1, 3) + around(4.5,
                                                                              [(0.9, 0.4, squeak),
                                                                               (1.1, 0.3,
                                                                                creak(0.7, 420, 12, 24)), *strokes])


@sound(1, -31)
def steam_loop():
    """An engine that waits: a slow breath, and drops on hot iron."""
    breath = [(1.5 * i, 1, puff(250, 1700, 0.18, 0.75, -4)) for i in range(4)]
    hisses = [(uniform(0, 6), uniform(0.1, 0.3), puff(1200, 3200, 0.01, 0.2)) for _ in range(7)]
    return 0.05 * noise(6, 80, 700, -5) + around(6, [*breath, *hisses])


@sound(1, -20)
def train_whistle():
    """Three pipes in D, once short and once long."""
    def pipes(seconds):
        u, t = course(seconds), clock(seconds)
        bend = 1 - 0.05 * np.exp(-t * 14) - 0.03 * np.clip((u - 0.85) / 0.15, 0, 1)
        tone = sum(gain * np.sin(phase(f * bend * (1 + 0.004 * np.sin(2 * np.pi * 6 * t)))) for f,
                   gain in ((587.33, 1), (739.99, 0.8), (880, 0.7), (1174.66, 0.15)))
        shape = np.clip(t / 0.05, 0, 1) * np.clip((seconds - t) / 0.12, 0, 1)
        return (tone + 0.25 * band(noise(seconds), 500, 2600)) * shape
    return far(mix((0, 0.8, pipes(0.35)), (0.55, 1, pipes(1.3))), 0.45)


@sound(1, -34)
def clock_loop():
    """The only thing at the station that is on time."""
    return around(4, [(i, 1 - 0.25 * (i % 2), mix((0, 1, tap((520, 410)[i % 2], 0.05)),
                                                  (0.012, 0.4, tap(1100, 0.02)))) for i in range(4)])


@sound(3, -33)
def lamp_flicker():
    """A faulty lamp hums and flickers."""
    hum = np.sin(phase(np.full(len(clock(0.7)), 118.0)))
    flicker = np.clip(np.sin(2 * np.pi * clock(0.7) * uniform(9, 14)) * 3, 0, 1)
    return mix((0, 0.5, band(hum * flicker * fade(0.7, 0.02, 1.2), 90, 900)),
               *[(uniform(0, 0.5), uniform(0.3, 1), tap(uniform(1200, 1900), 0.015)) for _ in range(5)])


@sound(2, -25)
def silo_groans():
    """Iron that leans a little further."""
    return mix((0, 1, creak(1.3, 150, 10, 30)), (0.2, 0.7, whoosh(1.2, 240, 120, 90)), (0.9, 0.8, thump(80, 45, 0.4)))


@sound(4, -27)
def lamp_on():
    """A switch, and gas that catches fire with a soft note."""
    note = struck([uniform(0.998, 1.002) * 587.33, 880, 1174.66], [0.5, 0.3, 0.12], [0.45, 0.35, 0.2], 0.02)
    return mix((0, 0.7, tap(uniform(900, 1200), 0.02)), (0.05, 0.6, puff(300, 1500, 0.04, 0.25)), (0.06, 0.8, note))


@sound(3, -25)
def heart_beat():
    """Something very old that is still alive."""
    stroke = mix((0, 1, thump(92, 58, 0.22)), (0, 0.25, struck([146.83, 293.66, 440], [0.5, 0.4, 0.2],
                                                               [0.7, 0.6, 0.4], 0.03)))
    return mix((0, 1, stroke), (uniform(0.27, 0.29), 0.6, stroke))


@sound(3, -24)
def wagon_knock():
    """Somebody is in there, and he has manners."""
    return far(mix(*[(i * uniform(0.19, 0.23), 1 - 0.1 * i,
                      mix((0, 1, thump(190, 120, 0.09)), (0, 0.5, tap(420, 0.04)))) for i in range(3)]), 0.25)


@sound(1, -22)
def signal_swings():
    """Wires are pulled through old wheels, the arm falls into its place, and a bell answers."""
    ratchet = [(0.09 * i, 0.5, tap(uniform(700, 950), 0.03)) for i in range(9)]
    return mix(*ratchet, (0, 0.5, creak(0.8, 320, 16, 34)), (0.9, 1, thump(170, 110, 0.14)),
               (0.95, 0.7, struck([880, 1760, 2349.3], [0.6, 0.3, 0.15], [0.9, 0.6, 0.3], 0.01)))


@sound(1, -27)
def handcar_loop():
    """Four wheels over the gaps of the rails, and a lever that lacks oil."""
    gaps = [(start, 0.7, mix((0, 1, tap(240, 0.05)), (0.11, 0.8, tap(260, 0.05)))) for start in (0.1, 0.65, 1.2, 1.75)]
    pumping = [(start, 0.35, creak(0.45, 460, 12, 30)) for start in (0.0, 1.1)]
    return 0.05 * noise(2.2, 90, 600, -4) + around(2.2, [*gaps, *pumping])


@sound(1, -23)
def chest_slides():
    """Down a plank, and onto the ground."""
    return mix((0, 0.8, whoosh(0.7, 300, 700, 260)), (0, 0.5, creak(0.7, 260, 20, 60)),
               (0.68, 1, thump(120, 60, 0.25)), (0.7, 0.4, crumbs(0.3, 8, 900, 2400, 0.02)))


@sound(1, -24)
def carousel_winds():
    """A spring is wound up with a ratchet, gets tighter and tighter, and is let go."""
    times = np.cumsum(np.linspace(0.05, 0.085, 14))
    clicks = [(t, 0.6, mix((0, 1, tap(620 + 22 * i, 0.035)), (0.01, 0.5, tap(1500 + 40 * i, 0.02)))) for i,
              t in enumerate(times)]
    return mix((0, 0.25, creak(1, 300, 18, 44)), *clicks,
               (1.05, 0.8, struck([880, 1760, 2349.3], [0.6, 0.3, 0.15], [0.7, 0.4, 0.2], 0.01)))


@sound(1, -22)
def carousel_loop():
    """A music box in three-four time, and the boards that turn with it."""
    beat, tune = 0.33, [FS6, A6, B6, A6, FS6, D6, E6, FS6, A6, B6, A6, FS6, E6, D6, E6, FS6, D6, None,
                        FS6, A6, B6, A6, FS6, D6, E6, D6, B5, A5, B5, D6, E6, FS6, E6, D6, None, None]
    bars = [(D5, FS5, A5), (D5, FS5, A5), (E5, A5, B5), (D5, FS5, A5), (B5 / 2, D5, FS5), (A4, E5, A5)] * 2
    melody = [(i * beat, 0.8, tine(note, 1.3, 1.1)) for i, note in enumerate(tune) if note]
    below = [((3 * i + k) * beat, (0.55, 0.28, 0.28)[k], tine(note / 2 if k == 0 else note, 0.7, 0.8)) for i,
             bar in enumerate(bars) for k, note in enumerate(bar)]
    turning = [(3 * i * beat, 0.12, creak(0.5, 380, 10, 22)) for i in range(0, 12, 3)]
    return around(36 * beat, [*melody, *below, *turning])


@sound(3, -25)
def rocket_rises():
    """A rocket flies up, hissing and whistling."""
    seconds = uniform(0.65, 0.8)
    u = course(seconds)
    whistle = np.sin(phase(uniform(620, 760) * 3 ** u)) * np.sin(np.pi * u ** 0.7) ** 2
    return far(mix((0, 0.7, whoosh(seconds, 500, 2600, 700, 0.5)), (0, 0.3, whistle)), 0.3)


@sound(4, -21)
def rocket_bursts():
    """A rocket bursts high up, and its sparks crackle as they fall."""
    return far(mix((0, 1, thump(uniform(150, 190), 60, 0.3)), (0, 0.6, puff(150, 1400, 0.004, 0.35, -5)),
                   (0.12, 0.4, crumbs(uniform(0.8, 1.1), 30, 700, 1700, 0.025, 1.3))), 0.4)
