"""All effects of the game, in one file for each place or situation in which they are heard."""
from effects import (
    animals, building, doors, hero, interface, journeys, lent, machines, pickups, places, strikes, trade, vacuum,
    villagers, work,
)  # fmt: skip
