using System;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Culling;

/// <summary>Tells when it goes out of view and comes back, and goes on living.</summary>
[ExecutionOrder(Turn.Culled)]
public sealed class CullActionGroup : Culled
{
    /// <summary>Its middle moves, turns and grows with the object; its size stays.</summary>
    public Bounds bounds;

    /// <summary>True when it goes out of view; the inverse gets true when it comes back.</summary>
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
