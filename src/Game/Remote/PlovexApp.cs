namespace Dunefall.Game.Remote;

/// <summary>Starts the online services before the first scene.</summary>
public static class PlovexApp
{
    public static bool purchasesEnabled = true;
    public static bool notificationsEnabled;

    public static void init()
    {
        var config = new PlovexConfig();
        SettingsFile.Read("services.json", config);
        Plovex.init(config);
    }
}
