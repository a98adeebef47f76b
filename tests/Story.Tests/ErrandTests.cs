using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Story.Tests;

/// <summary>Tests that the story and the buildings ask for varied resources. Coins don't count, because they come by
/// themselves, and planks count as wood.</summary>
public sealed class ErrandTests : InGame
{
    static IEnumerable<ConditionValidator> Steps =>
        SceneManager.Find<ValidatorsSequence>()!.GetAllInChildren<ConditionValidator>(includeInactive: true);

    [Fact]
    public void No_resource_is_asked_for_by_three_steps_in_a_row()
    {
        var errands = Steps.Select(static step =>
            (name: step.sceneObject.name, things: step.conditionArray.Conditions.SelectMany(Asked).ToHashSet()))
            .Where(static errand => errand.things.Count > 0).ToArray();
        Assert.True(errands.Length > 40, $"only {errands.Length} errands");
        Assert.Empty(errands.Zip(errands.Skip(1), errands.Skip(2)).SelectMany(static row =>
            row.First.things.Intersect(row.Second.things).Intersect(row.Third.things)
                .Select(thing => $"{thing.name}: {row.First.name}, {row.Second.name}, {row.Third.name}")));
    }

    /// <summary>After the feast the player chooses for himself what to build next.</summary>
    [Fact]
    public void Buildings_that_the_story_never_asks_for_cost_varied_resources()
    {
        var askedByStory = Steps.SelectMany(static step => step.conditionArray.Conditions).Select(Level).ToHashSet();
        var levels = SceneManager.Active.FindAll<IUpgradePanelHolder>(includeInactive: true)
            .SelectMany(static one => one.GetLevelsInfo().Select((_, level) => (one.UpgradePanel, level)))
            .Where(one => !askedByStory.Contains(one)).ToArray();
        Assert.True(levels.Length > 30, $"only {levels.Length} levels");
        Assert.All(levels.SelectMany(static one => Price(one.UpgradePanel, one.level)).GroupBy(static item => item),
            item => Assert.True(item.Count() * 3 <= levels.Length,
                $"{item.Key.name} is asked for {item.Count()} times in {levels.Length} levels"));
        Assert.Empty(levels.Where(one => levels.Contains((one.UpgradePanel, one.level + 1))
                && Price(one.UpgradePanel, one.level).Intersect(Price(one.UpgradePanel, one.level + 1))
                    .Any(static item => item != Item.Gear))
            .Select(static one => $"{one.UpgradePanel.sceneObject.name} {one.level}"));
    }

    static IEnumerable<CommonItem> Asked(Condition goal) => goal switch
    {
        OnBuildingUpdgraded or OnUpgradeOnBench when Level(goal) is (var panel, var level) => Price(panel, level),
        IsCraftOnCraftTable { craftRecipe: var craft } => Fetched(craft.GetCollection(0).GetSlots().Select(static part => part.element)),
        OnItemPlaced { item.craftableObject: { } place } => Fetched(place.recipe.requiredResources.GetSlots().Select(static part => part.element)),
        OnAddToCargo { cargo.cargoResourceType: { } item } => [item],
        OnMealsCooked => [Item.Corn],
        OnPlayerHasItem { item: { } wanted } => Fetched([wanted.Element]),
        _ => [],
    };

    /// <summary>Returns the panel and the level that a goal waits for. The first level is 0.</summary>
    static (UpgradePanel panel, int level)? Level(Condition goal) => goal switch
    {
        OnBuildingUpdgraded { building: { } place, lvl: var shown } => (place.UpgradePanel, (shown ?? 2) - 2),
        OnUpgradeOnBench bench => (bench.upgradeBenchEquipment.UpgradePanel, bench.neededLevel - 1),
        _ => null,
    };

    static IEnumerable<CommonItem> Price(UpgradePanel panel, int level) =>
        Fetched(panel.GetRecipeInfo(level).recipe.Select(static part => part.item));

    static IEnumerable<CommonItem> Fetched(IEnumerable<InventoryElement> price) =>
        price.OfType<CommonItem>().Where(static item => item != Item.Coin)
            .Select(static item => item == Item.Plank ? Item.Wood : item);
}
