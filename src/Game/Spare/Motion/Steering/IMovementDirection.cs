namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>The direction in which a character moves.</summary>
public interface IMovementDirection
{
    /// <summary>Direction in the world. Its length is at most 1, which stands for full speed.</summary>
    Vector3 MoveDirection { get; }

    /// <summary>Returns the velocity that the direction asks for, in metres per second.</summary>
    Vector3 GetDesiredVelocity();

    void SetMoveDirection(Vector3 direction);
}
