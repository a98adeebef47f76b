"""Every effect of the game, by where it is heard."""
from effects import animals, building, hero, interface, journeys, machines, pickups, places, strikes, vacuum, villagers, work
