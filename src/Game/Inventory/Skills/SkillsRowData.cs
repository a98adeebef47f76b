using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Inventory.Skills;

/// A skill's row in the table of skills.
public sealed class SkillsRowData : IRow
{
    /// The skill's own name.
    public string name = "";

    /// The numbers of each level.
    public CharacterSkill.LevelMagnitude[] magnitude = [];

    public string RowKey => name;
}
