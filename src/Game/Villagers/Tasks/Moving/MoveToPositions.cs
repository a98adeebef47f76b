using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Tasks.Village;

namespace Dunefall.Game.Villagers.Tasks.Moving;

/// <summary>Walks from point to point along a way, such as the one into a house. Waits while somebody else is in the
/// doorway. Fails if one of the points can't be reached.</summary>
public sealed class MoveToPositions(VillagerMind me, float speed = 4, float keepDistance = 0.1f) : TreeTask
{
    int position;

    protected override void Begin()
    {
        me.Agent.speed = speed;
        position = 0;
        if (me.path.Length == 0)
            Fail();
        else if (me.IsWithin(me.path[^1], me.Agent.stoppingDistance + keepDistance))
            Succeed();
    }

    protected override void Go()
    {
        if (StayIndoors.IsDoorTaken(me))
        {
            // The villager is stopped only once, so that he can step out of the other one's way.
            if (me.Agent.HasPath)
                me.Stay();
        }
        else if (!me.GoTo(me.path[position]))
            Fail();
        else if (me.HasArrived(me.path[position], keepDistance))
        {
            if (++position == me.path.Length)
                Succeed();
        }
        else if (!me.Agent.HasPath)
            Fail();
    }

    public override void Rest() => me.Stay();
    protected override void End(bool wasInterrupted) => me.Stay();
}
