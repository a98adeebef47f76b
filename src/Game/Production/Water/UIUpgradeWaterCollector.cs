using System.Globalization;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Production.Water;

/// <summary>Shows how much water the basin can hold now and at its next level.</summary>
public sealed class UIUpgradeWaterCollector : Component
{
    public required WaterCollector waterCollector;
    public required Label oldValue;
    public required Label newValue;

    protected override void OnEnable()
    {
        waterCollector.OnAddWater += Refresh;
        waterCollector.OnLevelUp += Refresh;
        Refresh();
    }

    protected override void OnDisable()
    {
        waterCollector.OnAddWater -= Refresh;
        waterCollector.OnLevelUp -= Refresh;
    }

    void Refresh(int count) => Refresh();

    void Refresh()
    {
        oldValue.text = waterCollector.GetCurrentLevelLimit().ToString(CultureInfo.InvariantCulture);
        newValue.text = waterCollector.GetNextLevelLimit().ToString(CultureInfo.InvariantCulture);
    }
}
