"""The band. Most instruments come from a General MIDI soundfont; the lute, the kalimba and the boards are made here."""
import os
import struct
import subprocess
import tempfile

import numpy as np
from numpy.random import standard_normal

from loudness import loudest
from materials import struck, tine
from music.notes import Note
from waves import RATE, band, bell, samples

SOUNDFONT = os.environ.get("SOUNDFONT", "/usr/share/sounds/sf2/FluidR3_GM.sf2")
PROGRAMS = dict(
    celesta=8, vibes=11, dulcimer=15, guitar=24, bass=32, cello=42, pizzicato=45, harp=46, strings=49, singers=53,
    flute=73, recorder=74, banjo=105, koto=107, thumb_piano=108,
)  # fmt: skip
DRUMS = 9  # the channel that plays drums instead of notes


def play(instrument, notes):
    """Returns what an instrument plays, in stereo and without an echo. The notes are in seconds."""
    if instrument not in ("drums", "boards"):
        factors = evenness(instrument, sorted({note.pitch for note in notes}))
        notes = [note._replace(strength=note.strength * factors[note.pitch]) for note in notes]
    return perform(instrument, notes)


def perform(instrument, notes):
    return MADE_HERE[instrument](notes) if instrument in MADE_HERE else sample(instrument, notes)


def evenness(instrument, pitches):
    """Returns how much stronger or softer each pitch must be played, because sampled notes differ by up to 10 dB. It
    plays each pitch once to find out."""
    x = perform(instrument, [Note(1.5 * i, pitch, 1) for i, pitch in enumerate(pitches)])
    levels = np.array([loudest(x[:, samples(1.5 * i) :][:, : samples(1.4)]) for i in range(len(pitches))])
    return dict(zip(pitches, np.clip(10 ** ((levels.mean() - levels) / 40), 0.55, 1.6)))


def lute(notes):
    """Returns a lute with double strings: a soft body, and thin strings that are slightly late and slightly higher."""
    body = sample("guitar", notes)
    wire = sample("koto", [
        note._replace(start=note.start + 0.006, strength=note.strength * 0.85) for note in notes], 430)
    length = min(body.shape[1], wire.shape[1])
    return bell(body[:, :length], 1050, -6, 0.9) + 0.5 * bell(wire[:, :length], 950, -3, 0.9)


def kalimba(notes):
    """Returns a kalimba. The sampled one is nearly a pure tone, so this adds the thumb, the ring of the metal and a
    longer end."""
    x = sample("thumb_piano", notes)
    for note in notes:
        ring = tine(440 * 2 ** ((note.pitch - 69) / 12), 1.3, 1.3) * (note.strength / 100) ** 1.8 * 0.035
        place = x[:, samples(note.start) :][:, : len(ring)]
        place += ring[: place.shape[1]]
    return x


def boards(notes):
    """Returns boots on planks. Note 1 is the wide plank (G), note 2 the narrow one (D)."""
    x = np.zeros((2, samples(max(note.start for note in notes) + 2)))
    for note in notes:
        partials = np.array([98, 196, 294, 494, 784]) * (1, 1.5)[note.pitch - 1]
        plank = struck(partials, [1, 0.8, 0.45, 0.25, 0.12], [0.3, 0.24, 0.16, 0.1, 0.07], 0.03)
        plank[:400] += 0.25 * band(standard_normal(400), 500, 3500) * np.linspace(1, 0, 400) ** 3
        x[:, samples(note.start) :][:, : len(plank)] += plank * (note.strength / 100) ** 1.7
    return x


MADE_HERE = dict(lute=lute, kalimba=kalimba, boards=boards)


def sample(instrument, notes, bend=0):
    with tempfile.TemporaryDirectory() as folder:
        midi, raw = f"{folder}/notes.mid", f"{folder}/sound.raw"
        with open(midi, "wb") as file:
            file.write(midi_file(notes, PROGRAMS.get(instrument), bend))
        dry = ["-niq", "-R", "0", "-C", "0", "-g", "0.5", "-r", str(RATE), "-T", "raw", "-O", "float", "-F", raw]
        subprocess.run(["fluidsynth", *dry, SOUNDFONT, midi], check=True, capture_output=True)
        return np.fromfile(raw, "<f4").astype(float).reshape(-1, 2).T


def midi_file(notes, program, bend):
    """Returns a MIDI file with one track of events (milliseconds, bytes), and with five seconds at the end in which
    the notes can fade."""
    channel = DRUMS if program is None else 0
    events = [(0, bytes([0xB0 | channel, 7, 100]))]
    if program is not None:
        events += [(0, bytes([0xC0, program])), (0, bytes([0xE0, (8192 + bend) & 127, (8192 + bend) >> 7]))]
    for note in released(notes):
        strength = int(np.clip(note.strength, 8, 125))
        events.append((round(note.start * 1000) + 1, bytes([0x90 | channel, note.pitch, strength])))
        events.append((round((note.start + note.length) * 1000), bytes([0x80 | channel, note.pitch, 0])))
    events.sort(key=lambda event: (event[0], event[1][0] >= 0x90))
    events.append((events[-1][0] + 5000, b"\xff\x2f\x00"))
    track, last = b"\x00\xff\x51\x03" + (1000000).to_bytes(3, "big"), 0
    for time, event in events:
        track += delay(time - last) + event
        last = time
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, 1000) + b"MTrk" + struct.pack(">I", len(track)) + track


def released(notes):
    """Ends each note before the same key is played again. Otherwise the end of the first note would also stop the
    second."""
    struck_again = {}
    for note in sorted(notes, reverse=True):
        end = min(note.start + note.length, struck_again.get(note.pitch, np.inf) - 0.01)
        struck_again[note.pitch] = note.start
        yield note._replace(length=max(end - note.start, 0.02))


def delay(ticks):
    """Returns a number in steps of seven bits, as MIDI files store it."""
    digits = [ticks & 127]
    while ticks := ticks >> 7:
        digits.append(ticks & 127 | 128)
    return bytes(reversed(digits))
