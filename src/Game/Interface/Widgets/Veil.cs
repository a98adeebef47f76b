using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Covers the game behind a window. A press on it closes the window, as Escape does. The first half second
/// doesn't count, because a press may still have been meant for the game.</summary>
public sealed class Veil(KeyFocus window) : Component, ITouchable
{
    const float IgnoredSeconds = 0.5f;

    double activeFrom;

    bool ITouchable.CanBeTouched => GameTime.unscaledTime >= activeFrom;

    protected override void OnEnable() => activeFrom = GameTime.unscaledTime + IgnoredSeconds;

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
        if (phase == TouchPhase.Ended)
            window.GoBack();
    }
}
