using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Saving;

/// <summary>The keys of the components that belong to the player rather than to a scene, such as the bag.
/// One for the whole process; each scene's components bind themselves anew.</summary>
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

    /// <summary>Throws when the component has a key already.</summary>
    public void AddKey(string key, ISaveable saveable) => bindings.Add(key, (Component)saveable);

    public void SetLoaded(ISaveable saveable) => bindings.SetLoaded((Component)saveable);

    public void SaveAll() => bindings.SaveAll();

    public void Clear() => bindings.Clear();
}
