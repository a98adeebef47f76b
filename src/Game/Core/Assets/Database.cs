using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Assets;

/// <summary>An entry of a database: an asset, and the stand-in that replaces it until the scene ends.</summary>
public sealed class DataReference(ConfigurationAsset? asset)
{
    ConfigurationAsset? stored = asset;
    ConfigurationAsset? standIn;

    public ConfigurationAsset? Asset => standIn != null ? standIn : stored;

    public void Set(ConfigurationAsset? asset) => stored = asset;

    /// <summary>Sets the stand-in, or removes it if <paramref name="asset"/> is null. An asset of another class is
    /// refused.</summary>
    public void SetRuntimeOverride(ConfigurationAsset? asset)
    {
        if (asset == null)
            standIn = null;
        else if (asset.GetType() != stored?.GetType())
            Log.Error("The asset that should stand in is of another type, so this one stays", stored);
        else
            standIn = asset;
    }

    public static implicit operator DataReference(ConfigurationAsset? asset) => new(asset);
}

/// <summary>Lists configuration assets and finds them by their class and name.</summary>
public sealed class Database : ConfigurationAsset
{
    public List<DataReference> data = [];

    public int Count => data.Count;

    public ConfigurationAsset? this[int index]
    {
        get => data[index].Asset;
        internal set => data[index].SetRuntimeOverride(value);
    }

    public ConfigurationAsset? this[string name]
    {
        get
        {
            foreach (var entry in data)
                if (entry.Asset is { } asset && asset.name == name)
                    return asset;
            return null;
        }
    }

    protected override void OnEnable()
    {
        ClearRuntimeOverrides();
        SceneManager.Unloaded += _ => ClearRuntimeOverrides();
        foreach (var entry in data)
            entry.Asset?.Enable();
    }

    /// <summary>Returns the first asset of exactly this class, not of a derived one, or null if there is
    /// none.</summary>
    public T? Get<T>() where T : ConfigurationAsset
    {
        foreach (var entry in data)
            if (Exact<T>(entry) is { } asset)
                return asset;
        return null;
    }

    public T? Get<T>(string name) where T : ConfigurationAsset
    {
        foreach (var entry in data)
            if (Exact<T>(entry) is { } asset && asset.name == name)
                return asset;
        return null;
    }

    public List<T> GetAll<T>() where T : ConfigurationAsset
    {
        var found = new List<T>();
        foreach (var entry in data)
            if (Exact<T>(entry) is { } asset)
                found.Add(asset);
        return found;
    }

    /// <summary>Replaces the asset that has the same class and name, until the scene ends.</summary>
    public void SetRuntime<T>(T replacement) where T : ConfigurationAsset
    {
        foreach (var entry in data)
            if (Exact<T>(entry) is { } asset && asset.name == replacement.name)
                entry.SetRuntimeOverride(replacement);
    }

    internal void ClearRuntimeOverrides()
    {
        foreach (var entry in data)
            entry.SetRuntimeOverride(null);
    }

    static T? Exact<T>(DataReference entry) where T : ConfigurationAsset =>
        entry.Asset is T asset && asset.GetType() == typeof(T) ? asset : null;
}
