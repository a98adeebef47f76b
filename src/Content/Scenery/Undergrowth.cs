using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;

namespace Dunefall.Content.Scenery;

/// <summary>Hides grass, flowers, shards and other low things under whatever is laid on them, and shows them again
/// afterwards.</summary>
public sealed class Undergrowth
{
    const float MaxHeightMetres = 0.75f;
    const float MaxWidthMetres = 1;

    /// <summary>Metres in front of the covered ground within which things would still stick up over its edge.</summary>
    const float MarginMetres = 0.7f;

    readonly List<Renderer> ducked = [];

    public void Duck(Rect ground)
    {
        Rise();
        var around = new Rect(ground.Min.X, ground.Min.Y - MarginMetres, ground.Size.X, ground.Size.Y + MarginMetres);
        foreach (var one in Renderer.All)
            if (one is MeshView thing && around.Contains(new(thing.transform.Position.X, thing.transform.Position.Z))
                && Ducks(thing))
                ducked.Add(one);
        foreach (var one in ducked)
            one.Enabled = false;
    }

    public static bool Ducks(MeshView thing) =>
        thing.isStatic
            && thing.Bounds is { Max.Y: < MaxHeightMetres, Size: { X: < MaxWidthMetres, Z: < MaxWidthMetres } };

    public void Rise()
    {
        foreach (var one in ducked)
            if (one != null)
                one.Enabled = true;
        ducked.Clear();
    }
}
