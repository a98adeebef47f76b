namespace Dunefall.Game.Motion.Steering;

/// <summary>A character who can be steered, either by the player or along a calculated path. Not used by the village
/// yet.</summary>
public interface IMoveable : ISpeed, IMovementState, IMovementDirection, IPosition;
