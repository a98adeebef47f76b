using System;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Places;

/// <summary>The end of a journey, for those who wait for it without travelling themselves.</summary>
public static class WayHome
{
    /// <summary>The hero is asked whether he wants to go, and he goes.</summary>
    public static event Action? OnLeavePopupShow;
    public static event Action? OnLeave;

    static WayHome() => ProcessState.OnReset(() => (OnLeavePopupShow, OnLeave) = (null, null));

    public static void ShowLeavePopup() => OnLeavePopupShow?.Invoke();
    public static void Leave() => OnLeave?.Invoke();
}
