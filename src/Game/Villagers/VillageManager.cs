using Dunefall.Game.Core.Registry;
using Dunefall.Game.Upgrades.Tree;

namespace Dunefall.Game.Villagers;

/// Knows how far the village has come.
public sealed class VillageManager : IService
{
    public int GetTreeLevel() => TreeLevel.Get();
}
