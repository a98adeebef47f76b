using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;

namespace Dunefall.Game.Expeditions.Visit;

/// <summary>Keeps a list of what the hero picks up on a journey.</summary>
public sealed class ExpeditionTrackPlayerLootService : Component
{
    ExpeditionSceneService sceneService = null!;
    IInventoryBroadcast? inventory;

    protected override void OnStart()
    {
        sceneService = DiNodeExternal.Get<ExpeditionSceneService>()!;
        inventory = DiNodeExternal.Get<PlayerRoot>()?.Get<IDiNode>()?.Get<CharacterInventory>()?.Collection;
        inventory?.OnSlotChanged += Track;
    }

    protected override void OnDestroy() => inventory?.OnSlotChanged -= Track;

    void Track(ChangeArgs change)
    {
        if (change is { type: ChangeType.Add, element: CommonItem item })
            sceneService.TrackCollectedItem(item, change.delta);
    }
}
