using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Production.Water;

/// <summary>The amount of water that the hero carries. His bag, the basin and the screen share this record. Only the
/// bag saves the water.</summary>
public sealed class WaterData : ISharedData
{
    public int MaxWaterCount { get; private set; }
    public int CurrentWaterCount { get; private set; }

    public event Action? onLevelWaterChanged;
    public event Action? onMaxWaterChanged;

    public void AddWater(int count)
    {
        CurrentWaterCount += count;
        onLevelWaterChanged?.Invoke();
    }

    public void SetMaxWater(int count)
    {
        MaxWaterCount = count;
        onMaxWaterChanged?.Invoke();
    }

    public void Reset()
    {
        CurrentWaterCount = 0;
        onLevelWaterChanged?.Invoke();
    }
}
