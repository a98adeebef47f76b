using System.Linq;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Core.Saving;

/// <summary>Gives the saveable components of an object their keys: <c>keys = { [rock] = "yard rock 3" }</c>. A key is
/// unique in its scene and never changes. All copies of a template have the same keys, so each copy needs a
/// <see cref="SaveKeysGroup"/> of its own above it.</summary>
[ExecutionOrder(Turn.Keys)]
public sealed class TemplateSaveKeysContainer : Component
{
    /// <summary>Waits until a <see cref="SaveKeysGroup"/> calls <see cref="Init"/>.</summary>
    public bool manualInit;

    public ListBackedDictionary<Component, string> keys = [];

    protected override void OnCreate()
    {
        if (!manualInit)
            Init(GetInParents<SaveKeysGroup>()?.groupKey);
    }

    /// <summary>Hands the keys to the scene. If there is a prefix, it is put before each key.</summary>
    public void Init(string? dynamicKey)
    {
        if (!Enabled)
            return;
        manualInit = true;
        if (!string.IsNullOrEmpty(dynamicKey))
            foreach (var component in keys.Keys.ToArray())
                keys[component] = $"{dynamicKey}-{keys[component]}";
        DiNodeExternal.Get<SceneSaveKeysContainer>()?.AddKeys(keys);
    }
}
