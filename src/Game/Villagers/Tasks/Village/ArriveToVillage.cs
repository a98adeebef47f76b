using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Makes the villager a member of the village. The story only hears of it with <paramref name="sendEvents"/>,
/// which is used once for each villager.</summary>
public sealed class ArriveToVillage(VillagerMind me, bool sendEvents) : TreeTask
{
    protected override void Begin()
    {
        DiNodeExternal.Get<VillageManager>()?.ArriveToVillage(me.Root, sendEvents);
        Succeed();
    }
}
