"""The village's music: D mixolydian, 84 beats per minute. It consists of six layers, and the tree's level decides
how many are heard."""
from music.drums import HIGH, LOW, SHAKER, SLAP, TAMBOURINE
from music.notes import Note, above, bass, melody
from music.stage import Piece, ornamented

CHORDS = "D C | D G C D  Bm G Em7 A | D G C D  Bm G C D | Bm F#m G D  Em Bm G A | D G C D  Bm G C D | G Asus"
VAMP, FIRST, SECOND, BRIDGE, LAST = 0, 1, 2, 3, 4

TUNE = """
r 4 | r 4 |
A3 1 D4 1.5 E4 .5 F#4 1 | G4 1 F#4 .5 E4 .5 D4 2 | E4 1 G4 1.5 E4 .5 C4 1 | D4 3 r 1 |
D4 1 F#4 1.5 E4 .5 D4 1 | B3 1 D4 .5 E4 .5 D4 2 | E4 1 G4 .5 F#4 .5 E4 1 B3 1 | A3 3 r 1 |
A3 1 D4 1.5 E4 .5 F#4 1 | G4 1 F#4 .5 E4 .5 D4 2 | E4 1 G4 1.5 A4 .5 G4 1 | F#4 3 r 1 |
F#4 1 B4 1.5 A4 .5 F#4 1 | G4 1.5 F#4 .5 E4 1 D4 1 | C4 1 E4 1.5 D4 .5 C4 1 | D4 3 r 1 |
F#4 3 E4 .5 D4 .5 | C#4 2 E4 1 C#4 1 | D4 1 B3 1 D4 1 G4 1 | F#4 3 r 1 |
G4 3 F#4 .5 E4 .5 | F#4 2 D4 1 B3 1 | D4 1 G4 1.5 F#4 .5 G4 1 | E4 2 C#4 2 |
A3 1 D4 1.5 E4 .5 F#4 1 | G4 1 F#4 .5 E4 .5 D4 2 | E4 1 G4 1.5 A4 .5 G4 1 | F#4 3 r 1 |
F#4 1 B4 1.5 A4 .5 F#4 1 | G4 1.5 F#4 .5 E4 1 D4 1 | C4 1 E4 1.5 D4 .5 C4 1 | D4 3 r 1 |
r 4 | r 4"""

ANSWER = """
r 4 | r 4 |
r 4 | r 4 | r 4 | r 1 F#5 .5 G5 .5 A5 2 | r 4 | r 4 | r 4 | r 1 C#5 .5 D5 .5 E5 2 |
A5 2 F#5 2 | B5 3 A5 1 | G5 3 r 1 | A5 1.5 B5 .5 A5 2 | F#5 2 D5 2 | D5 2 G5 2 | E5 2 G5 2 | F#5 3 r 1 |
r 1 B5 1 A5 1 F#5 1 | A5 3 r 1 | B5 2 G5 2 | r 1 F#5 1 A5 1 D6 1 | r 1 B5 1 G5 1 E5 1 | F#5 2 B5 2 | B5 3 A5 1 | A5 3 r 1 |
A5 2 F#5 2 | B5 3 A5 1 | G5 3 r 1 | A5 1.5 B5 .5 A5 2 | F#5 2 D5 2 | D5 2 G5 2 | E5 2 G5 2 | F#5 3 r 1 |
r 4 | r 4"""


def verse(bar):
    return VAMP if bar < 2 or bar > 33 else 1 + (bar - 2) // 8


def thumb(piece, tune):
    """Returns the lute's own accompaniment: bass notes, and a string of the chord wherever the tune leaves room."""
    busy = {int(note.start * 2) for note in tune}
    notes = []
    for bar, (chord, voices) in enumerate(zip(piece.chords, piece.voices)):
        start = bar * 4
        notes += [Note(start, above(40, chord[0]), 2.5, 66), Note(start + 2, above(45, chord[2]), 1.8, 54)]
        if verse(bar) == VAMP:
            notes += [Note(start + at, voices[i], 1.2, 60) for at, i in ((1, 0), (1.5, 1), (2.5, 2), (3, 1), (3.5, 0))]
        else:
            notes += [Note(start + at, voices[i], 1, 46)
                      for at, i in ((1.5, 0), (3.5, 1)) if int((start + at) * 2) not in busy]
    return notes


# For each verse, the beats at which a voice of the chord is plucked.
RIPPLES = {
    VAMP: ((0.5, 0), (1, 2), (1.5, 1), (2, 2), (2.5, 0), (3, 2), (3.5, 1)),
    FIRST: ((1.5, 0), (2, 1), (2.5, 2), (3.5, 1)),
    SECOND: ((0.5, 0), (1, 1), (1.5, 2), (2.5, 1), (3, 2), (3.5, 0)),
    BRIDGE: ((0, 2), (1, 1), (2, 0), (3, 1)),
    LAST: ((0.5, 0), (1.5, 1), (2.5, 2), (3.5, 1)),
}


def ripples(piece):
    return [
        Note(bar * 4 + at, piece.voices[bar][voice] + 12, 1, 62 if i else 72)
        for bar in piece.bars
        if verse(bar) != FIRST or bar % 2
        for i, (at, voice) in enumerate(RIPPLES[verse(bar)])
    ]


def hand_drum(piece):
    notes = []
    for bar in piece.bars:
        if verse(bar) == BRIDGE:
            strokes = [(0, LOW, 74), (2.5, HIGH, 56), (3, LOW, 50)]
        else:
            strokes = [(0, LOW, 82), (1.5, HIGH, 64), (3, HIGH, 70)]
            strokes += [(2.5, SLAP, 46)] * (verse(bar) in (SECOND, LAST)) + [(2, LOW, 42)] * (bar % 2)
        if bar % 8 == 1 and bar > 1:
            strokes += [(3.25, SLAP, 46), (3.5, HIGH, 58), (3.75, HIGH, 66)]
        elif bar % 4 == 1:
            strokes += [(3.5, SLAP, 50)]
        notes += [Note(bar * 4 + at, drum, 0.4, strength) for at, drum, strength in strokes]
    return notes


def shaker(piece):
    """Returns the shaker on every half beat, with a stronger second one. In the bridge only that one is played."""
    halves = [half for half in range(piece.length * 2) if verse(half // 8) != BRIDGE or half % 2]
    return [Note(half / 2, SHAKER, 0.2, (44, 62)[half % 2] + 8 * (half % 8 == 3)) for half in halves]


def sweeps(piece):
    """Returns the dulcimer, which runs up the chord before each new line."""
    return [
        Note(bar * 4 + i / 4, above(74 + 4 * i, piece.chords[bar][i % 3]), 1, 54 + 4 * i)
        for bar in piece.bars
        if bar % 4 == 1
        for i in range(5)
    ]


def home():
    piece = Piece(84, 4, CHORDS)
    tune = melody(TUNE, 4)

    piece.part("music_home_0", "lute", ornamented(tune, piece.length), -20, -0.12, 0.28, 90, 9000, air=1)
    piece.part("music_home_0", "lute", thumb(piece, tune), -25.5, -0.12, 0.28, 70, 7000)

    high = [note._replace(pitch=note.pitch + 24, strength=84) for note in tune if verse(int(note.start) // 4) == LAST]
    piece.part("music_home_1", "kalimba", ripples(piece), -26.5, 0.35, 0.35, 180, 9000, air=0.6)
    piece.part("music_home_1", "kalimba", high, -26, 0.2, 0.35, 180, 9000, air=0.6)

    piece.part("music_home_2", "drums", hand_drum(piece), -25, 0.1, 0.22, 50, 6000, air=0.5)
    piece.part("music_home_2", "drums", shaker(piece), -37.5, -0.4, 0.2, 1500, 8000, loose=0.004)

    answer = [note._replace(strength=72) for note in melody(ANSWER, 4)]
    piece.part("music_home_3", "flute", answer, -25, 0.22, 0.45, 200, 9000, air=0.7, loose=0.012, early=0.03)

    chords = [Note(bar * 4, pitch, 4.1, 62) for bar in piece.bars for pitch in piece.voices[bar]]
    piece.part("music_home_4", "strings", chords, -27.5, -0.05, 0.5, 160, 3500, early=0.16)
    piece.part("music_home_4", "bass", bass(piece.chords), -26, 0, 0.08, 45, 2500, air=1)

    song = [Note(bar * 4, pitch + 12, 3.9, 60)
            for bar in piece.bars if verse(bar) >= BRIDGE for pitch in piece.voices[bar][:2]]
    bells = [(1, 52), (3, 58), (3.5, 36)]
    bells = [Note(bar * 4 + at, TAMBOURINE, 0.2, strength)
             for bar in piece.bars if verse(bar) != BRIDGE for at, strength in bells]
    piece.part("music_home_5", "singers", song, -28, 0.05, 0.55, 200, 4000, early=0.04)
    piece.part("music_home_5", "dulcimer", sweeps(piece), -30, 0.45, 0.4, 250, 7000)
    piece.part("music_home_5", "drums", bells, -39, -0.3, 0.25, 800, 8000)
    return piece.finished()
