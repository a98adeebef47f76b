using System.Text.Json;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>A lock in its written form, as in the tables for designers: its kind, what it asks for, and how much of
/// it.</summary>
public sealed class ConditionJson
{
    /// <summary>Kind of the locks that the story opens. Tables never change them.</summary>
    internal const string Custom = "CUSTOM";

    public string conditionType = "";
    public string type = "";
    public int value;

    /// <summary>Creates a lock of each kind. The two texts are what the lock asks for and how much of it.</summary>
    public static Dictionary<string, Func<string, string, IUP_Condition>> Kinds { get; } = [];

    /// <summary>Creates a lock from a table's cell, such as "Wood|5". Returns null if the game doesn't know this
    /// kind.</summary>
    public static IUP_Condition? Create(string kind, string cell)
    {
        if (!Kinds.TryGetValue(kind, out var create))
            return null;
        string[] parts = cell.Split('|');
        return parts.Length > 1 ? create(parts[0], parts[1]) : create("", "");
    }

    /// <summary>Returns a lock in its written form, or null if it has none.</summary>
    public static ConditionJson? Of(IUP_Condition condition)
    {
        try
        {
            return RecordJson.Read<ConditionJson>(condition.GetJson());
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static bool IsCustom(IUP_Condition condition) => Of(condition)?.conditionType == Custom;
}
