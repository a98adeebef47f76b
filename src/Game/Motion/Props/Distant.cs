using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Motion.Props;

/// <summary>Keeps an object from looking larger than it would at a certain distance, however close it comes to the
/// camera. A bird that crosses a close view doesn't fill it.</summary>
public sealed class Distant : Component
{
    /// <summary>Metres at which the object reaches its largest size on the screen.</summary>
    public float distance = 15;

    protected override void LateUpdate()
    {
        if (Camera.Main is { } eye)
            transform.LocalScale =
                new Vector3(Math.Min(1, Vector3.Distance(transform.Position, eye.transform.Position) / distance));
    }
}
