namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>Tells whether a character stands, runs or is stunned.</summary>
public enum MovementState
{
    idle = 0,
    running = 1,
    stunned = 2,
}

/// <summary>A character who tells whether he stands, runs or is stunned.</summary>
public interface IMovementState
{
    void SetMovementState(MovementState state);

    MovementState MovementState { get; }

    event Action<MovementState>? onMovementStateChanged;
}
