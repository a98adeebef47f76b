using System.Numerics;

namespace Dunefall.Game.Motion.Steering;

public interface IMovementDirection
{
    /// <summary>In the world, up to the length 1.</summary>
    Vector3 MoveDirection { get; }

    /// <summary>What the direction asks for, in metres per second.</summary>
    Vector3 GetDesiredVelocity();

    void SetMoveDirection(Vector3 direction);
}
