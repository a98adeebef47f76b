using Dunefall.Engine.Interface;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Lists the values that the next level of a building changes, such as its speed.</summary>
public interface IUP_AdditionalInfo
{
    public sealed class AdditionalInfo
    {
        /// <summary>Identifies the row that shows this value.</summary>
        public string uniqueKey = "unique key";
        public Sprite? icon;
        public string label = "";
        public string labelLocalizationKey = "";
        public Func<int>? onGetCurrentValue;
        public Func<int>? onGetNextValue;

        /// <summary>Creates the row "max:", for the largest amount that fits or can be made.</summary>
        public static AdditionalInfo Max(string key, Sprite? icon, Func<int> now, Func<int> next) =>
            new()
            {
                uniqueKey = key, icon = icon, label = "max:", labelLocalizationKey = "upgrade_panel_info_max",
                onGetCurrentValue = now, onGetNextValue = next,
            };
    }

    List<AdditionalInfo> InitAdditionalInfos();
}
