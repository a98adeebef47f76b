using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Shop;
using Dunefall.Game.Player;

namespace Dunefall.Game.Expeditions.Visit;

/// <summary>Keeps a list of what the hero gets on a journey. What he buys in the shop meanwhile isn't found
/// there.</summary>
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
        bool isShopping = UIManager.GetModule<UI_IAP_Shop>()?.IsShowed == true;
        if (change is { type: ChangeType.Add, element: CommonItem item } && !isShopping)
            sceneService.TrackCollectedItem(item, change.delta);
    }
}
