namespace Dunefall.Engine.Drawing;

/// <summary>Flat shapes with soft edges. The shader sprite.glsl relies on this order.</summary>
public enum SoftShape
{
    /// <summary>A puff of dust that is darker at the bottom.</summary>
    Puff,
    /// <summary>A disc that fades from its middle.</summary>
    Shadow,
    Disc,
    Ring,
    Star,
    /// <summary>Sunbeams that start in the middle.</summary>
    Rays,
    /// <summary>A band that fades on both sides.</summary>
    Band,
    /// <summary>A square with a fading edge.</summary>
    Patch,
    /// <summary>Two sides of a frame that meet in a round corner at the far right.</summary>
    Corner,
}
