namespace Dunefall.Game.Remote.Tables;

/// <summary>Imports tables whose columns are single values.</summary>
public sealed class TableDataPlovexImporter : RuntimePlovexTableImporter<TableData, TableData.Row>
{
    protected override void LogUnknownColumns(TableData.Row row, TableData.Row known)
    {
        foreach (var (column, _) in row.Columns)
            if (!known.TryGetValue(column, out _))
                TableLog.Refuse(row.RowKey, column, "nobody reads this column");
    }
}
