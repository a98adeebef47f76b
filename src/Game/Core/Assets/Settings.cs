using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Assets;

/// <summary>The switches of the whole game. Players get it with <see cref="isDebug"/> off.</summary>
public sealed class Settings : ConfigurationAsset
{
    const string Path = "Core Configurations/Global Game Settings";

    static Settings? cachedInstance;

    /// <summary>Opens everything that helps developers; the switches below it count only then.</summary>
    public bool isDebug;
    public bool useConsole;
    public bool disableIAPPopups;
    public bool debugPurchases;

    /// <summary>The page on which players rate the game, instead of the store's own.</summary>
    public string rateUsOverrideGameUrl = "";

    /// <summary>Purchases are granted without the store.</summary>
    public bool DebugIAPBuy => isDebug && debugPurchases;

    static Settings() => ProcessState.OnReset(() => cachedInstance = null);

    /// <summary>The shipped ones; a game that ships none plays with the defaults.</summary>
    public static Settings GetSettings()
    {
        if (cachedInstance == null)
            cachedInstance = Resources.Load<Settings>(Path) ?? new Settings();
        return cachedInstance;
    }
}
