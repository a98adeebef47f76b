using Dunefall.Content.People;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Content.Villagers;

/// What is heard of a villager.
static class VillagerSounds
{
    public static NPCMovements Body() => new()
    {
        footstepClips = AudioClips.FindAll("step_sand"), hammerWorkClips = AudioClips.FindAll("hammer"), wrenchWorkClips = AudioClips.FindAll("wrench"), pumpWorkClips = AudioClips.FindAll("pump"), sawWorkClips = AudioClips.FindAll("saw"),
        cookingClips = AudioClips.FindAll("cooking"), drinkClips = AudioClips.FindAll("drink"), eatClips = AudioClips.FindAll("eat"),
        broomWorkClips = AudioClips.FindAll("broom"), sharpingClips = AudioClips.FindAll("sharpen"), sleepClips = AudioClips.FindAll("snore"), dustClips = AudioClips.FindAll("dust_off"),
    };

    /// From under the sand, a long way off.
    public static SceneObject Call(Emotions emotions)
    {
        var voice = new AudioSource { spatialBlend = 1, minDistance = 10, maxDistance = 45 };
        return new SceneObject("Call") { new CallForHelp { emotions = emotions, voice = voice, calls = AudioClips.FindAll("call_help") }, voice };
    }

    public static AudioClip[] Voice(Manner manner, string mood) => AudioClips.FindAll($"voice_{manner.Name}_{mood}");
}
