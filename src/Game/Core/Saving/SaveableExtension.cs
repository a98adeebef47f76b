using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Core.Saving;

/// <summary>Methods that a saveable component calls on itself, for example <c>if (this.LoadData(out SaveData data))
/// …</c></summary>
public static class SaveableExtension
{
    static SaveService? serviceInstance;
    static SceneSaveKeysContainer? keysContainer;
    static ExternalSaveKeysContainer? externalKeysContainer;

    static SaveableExtension() =>
        ProcessState.OnReset(() => (serviceInstance, keysContainer, externalKeysContainer) = (null, null, null));

    public static SaveService? ServiceInstance =>
        serviceInstance != null ? serviceInstance : serviceInstance = DiNodeExternal.Get<SaveService>();
    public static SceneSaveKeysContainer? KeysContainer =>
        keysContainer != null ? keysContainer : keysContainer = DiNodeExternal.Get<SceneSaveKeysContainer>();

    static ExternalSaveKeysContainer External => externalKeysContainer ??= new ExternalSaveKeysContainer();

    /// <summary>Returns false if nothing readable is stored. Only components that have called this may overwrite their
    /// record.</summary>
    public static bool LoadData<T>(this ISaveable saveInterface, [NotNullWhen(true)] out T? data)
    {
        data = default;
        var component = (Component)saveInterface;
        bool isExternal = saveInterface.Source == SaveableKeySource.ExternalSave;
        if (!isExternal && !HasScene())
            return false;
        if (FindKey(saveInterface) is not { } key)
        {
            Log.Warning(
                $"Key for {(isExternal ? "external saveable" : "saveable")} {component.sceneObject.name} is null. "
                + "It isn't loaded.",
                component);
            return false;
        }
        if (isExternal)
        {
            External.SetLoaded(saveInterface);
            return SaveService.GetExternalSaveData(key, out data);
        }
        KeysContainer!.SetLoaded(saveInterface);
        return ServiceInstance!.GetSaveData(key, out data);
    }

    public static bool HasSave(this ISaveable saveInterface) =>
        FindKey(saveInterface) is { } key &&
        (saveInterface.Source == SaveableKeySource.ExternalSave
            ? SaveService.HasExternalKey(key)
            : ServiceInstance!.HasSceneKey(key));

    /// <summary>Sets the key under which the component is saved. Call it only once, before loading.</summary>
    public static void SetKey(this ISaveable saveInterface, string key)
    {
        if (saveInterface.Source == SaveableKeySource.ExternalSave)
            External.AddKey(key, saveInterface);
        else if (HasScene())
            KeysContainer!.AddKey(key, saveInterface);
    }

    public static string GetKey(this ISaveable saveInterface, string defaultKey)
    {
        if (saveInterface.Source == SaveableKeySource.SceneSave && !HasScene())
            return defaultKey;
        if (FindKey(saveInterface) is { } key)
            return key;
        Log.Error($"Not found save key. The object uses the key \"{defaultKey}\" instead.", (Component)saveInterface);
        return defaultKey;
    }

    /// <summary>Puts the component's record into the save at once. Meant for components that may be destroyed or
    /// switched off before the next save.</summary>
    public static void ForceSave(this ISaveable saveInterface)
    {
        if (FindKey(saveInterface) is not { } key || saveInterface.Save() is not { } record)
            return;
        if (saveInterface.Source == SaveableKeySource.ExternalSave)
            SaveService.SetExternalSaveData(key, record);
        else
            ServiceInstance!.SetSaveData(key, record);
    }

    static string? FindKey(ISaveable saveable)
    {
        var component = (Component)saveable;
        string? key = null;
        if (saveable.Source == SaveableKeySource.ExternalSave)
            External.TryGetKey(component, out key);
        else if (HasScene())
            KeysContainer!.TryGetKey(component, out key);
        return key;
    }

    static bool HasScene()
    {
        if (ServiceInstance != null && KeysContainer != null)
            return true;
        Log.Warning("No save service/keys container founded. Things in this scene are neither saved nor loaded.");
        return false;
    }
}
