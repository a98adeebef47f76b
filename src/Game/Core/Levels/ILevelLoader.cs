namespace Dunefall.Game.Core.Levels;

/// <summary>Loads one level after another.</summary>
public interface ILevelLoader
{
    void CompleteLevel();
    void SetPreviousLevel();
    void LoadNextLevel();
    event Action? onSceneLoad;
}
