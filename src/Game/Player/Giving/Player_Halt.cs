using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Player.Giving;

/// <summary>Tells a hero who has come to give something from a passer-by, who needs it elsewhere. Walking against a
/// machine counts as coming to it; standing where a place appears doesn't.</summary>
public sealed class Player_Halt : Component
{
    /// <summary>Shorter is only a change of direction. It has to feel like at once.</summary>
    const float SecondsToStop = 0.2f;

    /// <summary>Metres a second below which the hero counts as standing.</summary>
    const float Creeping = 0.4f;

    /// <summary>Metres from which a place takes things, and metres that the hero walks to come to one that has appeared
    /// beside him.</summary>
    const float Reach = 4;
    const float Step = 0.5f;

    Vector3 place;
    float stands;

    /// <summary>Position of the hero when a place appeared beside him, until he comes to a stop elsewhere.</summary>
    Vector3? surprised;

    public bool HasStopped => surprised is null && Stands;

    bool Stands => stands >= SecondsToStop;

    /// <summary>Called by a place that takes things, such as a trader's pile, when it appears: it gets nothing from a
    /// hero who only happens to be there. What a curtain hides has always been there.</summary>
    public static void Meet(Component place)
    {
        if (!User.GetInput().IsPlaceSeen || !DiNodeExternal.TryGet(out PlayerRoot? hero))
            return;
        var here = hero.transform.Position;
        if (hero.Get<Player_Halt>() is { } halt && Vector3.Distance(place.transform.Position, here) < Reach)
            halt.surprised = here;
    }

    /// <summary>A camera that flies to the new place stops the hero, too: he hasn't chosen to stand there.</summary>
    protected override void Update()
    {
        stands = Vector3.Distance(transform.Position, place) > Creeping * GameTime.deltaTime
            ? 0
            : stands + GameTime.deltaTime;
        place = transform.Position;
        if (surprised is not { } spot || !Stands)
            return;
        if (CameraHandler.IsAway)
            surprised = place;
        else if (Vector3.Distance(spot, place) > Step)
            surprised = null;
    }
}
