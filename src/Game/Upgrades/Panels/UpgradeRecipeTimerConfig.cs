using System;
using Dunefall.Engine.Assets;

namespace Dunefall.Game.Upgrades.Panels;

/// How much waiting one skip saves.
public sealed class UpgradeRecipeTimerConfig : ConfigurationAsset
{
    public bool useOrderCraft;

    /// Off: every skip takes all that is left.
    public bool overrideSkipValue;
    public float hour, min, sec;
    public float vipHour, vipMin, vipSec;

    public bool UseOrderCraft => useOrderCraft;

    /// In seconds; −1 for all that is left.
    public float CalculateTimer() => Seconds(hour, min, sec);
    public float CalculateTimerVIP() => Seconds(vipHour, vipMin, vipSec);

    float Seconds(float hour, float min, float sec) => overrideSkipValue ? MathF.Max(hour, 0) * 3600 + MathF.Max(min, 0) * 60 + sec : -1;
}
