namespace Dunefall.Game.Upgrades.Panels;

/// <summary>The ground that a building takes up, known even before it is built. The component sits in front of the
/// building, where the player pays.</summary>
public sealed class Footprint : Component
{
    /// <summary>Metres round the ground that still count as part of it.</summary>
    const float Margin = 0.55f;

    /// <summary>Width and depth in metres.</summary>
    public required Vector2 size;

    /// <summary>Metres from the place where the player pays to the middle of the ground.</summary>
    public required float distance;

    /// <summary>Where a villager stands to work on the building: to the left of the place where the player
    /// pays.</summary>
    public Vector3 HelpersPlace => transform.Point(new Vector3(-size.X / 2, 0, 0));

    public Vector3[] Corners => [Corner(-1, -1), Corner(1, -1), Corner(-1, 1), Corner(1, 1)];

    public bool Covers(Vector3 point)
    {
        var away = Vector3.Abs(transform.InversePoint(point) - new Vector3(0, 0, distance));
        return away.X < size.X / 2 + Margin && away.Z < size.Y / 2 + Margin;
    }

    Vector3 Corner(int x, int z) => transform.Point(new Vector3(x * size.X / 2, 0, distance + z * size.Y / 2));
}
