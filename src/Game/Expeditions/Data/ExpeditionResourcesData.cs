using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Expeditions.Data;

/// <summary>What can be found on a journey, and what the hero has collected there.</summary>
public sealed class ExpeditionResourcesData
{
    public List<CommonItem> AvailableResources = [];

    public InventoryCollection CollectedResourcesData { get; } = [];

    public void Add(CommonItem item, int count) => CollectedResourcesData.Add(item, count);
}
