using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Reports;

/// <summary>Reports what the player gains and loses, and where. A place consists of the scene and the
/// occasion.</summary>
public abstract class PlayerReports : Component
{
    readonly List<ReportBatch> batches = [];
    string defaultSource = "main_world";

    public bool showLogs;

    /// <summary>Sets the first part of every place that is reported from now on.</summary>
    public void SetDefaultSource(string source) => defaultSource = NameOf(source);

    protected override void Update()
    {
        foreach (var batch in batches)
            batch.FlushIfDue();
    }

    protected override void OnDestroy()
    {
        foreach (var batch in batches)
            batch.Flush();
    }

    /// <summary>Creates a batch of changes that are reported together: the total amount, the amount before, and the
    /// place.</summary>
    protected ReportBatch Batch(string what, Action<int, int, string> track)
    {
        var batch = new ReportBatch((count, before, place) =>
        {
            place = PlaceOf(place);
            Tell($"{what}, {count}, {before}, {place}");
            track(count, before, place);
        });
        batches.Add(batch);
        return batch;
    }

    protected void Tell(string line)
    {
        if (showLogs)
            Log.Message(line);
    }

    protected string PlaceOf(string occasion) => occasion == "" ? defaultSource : $"{defaultSource}_{NameOf(occasion)}";
    protected static string NameOf(string thing) => StringUtilities.ToLowerAndUnderscore(thing);
}
