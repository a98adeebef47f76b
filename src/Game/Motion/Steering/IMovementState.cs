namespace Dunefall.Game.Motion.Steering;

/// <summary>Tells whether a character stands, runs or is stunned. Not used by the village yet.</summary>
public enum MovementState
{
    idle = 0,
    running = 1,
    stunned = 2,
}

/// <summary>A character who tells whether he stands, runs or is stunned. Not used by the village yet.</summary>
public interface IMovementState
{
    void SetMovementState(MovementState state);

    MovementState MovementState { get; }

    event Action<MovementState>? onMovementStateChanged;
}
