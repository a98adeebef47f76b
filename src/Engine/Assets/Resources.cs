using Dunefall.Engine.Running;

namespace Dunefall.Engine.Assets;

/// <summary>Finds configuration assets and templates by their path. The content registers them, and each
/// is made when it is first used.</summary>
public static class Resources
{
    static readonly Dictionary<string, Func<object>> makers = [];
    static readonly Dictionary<string, object> made = [];

    static Resources() => ProcessState.OnReset(() =>
    {
        makers.Clear();
        made.Clear();
    });

    public static void Register(string path, Func<object> make)
    {
        makers[path] = make;
        made.Remove(path);
    }

    /// <summary>Returns null if nothing of this class is registered at the path.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (!made.TryGetValue(path, out var thing))
        {
            if (!makers.TryGetValue(path, out var make))
                return null;
            made[path] = thing = make();
            (thing as ConfigurationAsset)?.Enable();
        }
        return thing as T;
    }
}
