"""Makes all people, their clips, their tools and whatever else they hold."""
from pathlib import Path

from people.clips import CLIPS
from people.held import things
from people.hero import hero
from people.rig import save_clips, save_person
from people.tools import tools
from people.villagers import villagers

MODELS = Path("assets/models")

save_clips(MODELS / "people_clips.glb", CLIPS)
save_person(MODELS / "hero.glb", hero())
for villager in villagers():
    save_person(MODELS / f"villager_{villager.name}.glb", [villager])
for thing in (*tools(), *things()):
    thing.save(MODELS, occlusion=.3, ground=False)
