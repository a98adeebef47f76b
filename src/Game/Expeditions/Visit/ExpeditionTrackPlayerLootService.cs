using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Shop;
using Dunefall.Game.Player;

namespace Dunefall.Game.Expeditions.Visit;

/// <summary>Lists the items that the hero gets on a journey, except those he buys in the shop meanwhile.</summary>
public sealed class ExpeditionTrackPlayerLootService : Component
{
    IInventoryBroadcast? inventory;

    ExpeditionSceneService SceneService => field ??= DiNodeExternal.Get<ExpeditionSceneService>()!;

    protected override void OnStart()
    {
        inventory = DiNodeExternal.Get<PlayerRoot>()?.Get<IDiNode>()?.Get<CharacterInventory>()?.Collection;
        inventory?.OnSlotChanged += Track;
    }

    protected override void OnDestroy() => inventory?.OnSlotChanged -= Track;

    void Track(ChangeArgs change)
    {
        bool isShopping = UIManager.GetModule<UI_IAP_Shop>()?.IsShowed == true;
        if (change is { type: ChangeType.Add, element: CommonItem item } && !isShopping)
            SceneService.TrackCollectedItem(item, change.delta);
    }
}
