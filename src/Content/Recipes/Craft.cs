using Dunefall.Content.Items;
using Dunefall.Game.Crafting;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Timers;
using static Dunefall.Content.Recipes.Recipe;

namespace Dunefall.Content.Recipes;

/// <summary>An item that can be made at the craft table: its tab, how many pieces are made at once, how long that
/// takes, and what is needed. Some are available from the start or after another building stands; all others need their
/// blueprint. See docs/add-a-craft.md.</summary>
public sealed class Craft(TypeToggle tab, InventoryElement product, int pieces, RecipeSlot level)
{
    public static readonly Craft
        Plank = new(TypeToggle.Nut, Item.Plank, 7, Lesson(5, (Item.Wood, 10))) { isOpen = true },
        WateringCan = new(TypeToggle.Tool, Items.Tool.WateringCan, 1,
            Level(20, (Item.Plank, 5), (Item.Stone, 15)).After(Built(UPEnumType.BedCornA))),
        Lantern = new(TypeToggle.Lighting, Item.Lantern, 1,
            Level(15, (Item.Glass, 3), (Item.Iron, 2)).After(Built(UPEnumType.Factory))),
        Burner = new(TypeToggle.Tool, Items.Tool.Burner, 1, Level(30, (Item.Iron, 30), (Item.Glass, 6)))
        { isOnce = true },
        Boots = new(TypeToggle.ExclamationPoint, Items.Tool.Boots, 1,
            Level(30, (Item.Plank, 15), (Item.Gear, 2)).After(Built(UPEnumType.Tower)))
        { isOnce = true };

    /// <summary>All crafts, in the order in which the player sees them.</summary>
    public static readonly Craft[] All = [Plank, WateringCan, Lantern, Burner, Boots];

    public static readonly WorkbenchRecipesCollection Recipes = new()
    {
        name = "Workbench Recipes", recipesCollection = System.Array.ConvertAll(All, static one => one.recipe),
    };

    /// <summary>Settings for the craft table's timer. Several orders are made one after another.</summary>
    public static readonly UpgradeRecipeTimerConfig Queue = new()
    {
        name = "Craft Table Timer", useOrderCraft = true,
        overrideSkipValue = true, min = Wait.min, vipMin = Wait.vipMin,
    };

    /// <summary>The recipe. Saves use its name, so that must never change.</summary>
    public readonly UpgradeRecipe recipe =
        new() { name = product.name + " Craft Table Recipe", levels = [level.Making(product, pieces)] };

    /// <summary>Whether the item can be made from the start.</summary>
    public bool isOpen;

    /// <summary>Whether the item can be made only once.</summary>
    public bool isOnce;

    /// <summary>Returns the line for this item in the craft table's list.</summary>
    public UICraftTable.CraftTableSlot NewSlot() =>
        new() { typeToggle = tab, recipe = recipe, isUnlock = isOpen, isOneCraft = isOnce };

    static CheckUpgradePanelLevel Built(UPEnumType what) => new(what);
}
