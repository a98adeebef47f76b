namespace Dunefall.Game.Motion.Steering;

/// Whoever can be steered: by a finger, or by a way that was found for him.
public interface IMoveable : ISpeed, IMovementState, IMovementDirection, IPosition;
