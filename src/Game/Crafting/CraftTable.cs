using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Crafting;

/// <summary>A craft table in the world. It offers its screen to the hero when he comes near, and whoever lacks
/// something that can be made here is led to it.</summary>
public sealed class CraftTable : Component
{
    UICraftTable uiCraftTable = null!;
    Transform hero = null!;

    public required ResourceFinder ResourceFinder;

    /// <summary>Where the hero has to stand. While it is off the table can't be used.</summary>
    public required BoxCollider place;

    /// <summary>With the button.</summary>
    public required UIPanel panel;

    protected override void OnCreate()
    {
        hero = DiNodeExternal.Get<PlayerRoot>()!.transform;
        uiCraftTable = UIManager.GetModule<UICraftTable>()!;
        uiCraftTable.CraftTables.Add(this);
        ResourceFinder.lacks = uiCraftTable.FindMissing;
        ResourceFinder.stock = uiCraftTable.CountReady;
        uiCraftTable.UpdateSlots();
    }

    protected override void Update()
    {
        bool isNear = place.Enabled && place.Contains(hero.Position);
        if (isNear && !panel.IsShowed)
            panel.Show();
        else if (!isNear && panel.IsShowed)
            panel.Hide();
    }

    public void Show() => uiCraftTable.Show();

    internal void SetProduct(InventoryElement item, bool canBeMade)
    {
        if (canBeMade)
            ResourceFinder.AddItem(item);
        else
            ResourceFinder.RemoveItem(item);
    }
}
