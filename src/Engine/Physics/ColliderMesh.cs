using System;
using System.Numerics;

namespace Dunefall.Engine.Physics;

/// Triangles to walk on or bump into. Each is solid on the side from which its corners run clockwise.
public sealed class ColliderMesh(Vector3[] positions, int[] triangles, Vector2[]? textureCoordinates = null)
{
    public Vector3[] Positions { get; } = positions;

    /// Three places in <see cref="Positions"/> for each triangle.
    public int[] Triangles { get; } = triangles;
    public Vector2[]? TextureCoordinates { get; } = textureCoordinates;
}
