using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Player.Giving;

/// <summary>Tells whether the hero has stopped to give something or only passes by and needs his things elsewhere.
/// Walking against a machine counts as stopping there; standing where a machine appears doesn't.</summary>
public sealed class Player_Halt : Component
{
    /// <summary>Seconds that the hero has to stand. Shorter stops are only changes of direction, and a longer wait
    /// would feel slow.</summary>
    const float SecondsToStop = 0.2f;

    /// <summary>Speed below which the hero counts as standing.</summary>
    const float CreepingMetresPerSecond = 0.4f;

    /// <summary>Distance from which a place takes things from the hero.</summary>
    const float ReachMetres = 4;

    /// <summary>Distance that the hero has to walk before a place that appeared beside him takes his things.</summary>
    const float StepMetres = 0.5f;

    Vector3 position;

    /// <summary>Where the hero was when a place appeared beside him; null once he has taken a step and stopped
    /// again.</summary>
    Vector3? surprised;
    bool hasStepped;

    /// <summary>Seconds for which the hero has been standing.</summary>
    public float StandingSeconds { get; private set; }

    public bool HasStopped => surprised is null && Stands;

    /// <summary>True once the hero stands, wherever he is. While he only changes direction, he doesn't.</summary>
    public bool Stands => StandingSeconds >= SecondsToStop;

    /// <summary>Called by a place that takes things, such as a trader's pile, when it appears: it gets nothing from a
    /// hero who only happens to stand there. A place that appears behind a loading curtain counts as having always been
    /// there.</summary>
    public static void Meet(Component place)
    {
        if (!User.GetInput().IsPlaceSeen || !DiNodeExternal.TryGet(out PlayerRoot? hero))
            return;
        var here = hero.transform.Position;
        if (hero.Get<Player_Halt>() is { } halt && Vector3.Distance(place.transform.Position, here) < ReachMetres)
            (halt.surprised, halt.hasStepped) = (here, false);
    }

    /// <summary>Measures how long the hero has been standing. Stops during a camera flight to a new place don't count,
    /// because the player hasn't chosen them.</summary>
    protected override void Update()
    {
        StandingSeconds = Vector3.Distance(transform.Position, position) > CreepingMetresPerSecond * GameTime.deltaTime
            ? 0
            : StandingSeconds + GameTime.deltaTime;
        position = transform.Position;
        if (surprised is not { } spot)
            return;
        hasStepped |= Vector3.Distance(spot, position) > StepMetres;
        if (!Stands)
            return;
        if (Spotlight.IsWatching)
            (surprised, hasStepped) = (position, false);
        else if (hasStepped)
            surprised = null;
    }
}
