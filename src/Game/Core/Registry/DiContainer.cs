namespace Dunefall.Game.Core.Registry;

/// <summary>The registry of a plain object, such as a quest condition. If it doesn't contain something, it returns null
/// without logging an error.</summary>
public sealed class DiContainer : IDiNode, IDiNodeExtender
{
    readonly DependencyList dependencies = new();

    public void AddDependency(object dependency, string key) => dependencies.Add(dependency, key);

    public T? Get<T>() where T : class => dependencies.TryGet(out T? found) ? found : null;
    public T? Get<T>(string key) where T : class => dependencies.TryGet(key, out T? found) ? found : null;

    public T? GetExternal<T>() where T : class => DiNodeExternal.Get<T>();
    public T? GetExternal<T>(string key) where T : class => DiNodeExternal.Get<T>(key);
}
