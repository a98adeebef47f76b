using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Player.Helpers;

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
