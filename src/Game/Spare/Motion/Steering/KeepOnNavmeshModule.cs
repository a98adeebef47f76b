using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>When a character is kept on walkable ground.</summary>
public enum KeepOnNavmeshMode
{
    None = 0,
    onlyWhenMoving = 1,
    everytime = 2,
}

/// <summary>Keeps a character on walkable ground. It puts him back when he has been pushed off, and leads him along the
/// edge.</summary>
public sealed class KeepOnNavmeshModule : Component
{
    const float DelaySeconds = 0.02f;
    const float FarthestReturnMetres = 10;

    public IMoveable? moveable;
    public uint NavMeshMask = NavigationWorld.AllAreas;
    public KeepOnNavmeshMode keepOnNavmesh;

    /// <summary>Metres that a running character may be away from walkable ground.</summary>
    public float movingHoldDistance = 0.5f;

    /// <summary>Metres that a standing character may be away from walkable ground.</summary>
    public float stationaryHoldDistance = 0.5f;

    public bool sampleMoveDirectionOnNavmesh;

    /// <summary>Metres in front of the character at which the ground is checked.</summary>
    public float checkNavmeshDistance = 0.5f;

    /// <summary>Radius in metres of the area in front of the character that is checked.</summary>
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
        holdOnNavmeshDelay = GameTime.time + DelaySeconds;
        var position = moveable.GetPosition();
        if (!NavigationWorld.FindNearest(position, out _,
            isMoving ? movingHoldDistance : stationaryHoldDistance, NavMeshMask)
            && NavigationWorld.FindNearest(position, out var ground, FarthestReturnMetres, NavMeshMask))
            moveable.SetPosition(ground);
    }

    /// <summary>Returns the direction to the nearest walkable ground in front of the character, or zero if there is
    /// none.</summary>
    public Vector3 GetMovementDirectionOnNamesh(Vector3 direction)
    {
        var position = moveable!.GetPosition();
        if (!NavigationWorld.FindNearest(position + direction * checkNavmeshDistance, out var ground,
            checkNavmeshRadius, NavMeshMask))
            return Vector3.Zero;
        var offset = ground - position;
        return offset.Length() > 0.00001f ? Vector3.Normalize(offset) : Vector3.Zero;
    }
}
