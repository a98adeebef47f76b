using Dunefall.Game.Core.Data;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

public sealed partial class UICraftTable
{
    /// A recipe of the table, and how far the player is with it.
    public sealed class CraftTableSlot
    {
        public TypeToggle typeToggle;

        /// Its first level is what is made here.
        public required UpgradeRecipe recipe;
        public bool isUnlock;

        /// Can be made only once.
        public bool isOneCraft;
        public bool showNewMarker;

        /// How often its product was collected.
        public int countCraft;

        /// Its card on the screen.
        public UICraftTableSlot uiCraftSlot = null!;

        public RecipeSlot.Info Info => recipe.levels[0].info;
        public InventoryElement Product => Info.craftItem!.item;
        public int ProductCount => Product is EquipmentItem ? 1 : Info.craftItem!.count;

        /// As its picture tells it. Of a tool there is only one.
        public UIResourceSlot.UIResourceSlotInfo ProductInfo => new()
        {
            key = Product.name, icon = Product.DefaultIcon, count = ProductCount, disableCountLabel = Product is EquipmentItem, item = Product,
        };

        /// "watering_can"
        public string GetFormatName() => StringUtilities.ToLowerAndUnderscore(Product.name);

        /// Where the film is shown that shortens the wait.
        public string GetADPlacement() => "ad_rewarded_workshop_skip_" + GetFormatName();

        public void Unlock() => UIManager.GetModule<UICraftTable>()?.UnlockRecipe(recipe, updateSlots: true, showPopup: true);
    }
}
