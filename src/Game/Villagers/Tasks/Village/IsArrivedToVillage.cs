using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

public sealed class IsArrivedToVillage(VillagerMind me) : Check
{
    public override bool IsTrue() => DiNodeExternal.Get<VillageManager>()?.ArrivedVillagers.IndexOf(me.Root) >= 0;
}
