using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Inventory.Items;

/// <summary>Anything that can lie in a bag. Its name is its key in saves and tables: unique, and the same for
/// ever.</summary>
public abstract class InventoryElement : ConfigurationAsset
{
    public virtual int MaxStackCount => 1;

    /// <summary>Whether the bag remembers it.</summary>
    public virtual bool IsSaveable => true;
    public virtual Sprite? DefaultIcon => null;

    /// <summary>In the player's language.</summary>
    public virtual string GetLocalizedName() => name;
}
