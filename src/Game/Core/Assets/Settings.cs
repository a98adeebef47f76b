using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Assets;

/// <summary>Switches that concern the whole game. In the version for players, <see cref="isDebug"/> is off.</summary>
public sealed class Settings : ConfigurationAsset
{
    const string Path = "Core Configurations/Global Game Settings";

    static Settings? cachedInstance;

    /// <summary>Turns on the tools for developers. The other switches have an effect only while this one is
    /// on.</summary>
    public bool isDebug;
    public bool useConsole;
    public bool disableIAPPopups;
    public bool debugPurchases;

    /// <summary>Address of the page where players rate the game. If it is empty, the store's own page is
    /// used.</summary>
    public string rateUsOverrideGameUrl = "";

    /// <summary>True if purchases are granted without asking the store.</summary>
    public bool DebugIAPBuy => isDebug && debugPurchases;

    static Settings() => ProcessState.OnReset(() => cachedInstance = null);

    /// <summary>Returns the settings that the game ships with, or the defaults if there are none.</summary>
    public static Settings GetSettings()
    {
        if (cachedInstance == null)
            cachedInstance = Resources.Load<Settings>(Path) ?? new Settings();
        return cachedInstance;
    }
}
