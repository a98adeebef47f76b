"""The map's music: a waltz in D major, 105 beats per minute."""
from music.drums import SHAKER
from music.notes import Note, above, melody
from music.stage import Piece, ornamented

CHORDS = "D D G D  Bm G Em A | D D G D  Bm G A D | G G D D  Em Em A A | D D G D  Bm G A D"

TUNE = """
A4 1 D5 2 | E5 1 F#5 2 | G5 1.5 F#5 .5 E5 1 | D5 3 | D5 1 F#5 2 | E5 1 D5 2 | B4 1 E5 1 G5 1 | E5 3 |
A4 1 D5 2 | E5 1 F#5 2 | G5 1.5 F#5 .5 E5 1 | A5 3 | B5 1 A5 1 F#5 1 | G5 1 E5 1 D5 1 | E5 1 C#5 1 E5 1 | D5 3 |
B5 2 A5 1 | G5 3 | A5 2 F#5 1 | D5 3 | G5 2.5 F#5 .5 | E5 1 G5 1 B5 1 | A5 3 | E5 2 C#5 1 |
A4 1 D5 2 | E5 1 F#5 2 | G5 1.5 F#5 .5 E5 1 | A5 3 | B5 1 A5 1 F#5 1 | G5 1 E5 1 D5 1 | E5 1 C#5 1 E5 1 | D5 3"""


def harp(piece):
    """Returns a harp that plays up the chord and half way down again."""
    return [
        Note(bar * 3 + i / 2, pitch, 1.4, 66 - 3 * i)
        for bar, (low, middle, high) in enumerate(piece.voices)
        for i, pitch in enumerate((above(43, piece.chords[bar][0]), low, middle, high, middle, low))
    ]


def world_map():
    piece = Piece(105, 3, CHORDS, (52, 71))
    tune = melody(TUNE, 3)
    below = [note._replace(pitch=note.pitch - 12) for note in tune]
    roots = [Note(bar * 3, above(36, piece.chords[bar][0]), 2.2, 78) for bar in piece.bars]
    chords = [Note(bar * 3, pitch, 3.1, 60) for bar in piece.bars if bar >= 8 for pitch in piece.voices[bar]]
    shaker = [Note(half / 2, SHAKER, 0.2, (62, 36, 48, 40, 52, 36)[half % 6]) for half in range(piece.length * 2)]

    piece.part("music_map", "recorder", ornamented(tune, piece.length), -21.5, 0.1, 0.45, 200, 9000, 1.5, 0.01, 0.02)
    piece.part("music_map", "lute", below, -24, -0.15, 0.3, 90, 9000, air=1)
    piece.part("music_map", "harp", harp(piece), -23.5, -0.3, 0.35, 70, 9000, air=2)
    piece.part("music_map", "pizzicato", roots, -26, 0, 0.3, 40, 3000)
    piece.part("music_map", "strings", chords, -28.5, 0, 0.5, 160, 3500, early=0.16)
    piece.part("music_map", "drums", shaker, -37, 0.4, 0.2, 1500, 9000)
    return piece.finished()
