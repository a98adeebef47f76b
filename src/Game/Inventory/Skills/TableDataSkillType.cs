using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Inventory.Skills;

/// <summary>The numbers of skills, level by level.</summary>
public sealed class TableDataSkillType : TableCustomData<SkillsRowData>;

public sealed class TableSkillsDataConfig : TableConfigBase<TableDataSkillType>;
public sealed class TableSkillsPlovexImporter : RuntimePlovexTableImporter<TableDataSkillType, SkillsRowData>;
public sealed class TableSkillsSourceExporter : TableDataSourceExporter<TableDataSkillType, SkillsRowData>;
