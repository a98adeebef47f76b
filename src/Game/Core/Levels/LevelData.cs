namespace Dunefall.Game.Core.Levels;

/// <summary>A level, and what is special about it.</summary>
public abstract class LevelData
{
    /// <summary>Played once and left out when the levels come again.</summary>
    public bool exludeFromLoop;

    /// <summary>Doesn't add to the number that the player reads.</summary>
    public bool exludeFromCount;

    /// <summary>Keeps its place when the levels come again in another order.</summary>
    public bool exludeFromShuffle;
}

public sealed class SceneLevelData : LevelData
{
    public required SceneReference scene;
}

public sealed class TemplateLevelData : LevelData
{
    /// <summary>Holds "Resources"; what follows names the template.</summary>
    public required string templatePath;
    public string guid = "";

    public void SetGuidPath(string value) => guid = value;
}
