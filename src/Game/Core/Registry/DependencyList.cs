using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Registry;

/// <summary>One entry of a registry.</summary>
public readonly record struct DependencyRuntime(string key, object dependency);

/// <summary>The entries of a registry, in the order in which they were added. A search returns the first one that
/// matches.</summary>
internal sealed class DependencyList
{
    readonly List<DependencyRuntime> entries = [];

    /// <summary>Adds an entry, unless the same object is already registered under the same key.</summary>
    public void Add(object dependency, string key)
    {
        foreach (var entry in entries)
            if (ReferenceEquals(entry.dependency, dependency) && entry.key == key)
                return;
        entries.Add(new DependencyRuntime(key, dependency));
    }

    public void Add(IReadOnlyList<DependencySerialized> references)
    {
        foreach (var reference in references)
            if (reference.dependency != null)
                Add(reference.dependency, reference.Key);
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? found) where T : class
    {
        foreach (var entry in entries)
            if (entry.dependency is T one && one.IsAlive())
            {
                found = one;
                return true;
            }
        found = null;
        return false;
    }

    public bool TryGet<T>(string key, [NotNullWhen(true)] out T? found) where T : class
    {
        foreach (var entry in entries)
            if (entry.dependency is T one && entry.key == key && one.IsAlive())
            {
                found = one;
                return true;
            }
        found = null;
        return false;
    }

    public T? Get<T>() where T : class => TryGet(out T? found) ? found : Missing<T>();
    public T? Get<T>(string key) where T : class => TryGet(key, out T? found) ? found : Missing<T>();

    public void Clear() => entries.Clear();

    static T? Missing<T>() where T : class
    {
        Log.Error(
            $"Not found dependency {typeof(T).Name}. "
            + "Nobody has registered it in this scene, so its caller gets nothing.");
        return null;
    }
}
