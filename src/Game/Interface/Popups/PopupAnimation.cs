namespace Dunefall.Game.Interface.Popups;

/// How a popup moves while it shows.
public enum PopupAnimation
{
    None = 0,
    PunchScale = 1,
    Up = 2,
}
