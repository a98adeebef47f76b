using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Lets a heap grow from the ground as a bar fills.</summary>
public sealed class GrowingHeap : Component
{
    public required Slider bar;

    /// <summary>Share of its full size that the heap has while the bar is empty.</summary>
    public float smallest = 0.25f;

    protected override void LateUpdate()
    {
        float size = smallest + (1 - smallest) * bar.Value;
        transform.LocalScale = new Vector3(0.5f + 0.5f * size, size, 1);
    }
}
