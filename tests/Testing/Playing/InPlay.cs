using System;
using Dunefall.Content;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Testing;

/// <summary>Tests in which a stranger plays, from an empty save on a machine that shows no more than thirty pictures a
/// second.</summary>
public abstract class InPlay : OnStage
{
    private protected Diary diary = new();

    protected InPlay()
    {
        stage.Clock.framesPerSecond = 30;
        Launch.Begin(folder);
        stage.Frames(2);
    }

    /// <summary>Plays until the story is over or the condition, which is given the current step, is true.</summary>
    private protected void Sit(Func<string, bool> isCalledAway, LocationType? wish = null) =>
        Session.Play(stage, diary, isCalledAway, wish);

    /// <summary>Completes all steps up to this one by force.</summary>
    protected void SkipTo(string step)
    {
        SaveServicePrefs.SetInt("Cutscene01_done", 1);
        var story = DiNodeExternal.Get<ValidatorsSequence>()!;
        stage.RunUntil(() => story.IsSequenceReady, seconds: 20);
        ValidatorsSequence.DisableDelay = true;
        while (story.lastActivatedQuest is var now && now.sceneObject.name != step)
        {
            now.Debug_ForceComplete();
            stage.RunUntil(() => story.lastActivatedQuest != now, seconds: 30);
        }
        ValidatorsSequence.DisableDelay = false;
    }
}
