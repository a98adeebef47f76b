using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content.Home;

/// <summary>Lets a villager come to a place, tell the hero there what he has to know, and go back to his day.</summary>
sealed class Remark : Component
{
    const float Beside = 1, SecondsToCome = 12, SecondsToSpeak = 5;

    /// <summary>Calls only the speaker. Whoever it is stands where this object is.</summary>
    public required Gathering gathering;

    /// <summary>The names of those who may come. The nearest does.</summary>
    public required string[] speakers;

    /// <summary>The key of what is said.</summary>
    public required string words;

    public static Remark At(string name, Vector3 place, float yaw, string words, params string[] speakers)
    {
        var gathering = new Gathering { places = [], isForMeal = false };
        var remark = new Remark { gathering = gathering, speakers = speakers, words = words };
        _ = new SceneObject(name, place, yaw) { gathering, remark };
        return remark;
    }

    public void Begin() => StartRoutine(Steps());

    IEnumerator<Wait> Steps()
    {
        var speaker = World.actualWorld?.All<VillagerMind>()
            .Where(one => one is { sceneObject.IsActive: true, speech: not null, state: { Action: ActionType.Routine, IsInsideDorm: false } }
                && speakers.Contains(one.sceneObject.name))
            .Nearest(transform.Position);
        if (speaker is null)
            yield break;
        gathering.places = new() { [speaker.sceneObject.name] = transform };
        gathering.Call();
        if (!FreeScreen.Shows(transform.Position) && !FreeScreen.Shows(speaker.transform.Position))
            speaker.agent.Warp(transform.Position);
        for (float left = SecondsToCome; left > 0 && !(speaker.IsWithin(transform.Position, Beside) && FreeScreen.Shows(transform.Position)); left -= GameTime.deltaTime)
            yield return Wait.Frame;
        SmallTalk.Hush(SecondsToSpeak);
        speaker.speech!.Say(words);
        yield return Wait.Until(() => !speaker.speech.IsTalking);
        gathering.End();
    }
}
