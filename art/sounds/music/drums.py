"""The sounds of the drums, by their numbers in MIDI."""
SLAP, HIGH, LOW = 62, 63, 64
TAMBOURINE, SHAKER, TICK = 54, 82, 76
