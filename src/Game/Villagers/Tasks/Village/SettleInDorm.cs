using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Moves into the house that the villager has chosen. Fails if somebody else has taken the last bed.</summary>
public sealed class SettleInDorm(VillagerMind me) : TreeTask
{
    protected override void Begin()
    {
        if (me.dorm is { } home && (home.HasFreeSlot() || home.HasVillagerSettled(me.Root)))
        {
            home.SettleVillager(me.Root);
            Succeed();
        }
        else
            Fail();
    }
}
