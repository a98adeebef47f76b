using Dunefall.Content.Items;
using Dunefall.Game.Crafting;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Timers;
using static Dunefall.Content.Recipes.Recipe;

namespace Dunefall.Content.Recipes;

/// <summary>What can be made at the craft table: its tab, how many pieces come out, the seconds it takes and what is
/// needed. What is neither open from the start nor after something else is opened by its plan. See
/// docs/add-a-craft.md.</summary>
public sealed class Craft(TypeToggle tab, InventoryElement product, int pieces, RecipeSlot level)
{
    public static readonly Craft
        Plank = new(TypeToggle.Nut, Item.Plank, 7, Lesson(5, (Item.Wood, 10))) { isOpen = true },
        WateringCan = new(TypeToggle.Tool, Items.Tool.WateringCan, 1,
            Level(20, (Item.Plank, 5), (Item.Stone, 15)).After(Built(UPEnumType.BedCornA))),
        Lantern = new(TypeToggle.Lighting, Item.Lantern, 1,
            Level(15, (Item.Glass, 3), (Item.Iron, 2)).After(Built(UPEnumType.Factory))),
        Burner = new(TypeToggle.Tool, Items.Tool.Burner, 1, Level(30, (Item.Iron, 30), (Item.Glass, 6)))
        {
            isOnce =
            true
        },
        Boots = new(
            TypeToggle.ExclamationPoint,
            Items.Tool.Boots,
            1,
            Level(30, (Item.Plank, 15), (Item.Gear, 2)).After(Built(UPEnumType.Tower)))
        { isOnce = true };

    /// <summary>As the player finds it.</summary>
    public static readonly Craft[] All = [Plank, WateringCan, Lantern, Burner, Boots];

    public static readonly WorkbenchRecipesCollection Recipes = new()
    {
        name = "Workbench Recipes", recipesCollection = System.Array.ConvertAll(All, static one => one.recipe),
    };

    /// <summary>One after the other.</summary>
    public static readonly UpgradeRecipeTimerConfig Queue = new()
    {
        name = "Craft Table Timer", useOrderCraft = true,
        overrideSkipValue = true, min = Wait.min, vipMin = Wait.vipMin,
    };

    /// <summary>Its name is known to saves and never changes.</summary>
    public readonly UpgradeRecipe recipe =
        new() { name = product.name + " Craft Table Recipe", levels = [level.Making(product, pieces)] };

    public bool isOpen;
    public bool isOnce;

    /// <summary>Its place in the list, and how far the player is with it.</summary>
    public UICraftTable.CraftTableSlot NewSlot() =>
        new() { typeToggle = tab, recipe = recipe, isUnlock = isOpen, isOneCraft = isOnce };

    static CheckUpgradePanelLevel Built(UPEnumType what) => new(what);
}
