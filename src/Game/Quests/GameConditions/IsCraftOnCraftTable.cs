using System.Globalization;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Something is made at the craft table so many times.</summary>
public sealed class IsCraftOnCraftTable : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace,
    IConditionWait,
    IConditionProgressCount, IConditionQuestPanelRequirement, IShoppingList
{
    readonly QuestResourcesRequirment requirement = new();
    UICraftTable? table;
    CharacterInventory inventory = null!;

    /// <summary>Where it is being made. Of several in the queue, the one that is.</summary>
    UICraftTableRecipeSlot? place;
    bool hasIngredients;

    public required UpgradeRecipe craftRecipe;
    public int needToCraft = 1;

    /// <summary>It counts also if it was made before.</summary>
    public bool checkHasCraftedBefore = true;

    /// <summary>Counts the pieces that the hero has instead of what is made.</summary>
    public bool countResources;

    /// <summary>As many as the next level of something takes: only with <see cref="countResources"/>.</summary>
    public IUpgradePanelHolder? neededFor;

    /// <summary>Beginning it is enough.</summary>
    public bool dontWaitCraft;

    /// <summary>Shown to whoever asks.</summary>
    public Transform? target;

    public int currentCount { get; private set; }
    public int maxCount => needToCraft;

    RecipeSlot.Recipe Product => craftRecipe.levels[0].info.craftItem!;

    public override void InitCondition(SceneObject owner)
    {
        table = UIManager.GetModule<UICraftTable>();
        inventory = Node.GetExternal<CharacterInventory>()!;
        if (countResources && neededFor?.UpgradePanel.GetRecipeCollection().GetElementsCount(Product.item) is > 0
            and var price)
            needToCraft = price;
        if (countResources)
            Show(inventory.Collection.GetAmount(Product.item));
        else if (int.TryParse(SaveData, NumberStyles.None, CultureInfo.InvariantCulture, out int counted))
            Show(counted);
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

    /// <summary>Again when it is ready: it has to be fetched.</summary>
    public Vector3? FindPlace(Vector3 hero) => Timer is { RemainingTime: > 0 } ? null : target?.Position;

    /// <summary>What is being made takes nothing any more.</summary>
    public bool IsPrepared => place is not null || hasIngredients;

    public ProcessTimer? Timer => place?.ProcessTimer;

    public IRequirement GetRequirements() => requirement;

    public int Needs(InventoryElement item) => place is null ? requirement.requiredResources.GetElementsCount(item) : 0;

    void Refresh()
    {
        if (place is not null)
            return;
        int pieces = countResources ? needToCraft - currentCount : Product.count;
        var remaining = craftRecipe.GetRemainingCollection(inventory.Collection, 0, pieces);
        hasIngredients = remaining.GetTotalCount() == 0;
        requirement.UpdateRequirments(craftRecipe.GetCollection(0, pieces), remaining);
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
        int count = currentCount + (countResources ? Product.count : 1);
        if (!countResources)
            SetSaveData(count.ToString(CultureInfo.InvariantCulture));
        if (count < needToCraft && place is null)
            requirement.SetNeededAgain();
        Show(count);
        Refresh();
    }

    /// <summary>Where one is being made now; otherwise where one is ready or has to wait.</summary>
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
