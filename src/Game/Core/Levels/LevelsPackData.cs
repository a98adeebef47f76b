namespace Dunefall.Game.Core.Levels;

/// <summary>Levels that belong together. When they are repeated in a different order, each pack is shuffled by
/// itself.</summary>
public sealed class LevelsPackData
{
    LevelsDatabase.LevelType kind;

    public string name = "";
    public SceneLevelData[] scenesLevelData = [];
    public TemplateLevelData[] templatesLevelData = [];

    public LevelData[] levelData => kind == LevelsDatabase.LevelType.Scene ? scenesLevelData : templatesLevelData;

    public void SetLevelsType(LevelsDatabase.LevelType levelType) => kind = levelType;
}
