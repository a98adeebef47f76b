namespace Dunefall.Engine.Models;

/// <summary>A surface of triangles. The corners of each are in such an order that the cross product of its
/// first two sides points outward.</summary>
public sealed class Mesh
{
    Bounds? bounds;

    public string name = "";
    public required Vector3[] positions;
    public required int[] triangles;
    public Vector3[] normals = [];
    /// <summary>Colour of each vertex as in the palette, with the ambient occlusion as its alpha.</summary>
    public Vector4[] colours = [];
    public Vector2[] textureCoordinates = [];

    /// <summary>Metres by which the wind moves the top of the mesh. A negative value is for things that
    /// hang: it moves their lower end.</summary>
    public float sway;

    /// <summary>The skeleton that bends the mesh; null for things that don't bend.</summary>
    public Skeleton? skeleton;
    /// <summary>The bones that move each vertex.</summary>
    public BoneWeight[] weights = [];

    /// <summary>Bounds of the mesh while its skeleton is at rest.</summary>
    public Bounds Bounds => bounds ??= Bounds.Around(positions);

    /// <summary>Returns a normal for each vertex: the mean direction of its triangles, in
    /// which larger triangles count more.</summary>
    public static Vector3[] SmoothNormals(ReadOnlySpan<Vector3> positions, ReadOnlySpan<int> triangles)
    {
        var normals = new Vector3[positions.Length];
        for (int i = 0; i < triangles.Length; i += 3)
        {
            var a = triangles[i];
            var b = triangles[i + 1];
            var c = triangles[i + 2];
            var outward = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            normals[a] += outward;
            normals[b] += outward;
            normals[c] += outward;
        }
        for (int i = 0; i < normals.Length; i++)
            normals[i] = normals[i] == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(normals[i]);
        return normals;
    }
}

/// <summary>The one or two bones that move a vertex, and how much the second of them counts (from 0 to 1).</summary>
public readonly record struct BoneWeight(byte First, byte Second, float ShareOfSecond);
