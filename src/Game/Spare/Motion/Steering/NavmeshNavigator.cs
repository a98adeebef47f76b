using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>Steers a character along a path over the ground, around obstacles and past other characters.</summary>
public sealed class NavmeshNavigator : Component
{
    /// <summary>Share of his full speed to which a character slows down on the last metre.</summary>
    const float SlowestArrivalShare = 0.45f;

    public IMoveable? moveable;
    public uint NavMeshMask = NavigationWorld.AllAreas;

    /// <summary>Seconds after which the path is calculated again. With 0, it stays the same.</summary>
    public float repathDelay;

    /// <summary>Metres from a corner of the path at which the character heads for the next one.</summary>
    public float pathCollisionRadius = 0.3f;
    public float distanceToReachPath = 0.5f;
    public bool enableAvoidance = true;

    /// <summary>Range from which the character's priority is chosen at random. The one with the higher number gives
    /// way. If both ends are 0, the priority isn't changed.</summary>
    public Vector2 randomPriority;

    NavigationPath path = new();
    NavigationPath spare = new();
    Vector3 pathDestination;
    Vector3 sampledPathDestination;
    LocalAvoidance? avoidance;
    float currentRepathTime;
    float customReachDistance;
    int pathCurrentStep;

    public bool pathIsRunning { get; private set; }
    public bool destinationReached { get; private set; }

    /// <summary>The corners of the current path. Empty if there is none.</summary>
    public IReadOnlyList<Vector3> CurrentPath => pathIsRunning ? path.Corners : [];

    protected override void OnCreate()
    {
        if (moveable is not null)
            SetMoveable(moveable);
    }

    protected override void Update()
    {
        if (!pathIsRunning)
            return;
        var offset = PathCurrentPoint - moveable!.GetPosition();
        float distance = offset.Length();
        bool isLast = pathCurrentStep == path.Corners.Count - 1;
        if (isLast && distance < (customReachDistance != 0 ? customReachDistance : distanceToReachPath))
        {
            ReachPath();
            return;
        }
        if (distance > pathCollisionRadius)
            moveable.SetMoveDirection(AtMostOne(offset) * (isLast ? Math.Clamp(distance, SlowestArrivalShare, 1) : 1));
        else if (++pathCurrentStep == path.Corners.Count)
        {
            ReachPath();
            return;
        }
        if (enableAvoidance)
            Avoid(moveable);
        if (repathDelay != 0 && (currentRepathTime += GameTime.deltaTime) > repathDelay)
        {
            currentRepathTime = 0;
            RecalculateCurrentPath();
        }
    }

    public void SetMoveable(IMoveable host)
    {
        moveable = host;
        EnableAvoidance();
        Enabled = true;
    }

    /// <summary>Returns false if there is no path. A path that ends somewhere near the destination is used,
    /// too.</summary>
    public bool SetDestination(Vector3 destination, float sampleDistance = 0, float customReachDistance = 0)
    {
        if (Vector3.DistanceSquared(destination, pathDestination) < 1e-10f && (pathIsRunning || destinationReached))
            return true;
        this.customReachDistance = customReachDistance;
        destinationReached = false;
        pathDestination = destination;
        currentRepathTime = 0;
        if (!Sample(ref destination, sampleDistance))
        {
            StopPath();
            return false;
        }
        sampledPathDestination = destination;
        if (FindPath(destination))
            return pathIsRunning = true;
        StopPath();
        return false;
    }

    /// <summary>Returns true if a path leads all the way to the destination.</summary>
    public bool IsDestinationReachable(Vector3 destination, float sampleDistance = 0) =>
        moveable is not null && Sample(ref destination, sampleDistance)
        && NavigationWorld.FindPath(moveable.GetPosition(), destination, spare, NavMeshMask) && spare.IsComplete
            && spare.Corners.Count > 1;

    public void StopPath()
    {
        moveable?.SetMoveDirection(Vector3.Zero);
        pathIsRunning = false;
        customReachDistance = 0;
    }

    public void ReachPath()
    {
        destinationReached = true;
        StopPath();
    }

    /// <summary>Calculates the path again. If none is found, the character follows the former one.</summary>
    public void RecalculateCurrentPath()
    {
        if (pathIsRunning)
            FindPath(sampledPathDestination);
    }

    /// <summary>Returns the remaining length of the path in metres, or negative infinity if there is none.</summary>
    public float GetCurrentPathDistance()
    {
        if (!pathIsRunning)
            return float.NegativeInfinity;
        float length = Vector3.Distance(moveable!.GetPosition(), PathCurrentPoint);
        for (int i = pathCurrentStep; i + 1 < path.Corners.Count; i++)
            length += Vector3.Distance(path.Corners[i], path.Corners[i + 1]);
        return length;
    }

    /// <summary>Returns the nearest walkable point within this distance in metres, or null if there is none.</summary>
    public Vector3? GetNavmeshSampledPosition(Vector3 position, float sampleDistance) =>
        sampleDistance > 0 && Sample(ref position, sampleDistance) ? position : null;

    public void EnableAvoidance()
    {
        avoidance = Get<LocalAvoidance>() ?? sceneObject.AddComponent<LocalAvoidance>();
        if (randomPriority.X > 0 || randomPriority.Y > 0)
            avoidance.priority = randomPriority.GetRandomInsideRange();
    }

    Vector3 PathCurrentPoint => path.Corners[pathCurrentStep];

    void Avoid(IMoveable mover)
    {
        var desired = mover.GetDesiredVelocity();
        var avoiding = avoidance!.Avoid(desired);
        if (!avoidance.isLocked && desired.Length() > 0.1f)
            mover.SetMoveDirection(AtMostOne(avoiding with { Y = 0 }));
    }

    bool FindPath(Vector3 destination)
    {
        if (moveable is null || !NavigationWorld.FindPath(moveable.GetPosition(), destination, spare, NavMeshMask)
            || spare.Corners.Count < 2)
            return false;
        (path, spare) = (spare, path);
        pathCurrentStep = 1;
        return true;
    }

    bool Sample(ref Vector3 position, float distance) =>
        distance <= 0 || NavigationWorld.FindNearest(position, out position, distance, NavMeshMask);

    static Vector3 AtMostOne(Vector3 vector) => vector.LengthSquared() > 1 ? Vector3.Normalize(vector) : vector;
}
