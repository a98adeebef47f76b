using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

public sealed class FindPlayer(VillagerMind me) : Check
{
    public override bool IsTrue() => me.FindPlayer();
}
