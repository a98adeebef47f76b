using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Hud;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Shows the player where to get the item in the slot beside this component.</summary>
public sealed class UIResourceSlotSMH : Component
{
    public required UIResourceSlot slot;

    /// <summary>Raised when the camera sets out for the item's source, so that windows covering the game can
    /// close.</summary>
    public event Action? onSMH;

    public void Find()
    {
        if (slot.Info?.item is not { } item || DiNodeExternal.Get<Player_FindResources>() is not { } search)
            return;
        Func<int>? missing = slot.Price is { } price ? () => search.CountMissing(item, price) : null;
        if (search.FindAndFocusResource(item, missing: missing))
            onSMH?.Invoke();
    }
}
