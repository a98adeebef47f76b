using Dunefall.Engine.Running;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Decides where the line on the ground leads. Each <see cref="Voice"/> only hands in what it wishes for. The
/// line serves the first wish with a place that the hero can reach. It leads to the place that costs him the fewest
/// metres, and leaves that only for one that is plainly cheaper.</summary>
public sealed class Guide : Component
{
    /// <summary>The voices that use the line, the most important first.</summary>
    public enum Voice { Player, Story, FullBag }

    const float SecondsBetweenLooks = 0.3f;

    /// <summary>Seconds for which the line rests before it serves a less important voice. The hero may only be paying,
    /// and then the first voice goes on.</summary>
    const float SecondsToRest = 1.5f;

    /// <summary>Seconds after which a hero who stands still is also led to what he sees.</summary>
    const float SecondsToWonder = 3;

    readonly IWish?[] wishes = new IWish?[3];

    /// <summary>Times at which the voices were served last.</summary>
    readonly double[] servedAt = new double[3];
    readonly List<Place> found = [];

    /// <summary>Length of the ways that were measured last, and the metres that the hero had walked in all by then. A way
    /// can't have become shorter by more than he has walked since, so few have to be measured again at each
    /// look.</summary>
    readonly Dictionary<(Transform?, IReach?), (float metres, float walked)> known = [];
    readonly Comparison<Place> byLeastPrice;
    IWish? served;
    Place place;
    bool isShown;
    float pause;

    /// <summary>Metres that the hero has walked without getting on with what the player has asked for, the fewest
    /// metres that were left so far, and the pieces that were still wanted.</summary>
    (float walked, float left, int pieces) detour;
    Vector3 before;
    float walkedInAll;
    float stillSeconds;

    public required NavmeshArrow line;

    /// <summary>Measures the way to other places than the one to which the line leads.</summary>
    HeroWay Way => field ??= new(this);

    public Guide() => byLeastPrice = (one, other) => LeastPrice(one).CompareTo(LeastPrice(other));

    /// <summary>The voice that the line serves now; null if there is nothing to lead to.</summary>
    public Voice? Heard => served is null ? null : (Voice)Array.IndexOf(wishes, served);

    protected override void OnDestroy()
    {
        Array.Clear(wishes);
        found.Clear();
        known.Clear();
        Way.Forget();
        (served, place) = (null, default);
    }

    protected override void Update()
    {
        float walked = Vector3.Distance(before, transform.Position);
        detour.walked += walked;
        walkedInAll += walked;
        stillSeconds = walked > 0.01f ? 0 : stillSeconds + GameTime.deltaTime;
        before = transform.Position;
        pause -= GameTime.deltaTime;
        if (line.ActiveByQuest)
            return;
        if (pause <= 0 || Asked is { IsFulfilled: true })
            Look();
        else if (isShown && IsThere(place))
            Arrive();
    }

    /// <summary>Takes what a voice wishes for from now on.</summary>
    public void Hear(Voice voice, IWish wish) => wishes[(int)voice] = wish;

    /// <summary>Leads the hero at once to what the player asks for: something new, or the goal of the story again.
    /// Returns the place, which the camera can show even if the hero can't get there now. Returns null if there is
    /// none.</summary>
    public Place? Ask(IWish wish)
    {
        Asked = wish == wishes[(int)Voice.Story] ? null : wish;
        SetOut();
        pause = 0;
        if (Serve(wish))
        {
            isShown = true;
            return place;
        }
        if (found is [var nearest, ..])
            return nearest;
        Asked = null;
        return null;
    }

    IWish? Asked { get => wishes[(int)Voice.Player]; set => wishes[(int)Voice.Player] = value; }

    void Look()
    {
        pause = SecondsBetweenLooks;
        if (Asked is { IsFulfilled: true })
            Asked = null;
        ForgetIfElsewhere();
        bool wasLed = served is not null;
        served = Choose();
        if (served is not null && IsThere(place))
            Arrive();
        else if (served is not null || wasLed)
            Show(served is not null && (isShown || IsLineNeeded));
    }

    /// <summary>Whether a line has to begin. The hero needs none to a goal of the story that he sees, unless he doesn't
    /// go there.</summary>
    bool IsLineNeeded => place.IsExact || stillSeconds > SecondsToWonder || line.Way.Measure(place) switch
    {
        < LineDistances.Near => false,
        > LineDistances.Far => true,
        _ => served == Asked || !Spotlight.IsWatching && !FreeScreen.Shows(place.Spot),
    };

    IWish? Choose()
    {
        for (int voice = 0; voice < wishes.Length; voice++)
        {
            if (wishes[voice] is not { IsFulfilled: false } wish)
                continue;
            if (Serve(wish))
            {
                servedAt[voice] = GameTime.time;
                return wish;
            }
            if (wish.IsWaiting || GameTime.time < servedAt[voice] + SecondsToRest)
                break;
        }
        return null;
    }

    /// <summary>Chooses the place for a wish. Returns false if the hero can reach none.</summary>
    bool Serve(IWish wish)
    {
        PlacesFor(wish);
        float most = float.PositiveInfinity;
        if (wish == served)
            foreach (var one in found)
                if (one.HasThingOf(place) && Keep(one) is var same && line.Way.Measure(same) is { } metres
                    && metres + one.Extra - LineDistances.Cheaper is var price && price < most)
                    (place, most) = (same, price);
        if (most == float.PositiveInfinity)
            known.Clear();
        if (FindCheapest(most) is { } next)
            (served, place, isShown, detour.left) = (wish, next, false, float.PositiveInfinity);
        else if (most == float.PositiveInfinity)
            return false;
        return true;
    }

    /// <summary>Leaves out what is switched off, such as a pot while its kitchen grows.</summary>
    List<Place> PlacesFor(IWish wish)
    {
        found.Clear();
        wish.FindPlaces(found);
        found.RemoveAll(static one => one.Thing is { sceneObject.IsActive: false });
        return found;
    }

    /// <summary>Keeps the line's end at a wide thing, such as a sand field or a heap of pieces, unless the hero has
    /// come much closer to another spot there.</summary>
    Place Keep(Place same) => isShown && IsStillThere() && Away(place) < Away(same) + LineDistances.Near ? place : same;

    /// <summary>Returns whether sand still lies at the line's end, or the piece to which it leads.</summary>
    bool IsStillThere()
    {
        if (place.Reach is { EndsWay: true } reach)
            return reach.CanActFrom(place.Spot);
        foreach (var one in found)
            if (place.IsPiece && one.Thing == place.Thing)
                return true;
        return false;
    }

    /// <summary>Returns the place that costs the hero the fewest metres, or null if each one costs this many or
    /// more.</summary>
    Place? FindCheapest(float most)
    {
        Place? cheapest = null;
        float least = most;
        found.Sort(byLeastPrice);
        foreach (var one in found)
            if (LeastPrice(one) < least && Way.IsConnected(one) && Way.Measure(one) is { } metres)
            {
                known[(one.Thing, one.Reach)] = (metres, walkedInAll);
                if (metres + one.Extra < least)
                    (cheapest, least) = (one, metres + one.Extra);
            }
        // No ground connects a nook with anything, so only the first place is tried from there.
        if (least == float.PositiveInfinity && found is [var first, ..] && Way.Measure(first) is not null)
            return first;
        return cheapest;
    }

    /// <summary>Returns the fewest metres that a place can cost, without measuring the way.</summary>
    float LeastPrice(Place one)
    {
        float metres = Away(one);
        if (known.TryGetValue((one.Thing, one.Reach), out var measured))
            metres = MathF.Max(metres, measured.metres - walkedInAll + measured.walked);
        return metres + one.Extra;
    }

    /// <summary>Returns whether the hero can act at a place.</summary>
    bool IsThere(Place one)
    {
        if (one.Reach is { } reach)
            return reach.IsInUse || reach.CanActFrom(transform.Position);
        float near = one.IsExact ? LineDistances.Exact : LineDistances.Near;
        // No way is shorter than the straight line, and finding a way takes long.
        return Away(one) < near && line.Way.Measure(one) < near;
    }

    void Arrive()
    {
        Show(false);
        SetOut();
        served!.OnReached(place);
    }

    /// <summary>Forgets what the player has asked for if the hero no longer goes there: he wanders about, or he has
    /// come to the goal of the story.</summary>
    void ForgetIfElsewhere()
    {
        if (Asked is null)
            return;
        if (detour.pieces != Asked.Left)
            SetOut();
        // If the way has grown by more than he has walked, something bars it now, and the line leads him round.
        if (served == Asked && line.Way.Measure(place) is { } left
            && (left < detour.left || left > detour.left + detour.walked + LineDistances.Near))
            detour = (detour.left == float.PositiveInfinity ? detour.walked : 0, left, Asked.Left);
        if (detour.walked > LineDistances.Detour || detour.walked > LineDistances.Far && IsAtGoal())
            Asked = null;
    }

    /// <summary>Returns whether the hero is where he can get on with the story.</summary>
    public bool IsAtGoal()
    {
        if (wishes[(int)Voice.Story] is { } goal)
            foreach (var one in PlacesFor(goal))
                if (IsThere(one))
                    return true;
        return false;
    }

    void SetOut() => detour = (0, float.PositiveInfinity, Asked?.Left ?? 0);

    void Show(bool isNeeded)
    {
        line.Enabled = isShown = isNeeded;
        if (isNeeded)
            line.SetTarget(place);
    }

    float Away(Place one) => Vector3.Distance(one.Spot, transform.Position);
}
