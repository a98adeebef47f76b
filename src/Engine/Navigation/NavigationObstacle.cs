using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Navigation;

/// Keeps agents away from where it stands, while it is enabled: a rock, a closed gate.
public sealed class NavigationObstacle : Component
{
    public Vector3 center { get; set; }
    public Vector3 size { get; set; } = Vector3.One;
}
