using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

public sealed class IsPlayerInRange(VillagerMind me, float checkRadius) : Check
{
    public override bool IsTrue() => me.FindPlayer() && me.IsWithin(me.player!.transform.Position, checkRadius);
}
