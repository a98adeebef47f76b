"""Makes the scenery, resources, buildings, items and effects.

    art/make scenery
    blender -b -P art/scenery/make.py -- palm_1 cactus          only some
"""
import sys
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parents[1]))

# a family enters its models into the catalogue when it is imported
from scenery import catalogue, comforts, effects, heavy_resources, houses, items, plants, props, resources, ruins, tree_of_life, workshops

catalogue.make(sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else [])
