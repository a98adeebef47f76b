using Dunefall.Drawing.Lighting;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Models;

namespace Dunefall.Drawing.Gpu;

/// <summary>Collects vertices and triangles until they are sent to the graphics card.</summary>
sealed class MeshBuilder
{
    /// <summary>How far the wind can move a vertex at most. thing.glsl contains the same number.</summary>
    const float MostSwayMetres = 0.25f;

    Vector3[] positions = [];
    Vector3[] normals = [];
    Vertex[] vertices = new Vertex[4096];
    ushort[] indices = new ushort[12288];

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);
    public ReadOnlySpan<ushort> Indices => indices.AsSpan(0, IndexCount);

    public void Clear()
    {
        VertexCount = 0;
        IndexCount = 0;
    }

    public bool Fits(Shape shape) => VertexCount + shape.Room <= GpuMesh.MostVertices;

    /// <summary>Returns arrays for the places and normals of this many vertices. Once they are filled,
    /// <see cref="Add(Shape, in Looks, Light?)"/> adds the vertices.</summary>
    public (Vector3[] positions, Vector3[] normals) Scratch(int room)
    {
        if (positions.Length < room)
        {
            positions = new Vector3[room * 2];
            normals = new Vector3[room * 2];
        }
        return (positions, normals);
    }

    /// <summary>Adds a shape that doesn't bend, and returns the number of its first vertex.</summary>
    public int Add(Shape shape, in Matrix4x4 place, in Looks looks, Light? light)
    {
        Move(shape.Mesh, place);
        int first = Add(shape, looks, light);
        if (shape.Mesh.sway != 0)
            LetSway(shape.Mesh, first, place.M22);
        return first;
    }

    /// <summary>Adds a shape whose places and normals have been written into the arrays of <see cref="Scratch"/>.
    /// Returns the number of its first vertex.</summary>
    public int Add(Shape shape, in Looks looks, Light? light)
    {
        int first = VertexCount;
        var into = AddVertices(shape.Room);
        shape.Paint(positions, normals, looks, light, into);
        VertexCount = first + shape.Vertices;
        return first;
    }

    public Span<Vertex> AddVertices(int count)
    {
        if (VertexCount + count > vertices.Length)
            Array.Resize(ref vertices, (VertexCount + count) * 2);
        VertexCount += count;
        return vertices.AsSpan(VertexCount - count, count);
    }

    public void AddTriangles(ReadOnlySpan<ushort> triangles, int firstVertex)
    {
        var into = AddIndices(triangles.Length);
        for (int i = 0; i < triangles.Length; i++)
            into[i] = (ushort)(triangles[i] + firstVertex);
    }

    public Span<ushort> AddIndices(int count)
    {
        if (IndexCount + count > indices.Length)
            Array.Resize(ref indices, (IndexCount + count) * 2);
        IndexCount += count;
        return indices.AsSpan(IndexCount - count, count);
    }

    /// <summary>Stores how far the wind moves each vertex, in the byte beside its normal. The distance grows from where
    /// the thing is held, at its foot or at the top, towards its free end.</summary>
    void LetSway(Mesh mesh, int first, float scale)
    {
        float most = MathF.Min(MathF.Abs(mesh.sway) * scale / MostSwayMetres, 1) * sbyte.MaxValue;
        var (held, free) = mesh.sway > 0 ? (0, mesh.Bounds.Max.Y) : (mesh.Bounds.Max.Y, mesh.Bounds.Min.Y);
        for (int i = 0; i < mesh.positions.Length; i++)
        {
            float share = Math.Clamp((mesh.positions[i].Y - held) / (free - held), 0, 1);
            vertices[first + i].Normal |= (uint)(share * share * most) << 24;
        }
    }

    void Move(Mesh mesh, in Matrix4x4 place)
    {
        Scratch(mesh.positions.Length + 8);
        for (int i = 0; i < mesh.positions.Length; i++)
        {
            positions[i] = Vector3.Transform(mesh.positions[i], place);
            normals[i] = Vector3.Normalize(Vector3.TransformNormal(mesh.normals[i], place));
        }
    }
}
