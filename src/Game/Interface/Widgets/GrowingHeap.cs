using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Rises from the ground as a bar fills.</summary>
public sealed class GrowingHeap : Component
{
    public required Slider bar;

    /// <summary>Of its full size, before anything is done.</summary>
    public float smallest = 0.25f;

    protected override void LateUpdate()
    {
        float size = smallest + (1 - smallest) * bar.Value;
        transform.LocalScale = new Vector3(0.5f + 0.5f * size, size, 1);
    }
}
