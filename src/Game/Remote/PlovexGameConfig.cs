namespace Dunefall.Game.Remote;

/// <summary>Everything that can be tuned without a new version of the game. Each text contains a whole table. If it is
/// null or empty, the game uses its own numbers.</summary>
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

    /// <summary>Switches off all purchases if it is 1. <see cref="IsShopClosed"/> tells that.</summary>
    public int disable_IAP;

    /// <summary>Index of the camera preset with which the game begins.</summary>
    public int camera_preset;

    /// <summary>Seconds of play before the player is asked to rate the game.</summary>
    public int rateus_show_popup_delay = 150;

    /// <summary>True if the game sells nothing, neither for money nor for gems.</summary>
    public bool IsShopClosed => disable_IAP == 1;
}
