using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Models;

/// A surface of triangles. Corners run so that the cross product of a triangle's first two sides points outward.
public sealed class Mesh
{
    Bounds? bounds;

    public string name = "";
    public required Vector3[] positions;
    public required int[] triangles;
    public Vector3[] normals = [];
    /// Red, green, blue as in the palette; alpha is the ambient occlusion.
    public Vector4[] colours = [];
    public Vector2[] textureCoordinates = [];

    /// What moves it, and how each vertex hangs on its bones; none for a thing that doesn't bend.
    public Skeleton? skeleton;
    public BoneWeight[] weights = [];

    /// At rest.
    public Bounds Bounds => bounds ??= Bounds.Around(positions);
}

/// A vertex hangs on one bone or between two.
public readonly record struct BoneWeight(byte First, byte Second, float ShareOfSecond);
