using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Spots;

public sealed class IsClaimedActorValid(VillagerMind me) : Check
{
    public override bool IsTrue() => me.smartObject?.Actor == me.sceneObject;
}
