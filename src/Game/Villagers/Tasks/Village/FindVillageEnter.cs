using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Finds the line of people at an entrance of this kind, if it has one.</summary>
public sealed class FindVillageEnter(VillagerMind me, EnterType enterType = EnterType.Default) : TreeTask
{
    protected override void Begin()
    {
        me.queue = null;
        foreach (var enter in DiNodeExternal.Get<VillageManager>()?.VillageEnters ?? [])
            if (enter.EnterType == enterType)
                me.queue ??= enter.GetInChildren<AgentsQueue>();
        Succeed();
    }
}
