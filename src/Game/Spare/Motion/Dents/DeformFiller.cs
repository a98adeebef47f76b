using Dunefall.Engine.Physics;

namespace Dunefall.Game.Spare.Motion.Dents;

/// <summary>The rim around a dent. It consists of single heaps.</summary>
public sealed class DeformFiller : Component
{
    /// <summary>Area in which the rims of later dents get no heaps.</summary>
    public required Collider fillerBounds;
    public required List<Transform> fillerSegments;
}
