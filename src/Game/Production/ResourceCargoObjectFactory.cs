using Dunefall.Game.Core.Pools;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Production;

/// <summary>Creates the objects on piles. An item can have a template named "cargo" for them. Otherwise, they look like
/// the item on the ground.</summary>
public static class ResourceCargoObjectFactory
{
    public static ResourceCargoObject InstantiateCargoObject(CommonItem element, ResourcesCargo cargo, string source)
    {
        var one = element.FindAttachedTemplate<PickUpResource>("cargo", out var template)
            ? PoolService.Instantiate(template, Vector3.Zero, Quaternion.Identity)
            : element.CreatePickUpObject(1)
                ?? throw new InvalidOperationException($"{element.name} can't lie on a pile");
        one.SetActive(true);
        var unit = one.AddComponent<ResourceCargoObject>();
        unit.Init(element, cargo);
        if (one.Get<PickUpResource>() is { } pickUp)
            pickUp.Source = source;
        return unit;
    }
}
