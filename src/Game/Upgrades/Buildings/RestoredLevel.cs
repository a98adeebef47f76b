using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Buildings;

static class RestoredLevel
{
    /// Brings back a level before the panel is bound: only then it knows which level is its last.
    public static void RestoreLevel(this UpgradePanel panel, int level)
    {
        panel.SetOnlyDataLevel(level);
        panel.onInit += () => panel.SetLevel(panel.CurrentLevel, isUpgrade: false);
    }
}
