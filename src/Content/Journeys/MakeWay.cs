using System;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;

namespace Dunefall.Content.Journeys;

/// <summary>Something comes rolling, and nobody is run over.</summary>
static class MakeWay
{
    /// <summary>Whoever stands between these corners, as seen from that place, jumps aside.</summary>
    public static void Between(SceneObject place, Vector2 southWest, Vector2 northEast, Func<Vector3, Vector3> aside)
    {
        const float hop = 0.7f;
        const float seconds = 0.5f;
        var hero = DiNodeExternal.Get<PlayerRoot>()!.transform;
        var at = place.transform.InversePoint(hero.Position);
        if (at.X > southWest.X && at.Z > southWest.Y && at.X < northEast.X && at.Z < northEast.Y)
            hero.TweenJump(place.transform.Point(aside(at)), hop, 1, seconds);
    }
}
