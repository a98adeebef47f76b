namespace Dunefall.Game.Interface.Popups;

/// <summary>How a popup moves while it shows.</summary>
public enum PopupAnimation
{
    None = 0,
    PunchScale = 1,
    Up = 2,
}
