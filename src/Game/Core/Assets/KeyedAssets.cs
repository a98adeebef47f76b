using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Assets;

/// <summary>Assets that the game fetches from the database by a key, for example
/// <c>RootDatabase.Get&lt;ObjectDictionaryAsset&gt;()!["tutorial_arrow_3D"]</c>.</summary>
public abstract class KeyedAssets<T> : ConfigurationAsset
{
    public ListBackedDictionary<string, T> dictionary = [];

    /// <summary>Returns the asset with this key. Throws if there is none.</summary>
    public T this[string key]
    {
        get => dictionary[key];
        set => dictionary[key] = value;
    }
}

public sealed class ObjectDictionaryAsset : KeyedAssets<Template>;

/// <summary>Templates of objects that carry a particle effect.</summary>
public sealed class ParticleDictionaryAsset : KeyedAssets<Template>;
