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
        if (DiNodeExternal.Get<Player_FindResources>()?.FindAndFocusResource(slot.Info?.item) == true)
            onSMH?.Invoke();
    }
}
