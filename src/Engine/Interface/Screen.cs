using System.Numerics;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface;

/// The window's size in pixels, or the size a game without a window believes in.
public static class Screen
{
    static Screen() => ProcessState.OnReset(() => SetSize(1280, 720));

    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;

    public static Vector2 Size => new(Width, Height);
    public static bool IsPortrait => Height > Width;

    public static void SetSize(int width, int height)
    {
        if (width > 0 && height > 0)
            (Width, Height) = (width, height);
    }
}
