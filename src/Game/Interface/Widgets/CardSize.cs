using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Gives a window its size on upright and on wide screens. On a low screen the window is lower, and on a
/// screen that is too narrow it shrinks as a whole. All sizes are in canvas units.</summary>
public sealed class CardSize : Component
{
    /// <summary>Room that stays free above and below the window, added together.</summary>
    const float AboveAndBelow = 142;
    /// <summary>Speed at which the window gets lower when its content shrinks.</summary>
    const float ShrinkPerSecond = 900;

    float needed;

    public required Vector2 portrait;
    public required Vector2 wide;

    /// <summary>Makes the window narrower, instead of shrinking it, if the screen is too narrow.</summary>
    public bool isElastic;

    /// <summary>Room that stays free above the window on upright screens.</summary>
    public float abovePortrait;

    /// <summary>Limits the window's height to that of this content plus <see cref="edges"/>.</summary>
    public RectTransform? content;
    public float edges;

    protected override void OnEnable() => Follow(needed);

    /// <summary>Makes the window lower step by step when its content shrinks, because the player sees it.</summary>
    protected override void LateUpdate() => Follow(ShrinkPerSecond * GameTime.unscaledDeltaTime);

    void Follow(float largestStep)
    {
        // On wide screens the close button sticks out at the window's corner.
        var (size, aside, above) = Canvas.IsPortrait ? (portrait, 40, abovePortrait) : (wide, 100, 0);
        var screen = Canvas.ScreenSize - new Vector2(aside, AboveAndBelow + above);
        if (isElastic)
            size.X = System.MathF.Min(size.X, screen.X);
        if (content is not null)
            size.Y = System.MathF.Min(size.Y, needed = System.MathF.Max(content.Size.Y + edges, needed - largestStep));
        float scale = System.MathF.Min(1, screen.X / size.X);
        ((RectTransform)transform).sizeDelta = size with { Y = System.MathF.Min(size.Y, screen.Y / scale) };
        if (transform.LocalScale.X != scale)
            transform.LocalScale = new Vector3(scale);
    }
}
