namespace Dunefall.Game.Player.Mining;

/// <summary>Places this object on top of the resource that contains it.</summary>
public sealed class SetOffsetFromResourceBounds : Component
{
    /// <summary>Metres between the top of the resource and this object.</summary>
    public float offset;

    protected override void OnCreate()
    {
        var bounds = GetInParents<ExtractableResource>(includeInactive: true)!.GetBounds();
        transform.Position = new Vector3(bounds.Center.X, bounds.Max.Y + offset, bounds.Center.Z);
    }
}
