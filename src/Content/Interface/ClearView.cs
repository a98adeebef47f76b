using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Interface;

namespace Dunefall.Content.Interface;

/// <summary>Hides a part of the screen while the camera is away from the hero, so that it doesn't cover what is shown.
/// With <paramref name="standsIn"/> the part is shown only then, in place of what is hidden.</summary>
sealed class ClearView(CanvasGroup group, bool standsIn = false) : Component
{
    const float FadeSeconds = 0.25f;

    /// <summary>Whether the part would cover what is to be seen. Unless set, it does while the player watches a scene
    /// or a flight.</summary>
    public Func<bool> isInTheWay = static () => Spotlight.IsWatching;

    /// <summary>Hides a hint, such as a pointing hand, while a window is open.</summary>
    public static ClearView BehindWindows(CanvasGroup hint) =>
        new(hint) { isInTheWay = static () => Spotlight.IsCovered };

    protected override void Update() =>
        group.Fade(isInTheWay() == standsIn, GameTime.unscaledDeltaTime / FadeSeconds);
}
