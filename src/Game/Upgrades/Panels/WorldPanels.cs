using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Upgrades.Panels;

public static class WorldPanels
{
    extension(World world)
    {
        public UpgradePanel[] UpgradePanels => world.All<UpgradePanel>();
    }
}
