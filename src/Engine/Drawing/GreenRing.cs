using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// Grass round its object: full inside the inner radius, gone outside the outer one.
public sealed class GreenRing : Component
{
    static readonly List<GreenRing> all = [];

    static GreenRing() => ProcessState.OnReset(all.Clear);

    public float innerRadius;
    public float outerRadius;

    public static IReadOnlyList<GreenRing> All => all;

    protected override void OnEnable() => all.Add(this);
    protected override void OnDisable() => all.Remove(this);
}
