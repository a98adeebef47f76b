"""Short pieces for happy moments. Most of them are built from A D E F#, the first notes of the village's music."""
from catalogue import sound
from loudness import loudest
from music.drums import HIGH, LOW, SHAKER
from music.instruments import play
from music.notes import Note, pitch
from music.stage import HALL, stand
from waves import echo, mix

LEVELS = dict(kalimba=0, celesta=0, lute=-3, flute=-7, strings=-8, drums=-9, bass=-8, singers=-8, dulcimer=-9)
PLACES = dict(kalimba=0.1, lute=-0.15, flute=0.2)


def perform(hall=0.22, **parts):
    layers = []
    for instrument, notes in parts.items():
        x = stand(play(instrument, notes), PLACES.get(instrument, 0), 70, 9000, 1 if instrument == "lute" else 0.5)
        layers.append((0, 10 ** ((LEVELS[instrument] - loudest(x)) / 20), echo(x, HALL, hall)))
    return mix(*layers)


def line(*notes):
    """Returns notes, which are given as (start in seconds, name, length, strength)."""
    return [Note(start, pitch(name), length, strength) for start, name, length, strength in notes]


def strum(start, names, length, strength, gap=0.015):
    """Returns a chord whose strings are played one after the other."""
    return line(*((start + gap * i, name, length, strength) for i, name in enumerate(names.split())))


def beat(drum, *strokes):
    return [Note(start, drum, 0.3, strength) for start, strength in strokes]


@sound(1, -18)
def jingle_tada():
    """A building is finished."""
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
    """The player gets a reward of the story."""
    return perform(
        hall=0.35,
        lute=strum(0, "D3 A3 D4", 1.5, 84, 0.02),
        kalimba=line((0.18, "A4", 0.6, 84), (0.36, "D5", 0.6, 88), (0.54, "E5", 0.5, 90), (0.72, "F#5", 1.4, 104)),
        strings=strum(0.1, "D4 F#4 A4", 1.6, 65, 0),
    )


@sound(1, -19)
def jingle_plan():
    """The hero finds a plan."""
    return perform(
        celesta=line((0, "A4", 0.4, 70), (0.12, "D5", 0.4, 76), (0.24, "E5", 0.4, 78), (0.48, "A5", 1, 90)),
        lute=strum(0.48, "D3 A3 E4", 1, 74, 0.03),
    )


@sound(1, -19)
def jingle_guest():
    """A villager moves into the village."""
    return perform(
        hall=0.3,
        lute=strum(0, "G2 D3 B3", 0.7, 80, 0.025) + strum(0.72, "D3 A3 D4 F#4", 1.5, 86, 0.025),
        kalimba=line((0, "B4", 0.4, 84), (0.24, "D5", 0.4, 88), (0.48, "E5", 0.4, 88), (0.72, "F#5", 1.4, 102), (0.72, "A5", 1.4, 84)),
        flute=line((0.72, "D5", 1.1, 66)),
    )


@sound(1, -18)
def jingle_depart():
    """The hero sets out on a journey."""
    return perform(
        lute=strum(0, "D3 A3", 0.4, 84) + strum(0.36, "D3 A3 D4", 0.4, 80) + strum(0.72, "G2 D3 B3 G4", 1.4, 90),
        kalimba=line((0, "A4", 0.4, 86), (0.18, "D5", 0.4, 90), (0.36, "E5", 0.4, 90), (0.54, "F#5", 0.4, 94), (0.72, "B5", 1.2, 104)),
        drums=[
            *beat(LOW, (0, 84), (0.36, 70), (0.72, 92)),
            *beat(HIGH, (0.18, 60), (0.54, 72)),
            *beat(SHAKER, (0.09, 50), (0.27, 56), (0.72, 90)),
        ],
    )


@sound(1, -18)
def jingle_return():
    """The hero comes home. It is the tune of setting out, backwards."""
    return perform(
        hall=0.3,
        lute=strum(0, "G2 D3 B3", 0.7, 80, 0.03) + strum(0.72, "D3 A3 D4", 1.6, 86, 0.03),
        kalimba=line((0, "B5", 0.4, 94), (0.24, "F#5", 0.4, 88), (0.48, "E5", 0.4, 86), (0.72, "D5", 1.4, 100), (0.72, "F#5", 1.4, 76)),
        strings=strum(0.6, "A3 D4 F#4", 1.5, 62, 0),
    )


@sound(1, -19)
def jingle_light():
    """Far away, somebody answers with a lamp, three times."""
    flash = lambda start, *pitches: [(start + 0.05 * i, pitch, 1.6, 96 - 8 * i) for i, pitch in enumerate(pitches)]
    return perform(
        hall=0.7,
        kalimba=line(*flash(0, "A5", "D6"), *flash(1.33, "B5", "E6"), *flash(2.67, "D6", "F#6", "A6")),
        strings=line((0, "D4", 4.6, 50), (1.33, "A4", 3.3, 54), (2.67, "F#5", 2.2, 60)),
    )
