using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Saving;

/// <summary>Knows under which key each component of the scene is saved, and writes the records of all components at
/// every save. It sits beside the <see cref="SaveService"/>.</summary>
public sealed class SceneSaveKeysContainer : Component
{
    readonly SaveKeys bindings;

    /// <summary>Logs every record when it is written.</summary>
    public bool debug;

    /// <summary>Keys that the scene itself gives to its components. Most components get theirs from a
    /// <see cref="TemplateSaveKeysContainer"/> instead.</summary>
    public readonly ListBackedDictionary<Component, string> keyComponentBinding = [];

    public SceneSaveKeysContainer() => bindings = new SaveKeys(keyComponentBinding, HasSave, Store);

    SaveService Service => field ??= Get<SaveService>()!;

    protected override void OnEnable() => Service.onSaveCallback += SaveAll;
    protected override void OnDisable() => Service.onSaveCallback -= SaveAll;

    public bool TryGetKey(Component component, [NotNullWhen(true)] out string? key) =>
        bindings.TryGetKey(component, out key);
    public bool TryGetComponent(string key, [NotNullWhen(true)] out Component? component) =>
        bindings.TryGetComponent(key, out component);

    /// <summary>Throws if the component already has a key.</summary>
    public void AddKey(string key, ISaveable saveable) => bindings.Add(key, (Component)saveable);

    public void AddKeys(IReadOnlyDictionary<Component, string> keys) => keyComponentBinding.AddRange(keys);

    public void SetLoaded(ISaveable saveable) => bindings.SetLoaded((Component)saveable);

    public bool HasSave(string key) => Service.HasSceneKey(key);

    public void SaveAll() => bindings.SaveAll();

    void Store(string key, object record)
    {
        if (debug && bindings.TryGetComponent(key, out var component))
            Log.Message($"Save: {component.transform.GetHierarchyPath()}\nData: {RecordJson.Write(record)}", component);
        Service.SetSaveData(key, record);
    }
}
