using System;

namespace Dunefall.Game.Core.Levels;

/// Brings one level after the other into play.
public interface ILevelLoader
{
    void CompleteLevel();
    void SetPreviousLevel();
    void LoadNextLevel();
    event Action? onSceneLoad;
}
