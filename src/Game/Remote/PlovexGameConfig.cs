namespace Dunefall.Game.Remote;

/// <summary>What can be tuned without a new version of the game. A text holds a whole table and is null or empty when
/// the numbers in the game suffice.</summary>
public sealed class PlovexGameConfig
{
    public string? playerJson;
    public string? equipmentItemJson;
    public string? toolsRecipeJson;
    public string? buildingsRecipeJson;
    public string? resourceCargosJson;
    public string? expeditionEnergy;
    public string? rewardSkipTimerJson;
    public string? expeditionsJson;
    public string? factoriesJson;
    public string? offlineEarnings;
    public string? craftTableRecipesJson;
    public string? goldChestRewardJson;
    public string? sandPresetConfigJson;
    public string? kitchenLevelsJson;
    public string? waterCollectorLevelsJson;
    public string? iapPurchasesJson;
    public string? gemsCurrencyJson;
    public string? videoSkipJson;
    public string? questsGemsGiveCountJson;
    public string? skillsJson;

    /// <summary>1 switches all purchases off.</summary>
    public int disable_IAP;

    /// <summary>Which of the base camera presets the game begins with.</summary>
    public int camera_preset;

    /// <summary>In seconds.</summary>
    public int rateus_show_popup_delay = 150;
}
