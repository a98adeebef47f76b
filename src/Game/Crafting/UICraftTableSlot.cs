using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Missing;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Crafting;

/// <summary>The card of a recipe on the craft table's screen. It shows the product with its ingredients, or how to
/// unlock the recipe.</summary>
public sealed class UICraftTableSlot : Component
{
    const float SecondsBetweenJumps = 3.5f;

    UICraftTable uiCraftTable = null!;
    UICraftTable.CraftTableSlot craftTableSlot = null!;
    Tween? sequenceNewMarker;

    /// <summary>Visible while the recipe is unlocked.</summary>
    public required SceneObject openState;

    /// <summary>Visible while the recipe is locked.</summary>
    public required SceneObject lockState;

    public required UIResourceSlot craftSlot;
    public required Label productName;
    public required Label time;

    /// <summary>Pictures of the ingredients. There are enough for the recipe with the most ingredients.</summary>
    public required IReadOnlyList<UIResourceSlot> recipeSlots;
    public required ButtonPaint button;

    /// <summary>Offers to get the missing ingredients. It covers the normal button while something is
    /// missing.</summary>
    public required GetResourceTransitionButton getResources;

    public required Label conditionText;
    public required Image conditionIcon;

    /// <summary>Shown on a locked card if the player has to find the recipe's plan.</summary>
    public required Sprite planIcon;

    /// <summary>Shown on a locked card if the player can't know yet what unlocks the recipe.</summary>
    public required Sprite comingIcon;
    public required SceneObject newMarker;

    /// <summary>Locks this card during a lesson.</summary>
    public required CanvasGroup canvasGroup;

    /// <summary>The point at which the hand of a lesson points.</summary>
    public required Transform TargetTutorial;

    /// <summary>Raised when the ingredients in the bag have been counted.</summary>
    public event Action<UICraftTable.CraftTableSlot>? OnUpdateRecipeSlots;

    /// <summary>Raised when the card appears in the list.</summary>
    public event Action<UICraftTable.CraftTableSlot>? OnCardEnabled;

    public void Init(UICraftTable table, UICraftTable.CraftTableSlot card)
    {
        uiCraftTable = table;
        craftTableSlot = card;
        craftSlot.SetInfo(card.ProductInfo, useFormat: true);
        newMarker.SetActive(false);
        button.button.onRefused += ShowReason;
        foreach (var slot in recipeSlots)
            if (slot.Get<UIResourceSlotSMH>() is { } search)
                search.onSMH += table.Hide;
    }

    protected override void OnEnable()
    {
        if (craftTableSlot is not null)
            OnCardEnabled?.Invoke(craftTableSlot);
    }

    public void UpdateCard()
    {
        productName.text = craftTableSlot.Product.GetLocalizedName();
        ShowLevel(uiCraftTable.NextLevel(craftTableSlot));
        SetNewMarker(craftTableSlot.showNewMarker);
        openState.SetActive(craftTableSlot.isUnlock);
        lockState.SetActive(!craftTableSlot.isUnlock);
        if (craftTableSlot.isUnlock)
            UpdateRecipeSlots();
        else
            UpdateLock();
    }

    public void OnCraftClick()
    {
        craftTableSlot.showNewMarker = false;
        uiCraftTable.OnCraftSlot(craftTableSlot);
        UISounds.Instance?.PlayClickSound1();
    }

    public void SetEnable(bool isEnabled) => canvasGroup.SetLocked(!isEnabled);

    /// <summary>Shows or hides the mark of a new recipe, which jumps every few seconds.</summary>
    public void SetNewMarker(bool isNew)
    {
        if (newMarker.ActiveSelf == isNew)
            return;
        newMarker.SetActive(isNew);
        sequenceNewMarker?.Kill();
        if (isNew)
            sequenceNewMarker = new Sequence(newMarker.transform)
                .Append(newMarker.transform.TweenScale(1.2f, 0.2f).SetEase(Ease.OutSine))
                .Append(newMarker.transform.TweenScale(1, 0.1f).SetEase(Ease.Linear))
                .AppendInterval(SecondsBetweenJumps)
                .SetLoops(-1);
    }

    /// <summary>Shows why the recipe can't be made. If its only product is being made, its place in the queue moves. If
    /// the queue is full, the counter moves. If an ingredient is missing, the player is shown the way to it.</summary>
    void ShowReason()
    {
        if (uiCraftTable.IsUsedUp(craftTableSlot) && uiCraftTable.GetRecipeSlot(craftTableSlot.recipe, out var place))
            place.BounceAnimation();
        else if (uiCraftTable.IsMaxCraftCount)
            Refusal.Nod(uiCraftTable.maxCraftText.transform);
        else
            recipeSlots.FirstOrDefault(static slot => slot.whenLacking is { IsActive: true })
                ?.Get<UIResourceSlotSMH>()?.Find();
    }

    /// <summary>Shows the new level of a tool that the player already has, so that he sees that it gets
    /// better.</summary>
    void ShowLevel(int level)
    {
        if (level == 1)
            return;
        craftSlot.countLabel?.SetActive(true);
        craftSlot.countText.text = Say("lvl", "lvl " + level);
    }

    /// <summary>Shows the ingredients and how many of them the player has. If he can't use another product, they only
    /// show what it took, because nothing is missing any more.</summary>
    void UpdateRecipeSlots()
    {
        var info = craftTableSlot.Info;
        var bag = uiCraftTable.PlayerInventory.Collection;
        bool isUsedUp = uiCraftTable.IsUsedUp(craftTableSlot);
        for (int i = 0; i < recipeSlots.Count; i++)
        {
            recipeSlots[i].sceneObject.SetActive(i < info.recipe.Count);
            if (i >= info.recipe.Count)
                continue;
            var (item, count) = info.recipe[i];
            recipeSlots[i].SetInfo(new()
            {
                key = item.name, icon = item.DefaultIcon, count = count,
                colorText = isUsedUp || bag.Has(item, count) ? NeedWell.Enough : NeedWell.TooLittle, item = item,
            }, useFormat: true);
            if (isUsedUp)
                recipeSlots[i].whenLacking?.SetActive(false);
            else
                recipeSlots[i].SetCountText(bag.GetAmount(item), count, useFormat: true);
        }
        time.text = LocalizationUtilities.GetLocalizationTime(TimeStaticService.FormatTime(info.CalculateTimer()),
            LocalizationUtilities.TimeType.Reduced);
        button.Kind = uiCraftTable.IsCanAddCraft(craftTableSlot) ? ButtonKind.Confirm : ButtonKind.Locked;
        getResources.UpdateContent(isUsedUp || uiCraftTable.IsMaxCraftCount ? null : info,
            craftTableSlot.recipe.GetCollection(0), bag, uiCraftTable.Hide);
        OnUpdateRecipeSlots?.Invoke(craftTableSlot);
    }

    /// <summary>Shows what unlocks the recipe, such as "FIRST: LOOKOUT TOWER" or "FIRST: KITCHEN LVL 2". The text
    /// begins with "first" because a verb would need other endings and another word order in most languages.</summary>
    void UpdateLock()
    {
        if (craftTableSlot.Info.conditions is not [var first, ..])
        {
            conditionIcon.sprite = planIcon;
            conditionText.text = Say("craft_table_slot_find_blueprint", "FIND BLUEPRINT");
            return;
        }
        if (first.nameCondition == "")
        {
            // The recipe is unlocked by something in a place that the player hasn't seen yet.
            conditionIcon.sprite = comingIcon;
            conditionText.text = Say("quest_coming_soon", "COMING SOON");
            return;
        }
        string name = first.nameCondition.ToUpperInvariant();
        if (first.linkObject is UpgradePanel { Settings.labelLocalizationKey: var key })
            name = Say(key, name).ToUpperInvariant();
        conditionIcon.sprite = first.icon;
        int level = (int)first.floatValue;
        conditionText.text = $"{Say("craft_table_slot_first", "FIRST:")} {name}";
        if (level > 1)
            conditionText.text += " " + Say("lvl", first.stringValue + level);
    }

    string Say(string key, string english) => LocalizationConfig.GetLocalizationFromKey(key, english, conditionText);
}
