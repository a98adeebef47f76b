using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote.Tables;

/// <summary>Tells designers which row or value of a table can't be used. The game keeps its own values then.</summary>
public static class TableLog
{
    /// <summary>Name of the file whose table is being imported.</summary>
    public static string File { get; set; } = "";

    public static void Refuse(string row, string reason) => Log.Error($"{File}, \"{row}\": {reason}");

    public static void Refuse(string row, string column, string reason) =>
        Log.Error($"{File}, \"{row}\", \"{column}\": {reason}");
}
