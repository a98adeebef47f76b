namespace Dunefall.Engine.Drawing;

/// <summary>Flat shapes with soft edges; sprite.glsl draws them in this order.</summary>
public enum SoftShape
{
    /// <summary>Dust, darker below.</summary>
    Puff,
    /// <summary>Fades from the middle.</summary>
    Shadow,
    Disc,
    Ring,
    Star,
    /// <summary>Sunbeams from the middle.</summary>
    Rays,
    /// <summary>A band, soft on both sides.</summary>
    Band,
    /// <summary>A square whose rim fades.</summary>
    Patch,
    /// <summary>Two sides of a round frame, meeting at the far right.</summary>
    Corner,
}
