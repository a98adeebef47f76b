using Dunefall.Game.Inventory.Skills;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Spare.Inventory.Skills;

/// <summary>Writes the numbers of skills into a table, or the table's numbers into the skills.</summary>
public sealed class TableSkillsSourceExporter : TableDataSourceExporter<TableDataSkillType, SkillsRowData>;
