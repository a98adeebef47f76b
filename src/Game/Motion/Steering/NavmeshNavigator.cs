using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Motion.Steering;

/// <summary>Steers somebody along a way over the ground, round whatever stands there and past others who
/// walk.</summary>
public sealed class NavmeshNavigator : Component
{
    /// <summary>On the last metre he slows down to this share.</summary>
    const float SlowestArrival = 0.45f;

    public IMoveable? moveable;
    public uint NavMeshMask = NavigationWorld.AllAreas;

    /// <summary>Seconds after which the way is searched anew; 0 keeps it.</summary>
    public float repathDelay;

    /// <summary>So near to a corner it counts as passed.</summary>
    public float pathCollisionRadius = 0.3f;
    public float distanceToReachPath = 0.5f;
    public bool enableAvoidance = true;

    /// <summary>From and to: who has the higher number steps aside. Zero leaves it as it is.</summary>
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

    /// <summary>The corners of the way, while there is one.</summary>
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
        var way = PathCurrentPoint - moveable!.GetPosition();
        float distance = way.Length();
        bool isLast = pathCurrentStep == path.Corners.Count - 1;
        if (isLast && distance < (customReachDistance != 0 ? customReachDistance : distanceToReachPath))
        {
            ReachPath();
            return;
        }
        if (distance > pathCollisionRadius)
            moveable.SetMoveDirection(AtMostOne(way) * (isLast ? Math.Clamp(distance, SlowestArrival, 1) : 1));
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

    /// <summary>False when there is no way. One that only leads near is walked too.</summary>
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

    /// <summary>Whether a way leads all the way there.</summary>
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

    /// <summary>The old way stays when there is no new one.</summary>
    public void RecalculateCurrentPath()
    {
        if (pathIsRunning)
            FindPath(sampledPathDestination);
    }

    /// <summary>What is still to go; minus infinity without a way.</summary>
    public float GetCurrentPathDistance()
    {
        if (!pathIsRunning)
            return float.NegativeInfinity;
        float length = Vector3.Distance(moveable!.GetPosition(), PathCurrentPoint);
        for (int i = pathCurrentStep; i + 1 < path.Corners.Count; i++)
            length += Vector3.Distance(path.Corners[i], path.Corners[i + 1]);
        return length;
    }

    /// <summary>The nearest point where one can walk, if there is one within that distance.</summary>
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

    static Vector3 AtMostOne(Vector3 way) => way.LengthSquared() > 1 ? Vector3.Normalize(way) : way;
}
