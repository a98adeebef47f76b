namespace Dunefall.Game.Interface;

/// <summary>A part of the interface that hides while the camera is away from the hero.</summary>
public interface IWaitsForCamera
{
    /// <summary>The card of the current step.</summary>
    static IWaitsForCamera? QuestCard =>
        UIManager.GetInstance()?.GetInChildren<IWaitsForCamera>(includeInactive: true);

    void HideOnCameraTween(bool active);
}
