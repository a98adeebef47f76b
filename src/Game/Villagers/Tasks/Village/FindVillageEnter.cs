using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>The line at an entrance of that kind, if there is one.</summary>
public sealed class FindVillageEnter(VillagerMind me, EnterType enterType = EnterType.Default) : TreeTask
{
    protected override void Begin()
    {
        me.Queue = null;
        foreach (var enter in DiNodeExternal.Get<VillageManager>()?.VillageEnters ?? [])
            if (enter.EnterType == enterType)
                me.Queue ??= enter.GetInChildren<AgentsQueue>();
        Succeed();
    }
}
