using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Replaces the dry wind with leaves and crickets where the land is green.</summary>
public sealed class GreenAmbience : Component
{
    /// <summary>Metres inside the green land at which leaves and crickets are first heard. The number is negative
    /// because that is outside.</summary>
    const float FirstHeardMetres = -8;

    /// <summary>Metres inside the green land at which only leaves and crickets are heard.</summary>
    const float FullVolumeMetres = 4;

    public required LocationAmbient dry;
    public required LocationAmbient green;

    protected override void Update()
    {
        float depth = AudioListener.Position is { } ear ? GreenRing.DepthAt(ear) : float.NegativeInfinity;
        float share = Math.Clamp((depth - FirstHeardMetres) / (FullVolumeMetres - FirstHeardMetres), 0, 1);
        // The square roots keep both sounds together at the same loudness.
        (dry.share, green.share) = (MathF.Sqrt(1 - share), MathF.Sqrt(share));
    }
}
