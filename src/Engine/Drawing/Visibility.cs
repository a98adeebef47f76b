namespace Dunefall.Engine.Drawing;

/// Tells renderers when a camera begins or ceases to see them.
public static class Visibility
{
    internal static void Refresh() { }
}
