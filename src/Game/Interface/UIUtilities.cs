using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface;

/// <summary>Converts positions in the world and on the screen into positions on the interface.</summary>
public static class UIUtilities
{
    static float pulseCurrentTime;

    static UIUtilities() => ProcessState.OnReset(() => pulseCurrentTime = 0);

    /// <summary>Returns the point under a pixel in the rectangle's local coordinates, or zero if the canvas isn't
    /// visible there.</summary>
    public static Vector2 ScreenToRect(RectTransform rect, Vector2 pixel)
    {
        var canvas = rect.GetInParents<Canvas>(includeInactive: true)!;
        while (canvas.transform.Parent?.GetInParents<Canvas>(includeInactive: true) is { } above)
            canvas = above;
        if (canvas.PointUnder(pixel) is not { } point)
            return Vector2.Zero;
        var local = rect.InversePoint(canvas.transform.Point(new Vector3(point, 0)));
        return new Vector2(local.X, local.Y);
    }

    /// <summary>Returns the position on the canvas at which a place in the world appears.</summary>
    public static Vector2 WorldToCanvasPoint(Canvas canvas, Vector3 worldPos, Camera worldCam)
    {
        var pixel = worldCam.WorldToScreen(worldPos);
        return ScreenToRect(canvas.Rect, new Vector2(pixel.X, pixel.Y));
    }

    /// <summary>Moves a rectangle that lies directly on a canvas over a place in the world.</summary>
    public static void AllignRectToWorldPoint(RectTransform rectToAlign, Vector3 worldPos, Camera worldCam)
    {
        var canvas = rectToAlign.GetInParents<Canvas>(includeInactive: true)!;
        rectToAlign.LocalPosition = new Vector3(WorldToCanvasPoint(canvas, worldPos, worldCam), 0);
    }

    /// <summary>Returns the anchored position that brings the middle of <paramref name="to"/> onto the middle of
    /// <paramref name="from"/>.</summary>
    public static Vector2 SwitchToRectTransform(RectTransform from, RectTransform to)
    {
        var middle = to.InversePoint(from.Point(new Vector3(from.Rect.Centre, 0)));
        return to.anchoredPosition + new Vector2(middle.X, middle.Y) - to.Rect.Centre;
    }

    /// <summary>Works like <see cref="TimeStaticService.ContinuousTick"/>, but counts its own time.</summary>
    public static void ContinuousPulse(float delay, Action? onPulse = null) =>
        TimeStaticService.Tick(ref pulseCurrentTime, delay, onPulse);
}
