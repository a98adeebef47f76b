using System;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Where the land is green, leaves and crickets take over from the dry wind.</summary>
public sealed class GreenAmbience : Component
{
    /// <summary>Metres from the edge of the green outwards and inwards.</summary>
    const float FirstHeard = -8;
    const float Full = 4;

    public required LocationAmbient dry;
    public required LocationAmbient green;

    protected override void Update()
    {
        float depth = AudioListener.Position is { } ear ? GreenRing.DepthAt(ear) : float.NegativeInfinity;
        float share = Math.Clamp((depth - FirstHeard) / (Full - FirstHeard), 0, 1);
        // Both together stay equally loud.
        (dry.share, green.share) = (MathF.Sqrt(1 - share), MathF.Sqrt(share));
    }
}
