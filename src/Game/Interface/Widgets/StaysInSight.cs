using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Slides sideways on its canvas in the world until all of it is seen between the player's counters and buttons, but never off
/// the canvas's middle.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class StaysInSight : Component
{
    /// <summary>Canvas units that stay free round it, and of its own beside the middle.</summary>
    const float Edge = 16, Hold = 44;

    Canvas canvas = null!;

    RectTransform Rect => (RectTransform)transform;

    protected override void OnCreate() => canvas = GetInParents<Canvas>()!;

    protected override void LateUpdate()
    {
        float height = Camera.Main!.WorldToScreen(canvas.transform.Position).Y, half = Rect.Size.X / 2;
        var (from, to) = FreeAt(height, Rect.Size.Y / 2);
        if (canvas.PointUnder(new Vector2(from, height)) is not { } left || canvas.PointUnder(new Vector2(to, height)) is not { } right)
            return;
        float least = left.X + half, most = right.X - half, farthest = MathF.Max(0, half - Hold);
        float aside = least > most ? (least + most) / 2 : Math.Clamp(0, least, most);
        Rect.anchoredPosition = Rect.anchoredPosition with { X = Math.Clamp(aside, -farthest, farthest) };
    }

    /// <summary>In pixels, from left to right, where nothing is shown within so many canvas units above and below.</summary>
    static (float from, float to) FreeAt(float height, float reach)
    {
        // What stands in the middle leaves no room on either side.
        float unit = Canvas.PixelsPerUnit, middle = Screen.Width / 2f, side = Canvas.ScreenSize.X / 4, from = 0, to = Screen.Width;
        foreach (ref readonly var one in CanvasRunner.Elements)
        {
            if (!one.IsSeenOnScreen || one.Canvas.PointUnder(new Vector2(middle, height)) is not { } here)
                continue;
            Vector3 min = Vector3.Transform(new(one.Area.Min, 0), one.Place), max = Vector3.Transform(new(one.Area.Max, 0), one.Place);
            if (here.Y < min.Y - reach || here.Y > max.Y + reach || !one.Clip.Contains(new Vector2(min.X + max.X, min.Y + max.Y) / 2))
                continue;
            if (max.X < here.X && min.X < here.X - side)
                from = MathF.Max(from, middle + (max.X - here.X) * unit);
            else if (min.X > here.X && max.X > here.X + side)
                to = MathF.Min(to, middle + (min.X - here.X) * unit);
        }
        return (from + Edge * unit, to - Edge * unit);
    }
}
