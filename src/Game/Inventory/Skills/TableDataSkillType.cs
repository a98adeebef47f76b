using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Inventory.Skills;

/// <summary>A table with the numbers of all skills, level by level.</summary>
public sealed class TableDataSkillType : TableCustomData<SkillsRowData>;

public sealed class TableSkillsPlovexImporter : RuntimePlovexTableImporter<TableDataSkillType, SkillsRowData>;
