using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a number of meals has been cooked, no matter by whom. The quest panel shows which ingredients
/// are still missing at the pot and in the hero's bag. Once there are enough, the hero is led to the stove, unless a
/// villager already cooks.</summary>
public sealed class OnMealsCooked : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount,
    IConditionQuestPanelRequirement, IConditionPlace
{
    readonly QuestResourcesRequirment requirement = new();
    CharacterInventory? bag;

    public required Kitchen kitchen;
    public required int mealsNeed;

    /// <summary>Counts all meals ever cooked. Otherwise only those that haven't been eaten when the step
    /// begins.</summary>
    public bool countsEaten;

    public int currentCount { get; private set; }
    public int maxCount => mealsNeed;

    ResourcesFactory Pot => kitchen.resourcesFactory;
    ResourcesCargo Meals => Pot.output.cargo;
    ResourcesCargo Supplies => Pot.input.cargo;

    int Needed => Math.Max(0, mealsNeed - currentCount - Pot.Coming) * Pot.input.count;

    /// <summary>Ingredients that the pot still lacks, including those that the hero carries.</summary>
    int Missing => Math.Max(0, Needed - Pot.TakenIn - Supplies.count);

    public override void InitCondition(SceneObject owner)
    {
        bag = DiNodeExternal.Get<CharacterInventory>();
        // While the game was closed, the cook went on, and customers may already have eaten what he has made.
        int before = SaveData == "" ? 0 : SavedCount + (kitchen.cornToSoupOffline?.Made ?? 0);
        Show(Math.Max(before, countsEaten ? Meals.ThrownCount : Meals.GetOccupiedSlotsCount()));
        Meals.onResourceAdded += Count;
        Supplies.onResourceAdded += Refresh;
        Supplies.onResourceRemove += Refresh;
        bag?.Collection.OnChanged += Refresh;
        if (!IsDone)
            Supply.KeepInSight(Pot.input.resource);
    }

    public override void OnDisable()
    {
        Meals.onResourceAdded -= Count;
        Supplies.onResourceAdded -= Refresh;
        Supplies.onResourceRemove -= Refresh;
        bag?.Collection.OnChanged -= Refresh;
        Supply.KeepInSight(null);
    }

    /// <summary>Shows the cook at work.</summary>
    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(kitchen.CookSlot);

    public void FindPlaces(List<Place> found)
    {
        if (Missing > 0)
            Supply.FindPlaces(Supplies, Missing, found);
        else if (!kitchen.IsNpsOnWork)
            found.Add(new(kitchen.CookSlot) { IsExact = true });
    }

    public override int Gathers(InventoryElement item) => item == Pot.input.resource ? Missing : 0;

    public IRequirement GetRequirements()
    {
        Refresh();
        return requirement;
    }

    void Count() => Show(currentCount + 1);

    void Show(int count)
    {
        currentCount = SavedCount = Math.Min(count, mealsNeed);
        Refresh();
        Progress = (float)currentCount / mealsNeed;
        if (currentCount < mealsNeed)
            return;
        requirement.SetPreComplete();
        CompleteCondition();
    }

    void Refresh() => requirement.UpdateRequirments(Of(mealsNeed * Pot.input.count),
        Of(Math.Max(0, Missing - Supply.Carried(Pot.input.resource))));

    InventoryCollection Of(int count)
    {
        var things = new InventoryCollection();
        things.Set(Pot.input.resource, count);
        return things;
    }
}
