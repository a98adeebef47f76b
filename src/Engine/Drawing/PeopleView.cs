using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// Shows a person, moved by the animator on its object or above.
public sealed class PeopleView : Renderer
{
    public string model = "hero";

    public PeopleView() => isStatic = false;

    /// Roomy enough for every gesture.
    public override Bounds Bounds => new Bounds(new Vector3(0, 1.1f, 0), new Vector3(1, 1.2f, 1)).Transform(transform.LocalToWorld);
}
