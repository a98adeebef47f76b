"""The ranch's music: G major, 105 beats per minute, with a banjo and with boots on a wooden porch."""
from music.notes import Note, bass, melody
from music.stage import Piece, ornamented

CHORDS = "G G C G  Em C D G | G G C G  Em C D G | C G C G  Em Am D D7 | G G C G  Em C D G"

TUNE = """
D4 1 G4 1 B4 1.5 A4 .5 | G4 1 E4 1 D4 2 | E4 1 G4 1 C5 1.5 B4 .5 | B4 3 r 1 |
B4 1 G4 1 E4 1.5 G4 .5 | E4 1 G4 .5 A4 .5 G4 2 | A4 1 F#4 1 D4 1 E4 .5 F#4 .5 | G4 3 r 1 |
D4 1 G4 1 B4 1.5 A4 .5 | G4 1 E4 1 D4 2 | E4 1 G4 1 C5 1.5 B4 .5 | D5 3 r 1 |
B4 1 G4 1 E4 1.5 G4 .5 | E4 1 G4 .5 A4 .5 G4 2 | A4 1 F#4 1 D4 1 E4 .5 F#4 .5 | G4 3 r 1 |
E5 1.5 D5 .5 C5 1 G4 1 | D5 1.5 B4 .5 G4 2 | E5 1 D5 .5 C5 .5 E5 1 G5 1 | D5 3 r 1 |
B4 1 E5 1.5 D5 .5 B4 1 | C5 1 E5 1.5 C5 .5 A4 1 | D5 1 A4 1 F#4 1 A4 1 | C5 2 A4 2 |
D4 1 G4 1 B4 1.5 A4 .5 | G4 1 E4 1 D4 2 | E4 1 G4 1 C5 1.5 B4 .5 | D5 3 r 1 |
B4 1 G4 1 E4 1.5 G4 .5 | E4 1 G4 .5 A4 .5 G4 2 | A4 1 F#4 1 D4 1 E4 .5 F#4 .5 | G4 3 r 1"""

FAR_AWAY = """
r 4 | r 4 | r 4 | r 1 D5 1 E5 1 D5 1 | r 4 | r 4 | r 4 | r 1 B4 1 D5 2 |
B4 4 | B4 2 D5 2 | E5 4 | B4 4 | G4 4 | G4 2 E5 2 | D5 4 | D5 3 r 1 |
r 4 | r 4 | r 4 | r 1 B4 1 D5 1 G5 1 | r 4 | r 4 | r 4 | r 4 |
B4 4 | B4 2 D5 2 | E5 4 | B4 4 | G4 4 | G4 2 E5 2 | D5 4 | D5 3 r 1"""

WIDE, NARROW = 1, 2


def roll(piece, tune):
    """Returns the banjo's accompaniment, which fills the pauses of the tune."""
    busy = {int(note.start * 2) for note in tune}
    return [
        Note(bar * 4 + i / 2, piece.voices[bar][voice], 0.5, 52 if i % 3 else 60)
        for bar in piece.bars
        for i, voice in enumerate((0, 1, 2, 0, 1, 2, 0, 2))
        if bar * 8 + i not in busy
    ]


def boots(piece):
    notes = []
    for bar in piece.bars:
        steps = [(0, WIDE, 84), (1, NARROW, 70), (1.5, NARROW, 44), (2, WIDE, 74), (3, NARROW, 76)]
        steps += [(2.5, WIDE, 46)] * (bar % 2) + [(3.5, NARROW, 56), (3.75, WIDE, 48)] * (bar % 4 == 3)
        notes += [Note(bar * 4 + at, plank, 0.3, strength) for at, plank, strength in steps]
    return notes


def ranch():
    piece = Piece(105, 4, CHORDS, (55, 72))
    tune = melody(TUNE, 4)
    far = [note._replace(strength=66) for note in melody(FAR_AWAY, 4)]

    piece.part("music_ranch", "banjo", ornamented(tune, piece.length), -20.5, -0.1, 0.22, 120, 6000)
    piece.part("music_ranch", "banjo", roll(piece, tune), -26.5, 0.25, 0.22, 150, 5000)
    piece.part("music_ranch", "bass", bass(piece.chords), -25, 0, 0.08, 45, 2500, air=1)
    piece.part("music_ranch", "boards", boots(piece), -26, 0.12, 0.2, 60, 5000)
    piece.part("music_ranch", "recorder", far, -27, 0.35, 0.7, 250, 5000, loose=0.014, early=0.03)
    return piece.finished()
