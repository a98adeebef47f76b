/*
 * Shows the wait shared by the gifts of the parent's kind: ShowCooldownTimer subscribes to the
 * shared events, each tick redraws bar and text, and completion unsubscribes and hides.
 */
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>Shows the time until the next gift at the place where the last one lay.</summary>
public sealed class UIGameplayRewardCooldownTimer : UIElement
{
    GameplayRewardsService.GameplayRewardData? shared;
    int shownSeconds;

    public required Label timerText;

    /// <summary>A bar that becomes empty as the time passes.</summary>
    public required Image timerSlider;

    protected override void OnDestroy() => Unsubscribe();

    public void ShowCooldownTimer()
    {
        // Without this, a repeated call would subscribe twice and Refresh would run twice per
        // tick.
        Unsubscribe();
        shared = GetInParents<GameplayReward>(includeInactive: true)!.SharedData;
        // Refresh never computes -1, so its next run always writes the text.
        shownSeconds = -1;
        Show();
        shared.OnCooldownTick += Refresh;
        shared.OnCooldownComplete += Complete;
        Refresh();
    }

    void Refresh()
    {
        timerSlider.fillAmount = shared!.CooldownMax > 0 ? shared.Cooldown / shared.CooldownMax : 0;
        // Rounds up to at least 1: 2.1 seconds shows 3, and the last tick, at 0 or below, still
        // shows 1.
        int seconds = Math.Max(1, (int)MathF.Ceiling(shared.Cooldown));
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        timerText.text = TimeStaticService.FormatClock(seconds);
    }

    void Complete()
    {
        Unsubscribe();
        Hide();
    }

    void Unsubscribe()
    {
        if (shared is null)
            return;
        shared.OnCooldownTick -= Refresh;
        shared.OnCooldownComplete -= Complete;
    }
}
