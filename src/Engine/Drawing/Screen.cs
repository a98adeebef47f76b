using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// <summary>Size of the picture in pixels. The window keeps it up to date;
/// without a window it is 1280 by 720.</summary>
public static class Screen
{
    const int UsualFrameRate = 60;

    static Screen() => ProcessState.OnReset(() =>
    {
        Width = 1280;
        Height = 720;
        Resized = null;
        isCovered = false;
        frameRate = UsualFrameRate;
        photographer = null;
    });

    public static event System.Action? Resized;

    /// <summary>True while something covers the whole world, so that the world doesn't have to be drawn.</summary>
    public static bool isCovered;

    /// <summary>Highest number of frames that are shown in a second.</summary>
    public static int frameRate = UsualFrameRate;

    /// <summary>Writes what a camera sees of the world to a PNG file of this width and height. Returns false if
    /// that fails. Set by the program.</summary>
    public static System.Func<Camera, int, int, string, bool>? photographer;

    /// <summary>True while the world is covered and the drawing still prepares it.</summary>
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
