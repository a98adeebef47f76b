using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Nobody was faster: the house that he has chosen still has a bed for him.</summary>
public sealed class IsDormHasSlot(VillagerMind me) : Check
{
    public override bool IsSo() => me.Dorm?.HasFreeSlot() == true;
}
