using System.Linq;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Search;

namespace Dunefall.Game.Remote.Tables;

/// <summary>Writes the numbers of assets and components into a table, or the table's numbers into them.</summary>
public class TableDataSourceExporter<TTable, TRow> : EditorTableUpdater where TTable : ITable, ITableData<TRow>
    where TRow : class, IRow
{
    TTable data = default!;

    public ExportSource source = ExportSource.FromList;

    /// <summary>Searches only objects of the scene that have one of these components. If this is empty, all objects are
    /// searched.</summary>
    public Type[] typeFilters = [];
    public List<object> list = [];

    public override void Init(ITable config) => data = (TTable)config;

    public override void Add() => Export(InsertType.AddOnly);
    public override void AddOrUpdate() => Export(InsertType.AddOrUpdate);
    public override void Update() => Export(InsertType.UpdateOnly);

    public override void ImportToSource()
    {
        foreach (var one in SearchObjects<ITableRowSource<TRow>>())
            if (data.GetRow(TableTargets.NameOf(one)) is { } row)
                one.Import(row.DeepCopy(onlySerializable: true));
        foreach (var one in SearchObjects<ITableDataSource<TRow>>())
            one.Import(data);
    }

    /// <summary>Writes copies into the table, so that later changes to the game don't change the table.</summary>
    void Export(InsertType mode)
    {
        foreach (var one in SearchObjects<ITableRowSource<TRow>>())
            data.InsertRow(one.Export().DeepCopy(onlySerializable: true), mode);
        foreach (var one in SearchObjects<ITableDataSource<TRow>>())
            one.Export(data, mode);
    }

    T[] SearchObjects<T>() where T : class => source switch
    {
        ExportSource.FromScene => SearchObjectsUtility.SearchScene<T>(typeFilters),
        ExportSource.FromList => [.. list.OfType<T>()],
        _ => [],
    };
}
