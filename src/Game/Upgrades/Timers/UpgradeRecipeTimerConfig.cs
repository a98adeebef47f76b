using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Upgrades.Timers;

/// <summary>Settings for how much waiting time one skip saves, for a film and with the VIP pack.</summary>
public sealed class UpgradeRecipeTimerConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    public bool useOrderCraft;

    /// <summary>Whether a skip saves the time below. When off, every skip takes off all the remaining time.</summary>
    public bool overrideSkipValue;
    public float hour;
    public float min;
    public float sec;
    public float vipHour;
    public float vipMin;
    public float vipSec;

    public bool UseOrderCraft => useOrderCraft;

    /// <summary>Returns the seconds that a film saves, or −1 for all the remaining time.</summary>
    public float CalculateTimer() => Seconds(hour, min, sec);

    /// <summary>Returns the seconds that a skip with the VIP pack saves, or −1 for all the remaining time.</summary>
    public float CalculateTimerVIP() => Seconds(vipHour, vipMin, vipSec);

    public void Import(TableData.Row row)
    {
        overrideSkipValue = row.TryGetValue("Override Skip Value", overrideSkipValue);
        useOrderCraft = row.TryGetValue("Use Order Craft", useOrderCraft);
        hour = row.TryGetValue("Hour", hour);
        min = row.TryGetValue("Min", min);
        sec = row.TryGetValue("Sec", sec);
        vipHour = row.TryGetValue("Vip Hour", vipHour);
        vipMin = row.TryGetValue("Vip Min", vipMin);
        vipSec = row.TryGetValue("Vip Sec", vipSec);
    }

    public TableData.Row Export() => new(name,
        ("Override Skip Value", overrideSkipValue), ("Use Order Craft", useOrderCraft), ("Hour", hour), ("Min", min),
        ("Sec", sec), ("Vip Hour", vipHour), ("Vip Min", vipMin), ("Vip Sec", vipSec));

    float Seconds(float hour, float min, float sec) =>
        overrideSkipValue ? MathF.Max(hour, 0) * 3600 + MathF.Max(min, 0) * 60 + sec : -1;
}
