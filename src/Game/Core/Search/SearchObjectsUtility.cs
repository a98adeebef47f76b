using System;
using System.Collections.Generic;
using System.Linq;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Search;

public static class SearchObjectsUtility
{
    /// <summary>Of all active objects.</summary>
    public static T[] SearchScene<T>(Type[]? filterTypes = null) where T : class =>
        GetFilteredComponent<T>([.. SceneManager.FindAll<Transform>().Select(static one => one.sceneObject)],
            filterTypes);

    /// <summary>The first component of that class on each object, in their order. An object needs one of the filter's
    /// classes too, if there are any.</summary>
    public static T[] GetFilteredComponent<T>(SceneObject?[] objects, Type[]? filterTypes = null,
        object[]? exlude = null) where T : class
    {
        var found = new List<T>();
        foreach (var one in objects)
            if (one != null && !IsExcluded(one!) && Passes(one!) && one!.Get<T>() is { } component)
                found.Add(component);
        return [.. found];

        bool IsExcluded(object one) => exlude is not null && Array.IndexOf(exlude, one) >= 0;

        bool Passes(SceneObject one) => filterTypes is not { Length: > 0 }
            || one.Components.Any(component => Array.Exists(filterTypes, type => type.IsInstanceOfType(component))
                && !IsExcluded(component));
    }
}
