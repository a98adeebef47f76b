namespace Dunefall.Engine.Drawing;

/// <summary>Paths, clearings and mounds that one piece of a scene adds to the ground, for scenes that are put together
/// from pieces. Positions are relative to its object.</summary>
public sealed class GroundPatch : Listed<GroundPatch>
{
    public List<Strip> paths = [];
    public List<Strip> clearings = [];
    public List<(Strip place, float height)> mounds = [];

    internal void AddTo(Ground ground)
    {
        foreach (var path in paths)
            ground.paths.Add(Placed(path));
        if (ground.dunes is not { } dunes)
            return;
        foreach (var clearing in clearings)
            dunes.clearings.Add(Placed(clearing));
        foreach (var (place, height) in mounds)
            dunes.mounds.Add((Placed(place), height));
    }

    Strip Placed(Strip strip) => new(Placed(strip.From), Placed(strip.To), strip.Radius);

    Vector2 Placed(Vector2 point)
    {
        var world = transform.Point(new Vector3(point.X, 0, point.Y));
        return new Vector2(world.X, world.Z);
    }
}
