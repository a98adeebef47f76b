using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Saving;

/// <summary>Knows under which key each component is saved, and which components have read their record. A component
/// that has never read its record can't overwrite it.</summary>
sealed class SaveKeys(ListBackedDictionary<Component, string> bindings, Func<string, bool> isStored,
    Action<string, object> store)
{
    readonly HashSet<Component> loaded = [];

    public bool TryGetKey(Component component, [NotNullWhen(true)] out string? key) =>
        bindings.TryGetValue(component, out key);

    /// <summary>Returns the first component that has this key.</summary>
    public bool TryGetComponent(string key, [NotNullWhen(true)] out Component? component)
    {
        component = null;
        foreach (var (one, itsKey) in bindings)
            if (itsKey == key)
            {
                component = one;
                return true;
            }
        return false;
    }

    /// <summary>Throws if the component already has a key.</summary>
    public void Add(string key, Component component) => bindings.Add(component, key);

    public void SetLoaded(Component component) => loaded.Add(component);

    /// <summary>Saves all components. If one of them fails, only its own record is left out.</summary>
    public void SaveAll()
    {
        foreach (var (component, key) in bindings)
        {
            if (!component.IsActiveAndEnabled || component is not ISaveable saveable)
                continue;
            try
            {
                if (saveable.Save() is not { } record)
                    continue;
                if (!isStored(key) || loaded.Contains(component))
                    store(key, record);
                else if (component.IsStarted)
                    Log.Error($"{component.sceneObject.name} was never loaded and isn't saved", component);
            }
            catch (Exception error)
            {
                Log.Error($"The object can't be saved: {error}", component);
            }
        }
    }

    public void Clear()
    {
        bindings.Clear();
        loaded.RemoveWhere(static c => c.IsDestroyed);
    }
}
