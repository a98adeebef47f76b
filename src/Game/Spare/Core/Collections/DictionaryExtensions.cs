using System.Linq;

namespace Dunefall.Game.Spare.Core.Collections;

/// <summary>Finds and removes dictionary entries whose key has been destroyed. Such a key equals null.</summary>
public static class DictionaryExtensions
{
    public static bool HasNullKeys<TKey, TValue>(this Dictionary<TKey, TValue> dictionary) where TKey : EngineObject
    {
        foreach (var key in dictionary.Keys)
            if (key == null)
                return true;
        return false;
    }

    public static void RemoveNullKeys<TKey, TValue>(this Dictionary<TKey, TValue> dictionary) where TKey : EngineObject
    {
        if (!dictionary.HasNullKeys())
            return;
        foreach (var key in dictionary.Keys.ToArray())
            if (key == null)
                dictionary.Remove(key!);
    }
}
