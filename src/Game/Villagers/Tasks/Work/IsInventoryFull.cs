using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

public sealed class IsInventoryFull(VillagerMind me) : Check
{
    public override bool IsSo() => me.inventory.Collection.IsFulled();
}
