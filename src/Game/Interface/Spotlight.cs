using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Buttons;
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

    /// <summary>Seconds for which an act waits for a pause of the player before it lets others go first.</summary>
    const float SecondsToYield = 1;

    static Spotlight? current;

    readonly List<Act> waiting = [];

    /// <summary>The act that the player sees now, and others that belong to it.</summary>
    readonly List<Act> stage = [];
    readonly PlayerPause pause = new();

    /// <summary>The act that is being asked or told something.</summary>
    Act? asked;
    IQuestCard? card;
    bool isCardAway;
    double expectedUntil;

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

    bool IsCardInUse => card is { IsThere: true, IsRead: false };
    bool IsExpecting => GameTime.time < expectedUntil;

    /// <summary>True while a window covers the game.</summary>
    public static bool IsCovered => KeyFocus.Owner is { waitsForCall: false };

    /// <summary>True from the first frame of a scene to its last. No flight begins meanwhile.</summary>
    public static bool IsSceneOn =>
        current != null && current!.stage.Exists(static one => one.Rank == Rank.Scene);

    /// <summary>True while the player watches a scene or a camera flight, or the hero leaves the place.</summary>
    public static bool IsWatching => IsSceneOn || IsAwayFromHero;

    /// <summary>True while the camera is away or the counters are hidden.</summary>
    internal static bool IsAwayFromHero =>
        CameraHandler.IsAway || UIManager.GetModule<UIGame>() is { IsShowed: false };

    /// <summary>True if nothing is on the stage or waits for its turn.</summary>
    public static bool IsFree => Current is { stage.Count: 0, waiting.Count: 0 } && !IsCovered && !IsWatching;

    /// <summary>Lets an act begin when its turn has come. An act that already waits or is on the stage isn't taken
    /// twice, and neither is news that says the same.</summary>
    public static void Await(Act act)
    {
        if (Current.stage.Contains(act) || Current.waiting.Contains(act))
            return;
        if ((Current.stage.Find(act.IsToldBy) ?? Current.waiting.Find(act.IsToldBy)) is { } same)
        {
            same.onSeen += act.onSeen;
            return;
        }
        act.HandIn();
        // News that was shown although nobody was there lets all others go first.
        int shown = Current.waiting.FindIndex(static one => one.WasShown);
        Current.waiting.Insert(shown < 0 ? Current.waiting.Count : shown, act);
    }

    /// <summary>Shows an act at once, because it belongs to what the player sees, such as the news that a scene is
    /// about.</summary>
    public static void Join(Act act)
    {
        Current.stage.Add(act);
        act.Begin();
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

    /// <summary>Directs the acts, and drops one that fails, because it would block all others in every frame.</summary>
    protected override void LateUpdate()
    {
        pause.Measure(isQuiet: stage.Count == 0 && !IsCovered && !IsWatching && !IsExpecting);
        try
        {
            Direct();
        }
        catch (Exception error) when (asked is not null)
        {
            Log.Exception(error, this);
            stage.Remove(asked);
            waiting.Remove(asked);
        }
    }

    void Direct()
    {
        for (int i = stage.Count - 1; i >= 0; i--)
            Watch(stage[i]);
        for (int i = waiting.Count - 1; i >= 0; i--)
            LeaveOutIfNotNeeded(waiting[i]);
        var next = FindNext();
        PlaceCard(next);
        // News shares its place with the card, which first has to be gone.
        if (next is not null && !(next.Rank == Rank.News && isCardAway && card!.IsThere))
            Begin(next);
    }

    /// <summary>Ends an act on the stage when its time is over, and takes it off the stage once it is gone.</summary>
    void Watch(Act act)
    {
        asked = act;
        if (act.isOn())
        {
            act.SeenSeconds = act.IsNews && IsCovered ? 0 : act.SeenSeconds + GameTime.deltaTime;
            if (act.SeenSeconds >= act.secondsToRead && act.isNoticed())
                act.NoteSeen();
            if (IsOver(act))
                act.End();
            return;
        }
        stage.Remove(act);
        if (act.isKnown())
            act.NoteSeen();
        else if (act.IsNews && !act.isNoticed())
            waiting.Add(act);
    }

    /// <summary>Returns whether it is time for an act to leave. News leaves once it could be read. A question stays
    /// until it is answered, but the one for a rating leaves when the player does anything else, and when he hesitates
    /// while something waits.</summary>
    bool IsOver(Act act)
    {
        if (act.IsNews)
            return act.SeenSeconds >= act.secondsToRead
                && (act.isNoticed() || waiting.Exists(static other => other is { IsNews: true, WasShown: false }));
        return act.Rank == Rank.Rating && (IsCovered || IsWatching || pause.IsSteering
            || waiting.Count > 0 && MathF.Min(act.SeenSeconds, pause.UntouchedSeconds) > SecondsToRate);
    }

    void LeaveOutIfNotNeeded(Act act)
    {
        asked = act;
        bool isKnown = act.isKnown() || NoteLook(act);
        if (!isKnown && !act.isPointless())
            return;
        waiting.Remove(act);
        if (isKnown)
            act.NoteSeen();
    }

    /// <summary>Notes for how long the player has looked at the place of an act that waits. Returns true once he has
    /// had a good look at it.</summary>
    static bool NoteLook(Act act)
    {
        if (!act.IsDue || act.place() is not { } place)
            return false;
        act.LookedSeconds = !IsCovered && FreeScreen.Shows(place) ? act.LookedSeconds + GameTime.deltaTime : 0;
        return act.LookedSeconds > SecondsToSee;
    }

    /// <summary>Returns the most important act that can begin. Acts of one rank begin in the order in which they were
    /// handed in. An act that waits for the player lets others go first, but nothing overtakes an act that only waits
    /// until the card is read. Of several that wait for the player, only the first of its rank uses up its
    /// patience.</summary>
    Act? FindNext()
    {
        Act? patient = null;
        for (var rank = Rank.Answer; rank <= Rank.Rating; rank++)
            foreach (var act in waiting)
            {
                if (act.Rank != rank || act.IsDelayed)
                    continue;
                asked = act;
                if (!CanBegin(act))
                    continue;
                bool waits = rank != Rank.Answer && act.waitsForPause();
                if (waits && patient?.Rank == rank)
                    continue;
                if (!waits || pause.Await(act))
                    return act.IsDue && !(act.needsCardsPlace() && IsCardInUse) ? act : null;
                if (act.WaitedSeconds < SecondsToYield)
                    return null;
                patient = act;
            }
        return null;
    }

    bool CanBegin(Act act)
    {
        if (act.Rank == Rank.Answer)
            return !IsCovered && !stage.Exists(static one => one.Rank == Rank.Scene);
        if (stage.Count > 0 || IsCovered || IsWatching || PressedByKeys.IsGameOn || IsHeldBack(act) || !act.canBegin())
            return false;
        return act.Rank == Rank.Scene || User.GetInput().IsPlaceSeen;
    }

    /// <summary>Returns true for a flight or a question while something more important waits or is
    /// expected.</summary>
    bool IsHeldBack(Act act)
    {
        if (IsPutOff(act))
            return true;
        if (act.Rank > Rank.News)
            foreach (var other in waiting)
                if (other.Rank < act.Rank)
                    return true;
        return false;
    }

    /// <summary>Returns true for a question while something more important is expected.</summary>
    bool IsPutOff(Act act) => act.Rank > Rank.Flight && IsExpecting;

    /// <summary>Lets the card leave for an act that needs its place. Once it is gone, it appears only when no such act
    /// is about to come.</summary>
    void PlaceCard(Act? next)
    {
        bool isInTheWay = IsWatching || next?.needsCardsPlace() == true
            || stage.Exists(static act => act.needsCardsPlace());
        if (!isInTheWay && card is { IsThere: false } && !pause.IsBusy)
            foreach (var act in waiting)
            {
                asked = act;
                isInTheWay |= act.needsCardsPlace() && !IsPutOff(act);
            }
        if (isInTheWay == isCardAway || card is null)
            return;
        isCardAway = isInTheWay;
        card.HideOnCameraTween(isInTheWay);
    }

    /// <summary>Begins an act. News that is interrupted by the answer to a press begins anew afterwards.</summary>
    void Begin(Act act)
    {
        asked = act;
        waiting.Remove(act);
        foreach (var interrupted in stage)
        {
            interrupted.End();
            if (interrupted is { Rank: Rank.News, IsSeen: false })
                waiting.Insert(0, interrupted);
        }
        stage.Clear();
        stage.Add(act);
        act.Begin();
    }
}
