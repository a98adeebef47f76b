"""Makes all people and animals, their clips, their tools, and the things that they hold."""
from pathlib import Path

from people.animals import animals
from people.clips import CLIPS
from people.gold_chest import gold_chest
from people.held import things
from people.hero import hero
from people.rig import save
from people.tools import tools
from people.villagers import straw, villagers

MODELS = Path("assets/models")

save(MODELS / "people_clips.glb", clips=CLIPS)
save(MODELS / "hero.glb", hero())
for villager in villagers():
    save(MODELS / f"villager_{villager.name}.glb", [villager])
save(MODELS / "straw_dummy.glb", [straw()])
for one in (*animals(), gold_chest()):
    one.save(MODELS)
for thing in (*tools(), *things()):
    thing.save(MODELS, occlusion=.3, ground=False)
