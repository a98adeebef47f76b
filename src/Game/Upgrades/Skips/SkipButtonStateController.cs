using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Upgrades.Skips;

/// <summary>Button that shortens a wait in exchange for a film.</summary>
public sealed class SkipButtonStateController : FilmOffer
{
    ProcessTimer? timer;

    /// <summary>Raised when the player has chosen to watch a film for the skip.</summary>
    public event Action? OnWatch;

    /// <summary>Raised after a film was watched to its end and has shortened the wait.</summary>
    public event Action? OnWatched;

    /// <summary>Raised when the skip is free, because the player owns the VIP pack.</summary>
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
            if (!isWatched)
                return;
            Keep();
            OnWatched?.Invoke();
        }
    }

    protected override void Take() => OnWatchVIP?.Invoke();
}
