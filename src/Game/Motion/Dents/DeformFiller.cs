using Dunefall.Engine.Physics;

namespace Dunefall.Game.Motion.Dents;

/// <summary>The rim around a dent. It consists of single heaps. Not used by the village yet.</summary>
public sealed class DeformFiller : Component
{
    /// <summary>Area in which the rims of later dents get no heaps.</summary>
    public required Collider fillerBounds;
    public required List<Transform> fillerSegments;
}
