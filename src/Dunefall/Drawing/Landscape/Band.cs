namespace Dunefall.Drawing.Landscape;

/// <summary>A ring on the ground: everything between two distances, in metres, from a point.</summary>
readonly record struct Band(Vector2 Middle, float From, float To)
{
    public Area Area => new(Middle - new Vector2(To), Middle + new Vector2(To));

    public bool Touches(Area area)
    {
        var nearest = Vector2.Clamp(Middle, area.Min, area.Max) - Middle;
        var farthest = Vector2.Max(Vector2.Abs(area.Min - Middle), Vector2.Abs(area.Max - Middle));
        return nearest.Length() < To && farthest.Length() > From;
    }
}
