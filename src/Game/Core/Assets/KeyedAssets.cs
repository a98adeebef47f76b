using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Assets;

/// Things that rules fetch by name from the database: <c>RootDatabase.Get&lt;ObjectDictionaryAsset&gt;()!["tutorial_arrow_3D"]</c>
public abstract class KeyedAssets<T> : ConfigurationAsset
{
    public ListBackedDictionary<string, T> dictionary = [];

    /// Throws when nothing has that name.
    public T this[string key]
    {
        get => dictionary[key];
        set => dictionary[key] = value;
    }
}

public sealed class ObjectDictionaryAsset : KeyedAssets<Template>;

/// Objects with a particle effect on them.
public sealed class ParticleDictionaryAsset : KeyedAssets<Template>;

public sealed class SpriteDictionaryAsset : KeyedAssets<Sprite>;
