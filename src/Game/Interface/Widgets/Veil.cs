using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Lies behind a window. A press there leaves the window, as Escape does, unless it was still meant for the
/// game.</summary>
public sealed class Veil(KeyFocus window) : Component, ITouchable
{
    const float SecondsToNotice = 0.5f;

    double noticed;

    bool ITouchable.CanBeTouched => GameTime.unscaledTime >= noticed;

    protected override void OnEnable() => noticed = GameTime.unscaledTime + SecondsToNotice;

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
        if (phase == TouchPhase.Ended)
            window.GoBack();
    }
}
