using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Inventory.Items;

/// Anything that can lie in a bag. Its name is its key in saves and tables: unique, and the same for ever.
public abstract class InventoryElement : ConfigurationAsset
{
    public virtual int MaxStackCount => 1;

    /// Whether the bag remembers it.
    public virtual bool IsSaveable => true;
    public virtual Sprite? DefaultIcon => null;

    /// In the player's language.
    public virtual string GetLocalizedName() => name;
}
