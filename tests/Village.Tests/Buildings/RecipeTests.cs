/*
 * Checks the prices of tools and buildings: the coins of successive levels are put in a row,
 * across recipes that continue one another, and each level that isn't dearer than the one before
 * is reported.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Game.Upgrades.Recipes;
using Xunit;

namespace Dunefall.Village.Tests.Buildings;

public sealed class RecipeTests
{
    /// <summary>The later levels of a building are in a second recipe with a longer name: "Kitchen Stoves" follows
    /// "Kitchen".</summary>
    [Fact]
    public void Every_level_of_a_tool_or_building_costs_more_coins_than_the_one_before()
    {
        var falls = new List<string>();
        foreach (var recipes in (IReadOnlyList<UpgradeRecipe>[])[Recipe.Tools, Recipe.Buildings])
            foreach (var first in recipes)
            {
                // The space after the name keeps other recipes out that merely begin with the same
                // letters. The levels are joined in the order of the list, so a second recipe has
                // to stand behind its first.
                int[] coins = [.. recipes.Where(one => one == first || one.name.StartsWith(first.name + " "))
                    .SelectMany(static one => one.levels).Select(Coins)];
                // Equal prices are reported too: 50, 80, 80 gives one entry. A recipe with a
                // single level has nothing to compare.
                for (int i = 1; i < coins.Length; i++)
                    if (coins[i] <= coins[i - 1])
                        falls.Add($"{first.name}: {coins[i]} coins after {coins[i - 1]}");
            }
        Assert.Empty(falls);

        // Sums the coin entries of a level and ignores other resources, so a level without coins
        // counts as 0.
        static int Coins(RecipeSlot level) =>
            level.info.recipe.Where(static part => part.item == Item.Coin).Sum(static part => part.count);
    }
}
