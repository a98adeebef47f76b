using System.Collections.Generic;
using System.Numerics;

namespace Dunefall.Engine.Navigation;

/// <summary>A way over the ground, from corner to corner. The caller keeps it and has it filled again and
/// again.</summary>
public sealed class NavigationPath
{
    internal List<Vector3> Points { get; } = [];

    /// <summary>From where it begins to where it ends; empty when there is none.</summary>
    public IReadOnlyList<Vector3> Corners => Points;

    /// <summary>False when it ends short of where it should lead, as near as one can get.</summary>
    public bool IsComplete { get; internal set; }
}
