"""The feast's music: D major, 126 beats per minute, for dancing."""
from music.drums import HIGH, LOW, SHAKER, SLAP, TAMBOURINE
from music.notes import Note, bass, melody
from music.stage import Piece, ornamented

CHORDS = "D G D A  D G A D | Bm G Em A  Bm G A D | D G D A  D G A D"

TUNE = """
D5 .5 E5 .5 F#5 1 A5 1 F#5 1 | G5 .5 F#5 .5 E5 1 D5 2 | A4 .5 D5 .5 E5 .5 F#5 .5 D5 1 A4 1 | E5 3 r 1 |
D5 .5 E5 .5 F#5 1 A5 1 F#5 1 | B5 .5 A5 .5 G5 1 D5 2 | E5 .5 F#5 .5 G5 .5 E5 .5 C#5 1 E5 1 | D5 3 r 1 |
F#5 1.5 E5 .5 D5 1 B4 1 | D5 1 G5 1.5 F#5 .5 G5 1 | E5 1 G5 1 B5 1.5 G5 .5 | A5 3 r 1 |
F#5 1.5 E5 .5 D5 1 B4 1 | D5 1 G5 1.5 F#5 .5 G5 1 | E5 .5 F#5 .5 G5 .5 A5 .5 G5 .5 E5 .5 C#5 1 | D5 3 r 1 |
D5 .5 E5 .5 F#5 1 A5 1 F#5 1 | G5 .5 F#5 .5 E5 1 D5 2 | A4 .5 D5 .5 E5 .5 F#5 .5 D5 1 A4 1 | E5 3 r 1 |
D5 .5 E5 .5 F#5 1 A5 1 F#5 1 | B5 .5 A5 .5 G5 1 D5 2 | E5 .5 F#5 .5 G5 .5 E5 .5 C#5 1 E5 1 | D5 3 r 1"""


def strums(piece):
    """Returns strummed chords: down on the beat, up between two beats."""
    strokes = (0, 66), (1, 58), (1.5, 44), (2, 62), (2.5, 42), (3, 58), (3.5, 46)
    return [
        Note(bar * 4 + at + 0.02 * i, pitch, 0.5, strength)
        for bar in piece.bars
        for at, strength in strokes
        for i, pitch in enumerate(piece.voices[bar])
    ]


def drums(piece):
    notes = []
    for bar in piece.bars:
        strokes = [(0, LOW, 88), (0.75, HIGH, 58), (1, HIGH, 74), (2, LOW, 80), (2.5, LOW, 54), (3, HIGH, 78)]
        strokes += [(3.5, SLAP, 60), (3.75, SLAP, 52)] * (bar % 2) + [(1.5, SLAP, 46)] * (bar % 4 == 3)
        notes += [Note(bar * 4 + at, drum, 0.3, strength) for at, drum, strength in strokes]
    return notes


def feast():
    piece = Piece(126, 4, CHORDS, (57, 74))
    tune = melody(TUNE, 4)
    low = [note._replace(pitch=note.pitch - 12) for note in tune]
    claps = [Note(bar * 4 + beat, TAMBOURINE, 0.2, strength)
             for bar in piece.bars for beat, strength in ((1, 62), (3, 68))]
    shaker = [Note(half / 2, SHAKER, 0.2, (46, 34)[half % 2]) for half in range(piece.length * 2)]
    boots = [Note(bar * 4 + beat, plank, 0.3, 70) for bar in piece.bars for beat, plank in ((0, 1), (2, 1), (3, 2))]
    song = [Note(bar * 4, pitch + 12, 3.9, 62)
            for bar in piece.bars if 8 <= bar < 16 for pitch in piece.voices[bar][:2]]

    piece.part("music_feast", "flute", ornamented(tune, piece.length), -21, 0.15, 0.3, 200, 9000, air=0.7, early=0.03)
    piece.part("music_feast", "lute", low, -22.5, -0.2, 0.25, 90, 9000, air=1)
    piece.part("music_feast", "banjo", strums(piece), -27, 0.35, 0.25, 150, 5000)
    piece.part("music_feast", "bass", bass(piece.chords), -25, 0, 0.08, 45, 2500, air=1)
    piece.part("music_feast", "drums", drums(piece), -24, 0, 0.2, 50, 6000, air=0.5)
    piece.part("music_feast", "drums", claps + shaker, -36, -0.35, 0.22, 1200, 8000)
    piece.part("music_feast", "boards", boots, -28, 0.1, 0.25, 60, 5000)
    piece.part("music_feast", "singers", song, -28, -0.1, 0.5, 200, 4000, early=0.04)
    return piece.finished()
