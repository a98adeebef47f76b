using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Crafting;

/// <summary>A craft table in the world. When the hero comes near, a button appears that opens its screen. If the player
/// needs something that can be made here, the search for it leads him to the table.</summary>
public sealed class CraftTable : Component
{
    UICraftTable Table => field ??= UIManager.GetModule<UICraftTable>()!;
    Transform Hero => field ??= DiNodeExternal.Get<PlayerRoot>()!.transform;

    public required ResourceFinder ResourceFinder;

    /// <summary>Area in which the hero has to stand. While it is switched off, the table can't be used.</summary>
    public required BoxCollider place;

    /// <summary>The panel with the button that opens the craft table's screen.</summary>
    public required UIPanel panel;

    protected override void OnCreate()
    {
        Table.CraftTables.Add(this);
        ResourceFinder.maker = Table;
        ResourceFinder.stock = Table.CountReady;
        Table.UpdateSlots();
    }

    protected override void Update()
    {
        bool isNear = place.Enabled && place.Contains(Hero.Position);
        if (isNear && !panel.IsShowed)
            panel.Show();
        else if (!isNear && panel.IsShowed)
            panel.Hide();
    }

    public void Show() => Table.Show();

    internal void SetProduct(InventoryElement item, bool canBeMade)
    {
        if (canBeMade)
            ResourceFinder.AddItem(item);
        else
            ResourceFinder.RemoveItem(item);
    }
}
