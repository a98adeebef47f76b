"""Makes the scenery, resources, buildings, items and effects.

    art/make scenery
    blender -b -P art/scenery/make.py -- palm_1 cactus          only these models
"""
import sys
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parents[1]))

# importing a file adds its models to the catalogue
from scenery import (bike_workshop, catalogue, comforts, effects, farm, garden, glassworks, heavy_resources, homes,
                     houses, items, kitchen, market, plants, playground, props, resources, ruins, shop, tower,
                     tree_of_life, waterworks, workshops)

catalogue.make(sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else [], of="scenery")
