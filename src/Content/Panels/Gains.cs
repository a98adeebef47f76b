using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Panels;
using static Dunefall.Game.Upgrades.Panels.IUP_AdditionalInfo;

namespace Dunefall.Content.Panels;

/// <summary>The values that the next level improves, for things whose owner doesn't list them itself.</summary>
sealed class Gains(params AdditionalInfo[] infos) : IUP_AdditionalInfo
{
    /// <summary>Returns the row for a pile that will have more room.</summary>
    public static AdditionalInfo Room(ResourcesCargo pile) => AdditionalInfo.Max(pile.sceneObject.name,
        pile.cargoResourceType!.icon, () => pile.config!.GetCurrentLevelValue(),
        () => pile.config!.GetNextCargoValue());

    /// <summary>Returns the row for a tool that the next tier improves. <paramref name="number"/> is the value that
    /// rises, and <paramref name="item"/> the one whose picture is shown beside it.</summary>
    public static AdditionalInfo Better(EquipmentItem tool, UpgradePanel bench, VariableMagnitude number,
        CommonItem item, (string key, string text) label)
    {
        int At(int tier) => (int)tool.GetMagnitude(Math.Max(tier, 0), number);
        return new()
        {
            uniqueKey = label.key, icon = item.icon, label = label.text, labelLocalizationKey = label.key,
            onGetCurrentValue = () => At(bench.CurrentLevel - 1), onGetNextValue = () => At(bench.CurrentLevel),
        };
    }

    public List<AdditionalInfo> InitAdditionalInfos() => [.. infos];
}
