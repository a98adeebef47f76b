using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

public sealed partial class UICraftTable
{
    /// <summary>Template of the cards, which are added to the scrolling list.</summary>
    public required Template slotTemplate;
    public required ScrollView scrollRect;

    /// <summary>All recipes in their basic order.</summary>
    public required CraftTableSlot[] slots;

    /// <summary>Raised when a recipe is unlocked, even if it already was.</summary>
    public event Action? onUnlock;

    /// <summary>The craft tables that stand in the scene.</summary>
    public List<CraftTable> CraftTables { get; } = [];

    public CraftTableSlot? Find(UpgradeRecipe recipe)
    {
        foreach (var card in slots)
            if (card.recipe == recipe)
                return card;
        Log.Error($"The craft table has no card for {recipe.name}", this);
        return null;
    }

    /// <summary>Returns true if the player can make this product now.</summary>
    public bool IsCanAddCraft(CraftTableSlot card) =>
        card.isUnlock && !IsMaxCraftCount && !IsUsedUp(card) && PlayerHasItems(card.recipe);

    public InventoryElement? FindMissing(InventoryElement product, int count, IInventory bag)
    {
        if (Find(product) is { } card && Queued(card) == 0)
            foreach (var (item, _) in card.Info.recipe)
                if (!bag.Has(item, CountIngredient(item, product, count)))
                    return item;
        return null;
    }

    public int CountIngredient(InventoryElement ingredient, InventoryElement product, int count)
    {
        if (Find(product) is { ProductCount: > 0 and var batch } card)
            foreach (var (item, needed) in card.Info.recipe)
                if (item == ingredient)
                    return (count + batch - 1) / batch * needed;
        return 0;
    }

    public int CountComing(InventoryElement product) =>
        Find(product) is { } card ? Queued(card) * card.ProductCount : 0;

    public float SecondsToWait(InventoryElement product, int count)
    {
        float seconds = 0;
        foreach (var place in recipeSlots)
            if (place.CurrentSlot?.Product == product)
                seconds += place.ProcessTimer.RemainingTime;
        return seconds;
    }

    public bool PlayerHasItems(UpgradeRecipe recipe)
    {
        foreach (var (item, count) in recipe.levels[0].info.recipe)
            if (!PlayerInventory.Collection.Has(item, count))
                return false;
        return true;
    }

    public int GetRecipeCraftCount(UpgradeRecipe recipe) => Find(recipe)?.countCraft ?? 0;

    /// <summary>Lets the player make something again that can be made only once, if he has lost it.</summary>
    public void Replace(UpgradeRecipe recipe, int neededCount)
    {
        if (Find(recipe) is { isOneCraft: true, countCraft: > 0 } card
            && !PlayerInventory.Collection.Has(card.Product, neededCount))
            EraseRecipeCraftCount(recipe);
    }

    /// <summary>Lets the player make something again that can be made only once.</summary>
    public void EraseRecipeCraftCount(UpgradeRecipe recipe)
    {
        if (Find(recipe) is not { } card)
            return;
        card.countCraft = 0;
        isStale = true;
    }

    public void UnlockRecipe(UpgradeRecipe recipe, bool updateSlots, bool showPopup)
    {
        if (Find(recipe) is not { } card)
            return;
        if (!card.isUnlock)
        {
            if (showPopup)
                uiPopupUnlockRecipe.Show(card.Product, isReady: false);
            card.showNewMarker = true;
        }
        card.isUnlock = true;
        if (updateSlots)
            UpdateSlots();
        onUnlock?.Invoke();
    }

    /// <summary>Unlocks recipes whose conditions have become true. Recipes without conditions are unlocked by a
    /// plan.</summary>
    public void UpdateLockSlots()
    {
        foreach (var card in slots)
            if (!card.isUnlock && card.Info.conditions is { Count: > 0 } conditions
                && conditions.TrueForAll(static one => one.condition()))
                UnlockRecipe(card.recipe, updateSlots: true, showPopup: true);
    }

    /// <summary>Updates the cards, the queue and the craft tables in the scene.</summary>
    public void UpdateSlots()
    {
        Init();
        isStale = false;
        foreach (var card in slots)
        {
            card.uiCraftSlot.UpdateCard();
            foreach (var table in CraftTables)
                table.SetProduct(card.Product, card.isUnlock && !IsUsedUp(card));
        }
        if (!IsShow)
            SortingSlotsToOrder();
        UpdateMaxCraftCountText();
        foreach (var place in recipeSlots)
            place.UpdateGetButton();
    }

    /// <summary>Sorts the cards. What the story needs comes first, then new recipes, and locked ones at the end. Cards
    /// that are of no use any more are hidden. Not called while the player looks at the list, so that no card moves
    /// under his finger.</summary>
    public void SortingSlotsToOrder()
    {
        int place = 0;
        foreach (var card in slots.OrderByDescending(IsWanted)
            .ThenByDescending(static card => card.showNewMarker).ThenByDescending(static card => card.isUnlock))
        {
            card.uiCraftSlot.transform.SiblingIndex = place++;
            card.uiCraftSlot.sceneObject.SetActive(!IsUsedUp(card)
                && (category == TypeToggle.All || category == card.typeToggle));
        }
    }

    /// <summary>Logs an error for each recipe whose films are reported under the same name as those of another
    /// one.</summary>
    public void CheckIdenticalPlacements()
    {
        foreach (var card in slots)
            if (Array.Find(slots, one => one != card && one.GetADPlacement() == card.GetADPlacement()) is { } other)
                Log.Error($"The films for {other.recipe.name} and {card.recipe.name} have the same placement, "
                    + $"{card.GetADPlacement()}, so reports mix them up", this);
    }

    /// <summary>Returns true if the story asks for this recipe, or needs more of its product than the player has and is
    /// making.</summary>
    bool IsWanted(CraftTableSlot card) => card.recipe == wanted
        || DiNodeExternal.TryGet(out IShoppingList? story)
            && story.Needs(card.Product) > PlayerInventory.Collection.GetAmount(card.Product)
                + Queued(card) * card.ProductCount;

    CraftTableSlot? Find(InventoryElement product)
    {
        foreach (var card in slots)
            if (card.Product == product)
                return card;
        return null;
    }

    void InitCards()
    {
        foreach (var card in slots)
        {
            card.uiCraftSlot = slotTemplate.Spawn(scrollRect.content).Get<UICraftTableSlot>()!;
            card.uiCraftSlot.Init(this, card);
            foreach (var condition in card.Info.conditions)
                condition.Init();
        }
    }

    /// <summary>Returns the level that the next product will have, beginning with 1. Each tool is one level better than
    /// the player's current one, up to its best level. All other products have level 1.</summary>
    internal int NextLevel(CraftTableSlot card) => card is { isOneCraft: false, Product: EquipmentItem tool }
        ? ComingLevel(card, tool) + (IsUsedUp(card) ? 0 : 1)
        : 1;

    /// <summary>Returns true if the player can't use another product, because it can be made only once or because his
    /// tool wouldn't get any better.</summary>
    internal bool IsUsedUp(CraftTableSlot card) =>
        card.isOneCraft ? card.countCraft + Queued(card) > 0 : card.Product is EquipmentItem tool
            && ComingLevel(card, tool) is > 0 and var level && !tool.Improves(level);

    /// <summary>Returns the level that a tool will have when everything in the queue is finished.</summary>
    int ComingLevel(CraftTableSlot card, EquipmentItem tool) => OwnLevel(tool) + Queued(card);

    int Queued(CraftTableSlot card)
    {
        int count = 0;
        foreach (var place in recipeSlots)
            if (place.CurrentSlot == card)
                count++;
        return count;
    }

    int OwnLevel(EquipmentItem tool) =>
        PlayerInventory.Collection.GetSlot(tool, out EquipmentItemSlot? own) ? own.TierLevel + 1 : 0;
}
