using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// Gives a window its size on upright and on wide screens. On a low screen it is lower; on one that is too narrow it gets
/// smaller as a whole. The window itself lies below it.
public sealed class CardSize : Component
{
    public required Vector2 portrait, wide;

    /// What has to stay free.
    public Vector2 margin = new(40, 142);

    protected override void OnEnable() => Follow();
    protected override void LateUpdate() => Follow();

    void Follow()
    {
        var size = Canvas.IsPortrait ? portrait : wide;
        var screen = Canvas.ScreenSize - margin;
        float scale = System.MathF.Min(1, screen.X / size.X);
        ((RectTransform)transform).sizeDelta = size with { Y = System.MathF.Min(size.Y, screen.Y / scale) };
        if (transform.LocalScale.X != scale)
            transform.LocalScale = new Vector3(scale);
    }
}
