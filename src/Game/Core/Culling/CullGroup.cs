using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Culling;

/// <summary>Scenery that is switched off while it is out of view. What is switched off forgets its last changes and its
/// routines: for anything that lives take <see cref="CullActionGroup"/>.</summary>
[ExecutionOrder(Turn.Culled)]
public sealed class CullGroup : Culled
{
    /// <summary>Its middle is seen from the object's place; it neither turns nor grows with it.</summary>
    public Bounds bounds;

    public override Bounds Bounds => new(bounds.Center + transform.Position, bounds.Extents);

    public override void Cull(bool state) => sceneObject.SetActive(!state);
}
