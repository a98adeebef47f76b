namespace Dunefall.Game.Inventory.Items;

/// <summary>An item that has an effect on the character who uses it.</summary>
public abstract class UseableItem : InventoryElement
{
    public abstract void Activate(SceneObject source);
    public abstract void Deactivate(SceneObject source);
}
