using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Player.Pickups;

/// <summary>How a pickup flies out of what has been broken.</summary>
public sealed record ResourceJumpSettings
{
    public float Duration { get; init; } = 0.35f;
    public float JumpHeight { get; init; } = 1;

    /// <summary>It is turned by a random angle between the two, in degrees.</summary>
    public Vector2 StartAngleRange { get; init; } = new(-180, 180);

    /// <summary>It lands between the two, in metres.</summary>
    public Vector2 DropRadiusRange { get; init; } = new(1, 3);
    public Curve DropCurve { get; init; } = new(new CurveKey(0, 0), new CurveKey(1, 1));
}
