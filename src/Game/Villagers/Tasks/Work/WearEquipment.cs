using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

public sealed class WearEquipment(VillagerMind me, EquipmentItem item) : TreeTask
{
    protected override void Begin()
    {
        me.Equipment.WearEquipment(item, 0);
        Succeed();
    }
}
