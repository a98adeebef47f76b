using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Interface;

/// <summary>Decides what has the player's eyes. Everything that comes by itself hands in an <see cref="Act"/>, and one
/// act at a time is on the stage. It stays until it could be read or was answered; then the most important of those
/// that wait comes next. Only the player interrupts it: by a window, by steering out of a camera flight, or by
/// something that he presses. The quest card makes way for an act that needs its place.</summary>
[ExecutionOrder(Turn.Story + 10)]
public sealed class Spotlight : Component
{
    /// <summary>Seconds for which the question for a rating stays although something else waits. They begin anew with
    /// each touch of the player.</summary>
    const float SecondsToRate = 5;

    /// <summary>Seconds after which the player has seen a place that an act would show him.</summary>
    const float SecondsToSee = 1;

    static Spotlight? current;

    readonly List<Act> waiting = [];
    readonly PlayerPause pause = new();
    IQuestCard? card;
    bool isCardAway;
    double expectedUntil;

    /// <summary>The act on the stage, and the seconds for which the player could see it.</summary>
    Act? now;
    float seenSeconds;
    bool isSeen;
    bool isEnding;

    static Spotlight() => ProcessState.OnReset(static () => current = null);

    /// <summary>The spotlight of the current scene, created when it is first needed.</summary>
    static Spotlight Current
    {
        get
        {
            if (current == null)
                SceneManager.Active.Add(new SceneObject("Spotlight") { (current = new Spotlight()) });
            return current!;
        }
    }

    bool IsExpecting => GameTime.time < expectedUntil;

    /// <summary>True while a window covers the game.</summary>
    public static bool IsCovered => KeyFocus.Owner is { waitsForCall: false };

    /// <summary>True while the player watches a scene or a camera flight, or the hero leaves the place.</summary>
    public static bool IsWatching => CameraHandler.IsAway || UIManager.GetModule<UIGame>() is { IsShowed: false };

    /// <summary>True if nothing is on the stage or waits for its turn.</summary>
    public static bool IsFree => Current is { now: null, waiting.Count: 0 } && !IsCovered && !IsWatching;

    /// <summary>Lets an act begin when its turn has come. An act that already waits or is on the stage isn't taken
    /// twice.</summary>
    public static void Await(Act act)
    {
        var waiting = Current.waiting;
        if (Current.now == act || waiting.Contains(act))
            return;
        act.HandIn();
        waiting.Add(act);
    }

    /// <summary>Tells that something else is about to come. For these seconds of game time the player is asked
    /// nothing.</summary>
    public static void Expect(float seconds) =>
        Current.expectedUntil = Math.Max(Current.expectedUntil, GameTime.time + seconds);

    /// <summary>Tells that the hero is at work. For these seconds of game time nothing takes the player out of his
    /// play.</summary>
    public static void NoteWork(float seconds) => Current.pause.NoteWork(seconds);

    protected override void OnStart() =>
        card = UIManager.GetInstance()?.GetInChildren<IQuestCard>(includeInactive: true);

    protected override void LateUpdate()
    {
        pause.Measure(isQuiet: now is null && !IsCovered && !IsWatching && !IsExpecting);
        if (now is not null)
            Watch(now);
        for (int i = waiting.Count - 1; i >= 0; i--)
            LeaveOutIfNotNeeded(waiting[i]);
        var next = FindNext();
        PlaceCard(next);
        // News shares its place with the card, which first has to be gone.
        if (next is not null && !(next.Rank == Rank.News && isCardAway && card!.IsThere))
            Begin(next);
    }

    /// <summary>Ends the act on the stage when its time is over, and takes it off the stage once it is gone.</summary>
    void Watch(Act act)
    {
        if (!act.isOn())
        {
            now = null;
            if (act.isKnown())
                NoteSeen(act);
            else if (isEnding && !act.isNoticed())
                waiting.Add(act);
            return;
        }
        seenSeconds = IsNews(act) && IsCovered ? 0 : seenSeconds + GameTime.deltaTime;
        if (seenSeconds >= act.secondsToRead && act.isNoticed())
            NoteSeen(act);
        if (isEnding || !IsOver(act))
            return;
        isEnding = true;
        act.end?.Invoke();
    }

    void NoteSeen(Act act)
    {
        if (!isSeen)
            act.onSeen?.Invoke();
        isSeen = true;
    }

    /// <summary>Returns whether it is time for an act to leave. News leaves once it could be read. A question stays until
    /// it is answered, but the one for a rating leaves when the player does anything else, and when he hesitates while
    /// something waits.</summary>
    bool IsOver(Act act)
    {
        if (IsNews(act))
            return seenSeconds >= act.secondsToRead && (act.isNoticed() || waiting.Exists(IsNews));
        return act.Rank == Rank.Rating && (IsCovered || IsWatching || pause.IsSteering
            || waiting.Count > 0 && MathF.Min(seenSeconds, pause.UntouchedSeconds) > SecondsToRate);
    }

    static bool IsNews(Act act) => act.Rank is Rank.Answer or Rank.News;

    void LeaveOutIfNotNeeded(Act act)
    {
        bool isKnown = act.isKnown() || HasLookedAt(act);
        if (!isKnown && !act.isPointless())
            return;
        waiting.Remove(act);
        if (isKnown)
            act.onSeen?.Invoke();
    }

    /// <summary>Returns whether the player has had a good look at the act's place while the act was waiting.</summary>
    bool HasLookedAt(Act act)
    {
        if (act.place is null || !act.IsDue)
            return false;
        act.LookedSeconds = !IsCovered && FreeScreen.Shows(act.place()) ? act.LookedSeconds + GameTime.deltaTime : 0;
        return act.LookedSeconds > SecondsToSee;
    }

    /// <summary>Returns the most important act that can begin. Acts of one rank begin in the order in which they were
    /// handed in.</summary>
    Act? FindNext()
    {
        for (var rank = Rank.Answer; rank <= Rank.Rating; rank++)
            if (FirstDue(rank) is { } next && CanBegin(next))
                return next;
        return null;

        Act? FirstDue(Rank rank)
        {
            foreach (var act in waiting)
                if (act.Rank == rank && act.IsDue)
                    return act;
            return null;
        }
    }

    bool CanBegin(Act act)
    {
        if (act.Rank == Rank.Answer)
            return !IsCovered && now?.Rank != Rank.Film;
        bool isStageFree = now is null && !IsCovered && !IsWatching && (act.Rank == Rank.Film || User.GetInput().IsPlaceSeen);
        if (!isStageFree || IsHeldBack(act) || act.needsCardsPlace() && card is { IsInUse: true })
            return false;
        return !act.interrupts() || pause.Allows(act);
    }

    /// <summary>Returns true for an act that takes the player out of his play while something more important waits or is
    /// expected.</summary>
    bool IsHeldBack(Act act)
    {
        if (act.Rank > Rank.Flight && IsExpecting)
            return true;
        if (act.Rank > Rank.News)
            foreach (var other in waiting)
                if (other.Rank < act.Rank)
                    return true;
        return false;
    }

    /// <summary>Lets the card leave for an act that needs its place. Once it is gone, it appears only when no such act is
    /// about to come.</summary>
    void PlaceCard(Act? next)
    {
        bool isInTheWay = IsWatching || now?.needsCardsPlace() == true || next?.needsCardsPlace() == true;
        if (!isInTheWay && card is { IsThere: false } && !pause.IsBusy)
            foreach (var act in waiting)
                isInTheWay |= act.needsCardsPlace() && !IsHeldBack(act);
        if (isInTheWay == isCardAway || card is null)
            return;
        isCardAway = isInTheWay;
        card.HideOnCameraTween(isInTheWay);
    }

    /// <summary>Begins an act. News that is interrupted by the answer to a press begins anew afterwards.</summary>
    void Begin(Act act)
    {
        waiting.Remove(act);
        if (now is { } interrupted)
        {
            interrupted.end?.Invoke();
            if (interrupted.Rank == Rank.News && !isSeen)
                waiting.Insert(0, interrupted);
        }
        now = act;
        seenSeconds = 0;
        isSeen = isEnding = false;
        act.begin();
    }
}
