"""The village's second piece: G major, in slow bars of six beats. It has the same six layers as the first."""
from music.drums import HIGH, LOW, SHAKER, SLAP, TAMBOURINE
from music.notes import Note, above, melody
from music.stage import Piece, ornamented

BEATS = 6
CHORDS = "G D | G C G D  Em C Am D | G C G D  Em C D G | Em Bm C G  Am Em C D | G C G D  Em C D G | C Dsus"
VAMP, FIRST, SECOND, BRIDGE, LAST = 0, 1, 2, 3, 4

TUNE = """
r 6 | r 6 |
D4 1 G4 2 A4 1 B4 2 | G4 2 E4 1 G4 3 | D4 1 G4 2 A4 1 B4 2 | A4 5 r 1 |
B4 2 A4 1 G4 2 E4 1 | G4 2 E4 1 C4 3 | E4 1 A4 2 G4 1 E4 2 | F#4 2 E4 1 D4 2 r 1 |
D4 1 G4 2 A4 1 B4 2 | C5 2 B4 1 G4 3 | B4 1 D5 2 B4 1 G4 2 | A4 5 r 1 |
B4 2 A4 1 G4 2 E4 1 | G4 1 A4 2 G4 1 E4 2 | D4 1 F#4 2 A4 1 F#4 2 | G4 5 r 1 |
E5 3 D5 2 B4 1 | D5 3 B4 3 | C5 2 B4 1 G4 2 E4 1 | D4 2 G4 1 B4 2 r 1 |
A4 2 C5 1 E5 3 | D5 2 B4 1 G4 3 | E4 1 G4 2 E4 1 C5 2 | A4 3 F#4 2 r 1 |
D4 1 G4 2 A4 1 B4 2 | C5 2 B4 1 G4 3 | B4 1 D5 2 B4 1 G4 2 | A4 5 r 1 |
B4 2 A4 1 G4 2 E4 1 | G4 1 A4 2 G4 1 E4 2 | D4 1 F#4 2 A4 1 F#4 2 | G4 5 r 1 |
r 6 | r 6"""

ANSWER = """
r 6 | r 6 |
r 6 | r 6 | r 6 | r 2 F#5 1 A5 3 | r 6 | r 6 | r 6 | r 3 A5 1 F#5 2 |
B5 3 G5 3 | E5 3 G5 3 | B5 6 | F#5 3 A5 2 r 1 | G5 3 B5 3 | E5 3 C5 3 | A5 3 F#5 3 | B5 5 r 1 |
r 3 G5 3 | F#5 6 | E5 3 G5 3 | B5 5 r 1 | r 3 C6 3 | B5 6 | G5 3 E5 3 | F#5 5 r 1 |
B5 3 G5 3 | E5 3 G5 3 | B5 6 | F#5 3 A5 2 r 1 | G5 3 B5 3 | E5 3 C5 3 | A5 3 F#5 3 | B5 5 r 1 |
r 6 | r 6"""


def verse(bar):
    return VAMP if bar < 2 or bar > 33 else 1 + (bar - 2) // 8


def thumb(piece, tune):
    """Returns the lute's accompaniment: the root and the fifth in turn, and strings of the chord wherever the tune
    leaves room."""
    busy = {int(note.start) for note in tune}
    notes = []
    for bar, (chord, voices) in enumerate(zip(piece.chords, piece.voices)):
        start = bar * BEATS
        notes += [Note(start, above(40, chord[0]), 3, 68), Note(start + 3, above(45, chord[2]), 2.6, 56)]
        strings = (1, 0), (2, 1), (4, 2), (5, 1)
        notes += [Note(start + at, voices[i], 1.6, 56 if verse(bar) == VAMP else 44)
                  for at, i in strings if start + at not in busy]
    return notes


# For each verse, the beats at which a voice of the chord is plucked.
RIPPLES = {
    VAMP: ((0, 0), (1, 1), (2, 2), (3, 1), (4, 2), (5, 1)),
    FIRST: ((3, 0), (4, 1), (5, 2)),
    SECOND: ((1, 2), (2, 1), (4, 2), (5, 0)),
    BRIDGE: ((0, 2), (2, 1), (3, 0), (5, 1)),
    LAST: ((1, 0), (2, 2), (3, 1), (4, 2), (5, 0)),
}


def ripples(piece):
    return [
        Note(bar * BEATS + at, piece.voices[bar][voice] + 12, 1.5, 62 if i else 70)
        for bar in piece.bars
        if verse(bar) != FIRST or bar % 2
        for i, (at, voice) in enumerate(RIPPLES[verse(bar)])
    ]


def hand_drum(piece):
    notes = []
    for bar in piece.bars:
        strokes = [(0, LOW, 76), (3, HIGH, 58)]
        if verse(bar) != BRIDGE:
            strokes += [(2, HIGH, 44), (5, HIGH, 52)] + [(4, SLAP, 40)] * (bar % 2)
        if bar % 8 == 1 and bar > 1:
            strokes += [(4, HIGH, 56), (4.5, SLAP, 46), (5.5, HIGH, 62)]
        notes += [Note(bar * BEATS + at, drum, 0.5, strength) for at, drum, strength in strokes]
    return notes


def shaker(piece):
    strengths = (56, 34, 42, 60, 34, 46)
    return [
        Note(beat, SHAKER, 0.4, strengths[beat % BEATS])
        for beat in range(piece.length) if verse(beat // BEATS) != BRIDGE or beat % 3 == 0
    ]


def bass(piece):
    """Returns one long bass note for each bar, and a step from the fifth before each new line."""
    notes = [Note(bar * BEATS, above(31, chord[0]), 4.6, 80) for bar, chord in enumerate(piece.chords)]
    return notes + [Note(bar * BEATS + 5, above(31, piece.chords[bar][2]), 0.8, 60)
                    for bar in piece.bars if bar % 4 == 1]


def sweeps(piece):
    """Returns the dulcimer, which runs down the chord before each new line."""
    return [
        Note(bar * BEATS + 3 + i / 2, above(90 - 4 * i, piece.chords[bar][-i % 3]), 1.5, 62 - 4 * i)
        for bar in piece.bars
        if bar % 4 == 1
        for i in range(5)
    ]


def shade():
    piece = Piece(190, BEATS, CHORDS, (50, 69))
    tune = melody(TUNE, BEATS)

    piece.part("music_shade_0", "lute", ornamented(tune, piece.length, 3), -20.7, -0.12, 0.32, 90, 9000, air=1, loose=0.01)
    piece.part("music_shade_0", "lute", thumb(piece, tune), -25.7, -0.12, 0.32, 70, 7000, loose=0.01)

    high = [note._replace(pitch=note.pitch + 12, strength=80)
            for note in tune if verse(int(note.start) // BEATS) == LAST]
    piece.part("music_shade_1", "kalimba", ripples(piece), -26.5, 0.35, 0.38, 180, 9000, air=0.6)
    piece.part("music_shade_1", "kalimba", high, -26, 0.2, 0.38, 180, 9000, air=0.6)

    piece.part("music_shade_2", "drums", hand_drum(piece), -25.3, 0.1, 0.25, 50, 6000, air=0.5)
    piece.part("music_shade_2", "drums", shaker(piece), -38, -0.4, 0.2, 1500, 8000, loose=0.004)

    answer = [note._replace(strength=70) for note in melody(ANSWER, BEATS)]
    piece.part("music_shade_3", "flute", answer, -25.5, 0.22, 0.5, 200, 9000, air=0.7, loose=0.012, early=0.03)

    chords = [Note(bar * BEATS, pitch, BEATS + 0.2, 60) for bar in piece.bars for pitch in piece.voices[bar]]
    piece.part("music_shade_4", "strings", chords, -27.5, -0.05, 0.5, 160, 3500, early=0.16)
    piece.part("music_shade_4", "bass", bass(piece), -26, 0, 0.08, 45, 2500, air=1)

    song = [Note(bar * BEATS, pitch + 12, BEATS - 0.2, 58)
            for bar in piece.bars if verse(bar) >= BRIDGE for pitch in piece.voices[bar][:2]]
    bells = [Note(bar * BEATS + 3, TAMBOURINE, 0.3, 50) for bar in piece.bars if verse(bar) != BRIDGE]
    piece.part("music_shade_5", "singers", song, -28, 0.05, 0.55, 200, 4000, early=0.04)
    piece.part("music_shade_5", "dulcimer", sweeps(piece), -30, 0.45, 0.4, 250, 7000)
    piece.part("music_shade_5", "drums", bells, -39, -0.3, 0.25, 800, 8000)
    return piece.finished()
