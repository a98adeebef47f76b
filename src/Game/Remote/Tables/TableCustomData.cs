using System.Linq;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Remote.Tables;

/// <summary>A table whose rows contain more than single values. Its JSON form is <c>{"_list": [row, …]}</c>.</summary>
public class TableCustomData<T> : ITable, ITableData<T> where T : class, IRow
{
    /// <summary>The JSON form of the rows.</summary>
    public sealed class RowsData
    {
        public List<T> _list = [];
    }

    RowsData rows = new();
    readonly Dictionary<string, int> rowsKeys = [];

    public virtual bool SupportCSV => false;

    public virtual void ClearData()
    {
        rowsKeys.Clear();
        rows._list.Clear();
    }

    public virtual void InsertRow(T row, InsertType insertType)
    {
        if (insertType == InsertType.AddOnly)
            AddRow(row.RowKey, row);
        else if (insertType == InsertType.UpdateOnly)
            UpdateRow(row.RowKey, row);
        else if (insertType == InsertType.AddOrUpdate)
            AddOrUpdateRow(row.RowKey, row);
    }

    public void AddRow(string rowKey, T row)
    {
        if (rowsKeys.TryAdd(rowKey, rows._list.Count))
            rows._list.Add(row);
    }

    public void UpdateRow(string rowKey, T row)
    {
        if (rowsKeys.TryGetValue(rowKey, out int place))
            rows._list[place] = row;
    }

    public void AddOrUpdateRow(string rowKey, T row)
    {
        UpdateRow(rowKey, row);
        AddRow(rowKey, row);
    }

    public virtual T[] GetRows() => [.. rows._list];
    public virtual T? GetRow(string key) => rowsKeys.TryGetValue(key, out int place) ? rows._list[place] : null;
    public virtual bool HasRow(string key) => rowsKeys.ContainsKey(key);

    public virtual string[]? ExportCSV() => null;
    public virtual string ExportJSON() => RecordJson.Write(rows);
    public virtual void ImportCSV(string rawText) { }

    /// <summary>Replaces all rows with those of the text.</summary>
    public virtual void ImportJSON(string text)
    {
        rows = RecordJson.Read<RowsData>(text);
        UpdateKeys();
    }

    /// <summary>Updates the positions by which rows are found. If two rows have the same key, the last one is
    /// found.</summary>
    public void UpdateKeys()
    {
        rowsKeys.Clear();
        foreach (var (place, row) in rows._list.Index())
            rowsKeys[row.RowKey] = place;
    }
}
