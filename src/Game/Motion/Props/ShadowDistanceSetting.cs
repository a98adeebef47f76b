using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Motion.Props;

/// <summary>Sets how many metres from the camera the scene still has shadows.</summary>
public sealed class ShadowDistanceSetting : Component
{
    public float shadowDistance = 45;

    protected override void OnCreate() => Shadows.Distance = shadowDistance;
}
