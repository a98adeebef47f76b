using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Timers;

/// Makes every level of its panel wait for the level's time.
public sealed class UP_Timer : Component
{
    public required ProcessTimer ProcessTimer;
    public required UpgradePanel upgradePanel;

    float Time => upgradePanel.CurrentLevelInfo?.timer ?? 0;

    protected override void OnCreate()
    {
        OfferSkip();
        ProcessTimer.onStartTimer += (remaining, _) =>
        {
            OfferSkip();
            if (remaining > 0)
                upgradePanel.TimerState();
        };
        upgradePanel.conditionUpgrade = IsDone;
        upgradePanel.onUpgradeEndAction += () => upgradePanel.conditionUpgrade = IsDone;
        // What goes on after loading isn't started anew.
        upgradePanel.OnLoad += () => upgradePanel.onUpgradeStartAction += () => ProcessTimer.StartTimer(Time, Time, isLoad: false);
    }

    public bool IsDone() => Time == 0 || ProcessTimer.IsDone();

    void OfferSkip() => ProcessTimer.AdPlacementKey = UP_ADTags.GetRewardPlacement(upgradePanel.UPType);
}
