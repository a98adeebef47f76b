namespace Dunefall.Engine.Animation;

internal static class AnimationRunner
{
    public static void Run() { }
}
