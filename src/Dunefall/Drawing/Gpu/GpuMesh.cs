using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// <summary>Triangles that are stored on the graphics card. They refer to their corners by 16-bit numbers, so a mesh
/// can hold at most 65,536 vertices.</summary>
sealed unsafe class GpuMesh : IDisposable
{
    public const int MostVertices = 65_536;

    // OpenGL's numbers for the types of a vertex's values.
    const int Float = 0x1406;
    const int Byte = 0x1400;
    const int UnsignedByte = 0x1401;

    uint array;
    uint vertexBuffer;
    uint indexBuffer;
    int vertexRoom;
    int indexRoom;

    public void Upload(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        if (vertices.IsEmpty || indices.IsEmpty)
            return;
        if (vertices.Length > vertexRoom || indices.Length > indexRoom)
            MakeRoom(vertices.Length, indices.Length);
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* from = vertices)
            Rlgl.UpdateVertexBuffer(vertexBuffer, from, vertices.Length * Vertex.Bytes, 0);
        fixed (ushort* from = indices)
            Rlgl.UpdateVertexBufferElements(indexBuffer, from, indices.Length * sizeof(ushort), 0);
        Rlgl.DisableVertexArray();
    }

    public void Draw(int from, int count)
    {
        if (count <= 0)
            return;
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(from, count, null);
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        if (array == 0)
            return;
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
        array = 0;
        vertexRoom = 0;
        indexRoom = 0;
    }

    void MakeRoom(int vertices, int indices)
    {
        Dispose();
        vertexRoom = Math.Min(vertices + vertices / 4, Math.Max(vertices, MostVertices));
        indexRoom = indices + indices / 4;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, vertexRoom * Vertex.Bytes, true);
        Describe(0, 3, Float, normalised: false, 0);
        Describe(1, 4, Byte, normalised: true, 12);
        Describe(2, 4, UnsignedByte, normalised: true, 16);
        indexBuffer = Rlgl.LoadVertexBufferElement(null, indexRoom * sizeof(ushort), true);
        Rlgl.DisableVertexArray();
    }

    static void Describe(uint place, int values, int type, bool normalised, int offset)
    {
        Rlgl.SetVertexAttribute(place, values, type, normalised, Vertex.Bytes, offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
