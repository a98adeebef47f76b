using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Inventory.Items;

/// <summary>A thing that does something to whoever uses it.</summary>
public abstract class UseableItem : InventoryElement
{
    public abstract void Activate(SceneObject source);
    public abstract void Deactivate(SceneObject source);
}
