using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Props;

/// <summary>Sets how far the shadows of its scene reach.</summary>
public sealed class ShadowDistanceSetting : Component
{
    public float shadowDistance = 45;

    protected override void OnCreate() => Shadows.Distance = shadowDistance;
}
