using System.Numerics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Steering;

public enum KeepOnNavmeshMode
{
    None = 0,
    onlyWhenMoving = 1,
    everytime = 2,
}

/// <summary>Keeps somebody where one can walk: puts him back when he was pushed off, and leads him along the
/// edge.</summary>
public sealed class KeepOnNavmeshModule : Component
{
    const float Delay = 0.02f;
    const float FarthestReturn = 10;

    public IMoveable? moveable;
    public uint NavMeshMask = NavigationWorld.AllAreas;
    public KeepOnNavmeshMode keepOnNavmesh;

    /// <summary>So far off he may be, in metres.</summary>
    public float movingHoldDistance = 0.5f;
    public float stationaryHoldDistance = 0.5f;

    public bool sampleMoveDirectionOnNavmesh;

    /// <summary>How far ahead of him the ground is felt for, and how wide.</summary>
    public float checkNavmeshDistance = 0.5f;
    public float checkNavmeshRadius = 0.5f;

    double holdOnNavmeshDelay;

    protected override void Update()
    {
        if (keepOnNavmesh != KeepOnNavmeshMode.None)
            TryHoldOnNavmesh();
    }

    protected override void LateUpdate()
    {
        if (!sampleMoveDirectionOnNavmesh || moveable is null)
            return;
        var velocity = moveable.GetDesiredVelocity();
        if (velocity.Length() <= 0.05f)
            return;
        var direction = GetMovementDirectionOnNamesh(Vector3.Normalize(velocity)) * moveable.MoveDirection.Length();
        moveable.SetMoveDirection(direction.LengthSquared() > 1 ? Vector3.Normalize(direction) : direction);
    }

    public void TryHoldOnNavmesh()
    {
        if (moveable is null)
            return;
        bool isMoving = moveable.MovementState == MovementState.running;
        if (!isMoving && keepOnNavmesh == KeepOnNavmeshMode.onlyWhenMoving || GameTime.time < holdOnNavmeshDelay)
            return;
        holdOnNavmeshDelay = GameTime.time + Delay;
        var position = moveable.GetPosition();
        if (!NavigationWorld.FindNearest(position, out _,
            isMoving ? movingHoldDistance : stationaryHoldDistance, NavMeshMask)
            && NavigationWorld.FindNearest(position, out var ground, FarthestReturn, NavMeshMask))
            moveable.SetPosition(ground);
    }

    /// <summary>Towards the ground that lies ahead; zero when there is none.</summary>
    public Vector3 GetMovementDirectionOnNamesh(Vector3 direction)
    {
        var position = moveable!.GetPosition();
        if (!NavigationWorld.FindNearest(position + direction * checkNavmeshDistance, out var ground,
            checkNavmeshRadius, NavMeshMask))
            return Vector3.Zero;
        var way = ground - position;
        return way.Length() > 0.00001f ? Vector3.Normalize(way) : Vector3.Zero;
    }
}
