using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content.Home;

/// <summary>Sends a villager to a place, where he tells the hero something useful and then returns to his
/// day.</summary>
sealed class Remark : Component
{
    const float BesideMetres = 1;
    const float MostSecondsToCome = 12;
    const float SecondsOfSpeech = 5;

    /// <summary>Calls only the speaker, to the place of this object.</summary>
    public required Gathering gathering;

    /// <summary>Names of the villagers who may speak. The nearest one comes.</summary>
    public required string[] speakers;

    /// <summary>Key of the text that the villager says.</summary>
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
        if (World.actualWorld!.All<VillagerMind>().Where(CanCome).Nearest(here) is not { Speech: { } speech } speaker)
            yield break;
        gathering.places = new() { [speaker.sceneObject.name] = transform };
        gathering.Call();
        double latest = GameTime.time + MostSecondsToCome;
        // Somebody who is at home comes out of his door first.
        yield return Wait.Until(() => speaker is { IsActiveAndEnabled: true, Agent.updatePosition: true }
            || GameTime.time > latest);
        if (!FreeScreen.Shows(here) && !FreeScreen.Shows(speaker.transform.Position))
            speaker.Agent.Warp(here);
        yield return Wait.Until(() =>
            speaker.IsWithin(here, BesideMetres) && FreeScreen.Shows(here) || GameTime.time > latest);
        SmallTalk.Hush(SecondsOfSpeech);
        speech.Say(words);
        yield return Wait.Until(() => !speech.IsTalking);
        gathering.End();
    }

    bool CanCome(VillagerMind one) =>
        speakers.Contains(one.sceneObject.name) && one.State.Action == ActionType.Routine;
}
