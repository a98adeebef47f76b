namespace Dunefall.Engine.Drawing;

/// <summary>Soft: light computed once for all that stands still. Full: light and shadows in every pixel.</summary>
public enum QualityLevel
{
    Soft,
    Full,
}
