namespace Dunefall.Game.Player.Pickups;

/// <summary>Settings for the way in which a pickup flies out of a broken resource.</summary>
public sealed record ResourceJumpSettings
{
    public float Duration { get; init; } = 0.35f;
    public float JumpHeight { get; init; } = 1;

    /// <summary>Smallest and largest random angle by which the pickup is turned, in degrees.</summary>
    public Vector2 StartAngleRange { get; init; } = new(-180, 180);

    /// <summary>Smallest and largest distance from the resource at which the pickup lands, in metres.</summary>
    public Vector2 DropRadiusRange { get; init; } = new(1, 3);
    public Curve DropCurve { get; init; } = new(new CurveKey(0, 0), new CurveKey(1, 1));
}
