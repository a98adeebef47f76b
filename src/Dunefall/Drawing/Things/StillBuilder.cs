using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing.Things;

/// <summary>Combines things that stand still into one mesh. It lights them and sorts their faces by whether they are
/// seen and whether they cast shadows. Several builders can work at the same time.</summary>
sealed class StillBuilder
{
    /// <summary>Cosine of the angle beyond which faces are turned so far away from the camera that they are never
    /// seen.</summary>
    const float TurnedAwayCosine = 0.55f;

    /// <summary>Builders that are kept for the next tiles. More of them are only needed when a scene begins.</summary>
    const int MostIdle = 4;

    static readonly ConcurrentBag<StillBuilder> idle = [];

    readonly MeshBuilder builder = new();
    readonly List<ushort> hidden = [];
    readonly List<ushort> casting = [];
    readonly List<ushort> shadowless = [];
    readonly List<StillPart> castingParts = [];
    readonly List<StillPart> shadowlessParts = [];

    StillBuilder() { }

    public static StillBuilder Take() => idle.TryTake(out var waiting) ? waiting : new StillBuilder();

    public bool Fits(Shape shape) => builder.Fits(shape);

    public void Add(Shape shape, MeshView thing, Light? light)
    {
        var seen = thing.castsShadow ? casting : shadowless;
        int before = seen.Count;
        int first = builder.Add(shape, thing.transform.LocalToWorld, Looks.Of(thing), light);
        var vertices = builder.Vertices;
        var triangles = shape.Triangles;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            int a = first + triangles[i];
            int b = first + triangles[i + 1];
            int c = first + triangles[i + 2];
            Vector3 from = vertices[a].Position;
            Vector3 one = vertices[b].Position;
            Vector3 two = vertices[c].Position;
            if (from.Y < -0.05f && one.Y < -0.05f && two.Y < -0.05f)
                continue;
            var outward = Vector3.Cross(one - from, two - from);
            bool isHidden = Vector3.Dot(outward, Light.TowardsEye) < -TurnedAwayCosine * outward.Length();
            if (isHidden && !thing.castsShadow)
                continue;
            var list = isHidden ? hidden : seen;
            list.Add((ushort)a);
            list.Add((ushort)b);
            list.Add((ushort)c);
        }
        (thing.castsShadow ? castingParts : shadowlessParts)
            .Add(new StillPart(thing.Bounds, before, seen.Count - before));
    }

    /// <summary>Sends the mesh to the graphics card, and returns where its groups of faces begin. The first faces only
    /// cast shadows, and the last cast none. The builder can be used for another mesh afterwards.</summary>
    public (int visibleFrom, int shadowTo, int count) Finish(GpuMesh mesh, List<StillPart> parts)
    {
        foreach (var list in (ReadOnlySpan<List<ushort>>)[hidden, casting, shadowless])
            CollectionsMarshal.AsSpan(list).CopyTo(builder.AddIndices(list.Count));
        mesh.Upload(builder.Vertices, builder.Indices);
        int visibleFrom = hidden.Count;
        int shadowTo = visibleFrom + casting.Count;
        int count = builder.IndexCount;
        parts.Clear();
        foreach (var part in castingParts)
            parts.Add(part with { From = visibleFrom + part.From });
        foreach (var part in shadowlessParts)
            parts.Add(part with { From = shadowTo + part.From });
        Clear();
        if (idle.Count < MostIdle)
            idle.Add(this);
        return (visibleFrom, shadowTo, count);
    }

    void Clear()
    {
        builder.Clear();
        hidden.Clear();
        casting.Clear();
        shadowless.Clear();
        castingParts.Clear();
        shadowlessParts.Clear();
    }
}

/// <summary>The faces of one thing within a larger mesh, and the box around the thing.</summary>
readonly record struct StillPart(Bounds Box, int From, int Count);
