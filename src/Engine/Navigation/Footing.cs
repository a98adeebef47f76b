namespace Dunefall.Engine.Navigation;

/// <summary>Keeps somebody on the ground while he moves, and finds the way back there for one who is beside it, such as
/// on a bench.</summary>
sealed class Footing
{
    /// <summary>Metres from the nearest ground beyond which somebody is lost. From the middle of a house that has just
    /// been built, he still finds a way out.</summary>
    public const float LostMetres = 3;

    /// <summary>Metres from the nearest ground at which somebody stands beside or above it.</summary>
    const float BesideMetres = 0.1f;

    /// <summary>Where he stood before something else took him off the ground. Null once he is back on it.</summary>
    Vector3? before;

    public void Leave(Vector3 place) => before = place;
    public void Return() => before = null;

    /// <summary>Returns the place from which somebody can walk on. Beside the ground, this is where he left it: what is
    /// nearest may be a gap behind the bench, from which no way leads on.</summary>
    public Vector3 Find(Vector3 place, uint areas) =>
        before is { } last && Vector3.Distance(last, place) < LostMetres && !IsOn(place, areas) && IsOn(last, areas)
            ? last
            : place;

    public static bool IsOn(Vector3 place, uint areas) =>
        NavigationWorld.FindNearest(place, out _, BesideMetres, areas);

    /// <summary>Returns where a step ends. It never leads off the ground, but along its edge.</summary>
    public static Vector3 Step(Vector3 from, Vector3 offset, uint areas)
    {
        if (!NavigationWorld.IsClear(from, from + offset, out var end, areas))
        {
            // Along an edge, a step still goes as far as it can on each axis.
            NavigationWorld.IsClear(end, end with { X = from.X + offset.X }, out end, areas);
            NavigationWorld.IsClear(end, end with { Z = from.Z + offset.Z }, out end, areas);
        }
        return end;
    }

    /// <summary>Returns a point of a path at the height of the ground there.</summary>
    public static Vector3 At(Vector3 point, uint areas) =>
        NavigationWorld.FindNearest(point, out var ground, LostMetres, areas) ? point with { Y = ground.Y } : point;
}
