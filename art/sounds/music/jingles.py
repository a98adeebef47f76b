"""Short pieces for happy moments. They grow from the music's call: A D E F#."""
from catalogue import sound
from loudness import loudest
from music.drums import HIGH, LOW, SHAKER, TAMBOURINE
from music.instruments import play
from music.notes import Note, pitch
from music.stage import HALL, stand
from waves import echo, mix

LEVELS = dict(kalimba=0, celesta=0, lute=-3, flute=-7, strings=-8, drums=-9)
PLACES = dict(kalimba=0.1, lute=-0.15, flute=0.2)


def perform(hall=0.22, **parts):
    layers = []
    for instrument, notes in parts.items():
        x = stand(play(instrument, notes), PLACES.get(instrument, 0), 70, 9000, 1 if instrument == "lute" else 0.5)
        layers.append((0, 10 ** ((LEVELS[instrument] - loudest(x)) / 20), echo(x, HALL, hall)))
    return mix(*layers)


def line(*notes):
    """Notes of (start in seconds, name, length, strength)."""
    return [Note(start, pitch(name), length, strength) for start, name, length, strength in notes]


def strum(start, names, length, strength, gap=0.015):
    """A chord, one string after the other."""
    return line(*((start + gap * i, name, length, strength) for i, name in enumerate(names.split())))


def beat(drum, *strokes):
    return [Note(start, drum, 0.3, strength) for start, strength in strokes]


@sound(1, -18)
def jingle_tada():
    """A building stands."""
    return perform(
        kalimba=line((0, "A4", 0.5, 88), (0.13, "D5", 0.5, 94), (0.26, "F#5", 1.2, 108), (0.26, "D5", 1.2, 70)),
        lute=line((0, "A3", 0.4, 80), (0.13, "D4", 0.4, 84)) + strum(0.26, "D3 A3 D4 F#4", 1.3, 88),
        drums=beat(SHAKER, (0, 60), (0.065, 40), (0.13, 66), (0.195, 44), (0.26, 96)) + beat(LOW, (0.26, 84)),
    )


@sound(1, -19)
def jingle_quest():
    return perform(
        kalimba=line((0, "D5", 0.5, 86), (0.1, "E5", 0.5, 88), (0.2, "A5", 1, 104), (0.2, "F#5", 1, 74)),
        drums=beat(SHAKER, (0.2, 70)),
    )


@sound(1, -19)
def jingle_craft():
    return perform(kalimba=line((0, "A5", 0.4, 84), (0.11, "D6", 0.9, 96)), lute=strum(0.11, "D4 A4", 0.8, 68))


@sound(1, -20)
def jingle_gem():
    return perform(celesta=line((0, "F#5", 0.4, 74), (0.08, "A5", 0.4, 78), (0.16, "D6", 0.8, 88)))


@sound(1, -18)
def jingle_open():
    """A reward of the story."""
    return perform(
        hall=0.35,
        lute=strum(0, "D3 A3 D4", 1.5, 84, 0.02),
        kalimba=line((0.18, "A4", 0.6, 84), (0.36, "D5", 0.6, 88), (0.54, "E5", 0.5, 90), (0.72, "F#5", 1.4, 104)),
        strings=strum(0.1, "D4 F#4 A4", 1.6, 65, 0),
    )


@sound(1, -19)
def fanfare_tree():
    """The tree grows: the first bars of home, and what they were leading to."""
    return perform(
        hall=0.35,
        lute=[
            *strum(0, "D3 A3 F#4", 1.2, 83, 0.03),
            *strum(1.43, "G2 D3 B3", 1.2, 83, 0.03),
            *strum(2.86, "C3 G3 E4", 1.2, 86, 0.03),
            *strum(4.29, "D3 A3 D4 F#4", 2.6, 93, 0.03),
        ],
        kalimba=[
            *line((0, "A4", 0.5, 84), (0.36, "D5", 0.7, 92), (0.89, "E5", 0.3, 84), (1.07, "F#5", 0.4, 94)),
            *line((1.43, "G5", 0.8, 98), (1.79, "F#5", 0.3, 84), (1.96, "E5", 0.3, 84), (2.14, "D5", 0.8, 90)),
            *line((2.86, "E5", 0.5, 92), (3.21, "G5", 0.6, 100), (3.75, "A5", 0.5, 104)),
            *line((4.29, "F#5", 2, 108), (4.29, "A5", 2, 92), (4.65, "D6", 2, 84)),
        ],
        flute=line((1.43, "B5", 1.2, 74), (2.86, "C6", 1.2, 80), (4.29, "D6", 2, 84)),
        strings=[
            *strum(0, "D4 A4", 1.4, 60, 0),
            *strum(1.43, "D4 B4", 1.4, 68, 0),
            *strum(2.86, "E4 C5", 1.4, 78, 0),
            *strum(4.29, "F#4 A4 D5", 2.4, 87, 0),
        ],
        drums=[
            *beat(LOW, (2.86, 70), (3.22, 76), (3.75, 86), (4.29, 104)),
            *beat(HIGH, (3.57, 82), (3.93, 92)),
            *beat(SHAKER, (4.29, 100)),
            *beat(TAMBOURINE, (4.29, 60)),
        ],
    )
