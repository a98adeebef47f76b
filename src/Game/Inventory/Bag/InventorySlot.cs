using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Some pieces of one item.</summary>
public class InventorySlot
{
    class SaveStruct
    {
        public string uniqueKey = "";
        public int amount;
    }

    /// <summary>Only a slot that is being loaded has none yet.</summary>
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

    /// <summary>It came into the bag of that character, or left it.</summary>
    public virtual void OnAddSlot(SceneObject? inventoryHost) { }
    public virtual void OnRemoveSlot(SceneObject? inventoryHost) { }

    public virtual string Save() => RecordJson.Write(new SaveStruct { uniqueKey = element.name, amount = amount });

    /// <summary>False when the item doesn't exist any more; throws when the text is no record.</summary>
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
            Log.Error("There is no such item any more: " + data);
        return found is not null;
    }
}
