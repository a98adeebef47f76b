using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player;

namespace Dunefall.Content.Journeys;

/// <summary>Something comes rolling or falling, and nobody is hit.</summary>
static class MakeWay
{
    /// <summary>Degrees, from straight on to back again.</summary>
    static readonly float[] turns = [0, 45, -45, 90, -90, 135, -135, 180];

    static PlayerRoot Hero => DiNodeExternal.Get<PlayerRoot>()!;

    /// <summary>Whoever stands between these corners, as seen from that place, jumps aside.</summary>
    public static void Between(SceneObject place, Vector2 southWest, Vector2 northEast, Func<Vector3, Vector3> aside)
    {
        var at = place.transform.InversePoint(Hero.transform.Position);
        if (at.X > southWest.X && at.Z > southWest.Y && at.X < northEast.X && at.Z < northEast.Y)
            Jump(place.transform.Point(aside(at)), static () => { });
    }

    /// <summary>Something solid comes to rest at that place of the world, as soon as nobody stands there any more.</summary>
    public static void For(Vector3 place, Action rest)
    {
        const float near = 1.2f, away = 1.6f, inexact = 0.3f;
        var apart = (Hero.transform.Position - place) with { Y = 0 };
        if (apart.Length() > near)
        {
            rest();
            return;
        }
        var aside = apart == default ? -Vector3.UnitZ : Vector3.Normalize(apart);
        var ways = Array.ConvertAll(turns, turn => place + away * Vector3.Transform(aside, Angles.FromEuler(0, turn, 0)));
        int free = Array.FindIndex(ways, static to => NavigationWorld.FindNearest(to, out _, inexact, GroundKinds.BehindTheHero));
        Jump(ways[Math.Max(free, 0)], rest);
    }

    /// <summary>His weight has no say meanwhile. Otherwise the fall that it adds up would throw him into the air as he lands.</summary>
    static void Jump(Vector3 to, Action landed)
    {
        const float height = 0.7f, seconds = 0.5f;
        var legs = Hero.GetInChildren<MovementEngine>()!;
        legs.isKinematic = true;
        Hero.transform.TweenJump(to, height, 1, seconds).OnComplete(() =>
        {
            legs.isKinematic = false;
            landed();
        });
    }
}
