using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Assets;

/// <summary>Things that rules fetch by name from the database:
/// <c>RootDatabase.Get&lt;ObjectDictionaryAsset&gt;()!["tutorial_arrow_3D"]</c></summary>
public abstract class KeyedAssets<T> : ConfigurationAsset
{
    public ListBackedDictionary<string, T> dictionary = [];

    /// <summary>Throws when nothing has that name.</summary>
    public T this[string key]
    {
        get => dictionary[key];
        set => dictionary[key] = value;
    }
}

public sealed class ObjectDictionaryAsset : KeyedAssets<Template>;

/// <summary>Objects with a particle effect on them.</summary>
public sealed class ParticleDictionaryAsset : KeyedAssets<Template>;

public sealed class SpriteDictionaryAsset : KeyedAssets<Sprite>;
