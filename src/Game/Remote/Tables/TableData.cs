using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Remote.Tables;

/// <summary>A table of texts. It finds rows by their names, and in each row columns by theirs. Its JSON form is
/// <c>{"Player": {"Speed": "5.5"}}</c>. It can also be edited as a spreadsheet.</summary>
public sealed partial class TableData : ITable, ITableData<TableData.Row>
{
    /// <summary>The columns of one row.</summary>
    public sealed class ColumnsDictionary
    {
        readonly ListBackedDictionary<string, string> columnsValues = [];

        public int Count => columnsValues.Count;
        public List<string> ColumnNames => [.. columnsValues.Keys];

        public List<ColumnKeyValue> GetValues() =>
            [.. columnsValues.Select(static pair => new ColumnKeyValue(pair.Key, pair.Value))];
        public bool ContainsColumn(string key) => columnsValues.ContainsKey(key);
        public bool TryGetColumnValue(string key, out string? value) => columnsValues.TryGetValue(key, out value);
        public void AddOrUpdateColumnValue(string key, string value) => columnsValues[key] = value;

        public void AddOrUpdateColumnValues(params ReadOnlySpan<ColumnKeyValue> pairs)
        {
            foreach (var (key, value) in pairs)
                columnsValues[key] = value;
        }
    }

    readonly List<string> columns = [];
    readonly ListBackedDictionary<string, ColumnsDictionary> rows = [];

    public bool SupportCSV => true;

    public Row? GetRow(string key)
    {
        if (!rows.TryGetValue(key, out var found))
            return null;
        var row = new Row(key);
        row.SetColumns(found.GetValues());
        return row;
    }

    public bool HasRow(string key) => rows.ContainsKey(key);
    public Row[] GetRows() => [.. rows.Keys.Select(key => GetRow(key)!)];
    public List<string> GetRowsKeys() => [.. rows.Keys];
    public List<ColumnKeyValue>? GetRowValues(string rowKey) =>
        rows.TryGetValue(rowKey, out var row) ? row.GetValues() : null;

    public void InsertRow(Row row, InsertType insertType)
    {
        ColumnKeyValue[] pairs = [.. row.Columns];
        if (insertType == InsertType.AddOnly)
            AddRow(row.RowKey, pairs);
        else if (insertType == InsertType.UpdateOnly)
            UpdateRow(row.RowKey, pairs);
        else if (insertType == InsertType.AddOrUpdate)
            AddOrUpdateRow(row.RowKey, pairs);
    }

    public void AddRow(string rowKey, params ReadOnlySpan<ColumnKeyValue> pairs)
    {
        if (!HasRow(rowKey))
            AddOrUpdateRow(rowKey, pairs);
    }

    /// <summary>Changes a row if the table has it. A new column isn't listed until <see cref="AutoUpdateColumns"/> is
    /// called.</summary>
    public void UpdateRow(string rowKey, params ReadOnlySpan<ColumnKeyValue> pairs)
    {
        if (rows.TryGetValue(rowKey, out var row))
            row.AddOrUpdateColumnValues(pairs);
    }

    public void AddOrUpdateRow(string rowKey, params ReadOnlySpan<ColumnKeyValue> pairs)
    {
        Merge(rowKey, pairs);
        AutoUpdateColumns();
    }

    public void UpdateCell(string rowKey, string columnKey, string value) =>
        UpdateRow(rowKey, new ColumnKeyValue(columnKey, value));

    public void ClearData()
    {
        columns.Clear();
        rows.Clear();
    }

    public List<string> GetColumnsKeys() => columns;

    public void AddColumn(string columnName)
    {
        if (columnName != "" && !columns.Contains(columnName))
            columns.Add(columnName);
    }

    /// <summary>Lists all columns that occur in any row, in their order.</summary>
    public void AutoUpdateColumns()
    {
        columns.Clear();
        var known = new HashSet<string>();
        foreach (var row in rows.Values)
            foreach (var (name, _) in row.GetValues())
                if (known.Add(name))
                    columns.Add(name);
    }

    /// <summary>Merges the text's rows into the table.</summary>
    public void ImportJSON(string text)
    {
        if (DocumentJson.Read(text) is not JsonObject document)
            throw new JsonException("The table must be an object of rows");
        foreach (var (key, row) in document)
        {
            Merge(key, []);
            if (row is not JsonObject cells)
                TableLog.Refuse(key, "the row must be an object of columns");
            else
                foreach (var (column, value) in cells)
                    if (value is JsonObject or JsonArray)
                        TableLog.Refuse(key, column, "this is no single value");
                    else
                        UpdateCell(key, column, value?.ToString() ?? "");
        }
        AutoUpdateColumns();
    }

    public string ExportJSON()
    {
        var document = new JsonObject();
        foreach (var (key, row) in rows)
        {
            var cells = new JsonObject();
            foreach (var (column, value) in row.GetValues())
                cells[column] = value;
            document[key] = cells;
        }
        return DocumentJson.Write(document);
    }

    /// <summary>Merges the text's rows into the table. Cells without a column name in the first line are left
    /// out.</summary>
    public void ImportCSV(string rawText)
    {
        string[] lines = rawText.Replace("\r", "").Split('\n');
        string[] names = lines[0].Split(',', StringSplitOptions.RemoveEmptyEntries);
        foreach (string line in lines[1..])
        {
            string[] cells = line.Split(',');
            if (cells[0] == "")
                continue;
            Merge(cells[0], []);
            for (int i = 1; i < cells.Length && i < names.Length; i++)
                if (cells[i] != "")
                    UpdateCell(cells[0], names[i], cells[i]);
        }
        AutoUpdateColumns();
    }

    public string[]? ExportCSV()
    {
        if (GetRawTableData(includeHeaders: true) is not { } grid)
            return null;
        grid[0, 0] = "Name";
        var lines = new string[grid.GetLength(1)];
        for (int row = 0; row < lines.Length; row++)
            lines[row] = string.Join(',', Enumerable.Range(0, grid.GetLength(0)).Select(column => grid[column, row]));
        return lines;
    }

    /// <summary>Returns the cells by column and row, or null if there are none.</summary>
    public string?[,]? GetRawTableData(bool includeHeaders)
    {
        if (rows.Count == 0 || columns.Count == 0)
            return null;
        int first = includeHeaders ? 1 : 0;
        var grid = new string?[columns.Count + first, rows.Count + first];
        for (int c = 0; c < columns.Count; c++)
        {
            if (includeHeaders)
                grid[c + 1, 0] = columns[c];
            for (int r = 0; r < rows.Count; r++)
            {
                if (includeHeaders)
                    grid[0, r + 1] = rows.GetAt(r).Key;
                if (rows.GetAt(r).Value.TryGetColumnValue(columns[c], out string? value))
                    grid[c + first, r + first] = value;
            }
        }
        return grid;
    }

    void Merge(string rowKey, ReadOnlySpan<ColumnKeyValue> pairs)
    {
        if (!rows.TryGetValue(rowKey, out var row))
            rows[rowKey] = row = new ColumnsDictionary();
        row.AddOrUpdateColumnValues(pairs);
    }
}
