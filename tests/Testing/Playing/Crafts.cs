using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Testing;

/// <summary>Lets the simulated player make things at the craft table.</summary>
sealed class Crafts(Legs legs, Action<CommonItem, int> get)
{
    const double SecondsToLook = 0.6;

    static UICraftTable Screen => UIManager.GetModule<UICraftTable>()!;
    static UICraftTableTutorial Lesson => Screen.GetInChildren<UICraftTableTutorial>()!;

    public static UpgradeRecipe? Find(CommonItem item) =>
        SceneManager.Active.Find<CraftTable>() is { place.Enabled: true }
            ? Screen.slots.FirstOrDefault(card => card.isUnlock && card.Product == item)?.recipe
            : null;

    /// <summary>Makes a thing once, after getting everything it needs. A player who is just being taught gets the parts
    /// at the table.</summary>
    public void Make(UpgradeRecipe recipe)
    {
        var card = Screen.Find(recipe)!;
        if (Screen.recipeSlots.TrueForAll(place => place.CurrentSlot != card)
            && !(Lesson.IsTutorial && Lesson.Recipe == recipe))
            foreach (var part in recipe.GetCollection(0).ToArray())
                get((CommonItem)part.element, part.amount);
        var table = SceneManager.Active.Find<CraftTable>()!;
        string doing = "making " + card.Product.name;
        var opener = table.panel.GetInChildren<Button>(includeInactive: true)!;
        while (!Screen.IsShow)
        {
            legs.Walk(table.place.transform.Position, doing, () => Thumb.CanTap(opener));
            // The table's sign may move aside for the hero when he stops.
            legs.Stand(doing, SecondsToLook);
            if (Thumb.CanTap(opener))
                Thumb.Tap(opener.transform.Position);
            legs.Stand(doing, SecondsToLook);
        }
        // The hero may have left some of the parts on a pile on his way.
        if (Screen.recipeSlots.TrueForAll(place => place.CurrentSlot != card) && Screen.PlayerHasItems(recipe))
            Press(card.uiCraftSlot.button.button, () => Screen.recipeSlots.Exists(place => place.CurrentSlot == card));
        while (Screen.recipeSlots.Find(place => place.CurrentSlot == card) is { } place)
            if (place.CurrentState == UICraftTableRecipeSlot.State.Complete)
                Press(place.getButton.button, () => place.CurrentState != UICraftTableRecipeSlot.State.Complete);
            else
                legs.Stand(doing);
        if (Screen.IsShow)
            Press(Screen.closeButton, static () => !Screen.IsShow);

        void Press(Button button, Func<bool> hasHelped)
        {
            Thumb.TapOnScreen(button.transform);
            legs.Stand(doing, SecondsToLook);
            Assert.True(
                hasHelped(),
                $"{doing}: pressing {button.sceneObject.Path} changes nothing. Over it lies "
                    + Ui.Find(Thumb.PlaceOf(button.transform))?.sceneObject.Path);
        }
    }
}
