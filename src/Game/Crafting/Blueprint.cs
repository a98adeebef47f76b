using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

/// <summary>Opens a recipe when the player picks up its plan. One that is switched off was found in an earlier
/// game.</summary>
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

    /// <summary>The end of the scene and things that hide it don't count.</summary>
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

    /// <summary>Also after the craft table has loaded, for a save that doesn't know of it.</summary>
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
