namespace Dunefall.Game.Core.Levels;

/// A level, and what is special about it.
public abstract class LevelData
{
    /// Played once and left out when the levels come again.
    public bool exludeFromLoop;

    /// Doesn't add to the number that the player reads.
    public bool exludeFromCount;

    /// Keeps its place when the levels come again in another order.
    public bool exludeFromShuffle;
}

public sealed class SceneLevelData : LevelData
{
    public required SceneReference scene;
}

public sealed class TemplateLevelData : LevelData
{
    /// Holds "Resources"; what follows names the template.
    public required string templatePath;
    public string guid = "";

    public void SetGuidPath(string value) => guid = value;
}
