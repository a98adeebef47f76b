using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface;

/// <summary>What an <see cref="Act"/> is. When several wait, the first kind in this list comes next.</summary>
public enum Rank
{
    /// <summary>The answer to a button that the player has just pressed. It comes at once.</summary>
    Answer,

    /// <summary>A scene that the player watches.</summary>
    Scene,
    News,

    /// <summary>A camera flight to a place that matters now.</summary>
    Flight,

    /// <summary>The question whether the hero goes home from a journey.</summary>
    WayHome,
    Offer,

    /// <summary>The question how the player likes the game.</summary>
    Rating,
}

/// <summary>Something that comes by itself and wants to be looked at, such as news, a scene or an offer. It says how it
/// begins and how long it needs; <see cref="Spotlight"/> decides when its turn has come.</summary>
public sealed class Act(Rank rank)
{
    public Rank Rank => rank;

    /// <summary>Shows the act.</summary>
    public required Action begin;

    /// <summary>Whether anything of the act can still be seen. Unless set, it lasts until the player sees the hero
    /// again, so <see cref="begin"/> has to take the camera away or hide the counters at once.</summary>
    public Func<bool> isOn = static () => Spotlight.IsAwayFromHero;

    /// <summary>Ends the act early, because it could be read or an answer takes its place. Null if it only ends by
    /// itself.</summary>
    public Action? end;

    /// <summary>Seconds for which the player has to see the act. They begin anew when a window has covered
    /// it.</summary>
    public float secondsToRead;

    /// <summary>Whether the player is there to see the act. If he isn't, the act stays after its time, or makes room
    /// for other news and returns after it. Unless set, he is there.</summary>
    public Func<bool> isNoticed = static () => true;

    /// <summary>Seconds of game time before the act may begin. Less important acts that take the player out of his play
    /// wait for it meanwhile.</summary>
    public float delay;

    /// <summary>False while the hero can't play his part in the act, which waits for him.</summary>
    public Func<bool> canBegin = static () => true;

    /// <summary>Whether the act waits until the player pauses, because it takes him out of his play. Unless set, all
    /// flights and questions do.</summary>
    public Func<bool> waitsForPause = () => rank > Rank.News;

    /// <summary>Seconds for which the act waits for a pause of the player. Then it begins all the same.</summary>
    public float patience = float.PositiveInfinity;

    /// <summary>Whether the quest card has to leave for the act. Unless set, it stays for news only.</summary>
    public Func<bool> needsCardsPlace = () => rank is not (Rank.Answer or Rank.News);

    /// <summary>The place that the act shows, or null while there is none. If the player has a good look at it while the
    /// act waits, the act is left out.</summary>
    public Func<Vector3?> place = static () => null;

    /// <summary>True once the player has found out by himself what the act would tell him. It is left out
    /// then.</summary>
    public Func<bool> isKnown = static () => false;

    /// <summary>True once nobody needs the act any more. It is left out then.</summary>
    public Func<bool> isPointless = static () => false;

    /// <summary>Text and picture of the news, or whatever else it tells. News isn't told again while some with the same
    /// content still waits to be read. Null for news that is always told.</summary>
    public object? content;

    /// <summary>Called when the player has had time to read the act, or knows what it would tell him.</summary>
    public Action? onSeen;

    int handedIn;
    double dueAt;
    bool isEnding;

    /// <summary>An act that lasts as long as its routine.</summary>
    [SetsRequiredMembers]
    public Act(Rank rank, Func<Routine> play) : this(rank)
    {
        Routine? routine = null;
        begin = () => routine = play();
        isOn = () => routine is { IsDone: false };
    }

    /// <summary>False if the act began although the player hadn't paused, so it mustn't take him out of his
    /// play.</summary>
    public bool IsInPause { get; internal set; } = true;

    /// <summary>Seconds for which the player could see the act since it last began.</summary>
    internal float SeenSeconds { get; set; }

    /// <summary>True once the act was there for its time, whether or not the player has noticed it.</summary>
    internal bool WasShown => SeenSeconds > 0 && SeenSeconds >= secondsToRead;

    /// <summary>True once the player has seen the act, or knows what it would tell him.</summary>
    internal bool IsSeen { get; private set; }

    internal bool IsNews => rank is Rank.Answer or Rank.News;

    /// <summary>Seconds for which the act could have begun if the player had paused.</summary>
    internal float WaitedSeconds { get; set; }

    /// <summary>Seconds for which the player has looked at <see cref="place"/> while the act was waiting.</summary>
    internal float LookedSeconds { get; set; }

    internal bool IsDelayed => GameTime.time < dueAt;

    /// <summary>True from the frame after the act was handed in, so that it is compared with everything that happens in
    /// the same frame, and once its delay is over.</summary>
    internal bool IsDue => GameTime.frameCount > handedIn && !IsDelayed;

    internal bool IsToldBy(Act other) =>
        rank == Rank.News && content is not null && content.Equals(other.content) && !other.IsSeen;

    internal void HandIn()
    {
        (handedIn, dueAt) = (GameTime.frameCount, GameTime.time + delay);
        WaitedSeconds = LookedSeconds = SeenSeconds = 0;
        IsSeen = false;
    }

    internal void Begin()
    {
        SeenSeconds = 0;
        isEnding = false;
        begin();
    }

    internal void End()
    {
        if (!isEnding)
            end?.Invoke();
        isEnding = true;
    }

    internal void NoteSeen()
    {
        if (!IsSeen)
            onSeen?.Invoke();
        IsSeen = true;
    }
}
