namespace Dunefall.Game.Remote.Tables;

public interface IRow
{
    /// <summary>The name of what the row tunes.</summary>
    string RowKey { get; }
}

/// <summary>A table as a text that people edit.</summary>
public interface ITable
{
    bool SupportCSV { get; }

    /// <summary>Throws when the text is no table of that form.</summary>
    void ImportJSON(string text);
    void ImportCSV(string rawText);
    string ExportJSON();

    /// <summary>Null when the table is empty or has no such form.</summary>
    string[]? ExportCSV();
    void ClearData();
}

/// <summary>A table as its rows.</summary>
public interface ITableData<T> where T : class, IRow
{
    void InsertRow(T row, InsertType insertType);
    T[] GetRows();

    /// <summary>Null when there is none of that key.</summary>
    T? GetRow(string key);
    bool HasRow(string key);
}
