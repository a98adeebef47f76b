namespace Dunefall.Game.Interface;

/// Part of the interface that keeps still while the camera is away from the hero.
public interface IWaitsForCamera
{
    void HideOnCameraTween(bool active);
}
