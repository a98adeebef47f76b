using System.Collections.Generic;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Upgrades.Panels;

/// Grass, flowers and shards that duck under what lies on them.
public sealed class Undergrowth
{
    const float Highest = 0.7f, Widest = 1;

    readonly List<Renderer> ducked = [];

    public void Duck(Rect ground)
    {
        Rise();
        foreach (var one in Renderer.All)
            if (one is MeshView { isStatic: true } && ground.Contains(new(one.transform.Position.X, one.transform.Position.Z))
                && one.Bounds is { Max.Y: < Highest, Size: { X: < Widest, Z: < Widest } })
                ducked.Add(one);
        foreach (var one in ducked)
            one.Enabled = false;
    }

    public void Rise()
    {
        foreach (var one in ducked)
            if (one != null)
                one.Enabled = true;
        ducked.Clear();
    }
}
