using Dunefall.Game.Core.Data;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

public sealed partial class UICraftTable
{
    /// <summary>A recipe of the craft table, and the player's progress with it.</summary>
    public sealed class CraftTableSlot
    {
        public TypeToggle typeToggle;

        /// <summary>The recipe, of which the craft table only uses the first level.</summary>
        public required UpgradeRecipe recipe;
        public bool isUnlock;

        /// <summary>Allows the player to make the product only once.</summary>
        public bool isOneCraft;
        public bool showNewMarker;

        /// <summary>Number of times that the player has collected the product.</summary>
        public int countCraft;

        /// <summary>The card that shows this recipe on the craft table's screen.</summary>
        public UICraftTableSlot uiCraftSlot = null!;

        public RecipeSlot.Info Info => recipe.levels[0].info;
        public InventoryElement Product => Info.craftItem!.item;
        public int ProductCount => Product is EquipmentItem ? 1 : Info.craftItem!.count;

        /// <summary>Picture and amount of the product. A tool has no amount, because the player has only one of each
        /// kind.</summary>
        public UIResourceSlot.UIResourceSlotInfo ProductInfo => new()
        {
            key = Product.name, icon = Product.DefaultIcon, count = ProductCount,
            disableCountLabel = Product is EquipmentItem, item = Product,
        };

        /// <summary>Returns the product's name in lower case and with underscores, such as "watering_can".</summary>
        public string GetFormatName() => StringUtilities.ToLowerAndUnderscore(Product.name);

        /// <summary>Returns the name that reports use for the film which shortens the wait for this product.</summary>
        public string GetADPlacement() => "ad_rewarded_workshop_skip_" + GetFormatName();

        public void Unlock() =>
            UIManager.GetModule<UICraftTable>()?.UnlockRecipe(recipe, updateSlots: true, showPopup: true);
    }
}
