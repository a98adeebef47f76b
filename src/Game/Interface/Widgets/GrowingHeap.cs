using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// Rises from the ground as a bar fills.
public sealed class GrowingHeap : Component
{
    public required Slider bar;

    /// Of its full size, before anything is done.
    public float smallest = 0.25f;

    protected override void LateUpdate()
    {
        float size = smallest + (1 - smallest) * bar.Value;
        transform.LocalScale = new Vector3(0.5f + 0.5f * size, size, 1);
    }
}
