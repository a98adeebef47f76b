using System;

namespace Dunefall.Game.Core.Levels;

/// <summary>Brings one level after the other into play.</summary>
public interface ILevelLoader
{
    void CompleteLevel();
    void SetPreviousLevel();
    void LoadNextLevel();
    event Action? onSceneLoad;
}
