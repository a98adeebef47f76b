"""The palette, from dark to light, and functions that mix colours."""

SAND, SAND_LIGHT = "#ED9E59", "#FBC67D"
PAVING, PAVING_LIGHT = "#E9CFB4", "#F6E2C8"
PLASTER, PLASTER_LIGHT, TRIM = "#EBC79A", "#FBEBD0", "#FFF8EA"
TEAL_DARK, TEAL, TEAL_LIGHT = "#1B8C93", "#2FB5AE", "#5FDCCB"
CORAL_DARK, CORAL, CORAL_LIGHT = "#D24640", "#F2644E", "#FF8258"
GOLD_DARK, GOLD, GOLD_LIGHT = "#E08E1B", "#FFC23D", "#FFE9A8"
WOOD_DARK, WOOD, WOOD_LIGHT = "#8A5234", "#B5733F", "#D9985A"
STONE, STONE_LIGHT = "#A58A94", "#EAD3C2"
ORE, ORE_LIGHT = "#7F7396", "#B9AECB"
LEAF_DARK, LEAF, LEAF_LIGHT = "#3A9159", "#5DB554", "#93D45C"
WATER, WATER_LIGHT = "#1F9BEA", "#8BEBFF"
CRYSTAL, CRYSTAL_LIGHT = "#22B7D8", "#C9FBFF"
GEM, GEM_LIGHT = "#E0479E", "#FFB2E0"
SKIN_DARK, SKIN, SKIN_LIGHT = "#D08E60", "#F0B283", "#FFCDA3"
EYE = "#3A2636"
STEEL, STEEL_LIGHT = "#8FA6BE", "#E6F2F6"
LEATHER = "#7B4B37"


def rgb(colour):
    """Returns '#RRGGBB' as three numbers from 0 to 1. Colours that are already three numbers stay as they are."""
    if not isinstance(colour, str):
        return tuple(colour)
    return tuple(int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5))


def mix(a, b, t):
    """Returns the colour between a and b. With t = 0 it is a, with t = 1 it is b."""
    return tuple(x + (y - x) * t for x, y in zip(rgb(a), rgb(b)))
