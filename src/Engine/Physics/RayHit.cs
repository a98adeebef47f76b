using System.Numerics;

namespace Dunefall.Engine.Physics;

/// Where a cast met a collider. The texture coordinate is that of a mesh with such coordinates, otherwise zero.
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance, Vector2 TextureCoordinate = default);
