using System;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Upgrades.Skips;

/// <summary>Shortens a wait for a film.</summary>
public sealed class SkipButtonStateController : FilmOffer
{
    ProcessTimer? timer;

    /// <summary>The timer is to be skipped, for a film or for nothing.</summary>
    public event Action? OnWatch;
    public event Action? OnWatchVIP;

    public void InitOrUpdate(ProcessTimer timer)
    {
        this.timer = timer;
        UpdateState();
    }

    protected override void Watch()
    {
        timer!.onSkipTimerRV += Count;
        OnWatch?.Invoke();

        void Count(bool isWatched)
        {
            timer.onSkipTimerRV -= Count;
            CountVideo(isWatched);
            if (isWatched)
                Keep();
        }
    }

    protected override void Take() => OnWatchVIP?.Invoke();
}
