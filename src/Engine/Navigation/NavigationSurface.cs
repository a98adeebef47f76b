using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Navigation;

/// Ground on which agents find their way: an upright box round the object, in which floors can be walked on
/// wherever nothing solid stands. It surveys itself when an agent first needs it.
public sealed class NavigationSurface : Component
{
    /// The middle of the box, seen from the object; turning and scale don't count.
    public Vector3 center { get; set; }
    public Vector3 size { get; set; } = new(100, 20, 100);

    /// Only colliders on the object and below are looked at.
    public bool onlyChildren { get; set; }
    public LayerMask floors { get; set; } = LayerMask.Of(Layers.Floor);

    /// What stands in the way; resources and gates do so by a <see cref="NavigationObstacle"/>.
    public LayerMask walls { get; set; } = LayerMask.Of(Layers.Default, Layers.Wall, Layers.Building, Layers.RisingWall);

    /// The kind of its ground, from 0 to 31, where no <see cref="NavigationModifier"/> says otherwise.
    public int area { get; set; }

    /// Surveys the ground anew, as it is at this moment.
    public void Build() { }
}
