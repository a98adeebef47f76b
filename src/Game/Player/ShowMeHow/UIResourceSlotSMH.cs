using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Hud;

namespace Dunefall.Game.Player.ShowMeHow;

/// Shows where the thing beside it is to be had.
public sealed class UIResourceSlotSMH : Component
{
    public required UIResourceSlot slot;

    /// The camera is on its way: whatever covers the game has to go.
    public event Action? onSMH;

    public void Find()
    {
        if (DiNodeExternal.Get<Player_FindResources>()?.FindAndFocusResource(slot.Info?.item) == true)
            onSMH?.Invoke();
    }
}
