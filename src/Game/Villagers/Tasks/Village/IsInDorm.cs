using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Checks that the villager has a bed in one of the houses.</summary>
public sealed class IsInDorm(VillagerMind me) : Check
{
    public override bool IsTrue() => DiNodeExternal.Get<VillageManager>()?.IsVillagerSettled(me.Root) == true;
}
