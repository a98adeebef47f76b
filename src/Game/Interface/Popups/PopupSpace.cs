namespace Dunefall.Game.Interface.Popups;

/// Where a popup is shown.
public enum PopupSpace
{
    /// At a place on the screen.
    CanvasSpace = 0,
    /// On the screen, over a point of the world.
    WorldToCanvasSpace = 1,
    /// In the world itself, facing the camera.
    WorldSpace = 2,
}
