using Dunefall.Engine.Interface;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Names and pictures for the levels of a <see cref="UP_Module"/>.</summary>
public sealed class UP_ModuleInfo
{
    /// <summary>Texts for one level: on its price board, and in the popup that celebrates it.</summary>
    public sealed class UP_ModuleInfoLevel
    {
        public string upgradeTitleText = "BUILDING";

        /// <summary>Text before the new level's number in the popup.</summary>
        public string popupTitleText = "UPGRADE";

        /// <summary>Title of the popup.</summary>
        public string popupLevelText = "LVL";
        public Sprite? icon;
    }

    static readonly UP_ModuleInfoLevel plain = new();

    /// <summary>Entries in the order of the levels. The last one is also used for all later levels.</summary>
    public List<UP_ModuleInfoLevel> InfoLevels = [];

    public UP_ModuleInfoLevel GetLevel(int level) =>
        InfoLevels.Count == 0 ? plain : InfoLevels[Math.Clamp(level, 0, InfoLevels.Count - 1)];
}
