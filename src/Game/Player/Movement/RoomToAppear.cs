using Dunefall.Engine.Navigation;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.Movement;

/// <summary>Decides whether something may appear by itself now. It has to be outside the hero's reach, because it would
/// push him aside or hang its card over what he is doing. Nobody else may stand in its place, either.</summary>
public static class RoomToAppear
{
    /// <summary>Returns whether a thing may appear. If its card opens within <paramref name="reach"/> metres, the hero
    /// has to be farther away, and must have nothing left to dig there.</summary>
    public static bool For(NavigationObstacle thing, float reach = 0) => !thing.IsOccupied()
        && (reach == 0 || At(thing.transform.Position, reach)
            && !SandPlaneGameplay.IsLeftAround(thing.transform.Position, reach));

    /// <summary>Returns whether the hero is farther than <paramref name="reach"/> metres from a place.</summary>
    public static bool At(Vector3 place, float reach) => !DiNodeExternal.TryGet(out PlayerRoot? hero)
        || Vector3.Distance(hero.transform.Position, place) > reach;
}
