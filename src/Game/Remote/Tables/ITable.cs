namespace Dunefall.Game.Remote.Tables;

public interface IRow
{
    /// <summary>Name of the object that the row tunes.</summary>
    string RowKey { get; }
}

/// <summary>A table that people can edit as a text.</summary>
public interface ITable
{
    bool SupportCSV { get; }

    /// <summary>Throws if the text isn't a table of this kind.</summary>
    void ImportJSON(string text);
    void ImportCSV(string rawText);
    string ExportJSON();

    /// <summary>Returns the lines of the table as comma-separated values, or null if it is empty or can't be written
    /// that way.</summary>
    string[]? ExportCSV();
    void ClearData();
}

/// <summary>Gives access to the rows of a table.</summary>
public interface ITableData<T> where T : class, IRow
{
    void InsertRow(T row, InsertType insertType);
    T[] GetRows();

    /// <summary>Returns null if there is no row with this key.</summary>
    T? GetRow(string key);
    bool HasRow(string key);
}
