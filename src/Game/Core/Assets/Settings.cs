using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Assets;

/// The switches of the whole game. Players get it with <see cref="isDebug"/> off.
public sealed class Settings : ConfigurationAsset
{
    const string Path = "Core Configurations/Global Game Settings";

    static Settings? cachedInstance;

    /// Opens everything that helps developers; the switches below it count only then.
    public bool isDebug;
    public bool useConsole;
    public bool disableIAPPopups;
    public bool debugPurchases;

    /// The page on which players rate the game, instead of the store's own.
    public string rateUsOverrideGameUrl = "";

    /// Purchases are granted without the store.
    public bool DebugIAPBuy => isDebug && debugPurchases;

    static Settings() => ProcessState.OnReset(() => cachedInstance = null);

    /// The shipped ones; a game that ships none plays with the defaults.
    public static Settings GetSettings()
    {
        if (cachedInstance == null)
            cachedInstance = Resources.Load<Settings>(Path) ?? new Settings();
        return cachedInstance;
    }
}
