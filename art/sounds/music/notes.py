"""Reads written music. `|` separates bars, `A4 1.5` is a note and its length in beats, and `r` is a rest. Each chord
lasts for a bar."""
import re
from typing import NamedTuple

SCALE = (0, 2, 4, 6, 7, 9, 11)  # C D E F# G A B, which fits every piece of the game
STEPS = dict(C=0, D=2, E=4, F=5, G=7, A=9, B=11)
CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "m7": (0, 3, 7, 10), "7": (0, 4, 7, 10), "sus": (0, 5, 7)}


class Note(NamedTuple):
    start: float  # in beats, and in seconds once it is played
    pitch: int  # 60 is the middle C
    length: float
    strength: float = 80


def pitch(name):
    letter, sharp, octave = re.fullmatch(r"([A-G])(#?)(\d)", name).groups()
    return 12 * (int(octave) + 1) + STEPS[letter] + len(sharp)


def melody(text, beats):
    notes = []
    for i, bar in enumerate(text.split("|")):
        words, at = bar.split(), 0.0
        for name, length in zip(words[::2], map(float, words[1::2])):
            if name != "r":
                notes.append(Note(i * beats + at, pitch(name), length))
            at += length
        if at != beats:
            raise ValueError(f"Bar {i + 1} has {at} beats: {bar}")
    return notes


def harmony(text):
    """Returns the chord of each bar as tones within one octave, with the root first."""
    chords = []
    for name in text.replace("|", " ").split():
        letter, sharp, kind = re.fullmatch(r"([A-G])(#?)(.*)", name).groups()
        chords.append([(STEPS[letter] + len(sharp) + tone) % 12 for tone in CHORDS[kind]])
    return chords


def above(low, tone):
    """Returns the lowest note from `low` upwards that is this tone."""
    return low + (tone - low) % 12


def neighbour(note, way):
    """Returns the next note of the scale, upwards (1) or downwards (-1)."""
    note += way
    while note % 12 not in SCALE:
        note += way
    return note


def voices(chords, low=50, high=69):
    """Returns three voices that sing the chords and move as little as possible."""
    sung = []
    for tones in chords:
        choices = []
        for bottom in range(low, high - 6):
            if bottom % 12 in tones:
                others = [tone for tone in tones[:3] if tone != bottom % 12][:2]
                chord = sorted([bottom, *(above(bottom + 3, tone) for tone in others)])
                if chord[2] <= high and chord[1] != chord[2]:
                    choices.append(chord)
        middle = (low + high) / 2
        way = lambda chord: sum(abs(a - b) for a, b in zip(chord, sung[-1])) if sung else 0
        sung.append(min(choices, key=lambda chord: way(chord) + 0.2 * abs(sum(chord) / 3 - middle)))
    return sung


def bass(chords, beats=4, low=33):
    """Returns a bass that plays the root and the fifth, and sometimes a step towards the next root."""
    notes = []
    for i, tones in enumerate(chords):
        fifth, following = above(low, tones[2]), above(low, chords[(i + 1) % len(chords)][0])
        notes += [Note(i * beats, above(low, tones[0]), beats / 2 - 0.1), Note(i * beats + 2, fifth, 1.4)]
        if i % 2 and abs(following - fifth) > 2:
            notes.append(Note(i * beats + 3.5, neighbour(following, -1 if following > fifth else 1), 0.45, 62))
    return notes
