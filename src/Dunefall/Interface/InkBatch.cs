using System;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Raylib_cs;

namespace Dunefall.Interface;

/// Gathers quads and hands them to the graphics card together.
sealed unsafe class InkBatch : IDisposable
{
    const int MostQuads = 16_000;
    const int Float = 0x1406, UnsignedByte = 0x1401;

    readonly InkVertex[] vertices = new InkVertex[MostQuads * 4];
    readonly GpuProgram program = new("canvas");
    readonly uint array, vertexBuffer, indexBuffer;

    public InkBatch()
    {
        var indices = new ushort[MostQuads * 6];
        for (int i = 0; i < MostQuads; i++)
            for (int k = 0; k < 6; k++)
                indices[6 * i + k] = (ushort)(4 * i + "012023"[k] - '0');
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, vertices.Length * InkVertex.Size, true);
        Describe(0, 4, Float, normalised: false, 0);
        Describe(1, 2, Float, normalised: false, 16);
        Describe(2, 4, UnsignedByte, normalised: true, 24);
        fixed (ushort* first = indices)
            indexBuffer = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public int Quads { get; private set; }

    public void Clear() => Quads = 0;

    /// Room for four corners; what exceeds the batch is left out.
    public Span<InkVertex> Add()
    {
        int at = Math.Min(Quads, MostQuads - 1);
        Quads = at + 1;
        return vertices.AsSpan(4 * at, 4);
    }

    public void Upload()
    {
        Rlgl.EnableVertexArray(array);
        fixed (InkVertex* first = vertices)
            Rlgl.UpdateVertexBuffer(vertexBuffer, first, Quads * 4 * InkVertex.Size, 0);
        Rlgl.DisableVertexArray();
    }

    public void Draw(int fromQuad, int count, uint texture)
    {
        program.Use();
        program.SetTexture("sheet", texture, 0);
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(fromQuad * 6, count * 6, null);
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }

    public void Dispose()
    {
        program.Dispose();
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
    }

    static void Describe(uint place, int values, int type, bool normalised, int offset)
    {
        Rlgl.SetVertexAttribute(place, values, type, normalised, InkVertex.Size, offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
