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
        SearchClosestMineResource(SceneManager.FindAll<ExtractableResource>(), neededResource, host);

    /// <summary>Looks only among the given resources.</summary>
    public static IEnumerable<ExtractableResource> SearchClosestMineResource(
        IEnumerable<ExtractableResource> availableResources, CommonItem neededResource, SceneObject host) =>
        availableResources
            .Where(one => one is { IsDestroyed: false, sceneObject.IsActive: true, IsDestructed: false }
                && !one.IsLockExtracion && one.Item == neededResource)
            .OrderBy(one => Vector3.Distance(one.transform.Position, host.transform.Position));

    public static IEnumerable<PickUpResource> SearchAllClosestPickableItems(this SceneObject host,
        CommonItem neededResource) =>
        SearchFunctions.SearchAllClosestObjects<PickUpResource>(host)
            .Where(one => one.resourceType == neededResource && one.Get<Collider>() is { Enabled: true });
}
