using Dunefall.Engine.Animation;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Spare.Motion.Playing;

/// <summary>Moves a figure on to its next action when the current state of its animator has played long
/// enough.</summary>
public sealed class NextActionAnimation : StateBehaviour
{
    bool switched;

    public bool nextRandomAction;
    public bool nextWithDelay;

    /// <summary>Shortest and longest delay before the next action, in real seconds.</summary>
    public (float from, float to) nextDelayRange;

    /// <summary>Parameter with the number of the current action.</summary>
    public required string actionKey;

    /// <summary>Parameter that must be true before the next action can begin. Empty if there is none.</summary>
    public string enableKey = "";
    public int maxActions;

    /// <summary>Number of cycles that a state plays before the next action.</summary>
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
            Tweening.CallAfter(GameRandom.Range(nextDelayRange.from, nextDelayRange.to), () => SetNext(animator),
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
