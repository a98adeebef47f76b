using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Moving;

/// <summary>Walks from point to point along a way, such as the one into a house.</summary>
public sealed class MoveToPositions(VillagerMind me, float speed = 4, float keepDistance = 0.1f) : TreeTask
{
    int position;

    protected override void Begin()
    {
        me.agent.speed = speed;
        position = 0;
        if (me.Path.Length == 0)
            Fail();
        else if (me.IsWithin(me.Path[^1], me.agent.stoppingDistance + keepDistance))
            Succeed();
    }

    protected override void Go()
    {
        if (!me.GoTo(me.Path[position]))
            Fail();
        else if (me.HasArrived(me.Path[position], keepDistance) && ++position == me.Path.Length)
            Succeed();
    }

    public override void Rest() => me.Stay();
    protected override void End(bool wasInterrupted) => me.Stay();
}
