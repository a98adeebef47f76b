#!/usr/bin/python3
"""Measures the files in assets/sounds: their length, loudness and brightness, and whether loops are seamless.

    measure.py [name ...]       measures all, or only those whose names match; fails if a value is out of bounds
"""
import subprocess
import sys
from concurrent.futures import ProcessPoolExecutor
from fnmatch import fnmatch

import numpy as np

from loudness import average, loudest
from make import ASSETS, OVERLAP, targets
from catalogue import is_loop
from waves import RATE

CEILING = -1
HISSING = ("bird", "sharpen", "fire_out")  # only these sounds may have much between 2 and 5 kHz


def read(path):
    """Reads a file as the game does."""
    probe = ["ffprobe", "-v", "error", "-show_entries", "stream=channels:stream_tags=LOOP", "-of", "default=nw=1", path]
    info = subprocess.run(probe, capture_output=True, text=True, check=True).stdout
    raw = subprocess.run(["ffmpeg", "-v", "error", "-i", path, "-f", "f32le", "-"], capture_output=True,
                         check=True).stdout
    x = np.frombuffer(raw, "<f4").astype(float).reshape(-1, 2 if "channels=2" in info else 1).T
    if f"LOOP={OVERLAP}" not in info:
        return x, False
    more, x = x[:, -OVERLAP:], x[:, :-OVERLAP].copy()
    x[:, :OVERLAP] = more + (x[:, :OVERLAP] - more) * np.arange(OVERLAP) / OVERLAP
    return x, True


def peak(x):
    """Returns the highest peak in dB, including peaks between two samples."""
    if x.shape[1] > 4e5:
        return 20 * np.log10(np.abs(x).max())
    spectrum = np.fft.rfft(x)
    return 20 * np.log10(4 * np.abs(np.fft.irfft(spectrum, 4 * x.shape[1])).max())


def sharpness(x):
    """Returns the share of the audible sound (A-weighted) between 2 and 5 kHz, where the ear gets tired."""
    n = 8192
    y = np.pad(x.mean(0), (0, n))
    f2 = np.fft.rfftfreq(n, 1 / RATE) ** 2
    power = sum(np.abs(np.fft.rfft(y[a : a + n] * np.hanning(n))) ** 2 for a in range(0, len(y) - n + 1, n // 2))
    ear = 12194**2 * f2**2 / ((f2 + 20.6**2) * np.sqrt((f2 + 107.7**2) * (f2 + 737.9**2)) * (f2 + 12194**2))
    heard = power * ear**2
    return heard[(f2 > 2000**2) & (f2 < 5000**2)].sum() / heard.sum()


def seam(x):
    """Returns how sharp the bend is where a loop closes, compared with the sharpest one in the 0.2 s around it.
    Above 1, a click can be heard."""
    w = RATE // 10
    bends = np.abs(np.diff(np.concatenate([x[:, -w:], x[:, :w]], 1), 2)).max(0)
    return bends[w - 5 : w + 3].max() / (np.delete(bends, slice(w - 5, w + 3)).max() + 1e-9)


def check(name, lufs):
    """Returns a line about a file, and whether all its values are within bounds."""
    if not (ASSETS / f"{name}.ogg").exists():
        return f"{name:20} MISSING", False
    x, loops = read(ASSETS / f"{name}.ogg")
    heard = average(x) if name.startswith("music_") else loudest(x)
    faults = []
    if lufs is not None and abs(heard - lufs) > 0.5:
        faults.append(f"not {lufs} LUFS")
    if peak(x) > CEILING:
        faults.append("too high")
    if sharpness(x) > 0.25 and not name.startswith(HISSING):
        faults.append("too sharp")
    if loops != is_loop(name) or loops and seam(x) > 1:
        faults.append("does not loop")
    closing = f"  seam {seam(x):4.2f}" if loops else ""
    line = (f"{name:20}{x.shape[1] / RATE:7.2f} s {heard:6.1f} LUFS  peak {peak(x):5.1f} dB  "
            f"2-5 kHz {sharpness(x):4.0%}{closing}")
    return "  ".join([line, *faults]), not faults


def main(wanted):
    jobs = {name: lufs for name, lufs in targets().items() if not wanted or any(fnmatch(name, w) for w in wanted)}
    strays = [] if wanted else sorted({file.stem for file in ASSETS.glob("*.ogg")} - set(jobs))
    with ProcessPoolExecutor() as pool:
        lines, good = zip(*pool.map(check, jobs.keys(), jobs.values()))
    print(*lines, *[f"{name:20} UNKNOWN" for name in strays], sep="\n")
    faults = good.count(False) + len(strays)
    print(f"{len(jobs)} files, {faults} out of bounds")
    sys.exit(faults > 0)


if __name__ == "__main__":
    main(sys.argv[1:])
