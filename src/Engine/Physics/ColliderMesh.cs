namespace Dunefall.Engine.Physics;

/// <summary>Triangles to walk on or bump into. Each is solid on the side from which its corners run clockwise. To
/// reshape a collider often, refill the same mesh and set it again.</summary>
public sealed class ColliderMesh
{
    public List<Vector3> Positions { get; } = [];

    /// <summary>Three indices into <see cref="Positions"/> for each triangle.</summary>
    public List<int> Triangles { get; } = [];

    /// <summary>Texture coordinate of each position. The list may be empty.</summary>
    public List<Vector2> TextureCoordinates { get; } = [];

    public ColliderMesh()
    {
    }

    public ColliderMesh(ReadOnlySpan<Vector3> positions, ReadOnlySpan<int> triangles,
        ReadOnlySpan<Vector2> textureCoordinates = default)
    {
        Positions.AddRange(positions);
        Triangles.AddRange(triangles);
        TextureCoordinates.AddRange(textureCoordinates);
    }
}
