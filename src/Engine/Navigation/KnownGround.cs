using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Navigation;

/// <summary>The grounds that were surveyed last, each under a print of all that the survey saw. Whoever comes back to a place
/// that has stayed as it was needn't survey it again.</summary>
static class KnownGround
{
    /// <summary>The village as it begins and as it is complete, the map, and a place to which one travels.</summary>
    const int Most = 4;

    static readonly List<(UInt128 print, NavigationGrid grid)> all = [];

    static KnownGround() => ProcessState.OnReset(all.Clear);

    public static NavigationGrid? Find(UInt128 print) => all.Find(one => one.print == print).grid;

    public static void Keep(UInt128 print, NavigationGrid grid)
    {
        if (all.Count == Most)
            all.RemoveAt(0);
        all.Add((print, grid));
    }
}
