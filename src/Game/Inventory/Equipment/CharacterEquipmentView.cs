using Dunefall.Engine.Running;
using Dunefall.Game.Core;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Shows the worn items on the character's body.</summary>
[ExecutionOrder(Turn.Tools)]
public sealed class CharacterEquipmentView : Component
{
    public required CharacterEquipment equipment;

    /// <summary>Places on the body that can show an item, one for each type.</summary>
    public List<EquipmentViewSlot> viewSlots = [];

    protected override void OnCreate()
    {
        equipment.OnEquipmentAdded += AddView;
        equipment.OnEquipmentRemoved += RemoveView;
    }

    public EquipmentViewSlot? FindSlot(EquipmentItemType type) => viewSlots.Find(socket => socket.slotType == type);

    void AddView(EquipmentItemSlot slot, bool replaced)
    {
        if (FindSlot(slot.Data.type) is { } socket)
            socket.SetView(slot);
        else
            Log.Warning("The character has no place for the item, so it stays invisible", slot.Data);
    }

    void RemoveView(EquipmentItemSlot slot) =>
        viewSlots.Find(socket => socket.Instance?.Data == slot.Data)?.Instance!.DestroyView();
}
