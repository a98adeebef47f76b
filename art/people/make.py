"""Makes all people, their clips and their tools."""
from pathlib import Path

from people.clips import CLIPS
from people.hero import hero
from people.rig import save_clips, save_person
from people.tools import tools

MODELS = Path("assets/models")

save_person(MODELS / "hero.glb", hero())
save_clips(MODELS / "people_clips.glb", CLIPS)
for tool in tools():
    tool.save(MODELS, occlusion=.3, ground=False)
