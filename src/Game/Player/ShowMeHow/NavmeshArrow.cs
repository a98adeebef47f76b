using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Shows a line that flows along the ground from the hero to where the story sends him, or as close as he can
/// get. The component sits on the hero at the line's height and is disabled until it has a target.</summary>
public sealed class NavmeshArrow : Component
{
    /// <summary>Distance from the target at which a path counts as leading there.</summary>
    const float ReachMetres = 2;

    /// <summary>A new target closer than this to the old one counts as the same, and the line stays.</summary>
    const float SameTargetMetres = 1;
    const float PieceMetres = 0.15f;

    /// <summary>Seconds for which the hero follows a path before a new one is searched. Until then, only its beginning
    /// moves with him.</summary>
    const float SecondsToFollow = 1;

    /// <summary>Distance from a place for which the player has asked at which the hero has arrived there.</summary>
    const float ArrivedMetres = 4;

    /// <summary>Detour after which the hero no longer counts as being on his way to that place, for example 25 metres
    /// in the opposite direction.</summary>
    const float LongestDetourMetres = 50;

    /// <summary>Length of the longest way round sand that the hero takes instead of digging, as a multiple of the way
    /// through it. He digs about half as fast as he walks.</summary>
    const float LongestWayRound = 2;

    readonly NavigationPath pathWithRoom = new();
    NavigationPath path = new();
    NavigationPath pathThroughSand = new();
    Player_DiggingSand? digging;

    /// <summary>The target and the ground kinds for which the path was last searched.</summary>
    (LineTarget target, uint ground) searched;
    double searchedAt;
    double begunAt;
    bool isLed;

    /// <summary>Whether the path begins outside a nook in which the hero stands.</summary>
    bool isFromNook;

    float currentDelay;
    float animateOffset;
    LineTarget? target;
    Vector3? meanwhile;
    Vector3? asked;

    /// <summary>The hero's last position on his way to the place for which the player has asked, and the metres that
    /// were left to walk.</summary>
    (Vector3 place, float left) lastSeen;

    public required LineView lineRenderer;

    /// <summary>Seconds between two updates of the path.</summary>
    public float updateDelay = 0.2f;

    /// <summary>Speed at which the line flows, in metres per second.</summary>
    public float animateSpeed = 5;

    /// <summary>Length in metres after which the line's pattern repeats.</summary>
    public float pattern = 1;

    /// <summary>True while a quest step has a target for the hero, even if he is too close to it to need a
    /// line.</summary>
    public bool ActiveByQuest { get; private set; }

    /// <summary>True while the line leads to a place for which the player has asked. Quest steps then have to
    /// wait.</summary>
    public bool IsAsked => asked is not null;

    /// <summary>Metres that the hero has walked since the player asked for a place and that brought him no closer to
    /// it. Walking away counts twice, because he has to come back.</summary>
    public float DetourMetres { get; private set; }

    protected override void OnCreate() =>
        digging = GetInParents<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);

    protected override void OnEnable() => lineRenderer.Enabled = true;

    protected override void OnDisable()
    {
        lineRenderer.Enabled = false;
        Forget();
    }

    /// <summary>Forgets the goal of the story's step. Otherwise all of its village would stay in memory for as long as
    /// anything still refers to the hero.</summary>
    protected override void OnDestroy() => (searched, target) = (default, null);

    protected override void Update()
    {
        lineRenderer.Enabled = !CameraHandler.IsAway;
        if (target is not { } to)
            return;
        animateOffset += animateSpeed / pattern * GameTime.deltaTime;
        // The pattern is measured from the target's end, so that it doesn't jump with every step of the hero.
        lineRenderer.flow = animateOffset + lineRenderer.repeats;
        if (currentDelay > 0)
        {
            currentDelay -= GameTime.deltaTime;
            return;
        }
        currentDelay = updateDelay;
        DrawWay(to);
        if (asked is { } place && HasEnded(place))
            SetTargetAsked(null);
    }

    /// <summary>Sets where the line leads. If the new target is elsewhere, the old line disappears at once.</summary>
    public void SetTarget(LineTarget next)
    {
        if (target is { } former && Vector3.Distance(former.Point, next.Point) > SameTargetMetres)
            Forget();
        target = next;
    }

    public void SetActiveByQuest(bool value)
    {
        ActiveByQuest = value;
        LeadMeanwhile();
    }

    /// <summary>Sets where the line leads while no quest step has a target; null for nowhere.</summary>
    public void SetTargetMeanwhile(Vector3? point)
    {
        meanwhile = point;
        LeadMeanwhile();
    }

    /// <summary>Sets a place for which the player has asked. The line leads there before all else, until the hero has
    /// arrived or plainly goes elsewhere, or the place is set to null.</summary>
    public void SetTargetAsked(Vector3? point)
    {
        asked = point;
        DetourMetres = 0;
        lastSeen = (transform.Position, float.PositiveInfinity);
        LeadMeanwhile();
    }

    /// <summary>Returns whether the hero can't reach a target only because of sand that he has no room for in his
    /// bag.</summary>
    public bool IsBarred(LineTarget to) =>
        digging is not null && digging.Ground != digging.GroundWithRoom && !FindWay(to)
        && Find(transform.Position, to, digging.GroundWithRoom, pathWithRoom);

    /// <summary>Returns how many metres the hero has to walk to a target, round whatever is in his way.</summary>
    public float MeasureWay(LineTarget to) =>
        MathF.Max(FindWay(to) ? path.Metres : 0, Vector3.Distance(to.Point, transform.Position));

    /// <summary>Returns whether the hero has arrived at the place for which the player has asked, or is no longer on
    /// his way there.</summary>
    bool HasEnded(Vector3 place)
    {
        var here = transform.Position;
        float left = MeasureWay(place);
        float walked = Vector3.Distance(here, lastSeen.place);
        // The way also changes when a gate opens or closes, and that is no detour of the hero.
        DetourMetres += walked + Math.Clamp(left - lastSeen.left, -walked, walked);
        lastSeen = (here, left);
        return left < ArrivedMetres || DetourMetres > LongestDetourMetres;
    }

    void LeadMeanwhile()
    {
        if (ActiveByQuest)
            return;
        var next = asked ?? meanwhile;
        Enabled = next is not null;
        if (next is { } point)
            SetTarget(point);
    }

    void Forget()
    {
        target = null;
        currentDelay = 0;
        lineRenderer.points.Clear();
    }

    void DrawWay(LineTarget to)
    {
        lineRenderer.points.Clear();
        FindWay(to);
        for (int i = 1; i < path.Corners.Count; i++)
            AddPieces(path.Corners[i - 1], path.Corners[i]);
        lineRenderer.repeats = lineRenderer.points.Count * PieceMetres / pattern;
    }

    /// <summary>Returns whether a path leads to a target. The line and everybody who asks for the way share one path,
    /// which is brought up to date at most every <see cref="updateDelay"/> seconds.</summary>
    bool FindWay(LineTarget to)
    {
        uint digs = digging?.Ground ?? GroundKinds.Through(0);
        double now = GameTime.time;
        bool isSame = searched == (to, digs);
        if (isSame && now < begunAt + updateDelay)
            return isLed;
        begunAt = now;
        bool isFollowed = isSame && isLed && path.IsCurrent && now < searchedAt + SecondsToFollow
            && (path.BeginAt(transform.Position) || isFromNook);
        if (isFollowed)
            return true;
        (searched, searchedAt) = ((to, digs), now);
        return isLed = Search(to, digs);
    }

    /// <summary>Searches a path round the sand, or through sand that the hero can dig if that is much shorter. If he
    /// stands in a nook, the path begins outside it. If nothing leads to the target, the path ends as close as he can
    /// get.</summary>
    bool Search(LineTarget to, uint digs)
    {
        uint walks = GroundKinds.Through(0);
        var hero = transform.Position;
        // If walking leads nowhere near the target, only the way through sand is searched.
        bool mayWalk = digs == walks || to.IsEnd is not null
            || NavigationWorld.FindStart(to.Point, hero, ReachMetres, out _, walks);
        bool leads = mayWalk && Find(hero, to, walks, path);
        // No way through sand is shorter than the straight line.
        if (digs != walks && (!leads || path.Metres > LongestWayRound * Vector3.Distance(hero, to.Point)))
        {
            bool leadsThrough = Find(hero, to, digs, pathThroughSand);
            if (!leads || path.Metres > LongestWayRound * pathThroughSand.Metres)
                (path, pathThroughSand, leads) = (pathThroughSand, path, leadsThrough);
        }
        isFromNook = !leads && Nook.FindWayOut(hero, to.Point, walks) is { } start && Find(start, to, walks, path);
        return leads || isFromNook;
    }

    /// <summary>Finds a path and returns whether it leads to the target, or close enough.</summary>
    static bool Find(Vector3 from, LineTarget to, uint areas, NavigationPath path) =>
        NavigationWorld.FindPath(from, to.Point, path, areas) && (to.IsEnd is { } isEnd && path.EndWhere(isEnd)
            || Vector3.Distance(path.Corners[^1] with { Y = to.Point.Y }, to.Point) < ReachMetres);

    /// <summary>Adds many short pieces to the line, because a pattern on a long one wouldn't be seen flowing.</summary>
    void AddPieces(Vector3 from, Vector3 to)
    {
        int count = (int)MathF.Ceiling(Vector3.Distance(from, to) / PieceMetres);
        for (int i = 0; i <= count; i++)
        {
            var point = Vector3.Lerp(from, to, (float)i / Math.Max(1, count));
            lineRenderer.points.Add(point + new Vector3(0, transform.Position.Y + SandAt(point), 0));
        }
    }

    /// <summary>Returns the height of the sand at a point, because the line lies on top of dunes.</summary>
    static float SandAt(Vector3 point)
    {
        float height = 0;
        foreach (var sand in World.actualWorld?.All<SandSurface>() ?? [])
            if (sand is { IsDestroyed: false })
                height = MathF.Max(height, sand.HeightAt(point));
        return height;
    }
}
