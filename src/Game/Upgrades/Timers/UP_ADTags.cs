using Dunefall.Game.Core.Data;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Timers;

/// <summary>Names the place of each panel kind's offer to skip its time.</summary>
public static class UP_ADTags
{
    /// <summary>"ad_rewarded_upgrade_panel_skip_bed_corn_b"; empty for a panel without a kind.</summary>
    public static string GetRewardPlacement(UPEnumType type) =>
        type == UPEnumType.None ? "" : "ad_rewarded_upgrade_panel_skip_" + GetFormatType(type);

    public static string GetFormatType(UPEnumType type) =>
        StringUtilities.ToLowerAndUnderscore(
            StringUtilities.AddSpacesToSentence(type.ToString(), preserveAcronyms: false));
}
