using System.Collections.Generic;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;

namespace Dunefall.Content.Scenery;

/// <summary>Grass, flowers, shards and pegs that duck under what lies on them.</summary>
public sealed class Undergrowth
{
    const float Highest = 0.75f;
    const float Widest = 1;

    /// <summary>What stands so far before a plate still leans over it.</summary>
    const float Leaning = 0.7f;

    readonly List<Renderer> ducked = [];

    public void Duck(Rect ground)
    {
        Rise();
        var around = new Rect(ground.Min.X, ground.Min.Y - Leaning, ground.Size.X, ground.Size.Y + Leaning);
        foreach (var one in Renderer.All)
            if (one is MeshView thing && around.Contains(new(thing.transform.Position.X, thing.transform.Position.Z))
                && Ducks(thing))
                ducked.Add(one);
        foreach (var one in ducked)
            one.Enabled = false;
    }

    public static bool Ducks(MeshView thing) =>
        thing.isStatic && thing.Bounds is { Max.Y: < Highest, Size: { X: < Widest, Z: < Widest } };

    public void Rise()
    {
        foreach (var one in ducked)
            if (one != null)
                one.Enabled = true;
        ducked.Clear();
    }
}
