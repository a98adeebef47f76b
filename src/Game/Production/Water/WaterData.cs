using System;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Production.Water;

/// <summary>The water that the hero carries, as his bag, the basin and the screen know it together. Containers that
/// list it don't save it: the bag does.</summary>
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
