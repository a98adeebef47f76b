using System.Linq;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Search;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Production.Trade;

/// <summary>Finds goods of one kind in the world, beginning with the nearest.</summary>
public static class ResourceSearchExtension
{
    public static IEnumerable<ExtractableResource> SearchAllClosestMineResource(this SceneObject host,
        CommonItem neededResource) =>
        SearchFunctions.SearchAllClosestObjects<ExtractableResource>(host)
            .Where(one => one is { IsDestructed: false, IsLockExtracion: false } && one.Item == neededResource);

    public static IEnumerable<PickUpResource> SearchAllClosestPickableItems(this SceneObject host,
        CommonItem neededResource) =>
        SearchFunctions.SearchAllClosestObjects<PickUpResource>(host)
            .Where(one => one.resourceType == neededResource && one.Get<Collider>() is { Enabled: true });
}
