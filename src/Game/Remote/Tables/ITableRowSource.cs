namespace Dunefall.Game.Remote.Tables;

/// <summary>Is tuned by the one row that bears its name. What the row doesn't tell stays as it is.</summary>
public interface ITableRowSource<T> where T : class, IRow
{
    void Import(T row);
    T Export();
}

/// <summary>Is tuned by several rows, whose keys it knows.</summary>
public interface ITableDataSource<T> where T : class, IRow
{
    void Import(ITableData<T> table);
    void Export(ITableData<T> table, InsertType insertType);
}
