using System.Linq;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Game.Upgrades.Recipes;

public sealed partial class UpgradeRecipe : ITableRowSource<RecipeTable.TableRow>
{
    /// <summary>Replaces prices, durations, offers and locks with those from the table.</summary>
    public void Import(RecipeTable.TableRow row)
    {
        for (int i = 0; i < row.slots.Length && i < levels.Count; i++)
        {
            int level = i;
            Apply(row.slots[i].info, levels[i].info, column => row.refused.Contains((level, column)));
        }
        if (row.slots.Length > levels.Count)
            throw new ArgumentException($"The table has {row.slots.Length} levels, the recipe {levels.Count}");
    }

    /// <summary>Writes the recipe as a row of the table. Levels that need an item that no longer exists are left
    /// out.</summary>
    public RecipeTable.TableRow Export() => new()
    {
        name = name,
        slots = [.. levels.Where(static level => level.info.recipe.TrueForAll(static part => part.item != null))],
    };

    static void Apply(RecipeSlot.Info read, RecipeSlot.Info own, Predicate<string> keeps)
    {
        if (own is { addCraftItem: true, craftItem: { } product } && read.craftItem is { } made)
            own.craftItem = product with { count = made.count };
        if (!keeps(RecipeTable.Timer))
            (own.hour, own.min, own.sec) = (read.hour, read.min, read.sec);
        if (!keeps(RecipeTable.ShowGetResources))
            own.showGetResources = read.showGetResources;
        if (!keeps(RecipeTable.ShowIAPSkipTimers))
            own.showIAPSkipTimers = read.showIAPSkipTimers;
        if (!keeps(RecipeTable.ShowSkipTimers))
            own.showSkipTimers = read.showSkipTimers;
        own.recipe = [.. read.recipe, .. Kept(own.recipe, "", keeps)];
        own.conditions =
        [
            .. own.conditions.Where(ConditionJson.IsCustom),
            .. read.conditions.Where(IsTuned),
            .. Kept(own.conditions, RecipeTable.Condition, keeps).Where(IsTuned),
        ];
    }

    static bool IsTuned(IUP_Condition condition) => !ConditionJson.IsCustom(condition);

    /// <summary>Returns those parts of a price, or those locks, whose columns couldn't be read. Their columns end with
    /// their position.</summary>
    static IEnumerable<T> Kept<T>(IEnumerable<T> own, string column, Predicate<string> keeps) =>
        own.Where((_, number) => keeps(column + number));
}
