using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Reports;

/// <summary>Reports what comes to the player and what goes, each with its place: the scene, and in it the
/// occasion.</summary>
public abstract class PlayerReports : Component
{
    readonly List<ReportBatch> batches = [];
    string defaultSource = "main_world";

    public bool showLogs;

    /// <summary>Stands before every place from now on.</summary>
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

    /// <summary>Of changes that are told together: how much, what there was before, and where.</summary>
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
