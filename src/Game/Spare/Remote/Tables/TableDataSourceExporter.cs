using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Spare.Remote.Tables;

/// <summary>Writes a table of texts, or the table's texts into assets and components.</summary>
public sealed class TableDataSourceExporter : TableDataSourceExporter<TableData, TableData.Row>;
