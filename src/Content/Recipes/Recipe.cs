using System;
using Dunefall.Content.Items;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Content.Recipes;

/// What everything that grows costs, level by level. A line is a level: the seconds it takes, and its price of up to
/// three items.
public static class Recipe
{
    public static readonly UpgradeRecipe
        ToolBench = New("Tool Bench",
            Level(5, (Item.Wood, 10), (Item.Cap, 10))),
        Pickaxe = New("Pickaxe",
            Level(0, (Item.Wood, 5), (Item.Stone, 10))),
        VacuumBench = New("Vacuum Bench",
            Level(10, (Item.Wood, 20), (Item.Stone, 15), (Item.Cap, 10))),
        Vacuum = New("Vacuum",
            OwnedAtTheStart,
            Level(15, (Item.Stone, 20), (Item.Wood, 10), (Item.Cap, 20))),
        TreeOfLife = New("Tree of Life",
            Level(0, (Item.Wood, 15), (Item.Cap, 10)));

    static RecipeSlot OwnedAtTheStart => Level(0);

    static UpgradeRecipe New(string name, params RecipeSlot[] levels) => new() { name = name, levels = [.. levels] };

    static RecipeSlot Level(float seconds, params ReadOnlySpan<(InventoryElement item, int count)> price)
    {
        var level = new RecipeSlot.Info();
        level.SetTimer(seconds);
        foreach (var (item, count) in price)
            level.recipe.Add(new RecipeSlot.Recipe(item, count));
        return new RecipeSlot(level);
    }
}
