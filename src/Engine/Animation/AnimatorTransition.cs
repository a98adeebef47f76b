namespace Dunefall.Engine.Animation;

/// <summary>Leads to another state as soon as all conditions are true or, if there are
/// none, when the clip has ended.</summary>
public sealed class AnimatorTransition(string to, params When[] conditions)
{
    public string To { get; } = to;

    /// <summary>When in its cycle a state can be left: 1 is the end of the clip, null is any time. Below 1, a looping
    /// clip reaches that moment in every cycle.</summary>
    public float? exitTime = conditions.Length == 0 ? 1 : null;
    /// <summary>Seconds in which the next state fades in.</summary>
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
