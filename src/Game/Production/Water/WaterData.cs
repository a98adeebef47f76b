using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Production.Water;

/// <summary>How much water there is and how much there can be. The basin and the counter on the screen share this
/// record.</summary>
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
