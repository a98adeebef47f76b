using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Core.Saving;

/// <summary>Loads the scene's part of the save. At every save, it lets all components add their state before the whole
/// is written. Each game scene has one. Components don't call it, but implement <see cref="ISaveable"/>.</summary>
[ExecutionOrder(Turn.Foundations)]
public sealed class SaveService : Component
{
    /// <summary>Key for everything that the player has won in a scene and not picked up yet.</summary>
    public const string LootKey = "Loot";

    const string GlobalKey = "save_default";

    static SaveMethodConfig? saveMethodConfig;
    static SaveService? instance;

    UserData? data;

    public bool useSceneNameAsSaveKey = true;

    /// <summary>Key of this scene's part of the save, if that isn't the scene's name.</summary>
    public string saveKey = "default";

    /// <summary>Keeps the save from being changed while it is true.</summary>
    public bool LockSetSaves;

    /// <summary>Raised at every save, for the components of the scene to add their state. Each listener has to catch
    /// its own errors, because an error keeps the listeners after it from being called.</summary>
    public event Action? onSaveCallback;

    static SaveService() => ProcessState.OnReset(() => (saveMethodConfig, instance, GlobalSave) = (null, null, null));

    public static GlobalSaveConfig? GlobalSave { get; private set; }

    static SaveMethod? Method => saveMethodConfig?.saveMethod;
    static SceneSave? External => GlobalSave?.Save?.ExternalSaves;

    SceneSave? Scene => GlobalSave?.Save?.GetSceneSave(saveKey);

    /// <summary>Called once when the program starts: before the first scene, and before
    /// <see cref="User.Initialization"/>, which reads the wallet from the save.</summary>
    public static void Initialize()
    {
        GlobalSave ??= new GlobalSaveConfig();
        saveMethodConfig = RootDatabase.Get<SaveMethodConfig>();
        if (Method is null)
        {
            Log.Error("The database lacks a save method; nothing can be saved");
            return;
        }
        Log.Message("Init saves. The game reads what the player has reached.");
        saveMethodConfig!.InitSaveConfig(GlobalSave, GlobalKey);
    }

    public static void SetGlobalConfig(GlobalSaveConfig config) => GlobalSave = config;

    protected override void OnCreate()
    {
        if (useSceneNameAsSaveKey)
            saveKey = SceneManager.Active.Name;
        if (Method is not null)
        {
            saveMethodConfig!.LoadToSaveConfig(GlobalSave!, saveKey);
            SaveServicePrefs.StaticOnLoadInvoke();
        }
        instance = this;
    }

    protected override void OnStart()
    {
        data = User.GetData();
        data.onDataSaved += Save;
    }

    protected override void OnDestroy()
    {
        if (data is not null)
            data.onDataSaved -= Save;
    }

    /// <summary>Throws if the disk refuses to write.</summary>
    public void Save()
    {
        try
        {
            onSaveCallback?.Invoke();
            SaveServicePrefs.Save();
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
        if (GlobalSave?.Save is { } save)
            Method?.Save(save, saveKey);
    }

    /// <summary>Writes the save as it is, without asking the components for their state.</summary>
    public void ForceSave()
    {
        if (GlobalSave?.Save is { } save)
            Method?.ForceSave(save, saveKey);
    }

    /// <summary>Deletes the scene's progress, but keeps what the player has won there and not picked up yet.</summary>
    public void ResetGameSave()
    {
        string? loot = null;
        Scene?.FindDataInSave(LootKey, out loot);
        Method?.ResetSceneSaves(GlobalSave?.Save, saveKey);
        if (loot is not null)
            Scene?.saveDatas[LootKey] = loot;
    }

    public void ClearAllSaves() => Method?.ClearAllSaves();

    public void SetSaveData<T>(string key, T saveData)
    {
        if (!LockSetSaves && HasScene())
            Scene!.saveDatas[key] = RecordJson.Write(saveData);
    }

    /// <summary>Returns false if nothing is stored under this key, or something that can't be read as
    /// <typeparamref name="T"/>.</summary>
    public bool GetSaveData<T>(string key, [NotNullWhen(true)] out T? saveData)
    {
        saveData = default;
        return GetSaveData(key, out string? text) && TryRead(text, $"The record \"{key}\" can't be read", out saveData);
    }

    public bool GetSaveData(string key, [NotNullWhen(true)] out string? saveData)
    {
        saveData = null;
        return HasScene() && Scene!.FindDataInSave(key, out saveData);
    }

    public bool HasSceneKey(string key) => Scene?.saveDatas.ContainsKey(key) ?? false;

    public void RemoveKey(string key) => Scene?.saveDatas.Remove(key);

    public void FindKey(string key)
    {
        if (Scene?.FindDataInSave(key, out string? text) ?? false)
            Log.Message(text);
    }

    public string? GetSceneSaveVersion() => Scene?.saveVersion;

    public static void SetExternalSaveData<T>(string key, T saveData) =>
        SetExternalSaveData(key, RecordJson.Write(saveData));

    public static void SetExternalSaveData(string key, string saveData)
    {
        if (External is { } external && (instance == null || !instance.LockSetSaves))
            external.saveDatas[key] = saveData;
    }

    /// <summary>Returns false if nothing is stored under this key, or something that can't be read as
    /// <typeparamref name="T"/>.</summary>
    public static bool GetExternalSaveData<T>(string key, [NotNullWhen(true)] out T? saveData)
    {
        saveData = default;
        return GetExternalSaveData(key, out string? text)
            && TryRead(text, $"Export external json with key {key} failed", out saveData);
    }

    public static bool GetExternalSaveData(string key, [NotNullWhen(true)] out string? saveData)
    {
        saveData = null;
        return External?.FindDataInSave(key, out saveData) ?? false;
    }

    public static bool HasExternalKey(string key) => External?.saveDatas.ContainsKey(key) ?? false;

    static bool TryRead<T>(string text, string failure, [NotNullWhen(true)] out T? record)
    {
        try
        {
            record = RecordJson.Read<T>(text)!;
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"{failure}: {error.Message}");
            record = default;
            return false;
        }
    }

    bool HasScene()
    {
        if (Scene is null)
            Log.Error(
                "Scene save is null, maybe save method is null. Nothing in this scene can be saved or loaded.", this);
        return Scene is not null;
    }
}
