using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>An item in an inventory, and how many pieces of it there are.</summary>
public class InventorySlot
{
    class SaveStruct
    {
        public string uniqueKey = "";
        public int amount;
    }

    /// <summary>The item in this slot. Null only while the slot is being loaded.</summary>
    public InventoryElement element = null!;
    public int amount;

    public InventorySlot()
    {
    }

    public InventorySlot(InventoryElement element, int amount)
    {
        this.element = element;
        this.amount = amount;
    }

    /// <summary>Called when the slot is put into a bag. <paramref name="inventoryHost"/> is the object that carries the
    /// bag.</summary>
    public virtual void OnAddSlot(SceneObject? inventoryHost) { }
    public virtual void OnRemoveSlot(SceneObject? inventoryHost) { }

    public virtual string Save() => RecordJson.Write(new SaveStruct { uniqueKey = element.name, amount = amount });

    /// <summary>Returns false if the saved item no longer exists in the game. Throws if the text isn't a valid
    /// record.</summary>
    public virtual bool Load(string data, InventoryRoot root)
    {
        var save = RecordJson.Read<SaveStruct>(data);
        if (!TryFind(save.uniqueKey, data, root))
            return false;
        amount = save.amount;
        return true;
    }

    protected bool TryFind(string uniqueKey, string data, InventoryRoot root)
    {
        if (root.FindElement(uniqueKey, out var found))
            element = found;
        else
            Log.Error("The game has no such item any more, so it is left out: " + data);
        return found is not null;
    }
}
