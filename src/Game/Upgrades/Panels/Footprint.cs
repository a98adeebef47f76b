using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>The ground that belongs to a thing, also before it is built. It sits where one pays for it, before the
/// thing.</summary>
public sealed class Footprint : Component
{
    const float Margin = 0.55f;

    /// <summary>From left to right and from front to back, with its middle so far behind.</summary>
    public required Vector2 size;
    public required float distance;

    /// <summary>Somebody can stand there and work on the thing, at the left of whoever pays.</summary>
    public Vector3 HelpersPlace => transform.Point(new Vector3(-size.X / 2, 0, 0));

    public Vector3[] Corners => [Corner(-1, -1), Corner(1, -1), Corner(-1, 1), Corner(1, 1)];

    public bool Covers(Vector3 point)
    {
        var way = point - transform.Point(new Vector3(0, 0, distance));
        var reach = Vector3.Abs(transform.Direction(new Vector3(size.X, 0, size.Y))) / 2;
        return Vector3.Abs(way) is var away && away.X < reach.X + Margin && away.Z < reach.Z + Margin;
    }

    Vector3 Corner(int x, int z) => transform.Point(new Vector3(x * size.X / 2, 0, distance + z * size.Y / 2));
}
