using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Quests.GameConditions;

namespace Dunefall.Game.Quests.Steps;

/// <summary>The conditions of a step as text, so that the step can continue in another scene.</summary>
sealed class SerializedConditionsData
{
    public sealed class Entry
    {
        public string Json = "";
        public string Type = "";
    }

    /// <summary>Condition classes that a save may name. Every class that implements <see cref="IExportCondition"/>
    /// needs a line here.</summary>
    public static readonly Dictionary<string, Func<Condition>> Exportable = new()
    {
        [typeof(OnPlayerHasItem).FullName!] = static () => new OnPlayerHasItem(),
    };

    public List<Entry> conditions = [];

    public static bool Write(Condition[] conditions, out string? json)
    {
        var data = new SerializedConditionsData();
        foreach (var condition in conditions)
            if (condition is IExportCondition exported)
                data.conditions.Add(new Entry { Json = exported.Export(), Type = condition.GetType().FullName! });
        json = data.conditions.Count > 0 ? RecordJson.Write(data) : null;
        return json is not null;
    }

    /// <summary>Reads conditions up to the first unreadable entry and leaves out the rest.</summary>
    public static Condition[] Read(string json)
    {
        var read = new List<Condition>();
        try
        {
            foreach (var entry in RecordJson.Read<SerializedConditionsData>(json).conditions)
            {
                if (!Exportable.TryGetValue(entry.Type, out var create))
                    throw new FormatException($"\"{entry.Type}\" is no condition that can be taken along");
                var condition = create();
                ((IExportCondition)condition).Import(entry.Json);
                read.Add(condition);
            }
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        return [.. read];
    }
}
