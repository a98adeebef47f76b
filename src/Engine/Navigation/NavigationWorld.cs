using System.Runtime.InteropServices;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Navigation;

/// <summary>Finds ground and paths on all surfaces of the running scene, and moves the agents. The <c>areas</c> of a
/// search have a bit for each kind of ground that it may use.</summary>
public static class NavigationWorld
{
    /// <summary>All kinds of ground on which one can stand now. What lies under a <see cref="GroundKinds.Breakable"/>
    /// thing has to be asked for.</summary>
    public const uint AllAreas = ~(1u << GroundKinds.Breakable);

    static readonly List<NavigationSurface> surfaces = [];
    static readonly List<NavigationObstacle> obstacles = [];
    static readonly List<NavigationAgent> agents = [];
    static bool hasChanged;
    static bool mayHaveMoved;

    /// <summary>Grows with every change of the ground.</summary>
    internal static int Version { get; private set; }

    internal static List<NavigationAgent> Agents => agents;

    /// <summary>Finds the walkable point closest to the given one, within this distance in metres.</summary>
    public static bool FindNearest(Vector3 point, out Vector3 nearest, float distance = float.PositiveInfinity,
        uint areas = AllAreas) =>
        Locate(point, distance, areas, out nearest) is not null;

    /// <summary>Tells whether the straight way from one point to another is clear. If it isn't, <c>end</c> is
    /// the point where it is blocked.</summary>
    public static bool IsClear(Vector3 from, Vector3 to, out Vector3 end, uint areas = AllAreas)
    {
        end = from;
        return Locate(from, float.PositiveInfinity, areas, out from) is { } surface
            && surface.Grid!.IsClear(from, to, areas, out end);
    }

    /// <summary>Fills a path between the walkable points closest to the given ones. It leads over <c>avoided</c> kinds
    /// of ground only if it begins or ends there, or if there is no other way. If it would be longer than
    /// <c>longest</c> in metres, it isn't complete, and the search ends early. Returns false if there is no ground at
    /// all.</summary>
    public static bool FindPath(Vector3 from, Vector3 to, NavigationPath path, uint areas = AllAreas, uint avoided = 0,
        float longest = float.PositiveInfinity)
    {
        path.Points.Clear();
        path.IsComplete = false;
        var surface = Locate(from, float.PositiveInfinity, areas, out from);
        (path.Ground, path.Areas) = (Version, areas);
        if (surface is not { Grid: { } grid, Search: { } search })
            return false;
        int goal = grid.FindNearest(to, float.PositiveInfinity, areas);
        var regions = grid.Regions(areas);
        int region = regions.Of(grid.At(from));
        bool isReachable = regions.Of(goal) == region;
        if (!isReachable)
            goal = grid.FindNearest(to, float.PositiveInfinity, areas, region);
        search.Find(from, grid.Within(goal, to), areas, avoided, longest, path);
        path.IsComplete &= isReachable;
        return true;
    }

    /// <summary>Finds the point closest to <c>from</c>, within this distance in metres,
    /// that has a path to <c>to</c>.</summary>
    public static bool FindStart(Vector3 from, Vector3 to, float distance, out Vector3 start, uint areas = AllAreas)
    {
        start = from;
        if (Locate(to, float.PositiveInfinity, areas, out to) is not { Grid: { } grid })
            return false;
        int cell = grid.FindNearest(from, distance, areas, grid.Regions(areas).Of(grid.At(to)));
        if (cell >= 0)
            start = grid.Within(cell, from);
        return cell >= 0;
    }

    /// <summary>Removes all ground until a surface is switched on.</summary>
    public static void Clear()
    {
        surfaces.Clear();
        Changed();
    }

    internal static void Add(NavigationSurface surface) => surfaces.Add(surface);
    internal static void Add(NavigationAgent agent) => agents.Add(agent);
    internal static void Remove(NavigationAgent agent) => agents.Remove(agent);

    internal static void Remove(NavigationSurface surface)
    {
        surfaces.Remove(surface);
        Changed();
    }

    internal static void Add(NavigationObstacle obstacle)
    {
        obstacles.Add(obstacle);
        Changed();
    }

    internal static void Remove(NavigationObstacle obstacle)
    {
        obstacles.Remove(obstacle);
        Changed();
    }

    internal static void Changed() => hasChanged = true;
    internal static void CheckObstacles() => mayHaveMoved = true;

    internal static void MoveAgents()
    {
        if (GameTime.deltaTime <= 0 || agents.Count == 0)
            return;
        Refresh();
        for (int i = 0; i < agents.Count; i++)
            SafeCall.Run(agents[i], static one => one.Walk(GameTime.deltaTime));
    }

    /// <summary>Returns the surface that has the closest walkable point.</summary>
    static NavigationSurface? Locate(Vector3 point, float distance, uint areas, out Vector3 nearest)
    {
        Refresh();
        NavigationSurface? best = null;
        nearest = point;
        foreach (var surface in surfaces)
        {
            int cell = surface.Grid!.FindNearest(point, distance, areas);
            if (cell < 0)
                continue;
            var candidate = surface.Grid.Within(cell, point);
            best = surface;
            nearest = candidate;
            distance = Vector3.Distance(candidate, point);
        }
        return best;
    }

    /// <summary>Applies all changes of the ground since the last call. If there were any, the version grows.</summary>
    internal static void Refresh()
    {
        foreach (var surface in surfaces)
            if (surface.Grid is null)
                surface.BuildEarly();
        if (mayHaveMoved && !hasChanged)
            foreach (var obstacle in obstacles)
                hasChanged |= obstacle.HasMoved();
        mayHaveMoved = false;
        if (!hasChanged)
            return;
        hasChanged = false;
        Version++;
        foreach (var obstacle in obstacles)
            obstacle.Mark();
        foreach (var surface in surfaces)
            surface.Grid!.Obstruct(CollectionsMarshal.AsSpan(obstacles));
    }
}
