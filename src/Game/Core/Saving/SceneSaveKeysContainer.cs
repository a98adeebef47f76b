using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Saving;

/// <summary>Knows under which key each component of the scene is stored, and has them all write their records at every
/// save. It sits beside the <see cref="SaveService"/>.</summary>
public sealed class SceneSaveKeysContainer : Component
{
    readonly SaveKeys bindings;
    SaveService saveService = null!;

    /// <summary>Logs every record as it is written.</summary>
    public bool debug;

    /// <summary>The scene's own keys. Most components get theirs from a <see cref="TemplateSaveKeysContainer"/>
    /// instead.</summary>
    public readonly ListBackedDictionary<Component, string> keyComponentBinding = [];

    public SceneSaveKeysContainer() => bindings = new SaveKeys(keyComponentBinding, HasSave, Store);

    protected override void OnEnable()
    {
        saveService = Get<SaveService>()!;
        saveService.onSaveCallback += SaveAll;
    }

    protected override void OnDisable() => saveService.onSaveCallback -= SaveAll;

    public bool TryGetKey(Component component, [NotNullWhen(true)] out string? key) =>
        bindings.TryGetKey(component, out key);
    public bool TryGetComponent(string key, [NotNullWhen(true)] out Component? component) =>
        bindings.TryGetComponent(key, out component);

    /// <summary>Throws when the component has a key already.</summary>
    public void AddKey(string key, ISaveable saveable) => bindings.Add(key, (Component)saveable);

    public void AddKeys(IReadOnlyDictionary<Component, string> keys)
    {
        foreach (var (component, key) in keys)
            bindings.Add(key, component);
    }

    public void SetLoaded(ISaveable saveable) => bindings.SetLoaded((Component)saveable);

    public bool HasSave(string key) => saveService.HasSceneKey(key);

    public void SaveAll() => bindings.SaveAll();

    void Store(string key, object record)
    {
        if (debug && bindings.TryGetComponent(key, out var component))
            Log.Message($"Save: {component.transform.GetHierarchyPath()}\nData: {RecordJson.Write(record)}", component);
        saveService.SetSaveData(key, record);
    }
}
