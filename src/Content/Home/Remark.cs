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
    const float Beside = 1;
    const float SecondsToCome = 12;
    const float SecondsToSpeak = 5;

    /// <summary>Calls the speaker to the place of this object, and nobody else.</summary>
    public required Gathering gathering;

    /// <summary>Names of the villagers who may come. The nearest one does.</summary>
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
        var here = transform.Position;
        if (World.actualWorld!.All<VillagerMind>().Where(CanCome).Nearest(here) is not { speech: { } speech } speaker)
            yield break;
        gathering.places = new() { [speaker.sceneObject.name] = transform };
        gathering.Call();
        if (!FreeScreen.Shows(here) && !FreeScreen.Shows(speaker.transform.Position))
            speaker.agent.Warp(here);
        double latest = GameTime.time + SecondsToCome;
        yield return Wait.Until(() =>
            speaker.IsWithin(here, Beside) && FreeScreen.Shows(here) || GameTime.time > latest);
        SmallTalk.Hush(SecondsToSpeak);
        speech.Say(words);
        yield return Wait.Until(() => !speech.IsTalking);
        gathering.End();
    }

    bool CanCome(VillagerMind one) => speakers.Contains(one.sceneObject.name) && one.sceneObject.IsActive
        && one.state is { Action: ActionType.Routine, IsInsideDorm: false };
}
