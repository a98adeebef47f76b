using Dunefall.Engine.Navigation;

namespace Dunefall.Game.Places;

/// <summary>The people who wait in line at a building. The first of them is served next. Others walk round those who
/// already stand at their places.</summary>
public sealed class AgentsQueue : Component
{
    readonly List<NavigationAgent> queue = [];

    public required Transform[] QueuePoints;

    public int PlacesCount => QueuePoints.Length;
    public bool HasFreePlace => queue.Count < PlacesCount;

    /// <summary>Removes people who have left, so that they don't keep the others waiting.</summary>
    protected override void Update()
    {
        for (int i = queue.Count - 1; i >= 0; i--)
            if (queue[i] == null || !queue[i].IsActiveAndEnabled)
                ExitQueue(i);
            else
                queue[i].holdsPlace = true;
    }

    public void EnterQueue(NavigationAgent agent)
    {
        if (!queue.Contains(agent))
            queue.Add(agent);
    }

    public void ExitQueue(int index)
    {
        queue[index].holdsPlace = false;
        queue.RemoveAt(index);
    }

    public void ExitQueue(NavigationAgent agent)
    {
        if (IndexOf(agent) is >= 0 and var index)
            ExitQueue(index);
    }

    public Transform GetPointInArray(int index) => QueuePoints[index];
    public Transform GetLastFreeQueuePoint() => PointAt(queue.Count);
    public Transform GetPointInQueue(NavigationAgent agent) => PointAt(Math.Max(0, IndexOf(agent)));
    public bool Contains(NavigationAgent agent) => queue.Contains(agent);
    public int IndexOf(NavigationAgent agent) => queue.IndexOf(agent);
    public bool IsNpcFirstInQueue(NavigationAgent agent) => queue.Count == 0 || queue[0] == agent;

    Transform PointAt(int index) => QueuePoints[Math.Min(index, PlacesCount - 1)];
}
