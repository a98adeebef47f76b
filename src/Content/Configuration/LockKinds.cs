using Dunefall.Content.Recipes;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content.Configuration;

/// <summary>Translates conditions from the designers' tables into locks. For example,
/// <c>"condition_0|CheckUpgradePanelLevel": "Tree|3"</c> requires level 3 of the Tree of Life.</summary>
static class LockKinds
{
    public static void Register()
    {
        var kinds = ConditionJson.Kinds;
        kinds[nameof(CheckUpgradePanelLevel)] = static (what, level) =>
            new CheckUpgradePanelLevel(Named<UPEnumType>(what), Whole(level));
        kinds[nameof(CheckVillagersCount)] = static (_, count) => new CheckVillagersCount(Whole(count));
        kinds[nameof(CheckVillagerType)] = static (trade, _) => Recipe.Neighbour(Named<SMHType>(trade));
        kinds[nameof(CheckPlayerHasEquipment)] = static (tool, level) =>
            new CheckPlayerHasEquipment(Item<EquipmentItem>(tool), Whole(level));
        kinds[nameof(CheckPlayerHasCommonItem)] = static (item, count) =>
            new CheckPlayerHasCommonItem(Item<CommonItem>(item), Whole(count));
    }

    static int Whole(string text) => TableValue.Read<int>(text);

    static T Named<T>(string text) where T : struct, Enum =>
        Enum.TryParse(text, out T found) && Enum.IsDefined(found)
            ? found
            : throw new FormatException($"There is no {text}");

    static T Item<T>(string name) where T : InventoryElement =>
        RootDatabase.Get<InventoryRoot>()?.GetItem(name) as T ?? throw new FormatException($"There is no {name}");
}
