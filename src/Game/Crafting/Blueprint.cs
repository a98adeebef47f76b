using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

/// <summary>Unlocks a recipe when the player picks up its plan. If the plan is switched off, the player has found it in
/// an earlier session.</summary>
public sealed class Blueprint : Component
{
    CraftTableSave? uiCraftTableSave;

    public required UpgradeRecipe recipe;
    public required PickUpResource pickUpResource;

    protected override void OnCreate()
    {
        uiCraftTableSave = DiNodeExternal.Get<CraftTableSave>();
        pickUpResource.onTake += Find;
    }

    /// <summary>Unlocks the recipe if the plan itself is switched off, but not if the scene ends or a parent is
    /// hidden.</summary>
    protected override void OnDisable()
    {
        if (!sceneObject.ActiveSelf)
            ValidationLock();
    }

    protected override void OnDestroy()
    {
        pickUpResource.onTake -= Find;
        if (uiCraftTableSave != null)
            uiCraftTableSave!.onLoad -= UnlockQuietly;
    }

    public void UnlockRecipe(bool updateSlots, bool showPopup) =>
        UIManager.GetModule<UICraftTable>()?.UnlockRecipe(recipe, updateSlots, showPopup);

    /// <summary>Unlocks the recipe without news. Does it again after the craft table has loaded, in case its save
    /// doesn't contain the recipe yet.</summary>
    public void ValidationLock()
    {
        UnlockQuietly();
        if (uiCraftTableSave == null)
            return;
        uiCraftTableSave!.onLoad -= UnlockQuietly;
        uiCraftTableSave.onLoad += UnlockQuietly;
    }

    void Find() => UnlockRecipe(updateSlots: true, showPopup: true);
    void UnlockQuietly() => UnlockRecipe(updateSlots: false, showPopup: false);
}
