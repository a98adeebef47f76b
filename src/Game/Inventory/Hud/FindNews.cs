using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>A rare find has a word for the hero: when he gets one, it glitters about him, and the ribbon of good news
/// shows it with what it says.</summary>
public sealed class FindNews : Component
{
    static readonly Vector3 height = new(0, 1.2f, 0);

    IInventoryBroadcast bag = null!;

    /// <summary>What he has brought from the last game says nothing.</summary>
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
