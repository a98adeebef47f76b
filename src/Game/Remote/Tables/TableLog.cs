using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote.Tables;

/// <summary>Tells the designer where a table holds something that can't be used. There the game keeps its own
/// value.</summary>
public static class TableLog
{
    /// <summary>The file whose table is being imported.</summary>
    public static string File { get; set; } = "";

    public static void Refuse(string row, string column, string reason) =>
        Log.Error($"{File}, \"{row}\", \"{column}\": {reason}");
}
