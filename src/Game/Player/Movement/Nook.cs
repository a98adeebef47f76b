using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;

namespace Dunefall.Game.Player.Movement;

/// <summary>Leads the hero out of nooks into which only he squeezes, such as the gap behind a house. No path begins
/// there.</summary>
public static class Nook
{
    /// <summary>Greatest distance from the hero at which a way out is looked for.</summary>
    const float DepthMetres = 4;

    /// <summary>Distance between two rings of places around the hero that are tried as the beginning of a way
    /// out.</summary>
    const float StepMetres = 0.5f;

    /// <summary>Angle between the directions in which a way out is looked for.</summary>
    const float TurnDegrees = 22.5f;

    /// <summary>Returns the place nearest to the hero from which a path leads to `point` and to which no wall bars his
    /// way, or null if there is none.</summary>
    public static Vector3? FindWayOut(Vector3 hero, Vector3 point, uint areas = NavigationWorld.AllAreas)
    {
        if (NavigationWorld.FindStart(hero, point, StepMetres / 2, out var here, areas))
            return here;
        for (float away = StepMetres; away <= DepthMetres; away += StepMetres)
            for (float angle = 0; angle < 360; angle += TurnDegrees)
            {
                var (sin, cos) = MathF.SinCos(angle * Angles.ToRadians);
                var way = new Vector3(sin, 0, cos) * away;
                if (NavigationWorld.FindStart(hero + way, point, StepMetres / 2, out var start, areas)
                    && IsOpen(hero, way))
                    return start;
            }
        return null;
    }

    /// <summary>Returns whether no wall stands between the hero and a place. `way` leads from him to it.</summary>
    static bool IsOpen(Vector3 hero, Vector3 way)
    {
        var knee = hero + Vector3.UnitY / 2;
        return !PhysicsWorld.Raycast(knee, Vector3.Normalize(way), out _, way.Length(), LayerMask.Of(Layers.Wall));
    }
}
