using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Slides sideways on its canvas in the world until all of it is on the screen, but never off the canvas's middle.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class StaysInSight : Component
{
    /// <summary>Canvas units of the screen that stay free, and of its own beside the middle.</summary>
    const float Edge = 16, Hold = 44;

    Canvas canvas = null!;

    RectTransform Rect => (RectTransform)transform;

    protected override void OnCreate() => canvas = GetInParents<Canvas>()!;

    protected override void LateUpdate()
    {
        float edge = Edge * Canvas.PixelsPerUnit, height = Camera.Main!.WorldToScreen(canvas.transform.Position).Y, half = Rect.Size.X / 2;
        if (canvas.PointUnder(new Vector2(edge, height)) is not { } left || canvas.PointUnder(new Vector2(Screen.Width - edge, height)) is not { } right)
            return;
        float least = left.X + half, most = right.X - half, farthest = MathF.Max(0, half - Hold);
        float aside = least > most ? (least + most) / 2 : Math.Clamp(0, least, most);
        Rect.anchoredPosition = Rect.anchoredPosition with { X = Math.Clamp(aside, -farthest, farthest) };
    }
}
