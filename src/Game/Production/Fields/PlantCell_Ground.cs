using System;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Production.Fields;

/// <summary>The soil under a plant, which is dark while it is wet.</summary>
public sealed class PlantCell_Ground : Component
{
    const float Steps = 8;

    public required Renderer renderer;
    public Colour dry = Colour.White;
    public Colour wet = Colour.Hex("#8C6B5A");

    /// <summary>In steps, since soil that changes is painted anew.</summary>
    public void SetHumidityValue(float value) =>
        renderer.tint = Colour.Lerp(dry, wet, MathF.Round(Math.Clamp(value, 0, 1) * Steps) / Steps);
}
