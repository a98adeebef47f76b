using Dunefall.Drawing.Gpu;
using Raylib_cs;

namespace Dunefall.Interface;

/// <summary>Collects the rectangles of the interface and sends them to the graphics card together.</summary>
sealed unsafe class InkBatch : IDisposable
{
    const int MostQuads = 16_000;
    // OpenGL's numbers for the types of a corner's values.
    const int Float = 0x1406;
    const int UnsignedByte = 0x1401;

    /// <summary>Neighbouring rectangles that are drawn in one go, because they have the same texture. They begin at
    /// index <paramref name="From"/> and end where the next run begins.</summary>
    readonly record struct Run(int From, uint Texture, bool IsHiddenByThings);

    readonly InkVertex[] vertices = new InkVertex[MostQuads * 4];
    readonly List<Run> runs = [];
    readonly GpuProgram program = new("canvas");
    readonly uint array;
    readonly uint vertexBuffer;
    readonly uint indexBuffer;
    int quads;

    public InkBatch()
    {
        var indices = new ushort[MostQuads * 6];
        for (int i = 0; i < MostQuads; i++)
            for (int k = 0; k < 6; k++)
                indices[6 * i + k] = (ushort)(4 * i + "012023"[k] - '0');
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, vertices.Length * InkVertex.Bytes, true);
        Describe(0, 4, Float, normalised: false, 0);
        Describe(1, 2, Float, normalised: false, 16);
        Describe(2, 4, UnsignedByte, normalised: true, 24);
        fixed (ushort* first = indices)
            indexBuffer = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>True if the rectangles that are added next are hidden by things in front of them.</summary>
    public bool IsHiddenByThings { get; set; }

    public void Clear()
    {
        quads = 0;
        runs.Clear();
    }

    /// <summary>Adds a rectangle and returns its four corners, which have to be filled in. If the batch is full, it
    /// replaces the last rectangle.</summary>
    public Span<InkVertex> Add(uint texture)
    {
        int at = Math.Min(quads, MostQuads - 1);
        if (runs.Count == 0 || runs[^1] != new Run(runs[^1].From, texture, IsHiddenByThings))
            runs.Add(new Run(at, texture, IsHiddenByThings));
        quads = at + 1;
        return vertices.AsSpan(4 * at, 4);
    }

    public void Upload()
    {
        Rlgl.EnableVertexArray(array);
        fixed (InkVertex* first = vertices)
            Rlgl.UpdateVertexBuffer(vertexBuffer, first, quads * 4 * InkVertex.Bytes, 0);
        Rlgl.DisableVertexArray();
    }

    public void Draw()
    {
        program.Use();
        Rlgl.EnableVertexArray(array);
        for (int i = 0; i < runs.Count; i++)
        {
            var (from, texture, isHidden) = runs[i];
            int end = i + 1 < runs.Count ? runs[i + 1].From : quads;
            if (isHidden)
                Rlgl.EnableDepthTest();
            else
                Rlgl.DisableDepthTest();
            program.SetTexture("picture", texture, 0);
            Rlgl.DrawVertexArrayElements(from * 6, (end - from) * 6, null);
        }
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
        Rlgl.SetVertexAttribute(place, values, type, normalised, InkVertex.Bytes, offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
