"""Fanfares for the old tree. Each of its levels has a tune of its own, and adds the instrument that also joins the
village's music at that level."""
from catalogue import sound
from music.drums import HIGH, LOW, SHAKER, SLAP, TAMBOURINE
from music.jingles import beat, perform
from music.notes import Note, above, harmony, melody, voices

BEAT = 60 / 84  # the same tempo as the village's music
BEATS = 2

# (chords, tune, answer of the flute)
TREE = [
    ("D G C D", "A4 .5 D5 .75 E5 .25 F#5 .5 | G5 .5 F#5 .25 E5 .25 D5 1 | E5 .5 G5 .75 A5 .75 | F#5 2", ""),
    ("D C G D", "A4 .5 D5 .5 F#5 .5 A5 .5 | G5 .75 E5 .25 G5 .5 E5 .5 | D5 .5 G5 .75 B5 .75 | A5 2", ""),
    (
        "Bm G C D",
        "D5 .5 F#5 .75 E5 .25 D5 .5 | B4 .5 D5 .5 E5 .5 G5 .5 | E5 .5 G5 .75 C6 .75 | A5 2",
        "F#5 1 B5 1 | B5 1.5 A5 .5 | G5 2 | F#5 2",
    ),
    (
        "D G Em A D",
        "A4 .5 D5 .75 E5 .25 F#5 .5 | B5 .75 A5 .25 G5 .5 D5 .5 | G5 1 E5 1 | E5 .5 A5 .5 C#6 1 | D6 2",
        "r 2 | D5 2 | B5 2 | A5 2 | F#5 2",
    ),
    (
        "D G Bm A G D",
        "D5 .5 F#5 .5 A5 .5 D6 .5 | B5 .75 A5 .25 G5 1 | F#5 .5 B5 .75 A5 .25 F#5 .5 | E5 .5 A5 .5 C#6 1 | D6 1 B5 1 | A5 2",
        "A5 2 | D6 2 | D6 2 | E6 2 | G5 2 | F#5 2",
    ),
]


def played(notes, strength, early=0.0):
    """Converts notes from beats to seconds."""
    return [Note(max(start * BEAT - early, 0), pitch, length * BEAT, strength) for start, pitch, length, _ in notes]


def held(bars, pitches, strength, early=0.0):
    """Returns one chord for each bar. The last chord lasts longer."""
    last = len(bars) - 1
    return played([Note(BEATS * i, pitch, 4 if i == last else BEATS)
                   for i in range(last + 1) for pitch in pitches(i)], strength, early)


@sound(list(enumerate(TREE)), -19)
def fanfare_tree(score):
    level, (chords, tune, answer) = score
    bars = harmony(chords)
    sung, end = voices(bars), (len(bars) - 1) * BEATS * BEAT
    strings = lambda i: (above(38, bars[i][0]), above(45, bars[i][2]), *sung[i][1:])
    parts = dict(
        lute=[note._replace(start=note.start + 0.03 * (i % 4)) for i, note in enumerate(held(bars, strings, 86))],
        kalimba=played(melody(tune, BEATS), 94) + [Note(end, 74, 2, 88), Note(end + BEAT / 2, 86, 2, 84)],
        strings=held(bars, lambda i: sung[i], 64 if level < 3 else 92, 0.1),
        drums=[
            *beat(LOW, *((end - at * BEAT, 90 - 10 * at) for at in (0, 0.75, 1.5, 2))),
            *beat(SHAKER, (end, 100)),
            *beat(TAMBOURINE, (end, 60)),
        ],
    )
    if level >= 1:
        strokes = (0, LOW, 88), (0.5, HIGH, 66), (0.75, SLAP, 52), (1, LOW, 70), (1.5, HIGH, 74)
        parts["drums"] += [
            Note((BEATS * i + at) * BEAT, drum, 0.3, strength)
            for i in range(len(bars) - 1) for at, drum, strength in strokes
        ]
    if level >= 2:
        parts["flute"] = played(melody(answer, BEATS), 88)
    if level >= 3:
        parts["bass"] = held(bars, lambda i: [above(33, bars[i][0])], 92)
    if level >= 4:
        parts["singers"] = held(bars, lambda i: [pitch + 12 for pitch in sung[i][:2]], 78, 0.05)
        parts["dulcimer"] = [Note(end - 0.5 + 0.1 * i, above(69 + 4 * i, (2, 6, 9)[i % 3]), 1, 70) for i in range(6)]
    return perform(hall=0.35, **parts)


# The end of the story uses the first line of the village's music. It is slower here and comes to a real end.
END = (
    "D G C D Bm G Em A D G D",
    "A4 1 D5 1.5 E5 .5 F#5 1 | G5 1 F#5 .5 E5 .5 D5 2 | E5 1 G5 1.5 E5 .5 C5 1 | D5 4 | F#5 1 B5 1.5 A5 .5 F#5 1 | G5 1.5 F#5 .5 E5 1 D5 1 | "
    "B4 1 E5 1.5 F#5 .5 G5 1 | E5 2 C#5 2 | A4 1 D5 1.5 E5 .5 F#5 1 | B5 1.5 A5 .5 G5 2 | F#5 4",
)


# The game plays this as music, which is 8 dB softer than effects.
@sound(1, -12)
def fanfare_end():
    bars, tune = harmony(END[0]), melody(END[1], 4)
    sung, slower = voices(bars), 1.12
    notes = lambda pitches, strength, early=0: [
        Note(max(i * 4 * BEAT * slower - early, 0), pitch, (6 if i == len(bars) - 1 else 4) * BEAT * slower,
             strength + 2 * i)
        for i in range(len(bars))
        for pitch in pitches(i)
    ]
    lead = lambda strength, up=0: [
        Note(start * BEAT * slower, pitch + up, length * BEAT * slower, strength) for start, pitch, length, _ in tune
    ]
    arpeggio = [
        Note((4 * i + at) * BEAT * slower, sung[i][voice] + 12, 1.2, 62)
        for i in range(len(bars) - 1)
        for at, voice in ((0.5, 0), (1, 1), (1.5, 2), (2.5, 1), (3, 2), (3.5, 0))
    ]
    return perform(
        hall=0.4,
        lute=[*lead(82, -12), *notes(lambda i: [above(38, bars[i][0]), above(45, bars[i][2])], 62)],
        kalimba=[*arpeggio, *[note for note in lead(90) if note.start > 15 * BEAT * slower]],
        strings=notes(lambda i: sung[i] if i > 3 else sung[i][:2], 56, 0.1),
        bass=notes(lambda i: [above(33, bars[i][0])] if i > 3 else [], 70),
        flute=[note for note in lead(78) if note.start > 31 * BEAT * slower],
        singers=notes(lambda i: [pitch + 12 for pitch in sung[i][:2]] if i > 7 else [], 60, 0.05),
    )
