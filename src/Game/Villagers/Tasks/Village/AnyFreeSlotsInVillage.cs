using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Game.Villagers.Tasks.Village;

public sealed class AnyFreeSlotsInVillage : Check
{
    public override bool IsTrue() => DiNodeExternal.Get<VillageManager>()?.HasAnyFreeSlot() == true;
}
