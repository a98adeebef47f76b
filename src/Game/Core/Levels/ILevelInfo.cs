namespace Dunefall.Game.Core.Levels;

/// <summary>Tells which level is being played, in a game with numbered levels.</summary>
public interface ILevelInfo
{
    /// <summary>The level's number as the player sees it.</summary>
    int currentSceneNumber { get; }
    int currentSceneID { get; }
    int currentPackID { get; }

    /// <summary>How many times the player has finished all levels.</summary>
    int loopsCount { get; }
    bool sceneValid { get; }
}
