"""Mixes the instruments of a piece. They play with small human errors, stand at different places in the same hall,
and have a measured loudness."""
import numpy as np
from numpy.random import normal

from loudness import average, duck_peaks, round_peaks
from music.instruments import play
from music.notes import Note, harmony, neighbour, voices
from waves import RATE, band, echo, fold, room

HALL = room(1.7, 5200, 0.018, 5)


def stand(x, side, low=None, high=None, air=0):
    """Puts a sound at a place between left (-1) and right (1). `air` makes high tones louder, which some soft
    samples lack."""
    x = band(x + air * band(x, 2800, None, 1), low, high)
    middle, width = x.mean(0), (x[0] - x[1]) * 0.25
    angle = (side + 1) * np.pi / 4
    return np.array([middle * np.cos(angle) + width, middle * np.sin(angle) - width]) * np.sqrt(2)


class Piece:
    """A piece of music that loops. It can have layers, which the game fades in and out."""

    def __init__(self, tempo, beats, chords, singers=(50, 69)):
        np.random.seed(tempo * beats)
        self.beat, self.beats = 60 / tempo, beats
        self.chords = harmony(chords)
        self.voices = voices(self.chords, *singers)
        self.bars = range(len(self.chords))
        self.length = len(self.chords) * beats
        self.layers = {}

    def part(self, layer, instrument, notes, lufs, side=0, hall=0.3, low=None, high=None, air=0, loose=0.006, early=0):
        """Adds an instrument to a layer. `early` is for instruments whose tones begin slowly; notes that would then
        begin before the piece are moved to its end."""
        end = round(self.length * self.beat * RATE)
        x = play(instrument, [self.humanly(note, loose, early) for note in notes])
        x = fold(echo(stand(x, side, low, high, air), HALL, hall), end)
        x = round_peaks(x * 10 ** ((lufs - average(x)) / 20), 10 ** ((lufs + 12) / 20))
        self.layers[layer] = self.layers.get(layer, 0) + x

    def humanly(self, note, loose, early):
        """Converts a note from beats to seconds and plays it like a human: with accents, with phrases of four bars,
        louder towards the end, and with small errors."""
        beat = note.start % self.beats
        accent = 7 if beat == 0 else 3 if beat == int(beat) else -4
        phrase = 7 * np.sin(np.pi * (note.start / self.beats % 4) / 4) - 3
        journey = 9 * np.sin(np.pi * (note.start / self.length) ** 1.6) - 4
        start = note.start * self.beat + np.clip(normal(0, loose), -2 * loose, 2 * loose) - early
        return Note(
            start % (self.length * self.beat), note.pitch, note.length * self.beat, note.strength + accent + phrase + journey + normal(0, 3)
        )

    def finished(self, lufs=-16.5):
        """Returns the finished layers. They all share one volume and one limiter, so any number of them fits
        together."""
        together = sum(self.layers.values())
        gain = 10 ** ((lufs - average(together)) / 20)
        gain = gain * duck_peaks(together * gain)
        return {layer: x * gain for layer, x in self.layers.items()}


def ornamented(tune, length, long=1.5):
    """Adds a short grace note from the next higher step to long notes, but not at the beginning, where the tune is
    still new."""
    notes = []
    for start, pitch, beats, _ in tune:
        if beats >= long and start > length * 0.28 and int(start) % 3 != 1:
            notes += [Note(start - 0.02, neighbour(pitch, 1), 0.1, 66), Note(start + 0.09, pitch, beats - 0.1, 90)]
        else:
            notes.append(Note(start, pitch, beats, 88))
    return notes
