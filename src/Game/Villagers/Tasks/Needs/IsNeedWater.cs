using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Game.Villagers.Tasks.Needs;

public sealed class IsNeedWater(VillagerMind me) : Check
{
    readonly ThirstData thirst = me.Data.Ensure<ThirstData>();

    public override bool IsTrue() => thirst.Enabled && thirst.IsThirst();
}
