using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// Gives a window its size on upright and on wide screens. On a low screen it is lower; on one that is too narrow it gets
/// smaller as a whole. The window itself lies below it.
public sealed class CardSize : Component
{
    const float AboveAndBelow = 142;

    public required Vector2 portrait, wide;

    protected override void OnEnable() => Follow();
    protected override void LateUpdate() => Follow();

    void Follow()
    {
        // On wide screens the button on the corner sticks out.
        var (size, aside) = Canvas.IsPortrait ? (portrait, 40) : (wide, 100);
        var screen = Canvas.ScreenSize - new Vector2(aside, AboveAndBelow);
        float scale = System.MathF.Min(1, screen.X / size.X);
        ((RectTransform)transform).sizeDelta = size with { Y = System.MathF.Min(size.Y, screen.Y / scale) };
        if (transform.LocalScale.X != scale)
            transform.LocalScale = new Vector3(scale);
    }
}
