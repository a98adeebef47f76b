using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

/// <summary>Leads the player by the hand through a craft, the next time the screen opens. He gets what it takes, and
/// everything else on the screen is locked meanwhile.</summary>
public sealed class UICraftTableTutorial : Component
{
    public enum TypeTutorial
    {
        /// <summary>Until the product is collected.</summary>
        Full = 0,
        /// <summary>Until it is being made.</summary>
        OnlySelectSlot = 1,
    }

    const float SecondsToNextStep = 0.25f;

    UICraftTable uiCraftTable = null!;
    UICraftTableRecipeSlot? recipeSlot;
    Transform? handTarget;
    bool needAddResources;

    /// <summary>The hand, seen while it points at something.</summary>
    public required SceneObject content;

    /// <summary>For lessons that name none.</summary>
    public required UpgradeRecipe firstRecipe;

    public UpgradeRecipe Recipe { get; private set; } = null!;
    public TypeTutorial GetTypeTutorial { get; private set; }
    public bool HasFreeSkip { get; private set; }

    /// <summary>A lesson is waiting for the player or going on.</summary>
    public bool IsTutorial { get; private set; }

    protected override void OnCreate()
    {
        uiCraftTable = GetInParents<UICraftTable>()!;
        uiCraftTable.onShowEnd += Play;
        uiCraftTable.onClick += MoveHandToRecipeSlot;
        SetHandTarget(null);
    }

    protected override void LateUpdate()
    {
        if (handTarget != null)
            transform.Position = handTarget!.Position;
    }

    public void SetTutorial(UpgradeRecipe? recipe, bool freeSkip, TypeTutorial type)
    {
        Recipe = recipe ?? firstRecipe;
        HasFreeSkip = freeSkip;
        GetTypeTutorial = type;
        IsTutorial = needAddResources = true;
    }

    public void Stop(UpgradeRecipe recipe)
    {
        IsTutorial = false;
        SetHandTarget(null);
        SetEnableInteractUI(true);
        if (recipeSlot != null)
            recipeSlot!.onComplete -= Stop;
    }

    /// <summary>Nothing is locked when the lesson's thing can't be made now.</summary>
    void Play()
    {
        if (!IsTutorial || uiCraftTable.Find(Recipe) is not { } card)
            return;
        bool isMade = uiCraftTable.GetRecipeSlot(Recipe, out var place);
        if (!isMade)
        {
            ApplyNeedResources();
            if (!uiCraftTable.IsCanAddCraft(card) || !uiCraftTable.GetFirstEmptyRecipeSlot(out place))
                return;
        }
        recipeSlot = place!;
        recipeSlot.onComplete -= Stop;
        recipeSlot.onComplete += Stop;
        recipeSlot.SetFreeSkip(HasFreeSkip);
        SetEnableInteractUI(false);
        if (isMade)
        {
            MoveHandToRecipeSlot();
            return;
        }
        card.showNewMarker = true;
        uiCraftTable.SortingSlotsToOrder();
        uiCraftTable.UpdateSlots();
        uiCraftTable.SnapTo(Recipe);
        SetHandTarget(card.uiCraftSlot.TargetTutorial);
    }

    /// <summary>Once a lesson, and only what is missing.</summary>
    void ApplyNeedResources()
    {
        if (!needAddResources)
            return;
        needAddResources = false;
        var bag = uiCraftTable.PlayerInventory.Collection;
        foreach (var (item, count) in Recipe.levels[0].info.recipe)
            if (bag.GetAmount(item) is var has && has < count)
                bag.Add(item, count - has);
    }

    void MoveHandToRecipeSlot()
    {
        if (!IsTutorial || !uiCraftTable.GetRecipeSlot(Recipe, out var place))
            return;
        if (GetTypeTutorial == TypeTutorial.OnlySelectSlot)
        {
            Stop(Recipe);
            return;
        }
        uiCraftTable.Find(Recipe)!.uiCraftSlot.SetEnable(false);
        place.SetEnable(true);
        SetHandTarget(null);
        this.DelayCall(SecondsToNextStep, () => SetHandTarget(IsTutorial ? place.TargetTutorial : null));
    }

    void SetHandTarget(Transform? target)
    {
        handTarget = target;
        content.SetActive(target != null);
    }

    /// <summary>All but the lesson's own card and place.</summary>
    void SetEnableInteractUI(bool isEnabled)
    {
        uiCraftTable.SetScrollEnable(isEnabled);
        foreach (var toggle in uiCraftTable.toggles)
            toggle.SetEnableInteract(isEnabled);
        foreach (var card in uiCraftTable.slots)
            card.uiCraftSlot.SetEnable(isEnabled || card.recipe == Recipe);
        foreach (var place in uiCraftTable.recipeSlots)
            place.SetEnable(isEnabled || place == recipeSlot);
    }
}
