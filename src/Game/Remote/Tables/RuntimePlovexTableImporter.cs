using System.Linq;
using System.Reflection;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Search;

namespace Dunefall.Game.Remote.Tables;

/// <summary>Reads a table and hands each row to the object that it names.</summary>
public abstract class RuntimePlovexTableImporter<TTable, TRow> : RuntimeConfigImporter
    where TTable : ITable, ITableData<TRow>, new() where TRow : class, IRow
{
    /// <summary>Name of the table's field in <see cref="PlovexGameConfig"/>.</summary>
    public required string plovexFieldName;
    public ImportTarget importTarget = ImportTarget.ToConfigAssets;

    /// <summary>Tunes only objects of the scene that have one of these components. If this is empty, all objects are
    /// tuned.</summary>
    public Type[] importTargetTypeFilters = [];

    /// <summary>Configuration assets and components that the table tunes. If two of them have the same name, only the
    /// first gets the row.</summary>
    public List<object> targetsList = [];
    public bool debugLogJson;

    public override string Field => plovexFieldName;

    public override void Import()
    {
        if (typeof(PlovexGameConfig)
            .GetField(plovexFieldName, BindingFlags.Instance | BindingFlags.Public) is not { } field)
        {
            Log.Warning($"The services have no table {plovexFieldName}, so the game keeps its own numbers");
            return;
        }
        // Without a table, the game uses its own numbers.
        if ((string?)field.GetValue(Plovex.gameConfig) is not { } json)
            return;
        if (json == "")
        {
            Log.Warning($"{plovexFieldName} is empty. The game keeps its own numbers.");
            return;
        }
        TableLog.File = ShippedTables.NameOf(plovexFieldName);
        var table = new TTable();
        table.ImportJSON(json);
        var targets = GetTargets();
        Log.Message($"Remote config {plovexFieldName} succesfully imported. Target Objects Count: {targets.Count}");
        if (debugLogJson)
            Log.Message($"{plovexFieldName}:{json}");
        ImportRows(table, [.. targets.OfType<ITableRowSource<TRow>>()]);
        foreach (var source in targets.OfType<ITableDataSource<TRow>>())
            Guard("", () => source.Import(table));
        // A scene that begins without such objects can't tell which rows are wrong: they are for another scene, or for
        // objects that are made later.
        if (targets.Count > 0)
            Guard("", () => LogUnknown(table, targets));
    }

    public override string Export(string table, Action<EditorTableUpdater> command)
    {
        var written = new TTable();
        written.ImportJSON(table);
        command(ExporterTo(written, GetTargets()));
        return written.ExportJSON();
    }

    /// <summary>Returns the objects that the table tunes. Those in the scene are searched for each time.</summary>
    public List<object> GetTargets()
    {
        if (importTarget == ImportTarget.ToScene)
        {
            targetsList.AddRange(SearchObjectsUtility.SearchScene<ITableRowSource<TRow>>(importTargetTypeFilters));
            targetsList.AddRange(SearchObjectsUtility.SearchScene<ITableDataSource<TRow>>(importTargetTypeFilters));
        }
        return targetsList;
    }

    /// <summary>Logs everything in a row that the tuned object doesn't read.</summary>
    protected virtual void LogUnknownColumns(TRow row, TRow known) { }

    static void ImportRows(TTable table, List<ITableRowSource<TRow>> sources)
    {
        foreach (var row in table.GetRows())
            if (sources.Find(one => TableTargets.NameOf(one) == row.RowKey) is { } source
                and not EngineObject { IsDestroyed: true })
                Guard(row.RowKey, () => source.Import(row));
    }

    /// <summary>Logs every row and column that tunes nothing, such as a misspelled one.</summary>
    void LogUnknown(TTable table, List<object> targets)
    {
        var known = new TTable();
        ExporterTo(known, targets).Add();
        foreach (var row in table.GetRows())
            if (known.GetRow(row.RowKey) is { } one)
                LogUnknownColumns(row, one);
            else
                TableLog.Refuse(row.RowKey, "nothing has this name");
    }

    static TableDataSourceExporter<TTable, TRow> ExporterTo(TTable table, List<object> targets)
    {
        var exporter = new TableDataSourceExporter<TTable, TRow> { list = targets };
        exporter.Init(table);
        return exporter;
    }

    /// <summary>Runs an import and logs its errors, so that they don't stop the other imports.</summary>
    static void Guard(string rowKey, Action import)
    {
        try
        {
            import();
        }
        catch (Exception error)
        {
            Log.Error($"{TableLog.File}, \"{rowKey}\": {error.Message}");
            Log.Exception(error);
        }
    }
}
