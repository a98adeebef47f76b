using Dunefall.Game.Core;

namespace Dunefall.Game.Spare.Core.Culling;

/// <summary>Raises events when its object goes out of view or comes back. The object itself stays active.</summary>
[ExecutionOrder(Turn.Culled)]
public sealed class CullActionGroup : Culled
{
    /// <summary>Box in the object's own coordinates. The object's movement, rotation and scale move the centre of the
    /// box, but the box keeps its size.</summary>
    public Bounds bounds;

    /// <summary>Raised with true when the object goes out of view and with false when it comes back.
    /// <see cref="OnCullInverseEditorEvent"/> gets the opposite value.</summary>
    public event Action<bool>? OnCullEditorEvent;
    public event Action<bool>? OnCullInverseEditorEvent;
    public event Action<bool>? OnCull;

    public override Bounds Bounds => new(transform.Point(bounds.Center), bounds.Extents);

    public override void Cull(bool state)
    {
        OnCullEditorEvent?.Invoke(state);
        OnCullInverseEditorEvent?.Invoke(!state);
        OnCull?.Invoke(state);
    }
}
