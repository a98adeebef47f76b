using Dunefall.Engine.Interface;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>A lock that opens when something else in the village has reached a level, such as "Tree of Life, level
/// 3".</summary>
public sealed class CheckUpgradePanelLevel(UPEnumType type, int level = 1) : Lock
{
    public UPEnumType Type => type;

    /// <summary>The level reached so far, or −1 if there is no panel of this type.</summary>
    public int GetLevel => UpgradePanelFinder.GetPanelLevel(type);
    public UpgradePanel? UpgradePanel => UpgradePanelFinder.Find(type);

    public override string nameCondition => UpgradePanel is { IsInit: true } panel ? panel.GetLabelName(level - 1) : "";
    public override string localizationKey => "lvl";
    public override float floatValue => level;
    public override string stringValue => "lvl ";
    public override Sprite? icon => UpgradePanel is { IsInit: true } panel ? panel.GetLevelIcon(level - 1) : null;
    public override object? linkObject => UpgradePanel;

    public override void Init() { }

    protected override ConditionJson Written =>
        new() { conditionType = nameof(CheckUpgradePanelLevel), type = type.ToString(), value = level };

    protected override bool IsMet() => GetLevel >= level;
}
