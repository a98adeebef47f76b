using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Waits until a house has a free bed, and chooses this house.</summary>
public sealed class FindDorm(VillagerMind me) : TreeTask
{
    protected override void Go()
    {
        if (DiNodeExternal.Get<VillageManager>()?.GetFirstFreeDorm() is not { } dorm)
            return;
        me.dorm = dorm;
        me.enter = dorm.EnterPoint;
        Succeed();
    }
}
