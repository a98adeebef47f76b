using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Tells how far something in the village has grown.</summary>
public static class UpgradePanelFinder
{
    /// <summary>The highest level that a panel of that kind has reached; −1 without one.</summary>
    public static int GetPanelLevel(UPEnumType type) => Find(type) is { } panel ? LevelOf(panel) : -1;

    /// <summary>The panel that has reached it.</summary>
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
