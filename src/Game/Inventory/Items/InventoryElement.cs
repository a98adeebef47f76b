using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Inventory.Items;

/// <summary>Base of everything that can be in a bag. The asset's name is the item's key in saves and tables, so it must
/// be unique and never change.</summary>
public abstract class InventoryElement : ConfigurationAsset
{
    public virtual int MaxStackCount => 1;

    /// <summary>True if the item is saved with the bag.</summary>
    public virtual bool IsSaveable => true;
    public virtual Sprite? DefaultIcon => null;

    public virtual string GetLocalizedName() => name;
}
