using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>Counts down the last seconds of a lent thing above the hero's head, so that the player isn't surprised when
/// it disappears.</summary>
public sealed class LastSeconds : Component
{
    const float SecondsToPop = 0.25f;

    GameplayRewardsService Rewards => field ??= DiNodeExternal.Get<GameplayRewardsService>()!;
    int shown;
    int inUse;

    /// <summary>Number of seconds before the end at which the countdown begins.</summary>
    public int from = 5;
    public required Label digit;

    /// <summary>Plays one of the <see cref="ticks"/> every second.</summary>
    public required AudioSource tick;

    /// <summary>Played when the time of a lent thing is over.</summary>
    public required AudioSource end;
    public required AudioClip[] ticks;

    protected override void OnEnable() => digit.sceneObject.SetActive(false);

    protected override void Update()
    {
        int left = int.MaxValue;
        int running = 0;
        foreach (var reward in Rewards.allRewards.Values)
        {
            if (!reward.IsUse)
                continue;
            running++;
            left = Math.Min(left, (int)MathF.Ceiling(reward.AbilityTime));
        }
        if (running < inUse)
            end.Play();
        inUse = running;
        if (left != shown)
            Show(left);
    }

    void Show(int seconds)
    {
        shown = seconds;
        digit.sceneObject.SetActive(seconds <= from);
        if (seconds > from)
            return;
        digit.text = $"{seconds}";
        Tweening.KillOf(digit.transform);
        digit.transform.LocalScale = new(0.4f);
        digit.transform.TweenScale(1, SecondsToPop).SetEase(Ease.OutBack);
        tick.PlayOneShot(ticks.PickOther());
    }
}
