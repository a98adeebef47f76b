using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Missing;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

/// <summary>The screen of the craft table. It contains the recipes and a short queue of products that are being made.
/// Its object is always active, so that the queue goes on while the screen is closed.</summary>
public sealed partial class UICraftTable : UIElement, IReadyGoods, IMaker
{
    const float SecondsToVeil = 0.1f;

    bool isInit;
    bool isStale;
    TypeToggle category;

    /// <summary>The recipe whose product the player has collected last since the screen was opened.</summary>
    CraftTableSlot? collected;

    public required IReadOnlyList<UICraftTableToggle> toggles;

    /// <summary>The part of the screen that pops up.</summary>
    public required RectTransform mainPanel;

    /// <summary>Darkens the game behind the screen.</summary>
    public required CanvasGroup blackout;
    public required Button closeButton;

    /// <summary>Lets the player choose buttons with keys while the screen is open.</summary>
    public required KeyFocus keys;

    /// <summary>The recipe for which the story has sent the hero to the craft table.</summary>
    public UpgradeRecipe? wanted;

    /// <summary>Raised when the screen begins to open.</summary>
    public event Action? onShow;

    /// <summary>Raised when all cards are in their places on the screen.</summary>
    public event Action? onShowEnd;

    public bool IsShow { get; private set; }
    public CharacterInventory PlayerInventory { get; private set; } = null!;

    protected override void OnCreate() => Init();

    protected override void Update()
    {
        UpdateLockSlots();
        if (isStale)
            UpdateSlots();
    }

    protected override void OnDestroy() => PlayerInventory.Collection.OnChanged -= FollowBag;

    public override void Show()
    {
        if (IsShow)
            return;
        UpdateCraftOrder();
        IsShow = true;
        collected = null;
        uiPopupUnlockRecipe.Forget();
        onShow?.Invoke();
        UISounds.Instance?.PlayOpenSound();
        AudioManager.Instance?.SetSFXLowVolume();
        Open(true);
        Select(TypeToggle.All);
        foreach (var place in recipeSlots)
            place.ProcessTimer.OfferWithoutShop();
        onShowEnd?.Invoke();
    }

    public override void Hide()
    {
        if (!IsShow)
            return;
        IsShow = false;
        UISounds.Instance?.PlayCloseSound();
        if (AudioHandler.soundsOn)
            AudioManager.Instance?.SetDefaultSFXVolume();
        Open(false);
        // The cards show the marks of new recipes until the screen is opened again.
        foreach (var card in slots)
            card.showNewMarker = false;
    }

    public void SetCloseButtonEnable(bool isEnabled) => closeButton.interactable = isEnabled;
    public void SetScrollEnable(bool isEnabled) => scrollRect.Enabled = isEnabled;

    /// <summary>Called when the player presses a tab.</summary>
    public void OnClickToggle(UICraftTableToggle toggle)
    {
        UISounds.Instance?.PlayTabChengeSound();
        Select(toggle.typeToggle);
    }

    /// <summary>Scrolls to the top of the list.</summary>
    public void SnapTo() => scrollRect.Position = 0;

    /// <summary>Scrolls to a recipe's card.</summary>
    public void SnapTo(UpgradeRecipe recipe)
    {
        if (Find(recipe) is { } card)
            scrollRect.Reveal(card.uiCraftSlot.transform);
    }

    void Select(TypeToggle type)
    {
        category = type;
        foreach (var toggle in toggles)
            toggle.SetEnable(toggle.typeToggle == type);
        SortingSlotsToOrder();
        UpdateSlots();
        SnapTo();
    }

    void Open(bool isOpen)
    {
        canvas.interactable = isOpen;
        SetCloseButtonEnable(isOpen);
        Tweening.KillOf(blackout);
        blackout.TweenAlpha(isOpen ? 1 : 0, SecondsToVeil).SetEase(Ease.Linear);
        var bounce = PlayBounceAnimation(isOpen, mainPanel);
        if (isOpen)
            Cover(true);
        else
            bounce.OnComplete(() => Cover(false));
    }

    /// <summary>Keeps touches and keys from what lies behind the screen, for as long as any of the screen can be
    /// seen.</summary>
    void Cover(bool isCovering)
    {
        canvas.blocksTouches = isCovering;
        keys.Enabled = isCovering;
    }

    void Init()
    {
        if (isInit)
            return;
        isInit = true;
        PlayerInventory = DiNodeExternal.Get<CharacterInventory>()!;
        PlayerInventory.Collection.OnChanged += FollowBag;
        InitQueue();
        InitCards();
        SetCloseButtonEnable(false);
        keys.first = FindFirstButton;
        UpdateSlots();
        CheckIdenticalPlacements();
    }

    /// <summary>Returns the button that the player's first key press chooses: a finished product, then a recipe that
    /// the story needs, then one that can be made any number of times. After the player has started a product, the same
    /// button stays chosen, and after he has collected one, only its own button or the close button is chosen. One key
    /// press too many therefore neither uses up his materials nor closes the screen.</summary>
    Button FindFirstButton()
    {
        if (recipeSlots.Find(static place => place.CurrentState == UICraftTableRecipeSlot.State.Complete) is { } ready)
            return ready.getButton.button;
        if (CountProcessCraft > 0 && keys.Chosen is Button used)
            return used;
        foreach (var card in slots)
            if (IsWanted(card) && ButtonOf(card) is { } asked)
                return asked;
        bool isAtWork = false;
        foreach (var place in recipeSlots)
            if (place.CurrentState == UICraftTableRecipeSlot.State.Craft)
            {
                if ((place.freeSkipButton.ActiveSelf
                    ? place.freeSkipButton.Get<Button>()
                    : ButtonOf(place.CurrentSlot)) is { } next)
                    return next;
                isAtWork = true;
            }
        if (!isAtWork)
            foreach (var card in slots)
                if (card.Product is not EquipmentItem && (collected is null || collected == card)
                    && ButtonOf(card) is { } goods)
                    return goods;
        return closeButton;
    }

    /// <summary>Returns the button on a recipe's card, or null if the recipe can't be made now.</summary>
    static Button? ButtonOf(CraftTableSlot? card) =>
        card?.uiCraftSlot is { button.Kind: ButtonKind.Confirm, sceneObject.ActiveSelf: true } seen
            ? seen.button.button
            : null;

    /// <summary>Marks the cards for an update when the bag changes. This isn't needed while the screen is
    /// closed.</summary>
    void FollowBag() => isStale |= IsShow;
}
