using System;
using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Content.Tests.Playthrough;

/// Makes things at the craft table.
sealed class Crafts(Legs legs, Action<CommonItem, int> get)
{
    const double SecondsToLook = 0.6;

    static UICraftTable Screen => UIManager.GetModule<UICraftTable>()!;

    public static UpgradeRecipe? Find(CommonItem item) =>
        SceneManager.Active.Find<CraftTable>() is { place.Enabled: true } ? Screen.slots.FirstOrDefault(card => card.isUnlock && card.Product == item)?.recipe : null;

    /// Once, with whatever it takes.
    public void Make(UpgradeRecipe recipe)
    {
        var card = Screen.Find(recipe)!;
        if (Screen.recipeSlots.TrueForAll(place => place.CurrentSlot != card))
            foreach (var part in recipe.GetCollection(0).ToArray())
                get((CommonItem)part.element, part.amount);
        var table = SceneManager.Active.Find<CraftTable>()!;
        string doing = "making " + card.Product.name;
        legs.Walk(table.place.transform.Position, doing, () => table.panel.IsShowed);
        legs.Stand(doing, SecondsToLook);
        if (!Screen.IsShow)
            Thumb.Tap(table.panel.GetInChildren<Button>()!.transform.Position);
        legs.Stand(doing, SecondsToLook);
        if (Screen.recipeSlots.TrueForAll(place => place.CurrentSlot != card))
            Press(card.uiCraftSlot.button.button);
        while (Screen.recipeSlots.Find(place => place.CurrentSlot == card) is { } place)
            if (place.CurrentState == UICraftTableRecipeSlot.State.Complete)
                Press(place.getButton.button);
            else
                legs.Stand(doing);
        if (Screen.IsShow)
            Press(Screen.closeButton);

        void Press(Button button)
        {
            Thumb.TapOnScreen(button.transform);
            legs.Stand(doing, SecondsToLook);
        }
    }
}
