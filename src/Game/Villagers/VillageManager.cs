using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Villagers;

/// Knows how far the village has come.
public sealed class VillageManager : IService
{
    const string TreeLevelKey = "tree_level";

    /// The highest level that the tree ever had. Scenes without the tree know it too.
    public int GetTreeLevel()
    {
        int known = SaveServicePrefs.GetInt(TreeLevelKey), now = UpgradePanelFinder.GetPanelLevel(UPEnumType.Tree);
        if (known >= now)
            return known;
        SaveServicePrefs.SetInt(TreeLevelKey, now);
        return now;
    }
}
