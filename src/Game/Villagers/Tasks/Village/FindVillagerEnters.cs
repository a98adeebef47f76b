using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Lights up the entrances to which he is led, or lets them go out.</summary>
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
