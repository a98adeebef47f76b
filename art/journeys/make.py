"""Makes what stands on the ranch, at the station and on the map.

    art/make journeys
    blender -b -P art/journeys/make.py -- barn silo          only some
"""
import sys
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parents[1]))

from scenery import catalogue
# a family enters its models into the catalogue when it is imported
# noqa: F401
from journeys import (barn, carousel, dining_wagon, farmyard, field, fireworks, horizon, map_land, map_places,
                      map_table, platform,
                      ranch_finds, station_finds, station_hall, trains)

catalogue.make(sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else [], of="journeys")
