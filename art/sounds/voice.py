"""Speech without words. Pulses of a throat pass through three moving formants, which make the vowels."""
from typing import NamedTuple

import numpy as np
from numpy.random import standard_normal, uniform

from waves import RATE, band, clock, course, noise, phase, samples

VOWELS = {
    "a": (800, 1250, 2600),
    "e": (500, 1900, 2600),
    "i": (320, 2300, 3000),
    "o": (480, 850, 2500),
    "u": (340, 720, 2400),
    "@": (560, 1400, 2500),
    "m": (250, 900, 2200),
}


class Speaker(NamedTuple):
    """A person's voice."""

    pitch: float
    mouth: float = 1.0  # brightness of the vowels; small heads have brighter ones
    pace: float = 1.0  # length of the syllables
    lilt: float = 1.0  # how far the pitch rises and falls
    tremble: float = 0.012
    breath: float = 0.05
    rough: float = 0.0


def speak(syllables, speaker):
    """Returns the speech. Each syllable is (first consonant, vowel, end vowel, semitones from, to, seconds,
    loudness)."""
    tunes, louds, mouths = zip(*(syllable(*s, speaker.pace) for s in syllables))
    tune, loud = glide(np.concatenate(tunes)) * speaker.lilt, glide(np.concatenate(louds))
    mouth = np.array([glide(formant) for formant in np.concatenate(mouths, 1)]) * speaker.mouth
    t = np.arange(len(tune)) / RATE
    shake = 1 + speaker.tremble * np.sin(2 * np.pi * 5.3 * t + uniform(0, 6)) + 0.05 * glide(standard_normal(len(t)))
    loud = loud * np.clip(t / 0.02, 0, 1) * np.clip((t[-1] - t) / 0.09, 0, 1) ** 1.5
    pitch = speaker.pitch * 2 ** (tune / 12) * shake
    x = throat(pitch, mouth) * (1 + speaker.rough * np.sin(phase(pitch) / 2))
    x += speaker.breath * band(noise(len(t) / RATE, 200, 5000), 700, 4000)
    return band(x * loud, 90, 4800)


def syllable(consonant, vowel, end, low, high, seconds, loudness, pace=1.0):
    """Returns a syllable's pitch in semitones, its loudness, and its formants."""
    seconds *= pace * uniform(0.92, 1.08)
    u, t = course(seconds), clock(seconds)
    pitch = low + (high - low) * (0.5 - 0.5 * np.cos(np.pi * u))
    loud = np.sin(np.pi * u**0.6) ** 0.7
    mouth = np.array([np.interp(u, [0.3, 1], ends) for ends in zip(VOWELS[vowel], VOWELS[end])])
    if consonant == "m":
        mouth = blend(np.array(VOWELS["m"])[:, None], mouth, u / 0.35)
        loud = np.maximum(loud, 0.35 * (u < 0.4))
    elif consonant:
        closed = {"b": [0.7, 0.7, 0.7], "d": [0.7, 1.15, 1.05]}[consonant]
        mouth = blend(mouth * np.array(closed)[:, None], mouth, t / 0.05)
        loud = loud * np.clip(t / 0.012, 0, 1)
    return pitch, (0.22 + 0.78 * loud) * loudness, mouth


def blend(a, b, share):
    share = np.clip(share, 0, 1)
    return a + (b - a) * share


def glide(x, seconds=0.022):
    """Smooths a curve, because a throat can't change suddenly."""
    w = samples(seconds)
    smooth = np.hanning(w) / np.hanning(w).sum()
    return np.convolve(np.pad(x, w, "edge"), smooth, "same")[w:-w]


def throat(pitch, mouth):
    widths, gains = np.array([[90], [120], [190]]), np.array([[1], [0.5], [0.16]])
    turn = phase(pitch)
    x = np.zeros(len(pitch))
    for k in range(1, 30):
        f = pitch * k
        heard = (gains / (1 + ((f - mouth) / widths) ** 2)).sum(0) + 0.015
        x += np.sin(k * turn) * heard / k**0.55 * (f < 4800)
    return x
