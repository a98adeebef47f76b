using Dunefall.Game.Core.Timing;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

/// <summary>Teaches the player to make a product, with a hand that points at the next button. The lesson begins the
/// next time the craft table's screen opens. The player gets the ingredients, and everything else on the screen is
/// locked until the lesson ends.</summary>
public sealed class UICraftTableTutorial : Component
{
    public enum TypeTutorial
    {
        /// <summary>The lesson ends when the player has collected the product.</summary>
        Full = 0,
        /// <summary>The lesson ends as soon as the product is being made.</summary>
        OnlySelectSlot = 1,
    }

    const float SecondsToNextStep = 0.25f;

    UICraftTable Table => field ??= GetInParents<UICraftTable>()!;
    UICraftTableRecipeSlot? recipeSlot;
    Transform? handTarget;
    bool needAddResources;

    /// <summary>The hand. It is visible while it points at something.</summary>
    public required SceneObject content;

    /// <summary>The recipe for lessons that don't name one.</summary>
    public required UpgradeRecipe firstRecipe;

    public UpgradeRecipe Recipe { get; private set; } = null!;
    public TypeTutorial GetTypeTutorial { get; private set; }
    public bool HasFreeSkip { get; private set; }

    /// <summary>Returns true while a lesson is waiting to begin or going on.</summary>
    public bool IsTutorial { get; private set; }

    protected override void OnCreate()
    {
        Table.onShowEnd += Play;
        Table.onClick += MoveHandToRecipeSlot;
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

    /// <summary>Begins the lesson. If its product can't be made now, nothing is locked.</summary>
    void Play()
    {
        if (!IsTutorial || Table.Find(Recipe) is not { } card)
            return;
        bool isMade = Table.GetRecipeSlot(Recipe, out var place);
        if (!isMade)
        {
            ApplyNeedResources();
            if (!Table.IsCanAddCraft(card) || !Table.GetFirstEmptyRecipeSlot(out place))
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
        Table.SortingSlotsToOrder();
        Table.UpdateSlots();
        Table.SnapTo(Recipe);
        SetHandTarget(card.uiCraftSlot.TargetTutorial);
    }

    /// <summary>Gives the player the missing ingredients, once in each lesson.</summary>
    void ApplyNeedResources()
    {
        if (!needAddResources)
            return;
        needAddResources = false;
        var bag = Table.PlayerInventory.Collection;
        foreach (var (item, count) in Recipe.levels[0].info.recipe)
            if (bag.GetAmount(item) is var has && has < count)
                bag.Add(item, count - has);
    }

    void MoveHandToRecipeSlot()
    {
        if (!IsTutorial || !Table.GetRecipeSlot(Recipe, out var place))
            return;
        if (GetTypeTutorial == TypeTutorial.OnlySelectSlot)
        {
            Stop(Recipe);
            return;
        }
        Table.Find(Recipe)!.uiCraftSlot.SetEnable(false);
        place.SetEnable(true);
        SetHandTarget(null);
        this.DelayCall(SecondsToNextStep, () => SetHandTarget(IsTutorial ? place.TargetTutorial : null));
    }

    void SetHandTarget(Transform? target)
    {
        handTarget = target;
        content.SetActive(target != null);
    }

    /// <summary>Locks or unlocks everything on the screen except the lesson's own card and place in the
    /// queue.</summary>
    void SetEnableInteractUI(bool isEnabled)
    {
        Table.SetScrollEnable(isEnabled);
        foreach (var toggle in Table.toggles)
            toggle.SetEnableInteract(isEnabled);
        foreach (var card in Table.slots)
            card.uiCraftSlot.SetEnable(isEnabled || card.recipe == Recipe);
        foreach (var place in Table.recipeSlots)
            place.SetEnable(isEnabled || place == recipeSlot);
    }
}
