namespace Dunefall.Engine.Tweens;

internal static class TweenRunner
{
    public static void Run() { }
}
