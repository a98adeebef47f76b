using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// <summary>The size of the picture in pixels. The window keeps it up to date; without one it is 1280 by 720.</summary>
public static class Screen
{
    const int UsualFrameRate = 60;

    static Screen() =>
        ProcessState.OnReset(() => (Width, Height, Resized, isCovered, frameRate, photographer) =
            (1280, 720, null, false, UsualFrameRate, null));

    public static event System.Action? Resized;

    /// <summary>Something hides the whole world, so that nothing of it need be drawn.</summary>
    public static bool isCovered;

    /// <summary>At most so many pictures a second are shown.</summary>
    public static int frameRate = UsualFrameRate;

    /// <summary>Set by the program: writes what a camera sees of the world as a PNG of that width and height; false
    /// when it can't.</summary>
    public static System.Func<Camera, int, int, string, bool>? photographer;

    /// <summary>Behind the cover the world isn't painted yet.</summary>
    public static bool isAtWork;

    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;
    public static float Aspect => (float)Width / Height;

    public static void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || (width == Width && height == Height))
            return;
        Width = width;
        Height = height;
        Resized?.Invoke();
    }
}
