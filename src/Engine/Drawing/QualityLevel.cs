namespace Dunefall.Engine.Drawing;

/// <summary>Quality of light and shadows. <c>Soft</c> computes the light once for everything that stands still;
/// <c>Full</c> computes light and shadows for every pixel.</summary>
public enum QualityLevel
{
    Soft,
    Full,
}
