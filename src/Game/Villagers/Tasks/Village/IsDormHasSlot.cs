using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Checks that the house which the villager has chosen still has a free bed.</summary>
public sealed class IsDormHasSlot(VillagerMind me) : Check
{
    public override bool IsTrue() => me.dorm?.HasFreeSlot() == true;
}
