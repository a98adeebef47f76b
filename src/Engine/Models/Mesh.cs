using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Models;

/// <summary>A surface of triangles. Corners run so that the cross product of a triangle's first two sides points
/// outward.</summary>
public sealed class Mesh
{
    Bounds? bounds;

    public string name = "";
    public required Vector3[] positions;
    public required int[] triangles;
    public Vector3[] normals = [];
    /// <summary>Red, green, blue as in the palette; alpha is the ambient occlusion.</summary>
    public Vector4[] colours = [];
    public Vector2[] textureCoordinates = [];

    /// <summary>Metres by which the wind moves its top; below 0, the foot of what hangs.</summary>
    public float sway;

    /// <summary>What moves it, and how each vertex hangs on its bones; none for a thing that doesn't bend.</summary>
    public Skeleton? skeleton;
    public BoneWeight[] weights = [];

    /// <summary>At rest.</summary>
    public Bounds Bounds => bounds ??= Bounds.Around(positions);

    /// <summary>At each corner the middle of its triangles' directions; larger ones count more.</summary>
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

/// <summary>A vertex hangs on one bone or between two.</summary>
public readonly record struct BoneWeight(byte First, byte Second, float ShareOfSecond);
