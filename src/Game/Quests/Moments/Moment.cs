using Dunefall.Engine.Running;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Moments;

/// <summary>A scene that the player watches once, at the end of a step. If he leaves in the middle, it is shown again
/// when he comes back.</summary>
public abstract class Moment : Component
{
    /// <summary>Key in the save that is set from the beginning of the scene until the player has seen it.</summary>
    public required string saveKey;

    /// <summary>Seconds to wait while the end of the step is still being celebrated.</summary>
    protected abstract float Delay { get; }

    protected override void OnStart()
    {
        if (SaveServicePrefs.ReadInt(saveKey) == 0)
            return;
        Await(isSeenLate: true);
    }

    public void Begin()
    {
        // Developers who skip steps want to get to the next ones without watching.
        if (ValidatorsSequence.DisableDelay)
            return;
        SaveServicePrefs.SetInt(saveKey, 1);
        Await(isSeenLate: false);
    }

    /// <summary>Called when the scene is announced, at least <see cref="Delay"/> seconds before it begins.</summary>
    protected virtual void Prepare() { }

    /// <summary>Shows the scene, until the player has control again.</summary>
    protected abstract IEnumerator<Wait> Play();

    /// <summary>Lets the scene begin when its turn comes. After a restart of the game, the player may already be on his
    /// way, and the scene waits until he pauses.</summary>
    void Await(bool isSeenLate)
    {
        Prepare();
        Spotlight.Await(new Act(Rank.Scene, () => StartRoutine(Play()))
        {
            delay = Delay, waitsForPause = () => isSeenLate,
        });
    }

    protected void NoteSeen()
    {
        SaveServicePrefs.SetString(saveKey, "");
        User.GetData().SaveAfterFrame();
    }
}
