using Dunefall.Engine.Assets;

namespace Dunefall.Game.Production.Water;

public sealed class WaterPumpConfig : ConfigurationAsset
{
    /// <summary>How much water reaches the basin at a time, and how many seconds this takes.</summary>
    public sealed record WaterPumpLevel(float extractionTime = 2, int extractionCount = 10);

    public List<WaterPumpLevel> levels = [new()];
}
