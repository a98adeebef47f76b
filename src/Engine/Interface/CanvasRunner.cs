namespace Dunefall.Engine.Interface;

internal static class CanvasRunner
{
    public static void Layout() { }
}
