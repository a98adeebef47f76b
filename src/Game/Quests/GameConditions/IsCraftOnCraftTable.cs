using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when an item has been made at the craft table a number of times.</summary>
public sealed class IsCraftOnCraftTable : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace,
    IConditionWait, IConditionProgressCount, IConditionQuestPanelRequirement, IShoppingList
{
    readonly QuestResourcesRequirment requirement = new();
    UICraftTable? table;
    CharacterInventory inventory = null!;

    /// <summary>The slot of the craft table that holds the item: the one in production, or else one that is ready or
    /// waits.</summary>
    UICraftTableRecipeSlot? place;
    bool hasIngredients;

    public required UpgradeRecipe craftRecipe;
    public int needToCraft = 1;

    /// <summary>Accepts an item that was made before the step.</summary>
    public bool checkHasCraftedBefore = true;

    /// <summary>Counts the pieces in the hero's bag, wherever they come from, instead of those that are
    /// made.</summary>
    public bool countResources;

    /// <summary>Asks for as many pieces as the next level of this building costs. Only with
    /// <see cref="countResources"/>.</summary>
    public IUpgradePanelHolder? neededFor;

    /// <summary>Reached as soon as production begins.</summary>
    public bool dontWaitCraft;

    /// <summary>The place that the camera shows when the player asks for the way.</summary>
    public Transform? target;

    public int currentCount { get; private set; }
    public int maxCount => needToCraft;

    RecipeSlot.Recipe Product => craftRecipe.levels[0].info.craftItem!;

    int Carried => inventory.Collection.GetAmount(Product.item);

    /// <summary>Pieces that still have to be made.</summary>
    int Missing => countResources ? needToCraft - currentCount : Product.count;

    public override void InitCondition(SceneObject owner)
    {
        table = UIManager.GetModule<UICraftTable>();
        inventory = Node.GetExternal<CharacterInventory>()!;
        if (countResources && neededFor?.UpgradePanel.GetRecipeCollection().GetElementsCount(Product.item) is > 0
            and var price)
            needToCraft = price;
        Show(countResources ? Carried : SavedCount);
        if (checkHasCraftedBefore && table?.GetRecipeCraftCount(craftRecipe) > 0)
            CompleteCondition();
        if (IsDone || table is null)
            return;
        table.wanted = craftRecipe;
        inventory.Collection.OnChanged += Refresh;
        Refresh();
        foreach (var one in table.recipeSlots)
        {
            if (one.IsProcess(craftRecipe))
                Begin(craftRecipe);
            one.onStart += Begin;
            one.onComplete += Count;
        }
    }

    public override void OnDisable()
    {
        if (table is null)
            return;
        table.wanted = null;
        inventory.Collection.OnChanged -= Refresh;
        foreach (var one in table.recipeSlots)
        {
            one.onStart -= Begin;
            one.onComplete -= Count;
        }
    }

    public override void ForceCompleteCondition()
    {
        if (Product.item is not EquipmentItem tool)
            inventory.Collection.Add(Product.item, Product.count);
        else if (inventory.Collection.GetSlot(tool, out EquipmentItemSlot? owned))
            owned.SetLevel(owned.TierLevel + 1);
        else
            inventory.Collection.Add(new EquipmentItemSlot(tool));
        CompleteCondition();
    }

    public void ShowTutorial()
    {
        if (target is not null)
            CameraStaticService.ShowTutorCamera(target);
    }

    /// <summary>Leads nowhere while the item is being made, and back to the table when it is ready to
    /// collect.</summary>
    public Place? Place => target is null || Timer is { RemainingTime: > 0 }
        ? null
        : new(target) { IsToSee = place is null && !hasIngredients };

    public ProcessTimer? Timer => place?.ProcessTimer;

    public IRequirement GetRequirements() => requirement;

    public int Needs(InventoryElement item) => place is null ? craftRecipe.CountOf(item, level: 0, Missing) : 0;

    void Refresh()
    {
        if (countResources && Carried != currentCount)
            Show(Carried);
        if (IsDone || place is not null)
            return;
        var remaining = craftRecipe.GetRemainingCollection(inventory.Collection, 0, Missing);
        hasIngredients = remaining.GetTotalCount() == 0;
        requirement.UpdateRequirments(craftRecipe.GetCollection(0, Missing), remaining);
    }

    void Begin(UpgradeRecipe recipe)
    {
        if (recipe != craftRecipe)
            return;
        bool isNews = place is null;
        place = FindSlot();
        if (!isNews || place is null)
            return;
        requirement.SetPreComplete();
        if (dontWaitCraft)
            CompleteCondition();
    }

    void Count(UpgradeRecipe recipe)
    {
        if (recipe != craftRecipe)
            return;
        place = FindSlot();
        int count = countResources ? Carried : currentCount + 1;
        if (!countResources)
            SavedCount = count;
        if (count < needToCraft && place is null)
            requirement.SetNeededAgain();
        Show(count);
        Refresh();
    }

    /// <summary>Returns the slot in which the item is being made now, or else one in which it is ready or
    /// waits.</summary>
    UICraftTableRecipeSlot? FindSlot()
    {
        UICraftTableRecipeSlot? found = null;
        foreach (var one in table!.recipeSlots)
            if (one.CurrentSlot?.recipe == craftRecipe && one.CurrentState != UICraftTableRecipeSlot.State.None
                && (found is null || one.IsRunning))
                found = one;
        return found;
    }

    void Show(int count)
    {
        currentCount = count;
        Progress = (float)count / needToCraft;
        if (count >= needToCraft)
            CompleteCondition();
    }
}
