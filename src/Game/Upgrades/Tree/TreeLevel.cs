using Dunefall.Game.Core.Saving;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Tree;

/// How far the Tree of Life has grown. Scenes without the tree know it too.
public static class TreeLevel
{
    const string Key = "tree_level";

    /// The highest level that the tree ever had.
    public static int Get()
    {
        int known = SaveServicePrefs.ReadInt(Key), now = UpgradePanelFinder.GetPanelLevel(UPEnumType.Tree);
        if (known >= now)
            return known;
        SaveServicePrefs.SetInt(Key, now);
        return now;
    }
}
