using System.Linq;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Settings in which one upgrade panel differs from others.</summary>
public sealed class UP_Settings
{
    /// <summary>Number of levels that came before this panel's first, for a panel that continues where another one
    /// ended.</summary>
    public int addLevelInfo;

    /// <summary>Extra seconds before the price of the next level appears.</summary>
    public float delayShowAfterUpgrade;

    /// <summary>Whether the time for a level also runs while the game is closed. When off, it catches up only when the
    /// player comes back to the game's window.</summary>
    public bool updateOutOfScene = true;

    /// <summary>Whether the name is followed by the level, such as "lvl 2 → 3", from level 1 on.</summary>
    public bool showLevelText = true;

    /// <summary>Whether the price fades out while a level is being made.</summary>
    public bool fadeSlots = true;

    /// <summary>Whether a popup celebrates each new level. Off for owners that don't fill it.</summary>
    public bool showPopup;
    public Template? popupSlot;
    public float popupDelayHide;

    /// <summary>Whether the clock stays visible when the hero walks away.</summary>
    public bool instantCollapse = true;

    public bool disableLabelImage;
    public bool disableCountPanelLockSlots;

    /// <summary>Sources of the values that change with each level, such as the speed of a kitchen.</summary>
    public List<IUP_AdditionalInfo> additionalInfos = [];

    /// <summary>The values that the next level improves, as lines for the popup.</summary>
    public IEnumerable<IUpgradePanelHolder.PopupSlot> Gains =>
        from owner in additionalInfos
        from info in owner.InitAdditionalInfos()
        let now = info.onGetCurrentValue!()
        let next = info.onGetNextValue!()
        where now != next
        select new IUpgradePanelHolder.PopupSlot { icon = info.icon, oldValue = now, newValue = next };

    /// <summary>Text on the pay button for each level. The last one is also used for all later levels.</summary>
    public List<string> buttonLevelNames = [];

    /// <summary>Translation keys for <see cref="buttonLevelNames"/>.</summary>
    public List<string> buttonLocalizationKeys = [];
    public string labelLocalizationKey = "";
}
