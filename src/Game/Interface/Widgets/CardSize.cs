using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Gives a window its size on upright and on wide screens. On a low screen it is lower; on one that is too
/// narrow it gets smaller as a whole. The window itself lies below it.</summary>
public sealed class CardSize : Component
{
    const float AboveAndBelow = 142;
    const float ClosesASecond = 900;

    float needed;

    public required Vector2 portrait;
    public required Vector2 wide;

    /// <summary>Gets narrower instead of smaller.</summary>
    public bool isElastic;

    /// <summary>The height of what stands above it on upright screens.</summary>
    public float abovePortrait;

    /// <summary>The card is never higher than this needs, and that is added for its edges.</summary>
    public RectTransform? content;
    public float edges;

    protected override void OnEnable() => Follow(needed);

    /// <summary>It closes the gap that something leaves before the player's eyes.</summary>
    protected override void LateUpdate() => Follow(ClosesASecond * GameTime.unscaledDeltaTime);

    void Follow(float most)
    {
        // On wide screens the button on the corner sticks out.
        var (size, aside, above) = Canvas.IsPortrait ? (portrait, 40, abovePortrait) : (wide, 100, 0);
        var screen = Canvas.ScreenSize - new Vector2(aside, AboveAndBelow + above);
        if (isElastic)
            size.X = System.MathF.Min(size.X, screen.X);
        if (content is not null)
            size.Y = System.MathF.Min(size.Y, needed = System.MathF.Max(content.Size.Y + edges, needed - most));
        float scale = System.MathF.Min(1, screen.X / size.X);
        ((RectTransform)transform).sizeDelta = size with { Y = System.MathF.Min(size.Y, screen.Y / scale) };
        if (transform.LocalScale.X != scale)
            transform.LocalScale = new Vector3(scale);
    }
}
