using System;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Places;

/// The end of a journey, for those who wait for it without travelling themselves.
public static class WayHome
{
    /// The hero is asked whether he wants to go, and he goes.
    public static event Action? OnLeavePopupShow, OnLeave;

    static WayHome() => ProcessState.OnReset(() => (OnLeavePopupShow, OnLeave) = (null, null));

    public static void ShowLeavePopup() => OnLeavePopupShow?.Invoke();
    public static void Leave() => OnLeave?.Invoke();
}
