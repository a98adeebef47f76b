"""Every effect of the game, by where it is heard."""
from effects import building, hero, interface, machines, pickups, places, strikes, vacuum, villagers, work
