using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Static;

/// Finds the places of the world and of the screen on the interface.
public static class UIUtilities
{
    static float tapticCurrentTime;

    static UIUtilities() => ProcessState.OnReset(() => tapticCurrentTime = 0);

    /// In canvas units from the middle of the screen.
    public static Vector2 ScreenToCanvas(Vector2 pixel) =>
        (pixel - new Vector2(Screen.Width, Screen.Height) / 2) / Canvas.PixelsPerUnit;

    /// The point of the rectangle's own frame under that pixel; a canvas in the world is seen through the camera.
    public static Vector2 ScreenToRect(RectTransform rect, Vector2 pixel, Camera? camera = null)
    {
        var point = new Vector3(ScreenToCanvas(pixel), 0);
        if (camera is not null && rect.GetInParents<Canvas>(includeInactive: true) is { isInWorld: true })
        {
            var ray = camera.RayThrough(pixel);
            float approach = Vector3.Dot(rect.Forward, ray.Direction);
            if (approach == 0)
                return Vector2.Zero;
            point = ray.Point(Vector3.Dot(rect.Forward, rect.Position - ray.Origin) / approach);
        }
        var local = rect.InversePoint(point);
        return new Vector2(local.X, local.Y);
    }

    /// Where a place in the world is on the canvas.
    public static Vector2 WorldToCanvasPoint(Canvas canvas, Vector3 worldPos, Camera worldCam, Camera uiCam)
    {
        var pixel = worldCam.WorldToScreen(worldPos);
        return ScreenToRect(canvas.Rect, new Vector2(pixel.X, pixel.Y), uiCam);
    }

    /// Puts a rectangle that lies directly on a canvas over a place in the world.
    public static void AllignRectToWorldPoint(RectTransform rectToAlign, Vector3 worldPos, Camera worldCam, Camera uiCam)
    {
        var canvas = rectToAlign.GetInParents<Canvas>(includeInactive: true)!;
        rectToAlign.LocalPosition = new Vector3(WorldToCanvasPoint(canvas, worldPos, worldCam, uiCam), 0);
    }

    /// The anchored position that would bring the second rectangle onto the first.
    public static Vector2 SwitchToRectTransform(RectTransform from, RectTransform to)
    {
        var way = to.InversePoint(from.Position);
        return to.anchoredPosition + new Vector2(way.X, way.Y);
    }

    /// As <see cref="TimeStaticService.ContinuousTick"/>, with a time of its own.
    public static void ContinuousTaptic(float delay, Action? onTaptic = null) =>
        TimeStaticService.Tick(ref tapticCurrentTime, delay, onTaptic);
}
