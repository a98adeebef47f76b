using Dunefall.Engine.Drawing;
using Dunefall.Game.Core;

namespace Dunefall.Game.Spare.Core.Culling;

/// <summary>Like <see cref="CullGroup"/>, but takes its size from everything visible of the object. Only for scenery
/// that doesn't move, because the size is measured once.</summary>
[ExecutionOrder(Turn.Culled)]
public sealed class RendererCullGroup : Culled
{
    Bounds bounds;

    public override Bounds Bounds => bounds;

    protected override void OnCreate()
    {
        base.OnCreate();
        CaclulateBounds(GetAllInChildren<Renderer>());
    }

    /// <summary>Sets the box to surround all these renderers. Without any, it stays as it is.</summary>
    public void CaclulateBounds(IReadOnlyList<Renderer>? renderers)
    {
        if (renderers is not { Count: > 0 })
            return;
        bounds = renderers[0].Bounds;
        for (int i = 1; i < renderers.Count; i++)
            bounds = bounds.Encapsulate(renderers[i].Bounds);
    }

    public override void Cull(bool state) => sceneObject.SetActive(!state);
}
