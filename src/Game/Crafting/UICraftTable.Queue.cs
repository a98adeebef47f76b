using System.Diagnostics.CodeAnalysis;
using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Crafting;

public sealed partial class UICraftTable
{
    /// <summary>Places of the queue. Finished products come first, then those that are being made, those that wait, and
    /// free places. While the screen is open, the places keep their order on it.</summary>
    public required List<UICraftTableRecipeSlot> recipeSlots;

    /// <summary>Number of places in the queue that can be used.</summary>
    public int maxCraftCount = 3;

    /// <summary>Decides whether products are made one after the other or all at the same time.</summary>
    public required UpgradeRecipeTimerConfig upgradeTimerConfig;

    /// <summary>Shows how many places of the queue are used, such as "CRAFTING 2/3".</summary>
    public required Label maxCraftText;

    /// <summary>Shows what has happened at the craft table while its screen was closed.</summary>
    public required UIPopupUnlockRecipe uiPopupUnlockRecipe;

    /// <summary>Raised when the player has pressed a card's button, even if nothing could be made.</summary>
    public event Action? onClick;

    public int CountProcessCraft =>
        recipeSlots.Count(static place => place.CurrentState == UICraftTableRecipeSlot.State.Craft);
    public int CountCompleteCraft =>
        recipeSlots.Count(static place => place.CurrentState == UICraftTableRecipeSlot.State.Complete);
    public bool IsMaxCraftCount => recipeSlots.Count(static place => !place.IsSlotNull) >= maxCraftCount;

    /// <summary>Called when the player presses a card's button. Starts to make the product if that is still
    /// possible.</summary>
    public void OnCraftSlot(CraftTableSlot card)
    {
        if (IsCanAddCraft(card) && GetFirstEmptyRecipeSlot(out var place))
        {
            int seconds = (int)card.Info.CalculateTimer();
            place.SetRecipe(card);
            place.StartCraft(seconds, seconds, isLoad: false);
        }
        UpdateCraftOrder();
        UpdateSlots();
        onClick?.Invoke();
    }

    public bool GetFirstEmptyRecipeSlot([NotNullWhen(true)] out UICraftTableRecipeSlot? slot) =>
        (slot = recipeSlots.Find(static place => place.IsFree)) is not null;

    /// <summary>Finds the place of the queue where a recipe's product is being made, or waits to be
    /// collected.</summary>
    public bool GetRecipeSlot(UpgradeRecipe recipe, [NotNullWhen(true)] out UICraftTableRecipeSlot? slot) =>
        (slot = recipeSlots.Find(place => place.CurrentSlot?.recipe == recipe)) is not null;

    /// <summary>Returns true if the product in this place has to wait because another one is being made.</summary>
    public bool IsNeedWait(UICraftTableRecipeSlot slot) =>
        upgradeTimerConfig.UseOrderCraft
            && recipeSlots.Exists(place => place != slot && place.IsRunning);

    /// <summary>Returns how many of an item are finished and can be collected. In a scene without a craft table, such
    /// as a journey, this is 0.</summary>
    public int CountReady(InventoryElement item)
    {
        int count = 0;
        if (CraftTables.Count > 0)
            foreach (var place in recipeSlots)
                if (place.CanGive(item))
                    count += place.CurrentSlot!.ProductCount;
        return count;
    }

    public void Collect(InventoryElement item)
    {
        foreach (var place in recipeSlots.FindAll(place => place.CanGive(item)))
            place.OnGetClick();
    }

    /// <summary>Sorts the queue. If nothing is being made, the first waiting product begins.</summary>
    public void UpdateCraftOrder()
    {
        if (!upgradeTimerConfig.UseOrderCraft)
            return;
        if (recipeSlots.Find(place => place.IsWaiting && !IsNeedWait(place)) is { } next)
            next.ProcessTimer.SetPause(false);
        recipeSlots = [.. recipeSlots.OrderBy(static place => place.Order)];
        for (int i = 0; i < recipeSlots.Count && !IsShow; i++)
            recipeSlots[i].transform.SiblingIndex = i;
    }

    public void UpdateMaxCraftCountText()
    {
        string title = LocalizationConfig.GetLocalizationFromKey("craft_table_queue", "CRAFTING", maxCraftText);
        maxCraftText.text = $"{title} {recipeSlots.Count(static place => !place.IsSlotNull)}/{maxCraftCount}";
    }

    void InitQueue()
    {
        foreach (var place in recipeSlots)
        {
            place.Init(this);
            place.onStart += Follow;
            place.onComplete += Follow;
            place.onComplete += recipe => collected = Find(recipe);
            place.onEnd += Follow;
            place.onGet += UpdateCraftOrder;
        }

        void Follow(UpgradeRecipe recipe)
        {
            isStale = true;
            UpdateCraftOrder();
        }
    }
}
