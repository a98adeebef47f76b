using System.Runtime.InteropServices;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;
using Raylib_cs;
using Model = Dunefall.Engine.Models.Model;

namespace Dunefall.Drawing.Things;

/// <summary>Draws the things that stand between the camera and a person who must always be seen, such as the hero. They
/// are transparent around that person.</summary>
sealed class SeeThroughThings(Light? light) : IDisposable
{
    /// <summary>Things that are smaller than this, or don't reach higher, stay solid, because they hide little of the
    /// person.</summary>
    const float SmallMetres = 1.2f;

    /// <summary>Things that are narrower than this, such as signposts, hide nothing of a person who stands beside
    /// them.</summary>
    const float NarrowMetres = 2.2f;

    /// <summary>Metres to the side from which on a person begins to stand beside a narrow thing, and from which on he
    /// wholly does.</summary>
    const float BeginsBeside = 0.4f, IsBeside = 0.7f;

    /// <summary>Radius of the transparent part of a narrow thing beside the person.</summary>
    const float NarrowestMetres = 1;

    /// <summary>Radius of the transparent part of the largest things.</summary>
    const float WidestMetres = 3.7f;

    /// <summary>Share of its colour from which on a pixel counts as solid.</summary>
    const float Solid = 0.99f;

    /// <summary>Share of its colour up to which a pixel counts as clear and isn't drawn.</summary>
    const float Clear = 0.02f;

    /// <summary>Metres by which a light can stand out of the thing that carries it.</summary>
    const float LightReachMetres = 0.3f;

    /// <summary>The triangles of one thing, the box around the thing, and the radius of its transparent part in
    /// metres.</summary>
    readonly record struct Pane(GpuMesh Mesh, int From, int Count, Bounds Box, float Radius)
    {
        public bool Carries(Vector3 light) => Box.Expand(LightReachMetres).Contains(light);
    }

    readonly GpuProgram program = light is not null ? new("thing", "GLASS") : new("thing", "GLASS", "FULL");
    readonly List<Pane> panes = [];
    AlwaysSeen? person;
    Vector3 feet;
    Vector3 middle;
    Vector3 right;
    Vector3 up;
    Vector3 towardsEye;
    Vector3 eye;
    Vector2 pixel;
    float pixelsPerMetre;

    /// <summary>Things that move and hide the person. They are rebuilt in every frame.</summary>
    public MovingThings Moving { get; } = new(light);

    public void Begin(View view)
    {
        panes.Clear();
        Moving.Begin();
        person = AlwaysSeen.All is [.., var last] ? last : null;
        if (person == null)
            return;
        feet = person.transform.Position;
        middle = feet + new Vector3(0, person.middle, 0);
        right = view.Right;
        up = view.Up;
        eye = view.Eye;
        towardsEye = Vector3.Normalize((view.Eye - feet) with { Y = 0 } + new Vector3(0, 0, -1e-3f));
        pixel = view.PixelOf(middle);
        pixelsPerMetre = Vector2.Distance(pixel, view.PixelOf(middle + right));
    }

    /// <summary>Returns true if this box, which may hold several things, is between the camera and the
    /// person.</summary>
    public bool IsInTheWay(in Bounds box)
    {
        bool isSmall = MathF.Max(box.Size.X, MathF.Max(box.Size.Y, box.Size.Z)) < SmallMetres;
        if (person == null || isSmall || box.Max.Y < feet.Y + SmallMetres)
            return false;
        var (centre, extents) = box;
        float radius = RadiusIn(box);
        var away = centre - middle;
        return Vector3.Dot(away, towardsEye) + Vector3.Dot(extents, Vector3.Abs(towardsEye)) > 0
            && MathF.Abs(Vector3.Dot(away, right)) < radius + Vector3.Dot(extents, Vector3.Abs(right))
            && MathF.Abs(Vector3.Dot(away, up)) < radius + Vector3.Dot(extents, Vector3.Abs(up));
    }

    /// <summary>Returns true if a thing with this box hides the person. Things whose middle is very close to the person
    /// don't count.</summary>
    public bool Hides(in Bounds box) => IsInTheWay(box) && ((box.Center - feet) with { Y = 0 }).Length() >= person!.own;

    /// <summary>Returns true if the thing hides the person. Things that the person carries don't count.</summary>
    public bool Hides(MeshView thing) => Hides(thing.Bounds) && !thing.transform.IsBelow(person!.transform);

    public void Add(GpuMesh mesh, int from, int count, in Bounds box) =>
        panes.Add(new Pane(mesh, from, count, box, RadiusIn(box)));

    public void Add(MeshView thing)
    {
        foreach (var mesh in Model.Find(thing.model, thing).Meshes)
        {
            var (page, from, count) = Moving.Add(Shape.Of(mesh), thing.transform.LocalToWorld, Looks.Of(thing));
            Add(page, from, count, thing.Bounds);
        }
    }

    /// <summary>Returns true if a round shape in the air is behind one of the things. Where the shape floats within the
    /// thing's box, the middle of the box decides. A light is never behind the thing that carries it.</summary>
    public bool IsBehindOne(Vector3 shape, float radius, bool isLight)
    {
        var sharePerMetre = Vector3.One / (eye - shape);
        foreach (ref readonly var pane in CollectionsMarshal.AsSpan(panes))
        {
            // Shares of the way from the shape to the eye at which the line through both enters and leaves the box.
            var one = (pane.Box.Min - new Vector3(radius) - shape) * sharePerMetre;
            var other = (pane.Box.Max + new Vector3(radius) - shape) * sharePerMetre;
            var (enters, leaves) = (Vector3.Min(one, other), Vector3.Max(one, other));
            float first = MathF.Max(enters.X, MathF.Max(enters.Y, enters.Z));
            float last = MathF.Min(leaves.X, MathF.Min(leaves.Y, leaves.Z));
            if (first < last && first + last > 0 && !(isLight && pane.Carries(shape)))
                return true;
        }
        return false;
    }

    /// <summary>Returns how solid the thing is that carries a light, from 0 to 1. The whole light fades at once, while
    /// thing.glsl lets the thing fade pixel by pixel within the same limits.</summary>
    public float SolidityAt(Vector3 light)
    {
        float least = 1;
        foreach (ref readonly var pane in CollectionsMarshal.AsSpan(panes))
            if (pane.Carries(light))
            {
                var away = light - middle;
                float aside = new Vector2(Vector3.Dot(away, right), Vector3.Dot(away, up)).Length();
                float gone = Math.Clamp(2 - 2 * aside / pane.Radius, 0, 1)
                    * Math.Clamp(1 + Vector3.Dot(away, towardsEye) / 0.45f, 0, 1);
                least = MathF.Min(least, 1 - gone);
            }
        return least;
    }

    /// <summary>Draws the parts that hide nothing. Shadows that fall on them, or that are seen through the other parts,
    /// have to be drawn before <see cref="DrawTransparent"/>.</summary>
    public void DrawSolid(View view, ShadowMap? shadows)
    {
        if (panes.Count == 0)
            return;
        Describe(view, shadows);
        Draw(CollectionsMarshal.AsSpan(panes), new Vector2(Solid, 2));
    }

    public void DrawTransparent(View view, ShadowMap? shadows)
    {
        if (panes.Count == 0)
            return;
        Describe(view, shadows);
        // Nothing outside the squares that are set below is transparent.
        Rlgl.EnableScissorTest();
        // A thing with a larger transparent part comes later. If it came first, it would hide what is behind it even
        // where it can hardly be seen itself.
        panes.Sort(static (one, other) => one.Radius.CompareTo(other.Radius));
        for (var rest = CollectionsMarshal.AsSpan(panes); rest.Length > 0;)
        {
            int count = 1;
            while (count < rest.Length && rest[count].Radius == rest[0].Radius)
                count++;
            DrawLayer(rest[..count]);
            rest = rest[count..];
        }
        Rlgl.DisableScissorTest();
    }

    public void Dispose()
    {
        program.Dispose();
        Moving.Dispose();
    }

    /// <summary>Returns the radius of a thing's transparent part, in metres. The whole thing has the same radius, so
    /// that it keeps its shape. Large things, such as the crown of the old tree, hide much of what is around the
    /// person, so their transparent part is larger.</summary>
    float RadiusIn(in Bounds box)
    {
        var extents = box.Size / 2;
        float radius =
            Math.Clamp(MathF.Min(extents.X, extents.Z), person!.radius, MathF.Max(person.radius, WidestMetres));
        if (MathF.Max(box.Size.X, box.Size.Z) >= NarrowMetres)
            return radius;
        float aside = MathF.Abs(Vector3.Dot(box.Center - middle, right));
        float share = Math.Clamp((aside - BeginsBeside) / (IsBeside - BeginsBeside), 0, 1);
        return float.Lerp(radius, NarrowestMetres, share);
    }

    void Describe(View view, ShadowMap? shadows)
    {
        program.Use();
        view.Describe(program);
        shadows?.Describe(program);
        program.Set("feet", feet);
        program.Set("towardsViewer", towardsEye);
        program.Set("middle", pixel);
    }

    /// <summary>Draws things whose transparent parts are equally large.</summary>
    void DrawLayer(ReadOnlySpan<Pane> layer)
    {
        // The first pass only stores how far away the things are. Without it, the player would see the back of a thing
        // through its front.
        Rlgl.ColorMask(false, false, false, false);
        Draw(layer, new Vector2(Clear, Solid));
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Draw(layer, new Vector2(Clear, Solid));
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
    }

    void Draw(ReadOnlySpan<Pane> things, Vector2 solidity)
    {
        program.Set("drawn", solidity);
        foreach (var pane in things)
        {
            float radius = pane.Radius * pixelsPerMetre;
            program.Set("radius", radius);
            int side = (int)(2 * radius) + 1;
            Rlgl.Scissor((int)(pixel.X - radius), (int)(pixel.Y - radius), side, side);
            pane.Mesh.Draw(pane.From, pane.Count);
        }
    }
}
