using Dunefall.Engine.Running;

namespace Dunefall.Game.Places;

/// <summary>Announces the end of a journey to folders that don't know the journeys themselves.</summary>
public static class WayHome
{
    /// <summary>Raised when the game asks the player whether to go home.</summary>
    public static event Action? OnLeavePopupShow;

    /// <summary>Raised when the hero goes home.</summary>
    public static event Action? OnLeave;

    static WayHome() => ProcessState.OnReset(() => (OnLeavePopupShow, OnLeave) = (null, null));

    public static void ShowLeavePopup() => OnLeavePopupShow?.Invoke();
    public static void Leave() => OnLeave?.Invoke();
}
