using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface.Layout;

/// <summary>Lets a child of a <see cref="VerticalLayout"/> slide when it gets another place, so that the player's eyes
/// can follow it. A child that appears is in its place at once.</summary>
public sealed class SlidesToPlace : Component
{
    const float Seconds = 0.16f;

    float? height;
    float speed;

    protected override void OnEnable() => (height, speed) = (null, 0);

    /// <summary>Returns the child's height in this frame, on its way to the height of its place.</summary>
    internal float GoTo(float place) => (height =
        height is { } now ? Smooth.Damp(now, place, ref speed, Seconds, GameTime.unscaledDeltaTime) : place).Value;
}
