using System.Collections.Generic;
using Dunefall.Engine.Assets;

namespace Dunefall.Game.Production.Water;

public sealed class WaterPumpConfig : ConfigurationAsset
{
    /// <summary>That much water comes every so many seconds.</summary>
    public sealed record WaterPumpLevel(float extractionTime = 2, int extractionCount = 10);

    public List<WaterPumpLevel> levels = [new()];
}
