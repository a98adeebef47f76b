using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Upgrades.Panels;

/// Tells how far something in the village has grown.
public static class UpgradePanelFinder
{
    /// The highest level that a panel of that kind has reached; −1 without one.
    public static int GetPanelLevel(UPEnumType type)
    {
        int highest = -1;
        foreach (var panel in World.actualWorld?.UpgradePanels ?? [])
            if (panel != null && panel.UPType == type)
                highest = System.Math.Max(highest, panel.CurrentLevel + panel.LevelInfoAdd);
        return highest;
    }
}
