using System.Diagnostics.CodeAnalysis;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Core.Saving;

/// <summary>Keeps a record in the scene's save for an owner that isn't a component. The owner loads the record once,
/// updates <see cref="SaveData"/> in <see cref="onSave"/>, and calls <see cref="Dispose"/> at the end. New components
/// are <see cref="ISaveable"/> instead.</summary>
public sealed class SaveHandler<T>(string saveKey) : IDisposable
{
    SaveService? saveComponents;

    public T? SaveData;

    /// <summary>Set to false to ignore whatever is stored.</summary>
    public bool needLoadSaves = true;

    /// <summary>Raised just before the record is written.</summary>
    public event Action? onSave;

    public string Key { get; private set; } = saveKey;
    public bool IsLoaded { get; private set; }

    public void SetSaveKey(string key) => Key = key;

    /// <summary>Returns false if nothing is stored. After the first call, the record is written at every
    /// save.</summary>
    public bool LoadData([NotNullWhen(true)] out T? data)
    {
        data = default;
        if (!IsLoaded && Subscribe() && needLoadSaves && saveComponents!.GetSaveData(Key, out T? stored))
        {
            SaveData = stored;
            IsLoaded = true;
        }
        if (IsLoaded)
            data = SaveData;
        return IsLoaded;
    }

    public void Dispose()
    {
        if (saveComponents is not null)
            saveComponents.onSaveCallback -= Write;
        saveComponents = null;
    }

    bool Subscribe()
    {
        if (saveComponents is null && (saveComponents = DiNodeExternal.Get<SaveService>()) is not null)
            saveComponents.onSaveCallback += Write;
        return saveComponents is not null;
    }

    void Write()
    {
        onSave?.Invoke();
        if (SaveData is not null)
            saveComponents!.SetSaveData(Key, SaveData);
    }
}
