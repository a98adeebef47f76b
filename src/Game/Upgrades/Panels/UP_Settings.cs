using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>How one panel differs from the others.</summary>
public sealed class UP_Settings
{
    /// <summary>For a panel that goes on where another one ended.</summary>
    public int addLevelInfo;

    /// <summary>A longer pause before the next level's price is shown.</summary>
    public float delayShowAfterUpgrade;

    /// <summary>The time runs on while the game is closed. Off only postpones it until the player looks at the game
    /// again.</summary>
    public bool updateOutOfScene = true;

    /// <summary>Levels above 0 are shown as "lvl 2 → 3" beside the name.</summary>
    public bool showLevelText = true;

    /// <summary>What a level costs fades while it is being made.</summary>
    public bool fadeSlots = true;

    /// <summary>Off for owners that have nothing to tell.</summary>
    public bool showPopup;
    public Template? popupSlot;
    public float popupDelayHide;

    /// <summary>What shows the running time stays when the player walks off.</summary>
    public bool instantCollapse = true;

    public bool disableLabelImage;
    public bool disableCountPanelLockSlots;

    /// <summary>Things that change from level to level, as a kitchen's speed.</summary>
    public List<IUP_AdditionalInfo> additionalInfos = [];

    /// <summary>On the button, for each level.</summary>
    public List<string> buttonLevelNames = [];
    public List<string> buttonLocalizationKeys = [];
    public string labelLocalizationKey = "";
}
