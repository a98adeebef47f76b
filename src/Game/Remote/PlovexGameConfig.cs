namespace Dunefall.Game.Remote;

/// <summary>What can be tuned without a new version of the game. A text holds a whole table and is null or empty when the
/// numbers in the game suffice.</summary>
public sealed class PlovexGameConfig
{
    public string? playerJson, equipmentItemJson, toolsRecipeJson, buildingsRecipeJson, resourceCargosJson, expeditionEnergy;
    public string? rewardSkipTimerJson, expeditionsJson, factoriesJson, offlineEarnings, craftTableRecipesJson, goldChestRewardJson;
    public string? sandPresetConfigJson, kitchenLevelsJson, waterCollectorLevelsJson, iapPurchasesJson, gemsCurrencyJson, videoSkipJson;
    public string? questsGemsGiveCountJson, skillsJson;

    /// <summary>1 switches all purchases off.</summary>
    public int disable_IAP;

    /// <summary>Which of the base camera presets the game begins with.</summary>
    public int camera_preset;

    /// <summary>In seconds.</summary>
    public int rateus_show_popup_delay = 150;
}
