using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Assets;

/// <summary>The one database through which every feature finds its configuration.</summary>
public static class RootDatabase
{
    const string Path = "Core Configurations/Root Database";

    static Database? root;

    static RootDatabase() => ProcessState.OnReset(() => root = null);

    /// <summary>Returns null if the game ships no database.</summary>
    public static Database? GetRoot()
    {
        if (root == null)
            root = Resources.Load<Database>(Path);
        return root;
    }

    /// <summary>Replaces the shipped database. Null returns to the shipped one.</summary>
    public static void SetRootDatabase(Database? database) => root = database;

    public static bool IsValid() => GetRoot() != null;

    public static T? Get<T>() where T : ConfigurationAsset => GetRoot()?.Get<T>();
    public static T? Get<T>(string name) where T : ConfigurationAsset => GetRoot()?.Get<T>(name);
    public static List<T> GetAll<T>() where T : ConfigurationAsset => GetRoot()?.GetAll<T>() ?? [];
    public static void SetRuntime<T>(T data) where T : ConfigurationAsset => GetRoot()?.SetRuntime(data);
}
