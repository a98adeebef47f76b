"""Every effect of the game, by where it is heard."""
from effects import hero, interface, pickups, places, strikes, vacuum, villagers
