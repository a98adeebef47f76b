using Dunefall.Engine.Running;

namespace Dunefall.Engine.Animation;

/// <summary>Lets time pass for all animators of the scene.</summary>
internal static class AnimationRunner
{
    static readonly CallList animators = new(static one => ((Animator)one).Advance());

    static AnimationRunner() => ProcessState.OnReset(animators.Clear);

    public static void Add(Animator animator) => animators.Add(animator);
    public static void Remove(Animator animator) => animators.Remove(animator);
    public static void Run() => animators.Run();
}
