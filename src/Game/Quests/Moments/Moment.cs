using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Moments;

/// <summary>What the player sees once, at the end of a step. Whoever leaves in the middle sees it when he comes
/// back.</summary>
public abstract class Moment : Component
{
    /// <summary>In the save from the beginning until it is seen.</summary>
    public required string saveKey;

    /// <summary>In seconds: so long something else is still being celebrated.</summary>
    protected abstract float Delay { get; }

    protected override void OnStart()
    {
        if (SaveServicePrefs.ReadInt(saveKey) == 0)
            return;
        Prepare();
        this.DelayCall(Delay, () => QuietMoment.AwaitPause(() => StartRoutine(Play())));
    }

    public void Begin()
    {
        // Whoever skips steps wants to see what comes after them.
        if (ValidatorsSequence.DisableDelay)
            return;
        SaveServicePrefs.SetInt(saveKey, 1);
        Prepare();
        this.DelayCall(Delay, () => StartRoutine(Play()));
    }

    /// <summary>While it is still to come.</summary>
    protected virtual void Prepare() => QuietMoment.Postpone(Delay);

    protected abstract IEnumerator<Wait> Play();

    protected void NoteSeen()
    {
        SaveServicePrefs.SetString(saveKey, "");
        User.GetData().SaveAfterFrame();
    }
}
