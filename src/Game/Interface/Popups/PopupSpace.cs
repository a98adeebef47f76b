namespace Dunefall.Game.Interface.Popups;

/// <summary>Where a popup is shown.</summary>
public enum PopupSpace
{
    /// <summary>At a place on the screen.</summary>
    CanvasSpace = 0,
    /// <summary>On the screen, over a point of the world.</summary>
    WorldToCanvasSpace = 1,
    /// <summary>In the world itself, facing the camera.</summary>
    WorldSpace = 2,
}
