using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Core.Data;

/// <summary>Keeps pieces of data for its object, each under a name, so that the object's other components can find
/// them.</summary>
[ExecutionOrder(Turn.Data)]
public sealed class DataContainer : Component, ISaveable
{
    public sealed class SaveData
    {
        /// <summary>The stored text of each piece of data, by its name.</summary>
        public Dictionary<string, string> Records = [];

        /// <summary>Stored texts without names, as earlier versions of the game wrote them.</summary>
        public List<string> Jsons = [];
    }

    readonly OrderedDictionary<string, IData> dict = [];

    /// <summary>Writes the data to the save and reads it back. Loading replaces each piece with a new object, so leave
    /// this off if the pieces are shared with other containers.</summary>
    public bool saveData;

    /// <summary>Stores the record with the player instead of the scene, under <see cref="externalKey"/>.</summary>
    public bool externalSave;
    public string externalKey = "";

    public List<DataConfiguration> externalData = [];

    public List<IData> internalData = [];

    /// <summary>Names for the texts that an earlier version stored without them, in the same order.</summary>
    public string[] namesInOrder = [];

    public SaveableKeySource Source => externalSave ? SaveableKeySource.ExternalSave : SaveableKeySource.SceneSave;

    protected override void OnCreate()
    {
        foreach (var configuration in externalData)
            foreach (var data in configuration.SerializedData)
                dict.Add(data.Name, data);
        foreach (var data in internalData)
            dict.Add(data.Name, data);
        if (externalSave)
            this.SetKey(externalKey);
        if (saveData)
            Load();
    }

    /// <summary>Returns the data of this class, and creates it if there is none. Created data is written to the save,
    /// but not read back, so it starts afresh after loading.</summary>
    public T Ensure<T>() where T : class, IData, new()
    {
        if (!TryGetValue(out T? data))
            dict[typeof(T).Name] = data = new T();
        return data;
    }

    /// <summary>Returns the first matching piece of data. The only lookup that also finds classes derived from
    /// <typeparamref name="T"/>.</summary>
    public T? Find<T>(Predicate<T> predicate) where T : class, IData
    {
        foreach (var data in dict.Values)
            if (data is T one && predicate(one))
                return one;
        return null;
    }

    public void SetValue<T>(T value) where T : class, IData => dict[typeof(T).Name] = value;

    public bool TryGetValue<T>([NotNullWhen(true)] out T? value) where T : class, IData
    {
        value = dict.TryGetValue(typeof(T).Name, out var data) ? (T)data : null;
        return value is not null;
    }

    /// <summary>Sets <paramref name="target"/> to the container's data of this class. If there is none, leaves it as it
    /// is and returns false.</summary>
    public bool TryLinkData<T>(ref T target) where T : class, IData
    {
        if (!TryGetValue(out T? data))
            return false;
        target = data;
        return true;
    }

    public object? Save()
    {
        if (!saveData)
            return null;
        var record = new SaveData();
        foreach (var (name, data) in dict)
        {
            (data as IDataSaveEvent)?.OnSave();
            record.Records[name] = RecordJson.Write(data);
        }
        return record;
    }

    void Load()
    {
        if (!this.LoadData(out SaveData? record))
            return;
        for (int i = 0; i < record.Jsons.Count && i < namesInOrder.Length; i++)
            record.Records.TryAdd(namesInOrder[i], record.Jsons[i]);
        for (int i = 0; i < dict.Count; i++)
            if (record.Records.TryGetValue(dict.GetAt(i).Key, out string? text))
                BringBack(i, text);
    }

    void BringBack(int place, string text)
    {
        var (name, before) = dict.GetAt(place);
        try
        {
            var data = (IData)RecordJson.Read(text, before.GetType());
            dict.SetAt(place, data);
            (data as IDataSaveEvent)?.OnLoad(internalData.Find(one => one.Name == name));
        }
        catch (Exception error)
        {
            Log.Error($"The stored {name} can't be read: {error.Message}", this);
        }
    }
}
