using Dunefall.Content.People;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Content.Villagers;

/// <summary>The sounds of the villagers.</summary>
static class VillagerSounds
{
    public static NPCMovements Body(Manner manner) => new()
    {
        footstepClips = AudioClips.FindAll("step_sand"), dustClips = AudioClips.FindAll("dust_off"),
        hammerWorkClips = AudioClips.FindAll("hammer"),
        wrenchWorkClips = AudioClips.FindAll("wrench"), sharpingClips = AudioClips.FindAll("sharpen"),
        pumpWorkClips = AudioClips.FindAll("pump"), broomWorkClips = AudioClips.FindAll("broom"),
        cookingClips = AudioClips.FindAll("cooking"),
        drinkClips = AudioClips.FindAll("drink"), eatClips = AudioClips.FindAll("eat"),
        sleepClips = AudioClips.FindAll("snore"),
        talkClips = Voice(manner, "talk"), whistleClips = AudioClips.FindAll("whistle"),
    };

    /// <summary>Returns a trapped villager's calls for help, which are heard from far away.</summary>
    public static SceneObject Call(Emotions emotions)
    {
        var voice = new AudioSource { spatialBlend = 1, minDistance = 10, maxDistance = 45 };
        return new SceneObject("Call")
        {
            new CallForHelp { emotions = emotions, voice = voice, calls = AudioClips.FindAll("call_help") }, voice
        };
    }

    /// <summary>Returns the sounds that a person makes in a certain mood. A person who has none borrows
    /// Mira's.</summary>
    public static AudioClip[] Voice(Manner manner, string mood)
    {
        var own = AudioClips.FindAll($"voice_{manner.Voice}_{mood}");
        if (own[0].Length > 0)
            return own;
        Log.Message($"There is no sound \"voice_{manner.Voice}_{mood}\", so {manner.Name} speaks like Mira");
        return AudioClips.FindAll($"voice_{Manner.Mira.Voice}_{mood}");
    }
}
