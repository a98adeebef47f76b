/*
 * Keeps one GameSave for each level number as JSON text in Preferences. OnCreate reads it or
 * starts a new one, then subscribes SaveData to the user data's save event, so the level is
 * written along with it. SaveData collects the state of the objects in resolvedComponents; loading
 * goes the other way and finds the object of each record by its key. An object must therefore be
 * in that list before its record is loaded, and have the same key as when it was saved.
 */
using System.Linq;
using System.Text.Json;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Spare.Core.Saving.ByLevel;

/// <summary>Saves the objects of each level separately from the rest of the game, in one text for each level
/// number.</summary>
[ExecutionOrder(Turn.Session)]
public sealed class SaveComponentsResolver : Component
{
    /// <summary>An object and the key under which it is saved.</summary>
    public sealed record ResolvedSaveComponent(string uniqueKey, Component savedComponent, bool addedRuntime = false);

    GameSave? currentSave;
    ILevelInfo? levelInfo;

    public List<ResolvedSaveComponent> resolvedComponents = [];

    /// <summary>Saves the loaded state again instead of asking the objects for their present state.</summary>
    public bool overrideSaves;

    /// <summary>
    /// Read and SaveData share this key, so scene number 3 is kept under "Save Data_3". It needs
    /// levelInfo, which OnCreate sets first.
    /// </summary>
    string Key => $"Save Data_{levelInfo!.currentSceneNumber}";

    protected override void OnCreate()
    {
        // Without a valid level, currentSave stays null and nothing is subscribed. IsNewSave then
        // returns true, and loading finds no records.
        if (!DiNodeExternal.TryGet(out levelInfo) || !levelInfo.sceneValid)
            return;
        currentSave = Read() ?? new GameSave { newSave = true, saveStage = levelInfo.currentSceneNumber };
        User.GetData().onDataSaved += SaveData;
    }

    protected override void OnDestroy() => User.GetData().onDataSaved -= SaveData;

    public bool IsNewSave() => currentSave?.newSave ?? true;

    public void SaveData()
    {
        // OrderBy is stable, so objects with equal save order stay in the order of
        // resolvedComponents.
        if (!overrideSaves)
            currentSave!.saveDatas = [.. GetAllResolvedObjects().OrderBy(static one => Saved(one).GetSaveOrder())
                .Select(static one => new GameSave.JsonSaveData
                {
                    key = one.uniqueKey, data = Saved(one).Save(), addedRuntime = one.addedRuntime
                })];
        currentSave!.newSave = false;
        Preferences.Set(Key, RecordJson.Write(currentSave));
    }

    /// <summary>Restores only the objects that the scene contained from the start.</summary>
    public void LoadDataToComponents()
    {
        foreach (var record in currentSave?.saveDatas ?? [])
            if (!record.addedRuntime)
                Load(record);
    }

    public void LoadDataToComponent(string key)
    {
        if (currentSave?.saveDatas.Find(one => one.key == key) is { } record)
            Load(record);
    }

    /// <summary>Adds an object that was created while the level is being played, and restores its saved state at
    /// once.</summary>
    public void RegisterSaveComponent(string uniqueKey, ISaveComponent saveObject)
    {
        var component = saveObject.GetComponent();
        // A component is listed once, compared by reference. Without a key it gets one from its
        // name and the present count: a "Crate" added to three others becomes "Crate_3".
        if (!resolvedComponents.Exists(one => ReferenceEquals(one.savedComponent, component)))
            resolvedComponents.Add(new ResolvedSaveComponent(
                string.IsNullOrEmpty(uniqueKey)
                    ? $"{component.sceneObject.name}_{resolvedComponents.Count}"
                    : uniqueKey,
                component, addedRuntime: true));
        LoadDataToComponent(uniqueKey);
    }

    public ISaveComponent? GetResolvedComponent(string uniqueKey) =>
        resolvedComponents.Find(one => one.uniqueKey == uniqueKey)?.savedComponent as ISaveComponent;

    public List<ResolvedSaveComponent> GetAllResolvedObjects() =>
        resolvedComponents.FindAll(static one => one.savedComponent != null);

    public void ClearNullComponents() => resolvedComponents.RemoveAll(static one => one.savedComponent == null);

    GameSave? Read()
    {
        if (!Preferences.Has(Key))
            return null;
        // Text that isn't valid JSON counts as no save: the null makes OnCreate start a new
        // GameSave.
        try
        {
            return RecordJson.Read<GameSave>(Preferences.GetText(Key));
        }
        catch (JsonException error)
        {
            Log.Error($"\"{Key}\" can't be read: {error.Message}", this);
            return null;
        }
    }

    void Load(GameSave.JsonSaveData record)
    {
        // A failure, even a missing object, ends here as a warning, so LoadDataToComponents goes
        // on to the remaining records.
        try
        {
            var target = GetResolvedComponent(record.key) ?? throw new KeyNotFoundException("no object has that key");
            if (target.IsSaveable())
                target.Load(record.data);
        }
        catch (Exception error)
        {
            Log.Warning($"Load object with ID {record.key} failed: {error}", this);
        }
    }

    static ISaveComponent Saved(ResolvedSaveComponent one) => (ISaveComponent)one.savedComponent;
}
