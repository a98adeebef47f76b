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

    /// Gets narrower instead of smaller.
    public bool isElastic;

    /// The height of what stands above it on upright screens.
    public float abovePortrait;

    protected override void OnEnable() => Follow();
    protected override void LateUpdate() => Follow();

    void Follow()
    {
        // On wide screens the button on the corner sticks out.
        var (size, aside, above) = Canvas.IsPortrait ? (portrait, 40, abovePortrait) : (wide, 100, 0);
        var screen = Canvas.ScreenSize - new Vector2(aside, AboveAndBelow + above);
        if (isElastic)
            size.X = System.MathF.Min(size.X, screen.X);
        float scale = System.MathF.Min(1, screen.X / size.X);
        ((RectTransform)transform).sizeDelta = size with { Y = System.MathF.Min(size.Y, screen.Y / scale) };
        if (transform.LocalScale.X != scale)
            transform.LocalScale = new Vector3(scale);
    }
}
