using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Inventory.Skills;

/// <summary>A table with the numbers of all skills, level by level.</summary>
public sealed class TableDataSkillType : TableCustomData<SkillsRowData>;

/// <summary>A table of skills on which designers work. Not used by the village yet.</summary>
public sealed class TableSkillsDataConfig : TableConfigBase<TableDataSkillType>;
public sealed class TableSkillsPlovexImporter : RuntimePlovexTableImporter<TableDataSkillType, SkillsRowData>;

/// <summary>Writes the numbers of skills into a table, or the table's numbers into the skills. Not used by the village
/// yet.</summary>
public sealed class TableSkillsSourceExporter : TableDataSourceExporter<TableDataSkillType, SkillsRowData>;
