using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Spots;

public sealed class ClaimSmartObject(VillagerMind me) : TreeTask
{
    protected override void Begin()
    {
        if (me.smartObject is { IsDestroyed: false } spot && me.Spots.ClaimSmartObject(spot))
            Succeed();
        else
            Fail();
    }
}
