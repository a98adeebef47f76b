using System;
using System.Collections.Generic;
using System.Linq;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Navigation;

/// <summary>The grounds that were surveyed last, each with everything that the survey saw. The next survey of such a
/// place only looks where something has changed. A ground depends on nothing else, so it may outlive the game that
/// surveyed it.</summary>
static class KnownGround
{
    /// <summary>The village as it begins and as it is complete, the map, and a place to which one travels.</summary>
    const int Most = 4;

    static readonly List<(Bounds box, Dictionary<UInt128, Bounds> things, NavigationGrid grid)> all = [];

    /// <summary>The ground in the same box that differs least, and the boxes round all things that have come or gone
    /// since. Null when none is known.</summary>
    public static NavigationGrid? Find(Bounds box, Dictionary<UInt128, Bounds> things, out List<Bounds> changes)
    {
        NavigationGrid? nearest = null;
        changes = [];
        float least = float.PositiveInfinity;
        foreach (var known in all.Where(one => one.box == box))
        {
            var differences = Missing(known.things, things).Concat(Missing(things, known.things)).ToList();
            float area = differences.Sum(static one => one.Size.X * one.Size.Z);
            if (nearest is null || area < least)
            {
                nearest = known.grid;
                changes = differences;
                least = area;
            }
        }
        return nearest;
    }

    public static void Keep(Bounds box, Dictionary<UInt128, Bounds> things, NavigationGrid grid)
    {
        if (all.Count == Most)
            all.RemoveAt(0);
        all.Add((box, things, grid));
    }

    public static void Forget() => all.Clear();

    static IEnumerable<Bounds> Missing(Dictionary<UInt128, Bounds> things, Dictionary<UInt128, Bounds> among) =>
        from one in things where !among.ContainsKey(one.Key) select one.Value;
}
