using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

public sealed class IsVillagerNeedToGoInsideDorm(VillagerMind me) : Check
{
    public override bool IsTrue() => me.State.IsNeedToGoInsideDorm;
}
