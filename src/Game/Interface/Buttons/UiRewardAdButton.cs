using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Buttons;

/// Passes on a click on an offer to watch a video.
public sealed class UiRewardAdButton : Component
{
    public event Action? onClick;

    /// For what the scene does, after all others.
    public event Action? onClick2;

    public void OnClick()
    {
        onClick?.Invoke();
        onClick2?.Invoke();
    }
}
