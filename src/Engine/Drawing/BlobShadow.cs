using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// The round plum shadow under whatever moves: 0.52 m for a person, 0.34 m for a pickup.
public sealed class BlobShadow : Component
{
    static readonly List<BlobShadow> all = [];

    static BlobShadow() => ProcessState.OnReset(all.Clear);

    public float radius = 0.52f;
    public float strength = 1;

    public static IReadOnlyList<BlobShadow> All => all;

    protected override void OnEnable() => all.Add(this);
    protected override void OnDisable() => all.Remove(this);
}
