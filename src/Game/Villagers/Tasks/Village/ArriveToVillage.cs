using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Belongs to the village from now on. Announced only the first time: the story listens.</summary>
public sealed class ArriveToVillage(VillagerMind me, bool sendEvents) : TreeTask
{
    protected override void Begin()
    {
        DiNodeExternal.Get<VillageManager>()?.ArriveToVillage(me.root, sendEvents);
        Succeed();
    }
}
