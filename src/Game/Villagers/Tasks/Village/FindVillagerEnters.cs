using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Marks the entrances to which the hero can lead this villager, or removes the marks.</summary>
public sealed class FindVillagerEnters(VillagerMind me, bool enable, EnterType enterType = EnterType.Default) : TreeTask
{
    protected override void Begin()
    {
        foreach (var enter in DiNodeExternal.Get<VillageManager>()?.VillageEnters ?? [])
            if (enter.EnterType != enterType)
                continue;
            else if (enable)
                enter.AddVillager(me.sceneObject);
            else
                enter.RemoveVillager(me.sceneObject);
        Succeed();
    }
}
