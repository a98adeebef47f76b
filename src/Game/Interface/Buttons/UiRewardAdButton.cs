using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Passes on a click on an offer to watch a video.</summary>
public sealed class UiRewardAdButton : Component
{
    public event Action? onClick;

    /// <summary>For what the scene does, after all others.</summary>
    public event Action? onClick2;

    public void OnClick()
    {
        onClick?.Invoke();
        onClick2?.Invoke();
    }
}
