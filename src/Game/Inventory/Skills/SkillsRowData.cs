using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Inventory.Skills;

/// <summary>A skill's row in the table of skills.</summary>
public sealed class SkillsRowData : IRow
{
    public string name = "";

    /// <summary>The numbers of each level.</summary>
    public CharacterSkill.LevelMagnitude[] magnitude = [];

    public string RowKey => name;
}
