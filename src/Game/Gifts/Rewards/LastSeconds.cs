using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>Counts the last seconds of a lent thing over the hero's head, so that nobody falls off his wheel by
/// surprise.</summary>
public sealed class LastSeconds : Component
{
    const float SecondsToPop = 0.25f;

    GameplayRewardsService rewards = null!;
    int shown;
    int inUse;

    /// <summary>From so many on.</summary>
    public int from = 5;
    public required Label digit;

    /// <summary>Once a second, and when it is over.</summary>
    public required AudioSource tick;
    public required AudioSource end;
    public required AudioClip[] ticks;

    protected override void OnCreate() => rewards = DiNodeExternal.Get<GameplayRewardsService>()!;

    protected override void OnEnable() => digit.sceneObject.SetActive(false);

    protected override void Update()
    {
        int left = int.MaxValue;
        int running = 0;
        foreach (var reward in rewards.allRewards.Values)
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
