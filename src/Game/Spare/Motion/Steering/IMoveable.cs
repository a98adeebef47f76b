namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>A character who can be steered, either by the player or along a calculated path.</summary>
public interface IMoveable : ISpeed, IMovementState, IMovementDirection, IPosition;
