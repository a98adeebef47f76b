using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;

namespace Dunefall.Game.Player.Movement;

/// <summary>The hero squeezes into nooks that are no way for others, such as the gap behind a house.</summary>
public static class Nook
{
    /// <summary>Metres from the hero to where a way out may begin at most, and between two places that are
    /// tried.</summary>
    const float Depth = 4;
    const float Step = 0.5f;

    /// <summary>Degrees between the directions in which a way out is looked for.</summary>
    const float Turn = 22.5f;

    /// <summary>The place nearest to the hero from which one can walk to a point, and to which no wall bars his way;
    /// null if he can't get there.</summary>
    public static Vector3? FindWayOut(Vector3 hero, Vector3 point, uint areas = NavigationWorld.AllAreas)
    {
        if (NavigationWorld.FindStart(hero, point, Step / 2, out var here, areas))
            return here;
        for (float away = Step; away <= Depth; away += Step)
            for (float angle = 0; angle < 360; angle += Turn)
            {
                var (sin, cos) = MathF.SinCos(angle * Angles.ToRadians);
                var way = new Vector3(sin, 0, cos) * away;
                if (NavigationWorld.FindStart(hero + way, point, Step / 2, out var start, areas) && IsOpen(hero, way))
                    return start;
            }
        return null;
    }

    /// <summary>No wall stands in the way.</summary>
    static bool IsOpen(Vector3 hero, Vector3 way)
    {
        var knee = hero + Vector3.UnitY / 2;
        return !PhysicsWorld.Raycast(knee, Vector3.Normalize(way), out _, way.Length(), LayerMask.Of(Layers.Wall));
    }
}
