using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

public sealed class IsInventoryFull(VillagerMind me) : Check
{
    public override bool IsTrue() => me.Inventory.Collection.IsFulled();
}
