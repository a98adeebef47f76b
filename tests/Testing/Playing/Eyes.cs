using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Testing;

/// <summary>Lets the simulated player see where sand lies, and find a way around walls and through sand.</summary>
sealed class Eyes(Player_DiggingSand vacuum)
{
    /// <summary>Size of the squares of which a way consists, in metres.</summary>
    const float SquareMetres = 0.5f;

    /// <summary>Metres of sand that may remain on ground that counts as cleared.</summary>
    const float RestMetres = 0.3f;

    /// <summary>Metres of sand that stop the hero.</summary>
    const float DeepMetres = 0.7f;

    /// <summary>Metres from the hero's middle to his sides.</summary>
    const float ShoulderMetres = 0.45f;

    /// <summary>Metres by which a way ends closer to its goal than asked for, because squares are inexact.</summary>
    const float MarginMetres = 0.7f;

    /// <summary>Factor by which the hero is slower when he digs than when he walks.</summary>
    const float DiggingFactor = 1.9f;

    static readonly Vector3[] body =
    [
        default,
        .. Enumerable.Range(0, 8)
            .Select(static i => new Vector3(MathF.Cos(i * MathF.PI / 4), 0, MathF.Sin(i * MathF.PI / 4))
                * ShoulderMetres),
    ];

    /// <summary>Metres that the player would rather walk than try a place again where he got stuck.</summary>
    const float DetourMetres = 5;

    readonly List<SandSurface> fields = SceneManager.Active.FindAll<SandSurface>();
    readonly List<(int x, int z)> stuckAt = [];

    /// <summary>Remembers a place where the hero got stuck, although villagers fit through.</summary>
    public void Remember(Vector3 tightPlace) => stuckAt.Add(SquareAt(tightPlace));

    public bool IsBuried(Vector3 place)
    {
        foreach (var field in fields)
            if (field != null && field.HeightAt(place) > RestMetres)
                return true;
        return false;
    }

    /// <summary>Returns the sand of a field that is nearest to a place and can be reached.</summary>
    public Vector3? FindSand(SandSurface field, Vector3 near)
    {
        Vector3? best = null;
        for (int z = 1; z < field.rows; z += 2)
            for (int x = 1; x < field.columns; x += 2)
            {
                var place =
                    field.transform.Position with { Y = 0 } + new Vector3(x + 0.5f, 0, z + 0.5f) * SandSurface.CellSize;
                if ((best is null || Vector3.Distance(place, near) < Vector3.Distance(best.Value, near))
                    && field.HeightAt(place) > RestMetres && CanStand(place))
                    best = place;
            }
        return best;
    }

    /// <summary>Returns a way in steps of half a metre. It ends <paramref name="near"/> metres from the goal, or as
    /// close to it as the hero can get.</summary>
    public List<Vector3> FindWay(Vector3 from, Vector3 to, float near = 0)
    {
        var start = SquareAt(from);
        var goal = SquareAt(to);
        var costs = new Dictionary<(int x, int z), float> { [start] = 0 };
        var origins = new Dictionary<(int x, int z), (int x, int z)>();
        var open = new PriorityQueue<(int x, int z), float>([(start, 0)]);
        var efforts = new Dictionary<(int x, int z), float?>();
        var nearest = start;
        while (Distance(nearest, goal) > MathF.Max(0, near - MarginMetres) && open.TryDequeue(out var at, out _))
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
                    costs[at] + effort.Value * Distance(at, next)
                        + DetourMetres * stuckAt.Count(square => square == next);
                if (cost >= costs.GetValueOrDefault(next, float.MaxValue))
                    continue;
                costs[next] = cost;
                origins[next] = at;
                open.Enqueue(next, cost + Distance(next, goal));
            }
        }
        var path = new List<Vector3> { nearest == goal ? to : Middle(nearest) };
        while (origins.TryGetValue(nearest, out nearest))
            path.Add(Middle(nearest));
        path.Reverse();
        return path;
    }

    /// <summary>Returns how long it takes to cross a place, where 1 is open ground. Returns null where the hero can't
    /// go.</summary>
    float? Effort(Vector3 place)
    {
        if (!CanStand(place))
            return null;
        foreach (var field in fields)
            if (field != null && Array.Exists(body, part => field.HeightAt(place + part) > DeepMetres))
                return vacuum.HasFreeSpace() && vacuum.SandPlaneValidationCallback(field.Get<SandPlane>()!)
                    ? DiggingFactor
                    : null;
        return 1;
    }

    static bool CanStand(Vector3 place) => NavigationWorld.FindNearest(place, out _, 0.1f);

    static (int x, int z) SquareAt(Vector3 place) =>
        ((int)MathF.Floor(place.X / SquareMetres), (int)MathF.Floor(place.Z / SquareMetres));
    static Vector3 Middle((int x, int z) square) =>
        new((square.x + 0.5f) * SquareMetres, 0, (square.z + 0.5f) * SquareMetres);
    static float Distance((int x, int z) a, (int x, int z) b) =>
        new Vector2(a.x - b.x, a.z - b.z).Length() * SquareMetres;
}
