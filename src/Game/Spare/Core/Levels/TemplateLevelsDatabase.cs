using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Spare.Core.Levels;

/// <summary>Levels that are templates and are added to a running scene.</summary>
public sealed class TemplateLevelsDatabase : LevelsDatabase
{
    protected override void OnEnable() => SetLevelType(LevelType.Template);
}
