using System.Diagnostics.CodeAnalysis;

namespace Dunefall.Game.Core.Saving;

/// <summary>Knows the keys of all components that are saved with the player rather than with a scene, such as the bag.
/// There is one for the whole program. It forgets the components when their scene ends.</summary>
public sealed class ExternalSaveKeysContainer
{
    readonly SaveKeys bindings = new([], SaveService.HasExternalKey, SaveService.SetExternalSaveData);

    public ExternalSaveKeysContainer()
    {
        SaveServicePrefs.onSaveCallback += SaveAll;
        SceneManager.Unloaded += _ => Clear();
    }

    public bool TryGetKey(Component component, [NotNullWhen(true)] out string? key) =>
        bindings.TryGetKey(component, out key);
    public bool TryGetComponent(string key, [NotNullWhen(true)] out Component? component) =>
        bindings.TryGetComponent(key, out component);

    /// <summary>Throws if the component already has a key.</summary>
    public void AddKey(string key, ISaveable saveable) => bindings.Add(key, (Component)saveable);

    public void SetLoaded(ISaveable saveable) => bindings.SetLoaded((Component)saveable);

    public void SaveAll() => bindings.SaveAll();

    public void Clear() => bindings.Clear();
}
