using System.Numerics;

namespace Dunefall.Engine.Navigation;

/// Answers where one can walk on all surfaces of the running scene, and moves the agents. The areas are a
/// bit for each kind of ground that counts.
public static class NavigationWorld
{
    public const uint AllAreas = uint.MaxValue;

    /// The walkable point nearest to the given one, within the distance.
    public static bool FindNearest(Vector3 point, out Vector3 nearest, float distance = float.PositiveInfinity, uint areas = AllAreas)
    {
        nearest = point;
        return false;
    }

    /// Whether one can walk straight from one point to the other; if not, where one gets stuck.
    public static bool IsClear(Vector3 from, Vector3 to, out Vector3 end, uint areas = AllAreas)
    {
        end = from;
        return false;
    }

    /// Fills the path. False when there is no ground near one of the two points.
    public static bool FindPath(Vector3 from, Vector3 to, NavigationPath path, uint areas = AllAreas) => false;

    internal static void MoveAgents() { }
}
