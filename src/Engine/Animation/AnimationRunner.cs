using Dunefall.Engine.Running;

namespace Dunefall.Engine.Animation;

/// <summary>Advances all animators of the scene once a frame.</summary>
internal static class AnimationRunner
{
    static readonly CallList animators = new(static one => ((Animator)one).Advance());

    static AnimationRunner() => ProcessState.OnReset(animators.Clear);

    public static void Add(Animator animator) => animators.Add(animator);
    public static void Remove(Animator animator) => animators.Remove(animator);
    public static void Run() => animators.Run();
}
