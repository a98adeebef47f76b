using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Production.Fields;

/// <summary>The soil below a plant. It is darker while it is wet.</summary>
public sealed class PlantCell_Ground : Component
{
    const float ColourSteps = 8;

    public required Renderer renderer;
    public Colour dry = Colour.White;
    public Colour wet = Colour.Hex("#8C6B5A");

    /// <summary>Sets the colour of the soil, from 0 for dry to 1 for wet. The colour changes in steps, because the soil
    /// has to be drawn anew each time.</summary>
    public void SetHumidityValue(float value) =>
        renderer.tint = Colour.Lerp(dry, wet, MathF.Round(Math.Clamp(value, 0, 1) * ColourSteps) / ColourSteps);
}
