using Dunefall.Engine.Running;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>Lets the hero walk out of an object that has just appeared where he stands. Needs a
/// <see cref="DisableCollidersIfPlayerInside"/> on the same object.</summary>
public sealed class PlaceableItem_DisableCollidersIfPlayerInside_Behaviour : Component
{
    PlaceableItem? placeableItem;

    protected override void OnCreate()
    {
        placeableItem = GetInParents<PlaceableItem>(includeInactive: true);
        if (placeableItem is null)
            Log.Warning("There is nothing above this object that could be placed, so it does nothing", this);
    }

    protected override void OnEnable() => placeableItem?.onItemPlaced += OnItemPlaced;
    protected override void OnDisable() => placeableItem?.onItemPlaced -= OnItemPlaced;

    void OnItemPlaced()
    {
        if (!placeableItem!.IsPlacedWithSaves)
            Get<DisableCollidersIfPlayerInside>()?.StartCheck();
    }
}
