using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.Movement;

/// <summary>Leads the hero out of nooks into which only he squeezes, such as the gap behind a house or between two
/// dunes. No path leads through there.</summary>
public static class Nook
{
    /// <summary>Greatest distance from the hero, along each axis, at which a way out is looked for.</summary>
    const float DepthMetres = 10;

    /// <summary>Distance between two places that are tried. The narrowest gap through which the hero fits leaves him
    /// about this much room.</summary>
    const float StepMetres = 0.2f;

    /// <summary>Distance from the ground of the paths at which the hero is as good as on it.</summary>
    const float NearMetres = 0.25f;

    /// <summary>Number of places after which the search ends. Nooks have fewer, and a hero who stands in the open isn't
    /// worth the time.</summary>
    const int MostPlaces = 250;

    const int Half = (int)(DepthMetres / StepMetres);
    const int Side = 2 * Half + 1;

    static readonly LayerMask solid =
        LayerMask.Of(Layers.Default, Layers.Floor, Layers.Wall, Layers.Building, Layers.RisingWall, Layers.Item);

    /// <summary>Directions to the next places. Straight ones come first, so that ways have few corners.</summary>
    static readonly (int x, int z)[] directions =
        [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (-1, 1), (1, -1), (-1, -1)];

    static readonly Collider[] touched = new Collider[16];

    /// <summary>Places that the hero can reach, the nearest first, each with the index of the one before it.</summary>
    static readonly List<(int x, int z, int before)> reached = [];
    static readonly bool[] isTried = new bool[Side * Side];
    static readonly List<Vector3> corners = [];

    /// <summary>Returns whether something bars the hero's way to the nearest ground of the paths.</summary>
    public static bool Holds(Vector3 hero, uint areas)
    {
        if (NavigationWorld.FindNearest(hero, out _, NearMetres, areas)
            || !NavigationWorld.FindNearest(hero, out var ground, areas: areas))
            return false;
        var offset = (ground - hero) with { Y = 0 };
        for (float away = StepMetres; away < offset.Length(); away += StepMetres)
            if (!Fits(hero + Vector3.Normalize(offset) * away, areas))
                return true;
        return false;
    }

    /// <summary>Returns the corners of the way on which the hero's body fits through to the nearest place from which a
    /// path leads to <paramref name="point"/>, or null if there is none. The next call uses the list again.</summary>
    public static IReadOnlyList<Vector3>? FindWayOut(Vector3 hero, Vector3 point,
        uint areas = NavigationWorld.AllAreas)
    {
        if (!NavigationWorld.FindStart(hero, point, DepthMetres, out var ground, areas))
            return null;
        Array.Clear(isTried);
        reached.Clear();
        reached.Add((0, 0, -1));
        for (int i = 0; i < reached.Count && i < MostPlaces; i++)
        {
            var (column, row, _) = reached[i];
            var place = At(hero, i) with { Y = ground.Y };
            if (NavigationWorld.FindStart(place, ground, NearMetres, out var start, areas))
                return Trace(hero, i, start);
            foreach (var (x, z) in directions)
            {
                var next = (x: column + x, z: row + z, i);
                if (Math.Max(Math.Abs(next.x), Math.Abs(next.z)) > Half
                    || isTried[(next.z + Half) * Side + next.x + Half])
                    continue;
                isTried[(next.z + Half) * Side + next.x + Half] = true;
                reached.Add(next);
                if (!Fits(At(hero, reached.Count - 1), areas))
                    reached.RemoveAt(reached.Count - 1);
            }
        }
        return null;
    }

    static Vector3 At(Vector3 hero, int place) =>
        hero + new Vector3(reached[place].x, 0, reached[place].z) * StepMetres;

    static List<Vector3> Trace(Vector3 hero, int place, Vector3 start)
    {
        corners.Clear();
        corners.Add(start);
        for (; place >= 0; place = reached[place].before)
            corners.Add(At(hero, place));
        corners.Reverse();
        return corners;
    }

    /// <summary>Returns whether the hero has room at a place. Sand takes none if paths may lead through it, nor does
    /// what he pushes away.</summary>
    static bool Fits(Vector3 place, uint areas)
    {
        int count = PhysicsWorld.OverlapSphere(place + new Vector3(0, AroundCornersModificator.HeightMetres, 0),
            AroundCornersModificator.RadiusMetres, touched, solid);
        foreach (var one in touched.AsSpan(0, count))
            if (one is { isTrigger: false, Body: not { isKinematic: false } }
                && (one.GetInParents<SandPlaneGameplay>() is not { } sand
                    || (areas & 1u << GroundKinds.Sand + sand.ToolRequiredLevel) == 0))
                return false;
        return true;
    }
}
