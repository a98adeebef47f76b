using System;

namespace Dunefall.Game.Motion.Steering;

public enum MovementState
{
    idle = 0,
    running = 1,
    stunned = 2,
}

public interface IMovementState
{
    void SetMovementState(MovementState state);

    MovementState MovementState { get; }

    event Action<MovementState>? onMovementStateChanged;
}
