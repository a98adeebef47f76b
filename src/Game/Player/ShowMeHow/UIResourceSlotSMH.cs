using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Hud;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Shows where the thing beside it is to be had.</summary>
public sealed class UIResourceSlotSMH : Component
{
    public required UIResourceSlot slot;

    /// <summary>The camera is on its way: whatever covers the game has to go.</summary>
    public event Action? onSMH;

    public void Find()
    {
        if (DiNodeExternal.Get<Player_FindResources>()?.FindAndFocusResource(slot.Info?.item) == true)
            onSMH?.Invoke();
    }
}
