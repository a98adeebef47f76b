"""What the drummer can strike."""
SLAP, HIGH, LOW = 62, 63, 64
TAMBOURINE, SHAKER, TICK = 54, 82, 76
