using System.Linq;

namespace Dunefall.Game.Core.Search;

public static class SearchObjectsUtility
{
    /// <summary>Searches all active objects.</summary>
    public static T[] SearchScene<T>(Type[]? filterTypes = null) where T : class =>
        GetFilteredComponent<T>([.. SceneManager.FindAll<Transform>().Select(static one => one.sceneObject)],
            filterTypes);

    /// <summary>Returns the first component of type <typeparamref name="T"/> of each object, in the same order. If
    /// there are <paramref name="filterTypes"/>, objects without a component of one of these types are left
    /// out.</summary>
    public static T[] GetFilteredComponent<T>(SceneObject?[] objects, Type[]? filterTypes = null,
        object[]? exclude = null) where T : class
    {
        var found = new List<T>();
        foreach (var one in objects)
            if (one != null && !IsExcluded(one!) && Passes(one!) && one!.Get<T>() is { } component)
                found.Add(component);
        return [.. found];

        bool IsExcluded(object one) => exclude is not null && Array.IndexOf(exclude, one) >= 0;

        bool Passes(SceneObject one) => filterTypes is not { Length: > 0 }
            || one.Components.Any(component => Array.Exists(filterTypes, type => type.IsInstanceOfType(component))
                && !IsExcluded(component));
    }
}
