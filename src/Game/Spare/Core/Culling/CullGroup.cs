using Dunefall.Game.Core;

namespace Dunefall.Game.Spare.Core.Culling;

/// <summary>Switches off scenery while it is out of view. Switching an object off also stops its routines, so use
/// <see cref="CullActionGroup"/> for anything that is alive.</summary>
[ExecutionOrder(Turn.Culled)]
public sealed class CullGroup : Culled
{
    /// <summary>Box relative to the object's position. It doesn't turn or scale with the object.</summary>
    public Bounds bounds;

    public override Bounds Bounds => new(bounds.Center + transform.Position, bounds.Extents);

    public override void Cull(bool state) => sceneObject.SetActive(!state);
}
