using System.Threading.Tasks;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;
using Raylib_cs;

namespace Dunefall.Drawing.Landscape;

/// <summary>Paints parts of the ground as seen from above: soil, paving, grass and sand, with their light.</summary>
sealed class LandPainter(bool isFull, Light light) : IDisposable
{
    const int MostPaths = 32;
    const int FirstPictureSlot = 6;

    /// <summary>The pictures from which the ground is painted. Their files and the variables in paint.glsl have the
    /// same names.</summary>
    internal static readonly (string name, bool isSmooth)[] layers =
        [("soil", true), ("paving", true), ("stones", false), ("grass", true), ("ripple", true)];

    readonly GpuProgram program = new("paint");
    readonly Vector4[] paths = new Vector4[MostPaths];
    readonly Vector4[] widths = new Vector4[MostPaths];

    /// <summary>The pictures of the ground, which are read on other threads.</summary>
    readonly Task<Image>[] images =
        Array.ConvertAll(layers, static layer => Task.Run(() => Pictures.Read(layer.name, layer.isSmooth)));
    readonly List<uint> pictures = [];

    /// <summary>Share of the sunlight that is missing in the shadows on the painted ground. Full quality computes
    /// shadows in every frame instead.</summary>
    public float ShadowDarkness { get; } = isFull ? 0 : 0.8f;

    /// <summary>Width and height of a tile's picture in pixels.</summary>
    public int Side { get; } = isFull ? 1024 : 512;

    /// <summary>Sends one of the pictures to the graphics card if it has been read. Returns false if all of them are
    /// there.</summary>
    public bool PrepareNext()
    {
        if (pictures.Count == images.Length)
            return false;
        if (images[pictures.Count].IsCompleted)
            TakeNext();
        return true;
    }

    /// <summary>Paints a part of a tile. The easel must hold the picture of the whole tile.</summary>
    public void Paint(Area part, Area tile, Grid grid, Ground ground, ReadOnlySpan<Vector4> rings, SandMap sand,
        ShadeMap shade, Easel easel)
    {
        while (pictures.Count < images.Length)
            TakeNext();
        int count = ChoosePaths(ground, part);
        program.Use();
        light.Describe(program);
        program.Set("region", new Vector4(part.Min, part.Size.X, part.Size.Y));
        program.Set("tile", tile.Min);
        program.Set("mapCorner", grid.Corner);
        program.Set("pathCount", count);
        program.Set("paths", paths.AsSpan(0, count));
        program.Set("pathWidths", widths.AsSpan(0, count));
        program.Set("ringCount", rings.Length);
        program.Set("rings", rings);
        program.Set("bakedShadow", ShadowDarkness);
        program.SetTexture("sandMap", sand.Texture, 4);
        program.SetTexture("shadeMap", shade.Texture, 5);
        for (int i = 0; i < pictures.Count; i++)
            program.SetTexture(layers[i].name, pictures[i], FirstPictureSlot + i);
        easel.Fill();
    }

    public void Dispose()
    {
        program.Dispose();
        while (pictures.Count < images.Length)
            TakeNext();
        foreach (uint picture in pictures)
            Rlgl.UnloadTexture(picture);
    }

    void TakeNext() => pictures.Add(Pictures.Upload(images[pictures.Count].Result, layers[pictures.Count].isSmooth));

    /// <summary>Collects the paths whose flagstones can reach this part of the ground, and returns how many there
    /// are.</summary>
    int ChoosePaths(Ground ground, Area part)
    {
        const float widestStoneMetres = 2;
        int count = 0;
        foreach (var path in ground.paths)
            if (count < MostPaths && new Area(Vector2.Min(path.From, path.To), Vector2.Max(path.From, path.To))
                .Expand(path.Radius + widestStoneMetres).Touches(part))
            {
                paths[count] = new Vector4(path.From, path.To.X, path.To.Y);
                widths[count++] = new Vector4(path.Radius);
            }
        return count;
    }
}
