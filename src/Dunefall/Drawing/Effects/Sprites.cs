using System.Runtime.InteropServices;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Landscape;
using Dunefall.Drawing.Lighting;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Raylib_cs;

namespace Dunefall.Drawing.Effects;

/// <summary>Draws everything soft: shadows and flat shapes on the ground, and dust and light in the air, from back to
/// front.</summary>
sealed class Sprites(View view) : IDisposable
{
    /// <summary>Height of flat shapes above the ground. Directly on the ground they would flicker.</summary>
    const float LiftMetres = 0.03f;

    /// <summary>Height above the ground of lamplight. It also falls on paving stones and railway sleepers, which are
    /// nearly as high.</summary>
    const float HighLiftMetres = 0.1f;

    /// <summary>Height of things on which shadows fall as on the ground, such as rugs and railway crossings.</summary>
    const float ShadowLiftMetres = 0.15f;

    /// <summary>Distance between the points at which lamplight follows the height of the ground.</summary>
    const float FoldMetres = 0.5f;

    /// <summary>Things this deep under the sand cast no shadow.</summary>
    const float BuriedMetres = 0.3f;

    /// <summary>Height of the direction that the steepest floor faces. It is 1 for a level floor and 0 for a
    /// wall.</summary>
    const float SteepestFloor = 0.5f;

    static readonly Colour plum = Colour.Hex("#4D1F38");
    static readonly Colour core = Colour.Hex("#FFF6D0");

    /// <summary>The direction in which shadows fall on level ground.</summary>
    static readonly Vector3 fromSun = Vector3.Normalize(new Vector3(-Light.TowardsSun.X, 0, -Light.TowardsSun.Z));

    /// <summary>A shape in the air that faces the camera. A glow fades with the lamp that carries it.</summary>
    readonly record struct Sprite(Vector3 Middle, float Radius, SoftShape Shape, Colour Colour, bool IsGlow);

    /// <summary>Four corners of a piece of ribbon, and the colours of its two ends.</summary>
    readonly record struct Band(Vector3 A, Vector3 B, Vector3 C, Vector3 D, uint Low, uint High);

    readonly GpuProgram program = new("sprite");
    readonly GpuProgram shadowProgram = new("shadow");
    readonly MeshBuilder builder = new();
    readonly GpuMesh mesh = new();
    readonly List<Band> bands = [];
    Sprite[] air = new Sprite[256];
    float[] depths = new float[256];
    int count;

    /// <summary>Number of corners of triangles that shine through things. They are the first in the mesh.</summary>
    int through;

    /// <summary>Number of corners of triangles up to the last one of a shadow.</summary>
    int shadows;

    /// <summary>Number of corners of triangles up to the last one that lies on the ground or is behind see-through
    /// things.</summary>
    int behind;

    public void Begin()
    {
        count = 0;
        bands.Clear();
        builder.Clear();
    }

    public void AddShadows(ReadOnlySpan<BlobShadow> shadows, SandMap sand, float darkness)
    {
        foreach (var shadow in shadows)
        {
            var place = shadow.transform.Position;
            var (ground, facing) = FindGround(place, sand);
            float high = MathF.Max(place.Y - ground, 0);
            if (ground > place.Y + BuriedMetres)
                continue;
            float radius = shadow.radius * shadow.transform.Scale.X * (1 + high * 0.2f);
            float strength = shadow.strength * darkness / (1 + high * 0.5f);
            if (strength > 0)
                AddShadow(place with { Y = ground } + Lay(fromSun * (radius * 0.35f + high * 0.4f)),
                    Lay(fromSun * (radius * 1.4f)), Lay(new Vector3(-fromSun.Z, 0, fromSun.X) * (radius * 1.1f)),
                    SoftShape.Shadow, plum.WithAlpha(strength));

            // Tilts a level offset, so that it follows the ground.
            Vector3 Lay(Vector3 offset) => offset with { Y = -(offset.X * facing.X + offset.Z * facing.Z) / facing.Y };
        }
    }

    public void Add(Decal decal)
    {
        var matrix = decal.transform.LocalToWorld;
        AddFlat(matrix.Translation, Vector3.TransformNormal(Vector3.UnitX, matrix) * (decal.size.X / 2),
            Vector3.TransformNormal(Vector3.UnitZ, matrix) * (decal.size.Y / 2), decal.shape, decal.tint);
    }

    public void AddLamps(ReadOnlySpan<LampGlow> lamps, SandMap sand)
    {
        if (view.Light.Darkness == 0)
            return;
        foreach (var lamp in lamps)
        {
            var place = lamp.transform.Position;
            float size = lamp.transform.Scale.X;
            float time = (float)(GameTime.time % 1000) + place.X;
            float strength = view.Light.Darkness
                * (1 - lamp.flicker * (0.5f + 0.25f * MathF.Sin(time * 11) + 0.25f * MathF.Sin(time * 17.3f)));
            if (lamp.radius > 0)
                Add(place, lamp.radius * size, SoftShape.Shadow, lamp.colour.WithAlpha(0.45f * strength), isGlow: true);
            if (lamp.core > 0)
                Add(place + (view.Eye - place) * 0.01f, lamp.core * size, SoftShape.Shadow,
                    core.WithAlpha(0.95f * strength), isGlow: true);
            float floor = place.Y - lamp.height * size;
            float radius = lamp.pool * size;
            var reach = new Vector3(radius, DuneShape.MaxHeight, radius);
            if (radius > 0 && view.Frustum.Sees(new Bounds(place with { Y = floor }, reach)))
                AddPool(place with { Y = floor }, radius, Colours.Pack(lamp.colour.WithAlpha(0.4f * strength)), sand);
        }
    }

    /// <summary>Adds a shape in the air that faces the camera.</summary>
    public void Add(Vector3 middle, float radius, SoftShape shape, Colour colour, bool isGlow = false)
    {
        if (count == air.Length)
        {
            Array.Resize(ref air, count * 2);
            Array.Resize(ref depths, count * 2);
        }
        if (shape == SoftShape.Puff)
            colour *= view.Light.Dust;
        depths[count] = -Vector3.Dot(middle - view.Eye, view.Forward);
        air[count++] = new Sprite(middle, radius, shape, colour, isGlow);
    }

    /// <summary>Adds a piece of ribbon that faces the camera.</summary>
    public void AddBand(Vector3 from, Vector3 to, float fromWidth, float toWidth, Colour fromColour, Colour toColour)
    {
        var aside = Vector3.Cross(to - from, view.Forward);
        if (aside.LengthSquared() < 1e-10f)
            return;
        aside = Vector3.Normalize(aside);
        AddBand(from, aside * fromWidth / 2, to, aside * toWidth / 2, fromColour, toColour);
    }

    /// <summary>Adds a piece of ribbon. At both ends, a vector leads from its middle to its edge, so that the next
    /// piece can begin exactly where this one ends.</summary>
    public void AddBand(Vector3 from, Vector3 fromAside, Vector3 to, Vector3 toAside, Colour fromColour,
        Colour toColour) =>
        bands.Add(new Band(from - fromAside, from + fromAside, to + toAside, to - toAside, Colours.Pack(fromColour),
            Colours.Pack(toColour)));

    /// <summary>Ends the ribbons that shine through things, which are the first to be added.</summary>
    public void EndThrough()
    {
        EndGround();
        through = builder.IndexCount;
    }

    /// <summary>Ends the shadows, which fall on the ground and on flat things but not on those who cast them.</summary>
    public void EndShadows() => shadows = builder.IndexCount;

    /// <summary>Ends the shapes on the ground, which are behind everything through which the player sees. What is added
    /// afterwards is in the air.</summary>
    public void EndGround()
    {
        foreach (ref readonly var band in CollectionsMarshal.AsSpan(bands))
            Write(band);
        bands.Clear();
    }

    /// <summary>Sends everything that was added to the graphics card.</summary>
    public void End(SeeThroughThings seeThrough)
    {
        Array.Sort(depths, air, 0, count);
        WriteAir(seeThrough, isBehind: true);
        behind = builder.IndexCount;
        WriteAir(seeThrough, isBehind: false);
        mesh.Upload(builder.Vertices, builder.Indices);
    }

    /// <summary>Draws what people cover: the ribbons that shine through everything that has been drawn so far, and the
    /// shadows.</summary>
    public void DrawUnderPeople()
    {
        Rlgl.DisableDepthTest();
        Rlgl.ColorMask(true, true, true, false);
        Draw(0, through, program);
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableDepthTest();
        DrawShadows();
    }

    /// <summary>Draws the shadows so that several together are no darker than the darkest of them. The alpha of the
    /// picture, which is 1 everywhere, first takes the light that the darkest one leaves. Then each pixel is coloured
    /// once, and gets its alpha back.</summary>
    void DrawShadows()
    {
        // OpenGL's numbers.
        const int zero = 0;
        const int one = 1;
        const int alpha = 0x304;
        const int oneMinusAlpha = 0x305;
        const int sum = 0x8006;
        const int least = 0x8007;
        shadowProgram.Use();
        shadowProgram.Set("isMeasured", 1f);
        Rlgl.SetBlendFactorsSeparate(zero, one, one, one, sum, least);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        Draw(through, shadows - through, shadowProgram);
        shadowProgram.Set("isMeasured", 0f);
        Rlgl.SetBlendFactorsSeparate(oneMinusAlpha, alpha, one, zero, sum, sum);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        Draw(through, shadows - through, shadowProgram);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>Draws the shapes that the player sees through the things around the hero.</summary>
    public void DrawBehind() => Draw(shadows, behind - shadows, program);

    public void DrawInFront() => Draw(behind, builder.IndexCount - behind, program);

    void Draw(int from, int corners, GpuProgram program)
    {
        if (corners == 0)
            return;
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        program.Use();
        view.Describe(program);
        mesh.Draw(from, corners);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
    }

    public void Dispose()
    {
        program.Dispose();
        shadowProgram.Dispose();
        mesh.Dispose();
    }

    /// <summary>Returns the height of what a thing stands on or floats above, and the direction that it faces. Sand
    /// counts as level, floors can slope. The walls around sand are on the same layer as floors, but too steep to stand
    /// on.</summary>
    static (float height, Vector3 facing) FindGround(Vector3 thing, SandMap sand)
    {
        float height = sand.HeightAt(thing);
        var above = thing with { Y = thing.Y + BuriedMetres };
        return thing.Y > height + LiftMetres && PhysicsWorld.Raycast(above, -Vector3.UnitY, out var floor,
            above.Y - height, LayerMask.Of(Layers.Floor)) && floor.Normal.Y > SteepestFloor
            ? (floor.Point.Y, floor.Normal)
            : (height, Vector3.UnitY);
    }

    /// <summary>Adds a shadow on flat ground. It is moved towards the eye, so that it covers the same pixels but also
    /// falls on flat things.</summary>
    void AddShadow(Vector3 middle, Vector3 right, Vector3 up, SoftShape shape, Colour colour)
    {
        float share = 1 - ShadowLiftMetres / MathF.Max(view.Eye.Y - middle.Y, 1);
        AddFlat(view.Eye + (middle - view.Eye) * share, right * share, up * share, shape, colour);
    }

    void AddFlat(Vector3 middle, Vector3 right, Vector3 up, SoftShape shape, Colour colour)
    {
        middle.Y += LiftMetres;
        Write(middle - right - up, middle + right - up, middle + right + up, middle - right + up, shape,
            Colours.Pack(colour), Colours.Pack(colour));
    }

    /// <summary>Spreads lamplight like a cloth over the floor and the sand around it.</summary>
    void AddPool(Vector3 middle, float radius, uint colour, SandMap sand)
    {
        // A lamp on the ground also shines down the slopes around it. A lamp on a floor above the ground doesn't.
        float lowest = middle.Y > sand.HeightAt(middle) + HighLiftMetres ? middle.Y : 0;
        int folds = (int)MathF.Ceiling(2 * radius / FoldMetres);
        int side = folds + 1;
        int first = builder.VertexCount;
        if (first + side * side > GpuMesh.MostVertices)
            return;
        var vertices = builder.AddVertices(side * side);
        for (int i = 0; i < vertices.Length; i++)
        {
            float x = 2f * (i % side) / folds - 1;
            float z = 2f * (i / side) / folds - 1;
            var at = middle + new Vector3(x, 0, z) * radius;
            at.Y = MathF.Max(lowest, sand.HighestAround(at, FoldMetres / 2)) + HighLiftMetres;
            vertices[i] = new Vertex(at, Corner((int)(x * 127), (int)(z * 127), SoftShape.Shadow), colour);
        }
        for (int z = 0; z < folds; z++)
            for (int x = 0; x < folds; x++)
            {
                int near = first + z * side + x;
                int far = near + side;
                AddSquare(near, near + 1, far + 1, far);
            }
    }

    /// <summary>Writes what is in the air behind see-through things, or everything else there.</summary>
    void WriteAir(SeeThroughThings seeThrough, bool isBehind)
    {
        foreach (ref readonly var band in CollectionsMarshal.AsSpan(bands))
            if (seeThrough.IsBehindOne((band.A + band.C) / 2, 0, isLight: false) == isBehind)
                Write(band);
        foreach (ref readonly var sprite in air.AsSpan(0, count))
        {
            var (middle, radius, shape, colour, isGlow) = sprite;
            if (seeThrough.IsBehindOne(middle, radius, isGlow) != isBehind)
                continue;
            var right = view.Right * radius;
            var up = view.Up * radius;
            uint packed = Colours.Pack(isGlow ? colour.WithAlpha(colour.A * seeThrough.SolidityAt(middle)) : colour);
            Write(middle - right - up, middle + right - up, middle + right + up, middle - right + up, shape, packed,
                packed);
        }
    }

    void Write(in Band band) => Write(band.A, band.B, band.C, band.D, SoftShape.Band, band.Low, band.High);

    void Write(Vector3 a, Vector3 b, Vector3 c, Vector3 d, SoftShape shape, uint low, uint high)
    {
        int first = builder.VertexCount;
        if (first + 4 > GpuMesh.MostVertices)
            return;
        var vertices = builder.AddVertices(4);
        vertices[0] = new Vertex(a, Corner(-127, -127, shape), low);
        vertices[1] = new Vertex(b, Corner(127, -127, shape), low);
        vertices[2] = new Vertex(c, Corner(127, 127, shape), high);
        vertices[3] = new Vertex(d, Corner(-127, 127, shape), high);
        AddSquare(first, first + 1, first + 2, first + 3);
    }

    void AddSquare(int a, int b, int c, int d)
    {
        var indices = builder.AddIndices(6);
        indices[0] = (ushort)a;
        indices[1] = (ushort)b;
        indices[2] = (ushort)c;
        indices[3] = (ushort)a;
        indices[4] = (ushort)c;
        indices[5] = (ushort)d;
    }

    static uint Corner(int x, int y, SoftShape shape) => (uint)((byte)x | (byte)y << 8 | (int)shape << 16);
}
