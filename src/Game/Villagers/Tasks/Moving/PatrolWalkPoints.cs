using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Moving;

/// <summary>Walks to one of the places that the villager has found, and to another one the next time. If sand or
/// something else covers the place, the walk ends beside it.</summary>
public sealed class PatrolWalkPoints(
    VillagerMind me, PatrolWalkPoints.PatrolMode patrolMode = PatrolWalkPoints.PatrolMode.Random,
    float speed = 4, float keepDistance = 0.1f)
    : TreeTask
{
    public enum PatrolMode { Progressive, Random }

    readonly List<WalkPoint> filteredPoints = [];
    int index = -1;
    Vector3 goal;

    protected override void Begin()
    {
        filteredPoints.Clear();
        foreach (var point in me.walkPoints)
            if (point.Available)
                filteredPoints.Add(point);
        if (filteredPoints.Count == 0)
        {
            Fail();
            return;
        }
        index = Next(filteredPoints.Count);
        goal = filteredPoints[index].GetRandomPointInRadius();
        me.Agent.speed = speed;
    }

    protected override void Go()
    {
        if (!me.GoTo(goal))
            Fail();
        else if (!me.Agent.HasPath || me.HasArrived(goal, keepDistance))
            Succeed();
    }

    public override void Rest() => me.Stay();
    protected override void End(bool wasInterrupted) => me.Stay();

    int Next(int count)
    {
        if (patrolMode == PatrolMode.Progressive)
            return (index + 1) % count;
        if (index < 0 || index >= count)
            return GameRandom.Range(0, count);
        return (index + GameRandom.Range(1, Math.Max(count, 2))) % count;
    }
}
