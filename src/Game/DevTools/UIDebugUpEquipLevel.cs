using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;

namespace Dunefall.Game.DevTools;

/// <summary>Gives the hero a tool, and improves it each time the button is pressed again.</summary>
public sealed class UIDebugUpEquipLevel : Component
{
    CharacterInventory? inventory;
    IDiNode? node;

    public required ISerializedInventoryItem item;

    protected override void OnStart()
    {
        if (DiNodeExternal.TryGet(out inventory) && DiNodeExternal.TryGet(out PlayerRoot? player))
            node = player.Get<IDiNode>();
    }

    public void UpEquipLevel()
    {
        if (node is not null)
            item.AddSlot(inventory!.Collection, node);
    }
}
