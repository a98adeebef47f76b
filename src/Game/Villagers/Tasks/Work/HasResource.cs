using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

public sealed class HasResource(VillagerMind me, CommonItem resource, int count = 1) : Check
{
    public override bool IsTrue() => me.Inventory.Collection.Has(resource, count);
}
