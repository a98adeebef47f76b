namespace Dunefall.Engine.Animation;

/// <summary>Leads to another state when all conditions are met; without conditions, when the clip has ended.</summary>
public sealed class AnimatorTransition(string to, params When[] conditions)
{
    public string To { get; } = to;

    /// <summary>The cycle of the state it waits for: 1 is the end. Below 1, a loop passes it in every round.</summary>
    public float? exitTime = conditions.Length == 0 ? 1 : null;
    /// <summary>How long one state fades into the other.</summary>
    public float seconds = 0.15f;

    internal bool IsDue(Animator animator, double before, double now, bool isLooping)
    {
        if (exitTime is { } exit
            && !(isLooping && exit < 1
            ? System.Math.Floor(now - exit) > System.Math.Floor(before - exit)
            : now >= exit))
            return false;
        foreach (var condition in conditions)
            if (!condition.IsMet(animator))
                return false;
        return true;
    }

    internal void UseTriggers(Animator animator)
    {
        foreach (var condition in conditions)
            condition.UseUp(animator);
    }
}
