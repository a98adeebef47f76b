using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Villagers;

/// What is heard of a villager.
static class VillagerSounds
{
    public static NPCMovements Body() => new()
    {
        footstepClips = AudioClips.FindAll("step_sand"), hammerWorkClips = AudioClips.FindAll("hammer"), wrenchWorkClips = AudioClips.FindAll("pump"),
        cookingClips = AudioClips.FindAll("cooking"), drinkClips = AudioClips.FindAll("drink"), eatClips = AudioClips.FindAll("eat"),
    };

    public static AudioClip[] Voice(bool isGirl, string mood) => AudioClips.FindAll($"voice_{(isGirl ? "girl" : "boy")}_{mood}");
}
