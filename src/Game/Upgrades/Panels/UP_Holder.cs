namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Owner of one panel of an <see cref="UpgradePanelModule"/>.</summary>
public sealed class UP_Holder(UP_Module module) : IUpgradePanelHolder
{
    public UpgradePanel UpgradePanel => module.panel;

    public List<UpgradePanel.LevelInfo> GetLevelsInfo()
    {
        var texts = module.info.GetLevel(UpgradePanel.CurrentLevel);
        return module.recipe.GetLevelsInfo(texts.upgradeTitleText, texts.icon);
    }

    public IUpgradePanelHolder.PopupInfo GetPopupInfo()
    {
        var texts = module.info.GetLevel(UpgradePanel.CurrentLevel);
        var news = module.recipe.GetPopupInfo(UpgradePanel.CurrentLevel, texts.popupLevelText,
            texts.popupTitleText, texts.icon);
        news.popupSlots.AddRange(UpgradePanel.Settings.Gains);
        return news;
    }

    public void OnUpgrade()
    {
        module.Grow(isLoad: false);
        module.recipe.OnRecipeActions(UpgradePanel.sceneObject, UpgradePanel.CurrentLevel - 1);
    }
}
