using Dunefall.Game.Core.Data;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Timers;

/// <summary>Names under which films for skips at upgrade panels are reported.</summary>
public static class UP_ADTags
{
    /// <summary>Returns a name such as "ad_rewarded_upgrade_panel_skip_bed_corn_b", or an empty text for a panel
    /// without a type.</summary>
    public static string GetRewardPlacement(UPEnumType type) =>
        type == UPEnumType.None ? "" : "ad_rewarded_upgrade_panel_skip_" + GetFormatType(type);

    public static string GetFormatType(UPEnumType type) =>
        StringUtilities.ToLowerAndUnderscore(
            StringUtilities.AddSpacesToSentence(type.ToString(), preserveAcronyms: false));
}
