using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Remote.Tables;

/// <summary>A table of objects that have levels. Each row contains levels, and each level contains columns:
/// <c>{"Pickaxe": {"level_1": {"Damage": 2}}}</c>. The order of the levels counts, not their names.</summary>
public abstract class LeveledTable<T> : TableCustomData<T> where T : class, IRow
{
    /// <summary>Adds the text's rows to those that the table already has.</summary>
    public override void ImportJSON(string text)
    {
        if (DocumentJson.Read(text) is not JsonObject document)
            throw new JsonException("The table must be an object of rows");
        foreach (var (name, row) in document)
            if (row is JsonObject levels && levels.All(static level => level.Value is JsonObject))
                InsertRow(Read(name, [.. levels.Select(static level => Columns((JsonObject)level.Value!))]),
                    InsertType.AddOrUpdate);
            else
                TableLog.Refuse(name, "the row must be an object of levels, and each level one of columns");
    }

    /// <summary>Leaves out levels without columns, and rows without levels.</summary>
    public override string ExportJSON()
    {
        var document = new JsonObject();
        foreach (var row in GetRows())
        {
            var levels = new JsonObject();
            foreach (var columns in Write(row))
                if (columns.Count > 0)
                    levels["level_" + (levels.Count + 1)] = columns;
            if (levels.Count > 0)
                document[row.RowKey] = levels;
        }
        return DocumentJson.Write(document);
    }

    protected abstract T Read(string name, List<TableData.ColumnKeyValue>[] levels);
    protected abstract IEnumerable<JsonObject> Write(T row);

    static List<TableData.ColumnKeyValue> Columns(JsonObject level) =>
        [.. level.Select(static cell => new TableData.ColumnKeyValue(cell.Key, cell.Value?.ToString() ?? ""))];
}
