namespace Dunefall.Game.Remote.Tables;

public interface IRow
{
    /// The name of what the row tunes.
    string RowKey { get; }
}

/// A table as a text that people edit.
public interface ITable
{
    bool SupportCSV { get; }

    /// Throws when the text is no table of that form.
    void ImportJSON(string text);
    void ImportCSV(string rawText);
    string ExportJSON();

    /// Null when the table is empty or has no such form.
    string[]? ExportCSV();
    void ClearData();
}

/// A table as its rows.
public interface ITableData<T> where T : class, IRow
{
    void InsertRow(T row, InsertType insertType);
    T[] GetRows();

    /// Null when there is none of that key.
    T? GetRow(string key);
    bool HasRow(string key);
}
