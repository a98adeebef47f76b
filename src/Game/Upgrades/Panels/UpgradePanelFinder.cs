using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Finds out how far something in the village has grown.</summary>
public static class UpgradePanelFinder
{
    /// <summary>Returns the highest level among the panels of this type, or −1 if there is none.</summary>
    public static int GetPanelLevel(UPEnumType type) => Find(type) is { } panel ? LevelOf(panel) : -1;

    /// <summary>Returns the panel of this type with the highest level.</summary>
    public static UpgradePanel? Find(UPEnumType type)
    {
        UpgradePanel? highest = null;
        foreach (var panel in World.actualWorld?.UpgradePanels ?? [])
            if (panel != null && panel.UPType == type && (highest is null || LevelOf(panel) > LevelOf(highest)))
                highest = panel;
        return highest;
    }

    static int LevelOf(UpgradePanel panel) => panel.CurrentLevel + panel.LevelInfoAdd;
}
