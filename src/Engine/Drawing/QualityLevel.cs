namespace Dunefall.Engine.Drawing;

/// Soft: light computed once for all that stands still. Full: light and shadows in every pixel.
public enum QualityLevel
{
    Soft,
    Full,
}
