namespace Dunefall.Game.Core.Levels;

/// Which level is being played, for games that count them.
public interface ILevelInfo
{
    /// As shown to the player.
    int currentSceneNumber { get; }
    int currentSceneID { get; }
    int currentPackID { get; }

    /// How often all levels have been played before.
    int loopsCount { get; }
    bool sceneValid { get; }
}
