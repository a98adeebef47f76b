using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Testing;

/// <summary>Sees where sand lies, and which way leads round walls and through sand.</summary>
sealed class Eyes(Player_DiggingSand vacuum)
{
    /// <summary>Metres. What is left of dug sand doesn't count as such, and what is deeper than his waist stops
    /// him.</summary>
    const float Square = 0.5f;
    const float Left = 0.3f;
    const float Deep = 0.7f;
    const float Shoulders = 0.45f;
    const float Inexact = 0.7f;

    /// <summary>How much slower he digs than he walks.</summary>
    const float Digging = 1.9f;

    static readonly Vector3[] body =
    [
        default,
        .. Enumerable.Range(0, 8)
            .Select(static i => new Vector3(MathF.Cos(i * MathF.PI / 4), 0, MathF.Sin(i * MathF.PI / 4)) * Shoulders),
    ];

    /// <summary>He would rather walk that many metres than try a place again that held him.</summary>
    const float Detour = 5;

    readonly List<SandSurface> fields = SceneManager.Active.FindAll<SandSurface>();
    readonly List<(int x, int z)> tight = [];

    /// <summary>Villagers fit through there, but he doesn't.</summary>
    public void Remember(Vector3 tightPlace) => tight.Add(SquareAt(tightPlace));

    public bool IsBuried(Vector3 place)
    {
        foreach (var field in fields)
            if (field != null && field.HeightAt(place) > Left)
                return true;
        return false;
    }

    /// <summary>The sand of a field that can be reached and lies nearest to a place.</summary>
    public Vector3? FindSand(SandSurface field, Vector3 near)
    {
        Vector3? best = null;
        for (int z = 1; z < field.rows; z += 2)
            for (int x = 1; x < field.columns; x += 2)
            {
                var place =
                    field.transform.Position with { Y = 0 } + new Vector3(x + 0.5f, 0, z + 0.5f) * SandSurface.CellSize;
                if ((best is null || Vector3.Distance(place, near) < Vector3.Distance(best.Value, near))
                    && field.HeightAt(place) > Left && CanStand(place))
                    best = place;
            }
        return best;
    }

    /// <summary>Half a metre at a time, to where one gets nearest to the goal, or so near.</summary>
    public List<Vector3> FindWay(Vector3 from, Vector3 to, float near = 0)
    {
        var start = SquareAt(from);
        var goal = SquareAt(to);
        var costs = new Dictionary<(int x, int z), float> { [start] = 0 };
        var origins = new Dictionary<(int x, int z), (int x, int z)>();
        var open = new PriorityQueue<(int x, int z), float>([(start, 0)]);
        var efforts = new Dictionary<(int x, int z), float?>();
        var nearest = start;
        while (Distance(nearest, goal) > MathF.Max(0, near - Inexact) && open.TryDequeue(out var at, out _))
        {
            if (Distance(at, goal) < Distance(nearest, goal))
                nearest = at;
            for (int i = 0; i < 9; i++)
            {
                var next = (x: at.x + i % 3 - 1, z: at.z + i / 3 - 1);
                if (!efforts.TryGetValue(next, out var effort))
                    efforts[next] = effort = Effort(Middle(next));
                if (next == at || effort is null)
                    continue;
                float cost =
                    costs[at] + effort.Value * Distance(at, next) + Detour * tight.Count(square => square == next);
                if (cost >= costs.GetValueOrDefault(next, float.MaxValue))
                    continue;
                costs[next] = cost;
                origins[next] = at;
                open.Enqueue(next, cost + Distance(next, goal));
            }
        }
        var way = new List<Vector3> { nearest == goal ? to : Middle(nearest) };
        while (origins.TryGetValue(nearest, out nearest))
            way.Add(Middle(nearest));
        way.Reverse();
        return way;
    }

    /// <summary>Null where he can't go.</summary>
    float? Effort(Vector3 place)
    {
        if (!CanStand(place))
            return null;
        foreach (var field in fields)
            if (field != null && Array.Exists(body, part => field.HeightAt(place + part) > Deep))
                return vacuum.HasFreeSpace() && vacuum.SandPlaneValidationCallback(field.Get<SandPlane>()!)
                    ? Digging
                    : null;
        return 1;
    }

    static bool CanStand(Vector3 place) => NavigationWorld.FindNearest(place, out _, 0.1f);

    static (int x, int z) SquareAt(Vector3 place) =>
        ((int)MathF.Floor(place.X / Square), (int)MathF.Floor(place.Z / Square));
    static Vector3 Middle((int x, int z) square) => new((square.x + 0.5f) * Square, 0, (square.z + 0.5f) * Square);
    static float Distance((int x, int z) a, (int x, int z) b) => new Vector2(a.x - b.x, a.z - b.z).Length() * Square;
}
