using System.Numerics;

namespace Dunefall.Engine.Physics;

/// <summary>Where a cast met a collider. The texture coordinate is that of a mesh with such coordinates, otherwise
/// zero.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance,
    Vector2 TextureCoordinate = default);
