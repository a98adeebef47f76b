using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Moving;

/// <summary>Walks to a place that can move. Fails if there is no such place any more.</summary>
public sealed class WalkTo(VillagerMind me, Func<Vector3?> place, float speed = 2, float keepDistance = 0.1f) : TreeTask
{
    protected override void Begin() => me.Agent.speed = speed;

    protected override void Go()
    {
        if (place() is not { } point || !me.GoTo(point))
            Fail();
        else if (me.HasArrived(point, keepDistance))
            Succeed();
        else if (!me.Agent.HasPath)
            Fail();
    }

    public override void Rest() => me.Stay();
    protected override void End(bool wasInterrupted) => me.Stay();
}
