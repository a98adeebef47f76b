namespace Dunefall.Game.Motion.Steering;

/// <summary>Whoever can be steered: by a finger, or by a way that was found for him.</summary>
public interface IMoveable : ISpeed, IMovementState, IMovementDirection, IPosition;
