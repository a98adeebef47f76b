namespace Dunefall.Game.Interface;

/// <summary>Part of the interface that keeps still while the camera is away from the hero.</summary>
public interface IWaitsForCamera
{
    void HideOnCameraTween(bool active);
}
