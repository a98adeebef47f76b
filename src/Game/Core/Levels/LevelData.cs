namespace Dunefall.Game.Core.Levels;

/// <summary>A level, and whether it is an exception when levels are repeated, counted or shuffled.</summary>
public abstract class LevelData
{
    /// <summary>Plays the level only once, and skips it when all levels are repeated.</summary>
    public bool exludeFromLoop;

    /// <summary>Leaves the level out of the number that the player sees.</summary>
    public bool exludeFromCount;

    /// <summary>Keeps the level in its place when all levels are repeated in a different order.</summary>
    public bool exludeFromShuffle;
}

public sealed class SceneLevelData : LevelData
{
    public required SceneReference scene;
}

public sealed class TemplateLevelData : LevelData
{
    /// <summary>Path of the template's asset. Only the part after "Resources" is used.</summary>
    public required string templatePath;
    public string guid = "";

    public void SetGuidPath(string value) => guid = value;
}
