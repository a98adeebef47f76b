using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Mining;

/// <summary>Puts its object on top of the resource that it belongs to.</summary>
public sealed class SetOffsetFromResourceBounds : Component
{
    /// <summary>Metres above.</summary>
    public float offset;

    protected override void OnCreate()
    {
        var bounds = GetInParents<ExtractableResource>(includeInactive: true)!.GetBounds();
        transform.Position = new Vector3(bounds.Center.X, bounds.Max.Y + offset, bounds.Center.Z);
    }
}
