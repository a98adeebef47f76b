namespace Dunefall.Game.Core.Levels;

/// <summary>Which level is being played, for games that count them.</summary>
public interface ILevelInfo
{
    /// <summary>As shown to the player.</summary>
    int currentSceneNumber { get; }
    int currentSceneID { get; }
    int currentPackID { get; }

    /// <summary>How often all levels have been played before.</summary>
    int loopsCount { get; }
    bool sceneValid { get; }
}
