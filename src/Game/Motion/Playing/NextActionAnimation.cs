using System;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Playing;

/// <summary>Moves a figure on to its next action when a state has played for long enough.</summary>
public sealed class NextActionAnimation : StateBehaviour
{
    bool switched;

    public bool nextRandomAction;
    public bool nextWithDelay;

    /// <summary>In seconds, whatever the game's pace.</summary>
    public (float from, float to) nextDelayRange;

    /// <summary>The number that says which action it is, and what must be on for the change.</summary>
    public required string actionKey;
    public string enableKey = "";
    public int maxActions;
    public float nextAfterTime = 1;

    public override void OnEnter(Animator animator, StateInfo state)
    {
        if (enableKey != "")
            animator.SetBool(enableKey, false);
        switched = false;
    }

    public override void OnUpdate(Animator animator, StateInfo state)
    {
        if (switched || enableKey != "" && !animator.GetBool(enableKey) || state.NormalisedTime < nextAfterTime)
            return;
        switched = true;
        if (nextWithDelay)
            Tweening.CallAnyway(GameRandom.Range(nextDelayRange.from, nextDelayRange.to), () => SetNext(animator),
                target: animator);
        else
            SetNext(animator);
    }

    public void SetNext(Animator animator)
    {
        int current = animator.GetInt(actionKey);
        int steps = nextRandomAction && maxActions > 1 ? GameRandom.Range(1, maxActions) : 1;
        animator.SetInt(actionKey, (current + steps) % Math.Max(1, maxActions));
    }
}
