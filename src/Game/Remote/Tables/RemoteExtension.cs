using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Assets;

namespace Dunefall.Game.Remote.Tables;

/// <summary>Helpers for settings that a table can replace.</summary>
public static class RemoteExtension
{
    /// <summary>Reads the remote settings. If there are none or they can't be read, reads the local ones.</summary>
    public static JsonNode? LoadNode(string localConfigs, string? remoteConfigs, bool forceUseLocal)
    {
        try
        {
            return DocumentJson.Read(forceUseLocal ? localConfigs : remoteConfigs ?? "");
        }
        catch (JsonException error)
        {
            Log.Warning("Json file can't be loaded => loaded debug: " + error.Message);
            return DocumentJson.Read(localConfigs);
        }
    }

    /// <summary>Copies a shared asset, so that the copy can be changed by itself. It keeps its name, by which tables
    /// find it.</summary>
    public static T CreateInstance<T>(T origin) where T : EngineObject => origin.CopyAsset();

    /// <summary>Adds a value. If the key is already used, keeps the first value and logs an error.</summary>
    public static void AddOrIgnore<T>(Dictionary<string, T> dictionary, string key, T value)
    {
        if (!dictionary.TryAdd(key, value))
            Log.Error("There is a second " + key + ", which is ignored");
    }

    /// <summary>Returns true if several components have the same key, and logs each of them.</summary>
    public static bool HasDuplicates<T>(T[] components, Func<T, string> keyOf) where T : Component
    {
        var shared = components.GroupBy(keyOf).Where(static group => group.Count() > 1).ToList();
        foreach (var group in shared)
            foreach (var one in group)
                Log.Error("The key is used twice: " + group.Key, one.sceneObject);
        return shared.Count > 0;
    }
}
