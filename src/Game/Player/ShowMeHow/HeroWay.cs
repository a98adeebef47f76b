using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>The hero's way to a place: round the sand, or through sand that he can dig if that is much shorter. It also
/// leads through what he has to break because it closes the way, and out of the nook in which he stands.</summary>
public sealed class HeroWay
{
    /// <summary>Length of the longest way round sand that the hero takes instead of digging, as a multiple of the way
    /// through it. He digs about half as fast as he walks.</summary>
    const float LongestWayRound = 2;

    /// <summary>Seconds between two looks at whether the way has changed.</summary>
    const float SecondsBetweenLooks = 0.2f;

    /// <summary>Metres that the hero walks before the path is made to begin where he is. The drawn line would otherwise
    /// begin behind him.</summary>
    const float MetresBetweenLooks = 0.3f;

    /// <summary>Seconds for which a path is kept before a new one is searched, if the hero walks. Until then, only its
    /// beginning moves with him.</summary>
    const float SecondsToFollow = 1;

    /// <summary>The kinds of ground that the hero crosses without digging. He may have to break something
    /// first.</summary>
    static readonly uint walks = GroundKinds.Through(0) | 1u << GroundKinds.Breakable;

    readonly Component hero;
    readonly Player_DiggingSand? digging;
    readonly Predicate<Vector3> isEnd;
    NavigationPath path = new();
    NavigationPath pathThroughSand = new();

    /// <summary>The place and the kinds of ground for which the path was last searched.</summary>
    (Place place, uint ground) searched;
    (double time, Vector3 place) searchedAt;
    (double time, Vector3 place) looked;
    bool isLed;
    bool isFromNook;

    internal HeroWay(Component hero)
    {
        this.hero = hero;
        digging = hero.GetInParents<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);
        isEnd = point => searched.place.Reach!.CanActFrom(point);
    }

    /// <summary>Points from the hero to the place, or as close to it as he can get.</summary>
    public IReadOnlyList<Vector3> Corners => path.Corners;

    /// <summary>The kinds of ground through which a way may lead. A hero whose bag was full isn't sent into sand before
    /// it has much room again.</summary>
    uint Ground => digging is { IsWorthEmptying: false } ? digging.Ground | walks : walks;

    /// <summary>Returns whether ground that the hero can cross connects him with a place. This is much quicker than
    /// measuring the way.</summary>
    public bool IsConnected(Place to) => IsConnected(to, Ground);

    /// <summary>Returns how long the line to a place is, in metres, or null if no way leads there.</summary>
    public float? Measure(Place to)
    {
        if (!Find(to))
            return null;
        var here = hero.transform.Position;
        float metres = path.Metres;
        // The hero has walked on since the path was found.
        if (path.Corners is [var first, var next, ..])
            metres += Vector3.Distance(here, next) - Vector3.Distance(first, next);
        return to.Reach is { EndsWay: true } ? metres : MathF.Max(metres, Vector3.Distance(here, to.Spot));
    }

    /// <summary>Finds the way to a place and returns whether it leads there. The way is only searched anew when
    /// something has changed.</summary>
    public bool Find(Place to)
    {
        uint digs = Ground;
        double now = GameTime.time;
        var here = hero.transform.Position;
        bool isSame = searched == (to, digs);
        if (isSame && now < looked.time + SecondsBetweenLooks
            && Vector3.Distance(here, looked.place) < MetresBetweenLooks)
            return isLed;
        looked = (now, here);
        bool hasWalked = Vector3.Distance(here, searchedAt.place) >= MetresBetweenLooks;
        bool isRecent = !hasWalked || now < searchedAt.time + SecondsToFollow;
        if (isSame && path.IsCurrent && isRecent
            && (!isLed || (isFromNook ? !hasWalked : path.BeginAt(here))))
            return isLed;
        (searched, searchedAt) = ((to, digs), (now, here));
        return isLed = Search(to, digs);
    }

    internal void Forget() => searched = default;

    bool IsConnected(Place to, uint areas) =>
        NavigationWorld.FindStart(to.Spot, hero.transform.Position, LineDistances.Near, out _, areas);

    bool Search(Place to, uint digs)
    {
        var here = hero.transform.Position;
        // Sand is no obstacle where the hero comes to dig.
        float longest = to.Reach is SandPlaneGameplay ? 1 : LongestWayRound;
        bool leads = (digs == walks || IsConnected(to, walks)) && SearchFromHere(to, walks, path);
        // No way through sand is shorter than the straight line.
        if (digs != walks && (!leads || path.Metres > longest * Vector3.Distance(here, to.Spot)))
        {
            bool leadsThrough = SearchFromHere(to, digs, pathThroughSand);
            if (!leads || path.Metres > longest * pathThroughSand.Metres)
                (path, pathThroughSand, leads) = (pathThroughSand, path, leadsThrough);
        }
        isFromNook = !leads && (SearchFromNook(to, walks) || digs != walks && SearchFromNook(to, digs));
        return leads || isFromNook;
    }

    bool SearchFromHere(Place to, uint areas, NavigationPath path)
    {
        var here = hero.transform.Position;
        return !Nook.Holds(here, areas) && Search(here, to, areas, path);
    }

    bool SearchFromNook(Place to, uint areas)
    {
        if (Nook.FindWayOut(hero.transform.Position, to.Spot, areas) is not { } wayOut
            || !Search(wayOut[^1], to, areas, path))
            return false;
        path.BeginWith(wayOut);
        return true;
    }

    bool Search(Vector3 from, Place to, uint areas, NavigationPath path) =>
        NavigationWorld.FindPath(from, to.Spot, path, areas) && (to.Reach is { EndsWay: true }
            ? path.EndWhere(isEnd, to.Spot, LineDistances.Sure)
            : Vector3.Distance(path.Corners[^1] with { Y = to.Spot.Y }, to.Spot) < LineDistances.Near
                && ShortWay.Leads(path.Corners[^1], to.Spot));
}
