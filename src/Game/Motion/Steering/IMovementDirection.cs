using System.Numerics;

namespace Dunefall.Game.Motion.Steering;

public interface IMovementDirection
{
    /// In the world, up to the length 1.
    Vector3 MoveDirection { get; }

    /// What the direction asks for, in metres per second.
    Vector3 GetDesiredVelocity();

    void SetMoveDirection(Vector3 direction);
}
