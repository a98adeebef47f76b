using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>Announces rare finds. When the hero gets an item that has a description and that he didn't have before, it
/// glitters around him, and a ribbon shows the item's picture and text.</summary>
public sealed class FindNews : Component
{
    static readonly Vector3 height = new(0, 1.2f, 0);

    IInventoryBroadcast? bag;

    /// <summary>Begins to listen only after the saved items have been loaded, because those are no news.</summary>
    protected override void OnStart()
    {
        bag = GetInParents<IDiNode>()!.Get<IInventoryBroadcast>()!;
        bag.OnSlotChanged += Tell;
    }

    protected override void OnDestroy() => bag?.OnSlotChanged -= Tell;

    void Tell(ChangeArgs change)
    {
        if (!change.IsSlotAdded || change.element is not CommonItem item
            || !item.TryFindVariable(out Description? words))
            return;
        item.TryFindVariable(out Sprite? picture);
        UIRibbon.Tell(LocalizationConfig.GetLocalizationFromKey(words!.text, item.GetLocalizedName()), picture);
        if (item.TryFindVariable(out FxServiceSpawn? glitter))
            DiNodeExternal.Get<FxService>()?.PlayPooled(transform.Position + height, glitter!.key);
    }
}
