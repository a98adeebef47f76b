using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Recipes;

/// <summary>Prices of all levels of a building or another thing. How far the player has come is known to its panel and
/// its owner.</summary>
public sealed partial class UpgradeRecipe : ConfigurationAsset
{
    public List<RecipeSlot> levels = [];

    public List<RecipeSlot> Slots => levels;

    /// <summary>Returns a saved level, limited to the levels that exist in this version of the game.</summary>
    public int Existing(int savedLevel) => Math.Clamp(savedLevel, 0, levels.Count);

    /// <summary>Returns the price of a level.</summary>
    public InventoryCollection GetCollection(int level) => Price(level, 1);

    /// <summary>Returns the price for <paramref name="count"/> pieces of the item that the level produces.</summary>
    public InventoryCollection GetCollection(int level, int count) => Price(level, Batches(level, count));

    /// <summary>Returns how many of an item this price contains.</summary>
    public int CountOf(InventoryElement item, int level, int count)
    {
        int needed = 0;
        foreach (var (one, each) in levels[level].info.recipe)
            if (one == item)
                needed += each * Batches(level, count);
        return needed;
    }

    /// <summary>Returns the part of a price that the inventory doesn't cover.</summary>
    public InventoryCollection GetRemainingCollection(IInventory inventory, int level) =>
        Missing(GetCollection(level), inventory);

    /// <summary>Returns the part of the price for <paramref name="count"/> pieces that the inventory doesn't
    /// cover.</summary>
    public InventoryCollection GetRemainingCollection(IInventory inventory, int level, int count) =>
        Missing(GetCollection(level, count), inventory);

    /// <summary>Returns what a panel shows for each level, with the same icon for all.</summary>
    public List<UpgradePanel.LevelInfo> GetLevelsInfo(string name, Sprite? icon) => GetLevelsInfo(name, [icon]);

    /// <summary>Returns what a panel shows for each level. The last icon is also used for all later levels.</summary>
    public List<UpgradePanel.LevelInfo> GetLevelsInfo(string name, IReadOnlyList<Sprite?> icons)
    {
        var infos = new List<UpgradePanel.LevelInfo>(levels.Count);
        for (int i = 0; i < levels.Count; i++)
        {
            var info = levels[i].info;
            foreach (var condition in info.conditions)
                condition.Init();
            infos.Add(new UpgradePanel.LevelInfo
            {
                icon = icons[Math.Min(i, icons.Count - 1)],
                labelName = name,
                conditions = info.conditions,
                recipe = GetCollection(i),
                timer = levels[i].Timer is > 0 and var seconds ? seconds : null,
                info = info,
            });
        }
        return infos;
    }

    /// <summary>Returns the popup for the level that is being completed. <paramref name="level"/> counts from 0 and is
    /// still the old one, so the popup shows the number two higher.</summary>
    public IUpgradePanelHolder.PopupInfo GetPopupInfo(int level, string title, string levelTitle, Sprite? icon) =>
        new() { title = title, icon = icon, popupSlots = [IUpgradePanelHolder.PopupSlot.Level(levelTitle, level + 2)] };

    /// <summary>Runs the actions that follow the completion of a level.</summary>
    public void OnRecipeActions(SceneObject target, int level)
    {
        foreach (var action in levels[Math.Clamp(level, 0, levels.Count - 1)].info.actions)
            action.Init(target);
    }

    internal static InventoryCollection Missing(InventoryCollection price, IInventory inventory)
    {
        var missing = new InventoryCollection(price.GetSlotsCount());
        var owned = inventory.GetSlots();
        foreach (var slot in price)
        {
            int has = owned.Find(one => one.element == slot.element)?.amount ?? 0;
            if (has < slot.amount)
                missing.Add(slot.element, slot.amount - has);
        }
        return missing;
    }

    int Batches(int level, int count) =>
        levels[level].info.craftItem is { count: > 0 and var batch } ? count / batch : 0;

    InventoryCollection Price(int level, int times)
    {
        var price = new InventoryCollection(levels[level].info.recipe.Count);
        foreach (var (item, count) in levels[level].info.recipe)
            price.Add(item, count * times);
        return price;
    }
}
