using Dunefall.Game.Core.Data;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Crafting;

public sealed partial class UICraftTable
{
    /// <summary>A recipe of the table, and how far the player is with it.</summary>
    public sealed class CraftTableSlot
    {
        public TypeToggle typeToggle;

        /// <summary>Its first level is what is made here.</summary>
        public required UpgradeRecipe recipe;
        public bool isUnlock;

        /// <summary>Can be made only once.</summary>
        public bool isOneCraft;
        public bool showNewMarker;

        /// <summary>How often its product was collected.</summary>
        public int countCraft;

        /// <summary>Its card on the screen.</summary>
        public UICraftTableSlot uiCraftSlot = null!;

        public RecipeSlot.Info Info => recipe.levels[0].info;
        public InventoryElement Product => Info.craftItem!.item;
        public int ProductCount => Product is EquipmentItem ? 1 : Info.craftItem!.count;

        /// <summary>As its picture tells it. Of a tool there is only one.</summary>
        public UIResourceSlot.UIResourceSlotInfo ProductInfo => new()
        {
            key = Product.name, icon = Product.DefaultIcon, count = ProductCount,
            disableCountLabel = Product is EquipmentItem, item = Product,
        };

        /// <summary>"watering_can"</summary>
        public string GetFormatName() => StringUtilities.ToLowerAndUnderscore(Product.name);

        /// <summary>Where the film is shown that shortens the wait.</summary>
        public string GetADPlacement() => "ad_rewarded_workshop_skip_" + GetFormatName();

        public void Unlock() =>
            UIManager.GetModule<UICraftTable>()?.UnlockRecipe(recipe, updateSlots: true, showPopup: true);
    }
}
