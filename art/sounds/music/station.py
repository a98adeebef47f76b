"""The station's music: B minor, 60 beats per minute, with a cello, dripping water and something that ticks."""
from music.drums import TICK
from music.notes import Note, above, melody
from music.stage import Piece

CHORDS = "Bm G Em F#m  Bm D Em F#sus | G D Em Bm  G A Em F#m"

TUNE = """
F#3 1 B3 1.5 C#4 .5 D4 1 | E4 1 D4 .5 C#4 .5 B3 2 | B3 1 E4 1.5 D4 .5 B3 1 | C#4 3 r 1 |
D4 1 F#4 1.5 E4 .5 D4 1 | A3 1 D4 .5 E4 .5 F#4 2 | E4 1 D4 .5 B3 .5 G3 2 | F#3 3 r 1 |
B3 4 | A3 4 | G3 2 B3 2 | F#3 4 | B3 2 D4 2 | E4 3 C#4 1 | B3 4 | C#4 3 r 1"""

DROPS = """
r 2.5 F#5 .5 r 1 | r 1 D6 .5 r 2.5 | r 3 B5 .5 r .5 | r 1.5 A5 .5 r .5 F#5 .5 r 1 |
r 2.5 B5 .5 r 1 | r 1 A5 .5 r 2.5 | r 3 E5 .5 r .5 | r 1.5 F#5 .5 r .5 B5 .5 r 1 |
r 1 D6 .5 B5 .5 r 2 | r 1 A5 .5 F#5 .5 r 2 | r 1 B5 .5 E5 .5 r 2 | r 1 D6 .5 B5 .5 r 2 |
r 1 D6 .5 B5 .5 r 2 | r 1 E5 .5 A5 .5 r 2 | r 1 B5 .5 E5 .5 r 2 | r 2.5 A5 .5 r 1"""


def echoes(notes):
    """Returns the drops and three softer echoes of each."""
    return [Note(start + 0.75 * i, pitch, 0.5, 74 * 0.6**i) for start, pitch, _, _ in notes for i in range(4)]


def station():
    piece = Piece(60, 4, CHORDS, (47, 66))
    chords = [Note(bar * 4, pitch, 4.15, 60) for bar in piece.bars for pitch in piece.voices[bar]]
    roots = [Note(bar * 4, above(35, piece.chords[bar][0]), 4.1, 62) for bar in piece.bars]
    ticks = [Note(beat, TICK + beat % 2, 0.2, (40, 28, 34, 28)[beat % 4]) for beat in range(piece.length)]

    piece.part("music_station", "cello", melody(TUNE, 4), -20, -0.1, 0.5, 60, 6000, 1, 0.015, 0.12)
    piece.part("music_station", "strings", chords, -24.5, 0.05, 0.6, 90, 3000, early=0.16)
    piece.part("music_station", "cello", roots, -25.5, 0, 0.4, 45, 1500, early=0.12)
    piece.part("music_station", "vibes", echoes(melody(DROPS, 4)), -27, 0.35, 0.7, 250, 8000, air=2)
    piece.part("music_station", "drums", ticks, -38, -0.45, 0.8, 300, 3000, loose=0.002)
    return piece.finished()
