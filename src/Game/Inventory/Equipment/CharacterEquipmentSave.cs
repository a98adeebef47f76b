using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Saves what the hero wears, and puts it on again when a scene starts.</summary>
[ExecutionOrder(Turn.WornTools)]
public sealed class CharacterEquipmentSave : Component, ISaveable
{
    public sealed class SaveData
    {
        public List<string> EquipedItems = [];
    }

    public required CharacterInventory inventory;
    public required CharacterEquipment equipment;

    /// <summary>Saves the record under <see cref="externalKey"/> for all scenes together. Otherwise each scene has its
    /// own.</summary>
    public bool externalSave;
    public string externalKey = "";

    public SaveableKeySource Source => externalSave ? SaveableKeySource.ExternalSave : SaveableKeySource.SceneSave;

    protected override void OnCreate()
    {
        if (externalSave)
            this.SetKey(externalKey);
        if (!this.LoadData(out SaveData? save))
            return;
        foreach (string name in save.EquipedItems)
            if (inventory.Collection.GetSlot(name, out EquipmentItemSlot? slot))
                equipment.WearEquipment(slot);
            else
                Log.Error($"{name} was worn, but isn't in the bag any more, so it isn't put on", this);
    }

    /// <summary>Saves only items that the hero owns. The vacuum gun that he holds just for digging is left out, and so
    /// is anything that he has borrowed.</summary>
    public object Save()
    {
        var save = new SaveData();
        foreach (var slot in equipment.LastingSlots)
            if (slot.Data.IsSaveable && inventory.Collection.Has(slot.Data, 1))
                save.EquipedItems.Add(slot.Data.name);
        return save;
    }
}
