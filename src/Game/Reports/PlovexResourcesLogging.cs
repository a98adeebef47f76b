using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Reports;

/// <summary>Reports where the player gains and uses each material.</summary>
public sealed class PlovexResourcesLogging : BagReports
{
    public sealed record LogsData(InventoryElement resource, ReportBatch income, ReportBatch outcome);

    readonly List<LogsData> logsData = [];

    public InventoryElement[] ignoreElements = [];

    protected override void OnStart()
    {
        foreach (var element in DiNodeExternal.Get<InventoryRoot>()?.elements ?? [])
            if (element is not EquipmentItem && Array.IndexOf(ignoreElements, element) < 0)
                logsData.Add(new LogsData(element, Follow(element, "income"), Follow(element, "outcome")));
        base.OnStart();
    }

    protected override void Note(ChangeArgs change)
    {
        foreach (var log in logsData)
            if (ReferenceEquals(log.resource, change.element))
                (change.type == ChangeType.Add ? log.income : log.outcome)
                    .Add(Math.Abs(change.delta), change.oldAmount, change.place);
    }

    ReportBatch Follow(InventoryElement element, string flow)
    {
        string name = NameOf(element.name);
        return Batch($"{flow} tracked: {name}",
            (count, before, place) => Plovex.trackEvent($"{name}_{flow}", count, before, place));
    }
}
