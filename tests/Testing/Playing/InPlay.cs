using Dunefall.Content;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Testing;

/// <summary>Base class of tests in which a simulated newcomer plays the game from its beginning, on a machine that
/// manages only 30 frames a second.</summary>
public abstract class InPlay : OnStage
{
    private protected Diary diary = new();

    protected InPlay()
    {
        stage.Clock.framesPerSecond = 30;
        Launch.Begin(folder);
        stage.Frames(2);
    }

    /// <summary>Plays until the story is over or the condition is true. The condition gets the name of the current
    /// step.</summary>
    private protected void PlayUntil(Func<string, bool> mustLeave, LocationType? wish = null) =>
        Session.Play(stage, diary, mustLeave, wish);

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
