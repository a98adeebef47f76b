namespace Dunefall.Game.Interface;

/// <summary>A part of the interface that hides while the camera is away from the hero.</summary>
public interface IWaitsForCamera
{
    void HideOnCameraTween(bool active);
}
