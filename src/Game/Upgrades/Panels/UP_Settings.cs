using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Panels;

/// How one panel differs from the others.
public sealed class UP_Settings
{
    /// For a panel that goes on where another one ended.
    public int addLevelInfo;

    /// A longer pause before the next level's price is shown.
    public float delayShowAfterUpgrade;

    /// The time runs on while the game is closed. Off only postpones it until the player looks at the game again.
    public bool updateOutOfScene = true;

    /// Levels above 0 are shown as "lvl 2 → 3" beside the name.
    public bool showLevelText = true;

    /// What a level costs fades while it is being made.
    public bool fadeSlots = true;

    /// Off for owners that have nothing to tell.
    public bool showPopup;
    public Template? popupSlot;
    public float popupDelayHide;

    /// What shows the running time stays when the player walks off.
    public bool instantCollapse = true;

    public bool disableLabelImage, disableCountPanelLockSlots;

    /// Things that change from level to level, as a kitchen's speed.
    public List<IUP_AdditionalInfo> additionalInfos = [];

    /// On the button, for each level.
    public List<string> buttonLevelNames = [], buttonLocalizationKeys = [];
    public string labelLocalizationKey = "";
}
