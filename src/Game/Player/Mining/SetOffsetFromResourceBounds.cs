using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Mining;

/// Puts its object on top of the resource that it belongs to.
public sealed class SetOffsetFromResourceBounds : Component
{
    /// Metres above.
    public float offset;

    protected override void OnCreate()
    {
        var bounds = GetInParents<ExtractableResource>(includeInactive: true)!.GetBounds();
        transform.Position = new Vector3(bounds.Center.X, bounds.Max.Y + offset, bounds.Center.Z);
    }
}
