namespace Dunefall.Game.Remote.Tables;

/// <summary>An object that is tuned by the row with its name. Values that the row doesn't contain stay as they
/// are.</summary>
public interface ITableRowSource<T> where T : class, IRow
{
    void Import(T row);
    T Export();
}

/// <summary>An object that is tuned by several rows and knows their keys.</summary>
public interface ITableDataSource<T> where T : class, IRow
{
    void Import(ITableData<T> table);
    void Export(ITableData<T> table, InsertType insertType);
}
