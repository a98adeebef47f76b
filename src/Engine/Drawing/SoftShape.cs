namespace Dunefall.Engine.Drawing;

/// Flat shapes with soft edges; sprite.glsl draws them in this order.
public enum SoftShape
{
    /// Dust, darker below.
    Puff,
    /// Fades from the middle.
    Shadow,
    Disc,
    Ring,
    Star,
    /// Sunbeams from the middle.
    Rays,
    /// A band, soft on both sides.
    Band,
    /// A square whose rim fades.
    Patch,
    /// Two sides of a round frame, meeting at the far right.
    Corner,
}
