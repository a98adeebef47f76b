namespace Dunefall.Engine.Physics;

/// <summary>Where a ray or ball has met a collider. <c>TextureCoordinate</c> is zero unless the
/// collider's mesh has such coordinates.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance,
    Vector2 TextureCoordinate = default);
