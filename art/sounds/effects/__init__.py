"""Every effect of the game, by where it is heard."""
from effects import (
    animals, building, doors, hero, interface, journeys, lent, machines, pickups, places, strikes, trade, vacuum, villagers, work,
)  # fmt: skip
