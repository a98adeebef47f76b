namespace Dunefall.Game.Places;

/// <summary>The place of one follower in the row behind a character.</summary>
public sealed class ChainPlaceInfo
{
    internal Vector3 dampRef;
    internal Vector3 dampDirRef;

    public required Transform transform;
    public Vector3 direction;
    public Vector3 point;

    /// <summary>Metres between this place and the one before it.</summary>
    public float space = 0.5f;
}
