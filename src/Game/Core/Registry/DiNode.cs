namespace Dunefall.Game.Core.Registry;

/// <summary>The registry of an object with many parts, such as the hero or a villager. It stands at the root of the
/// object, and the components below find each other in it through <c>GetInParents&lt;IDiNode&gt;()</c>.</summary>
[ExecutionOrder(Turn.Foundations)]
public sealed class DiNode : Component, IDiNode, IDiNodeExtender, IInjector
{
    readonly DependencyList dependencies = new();

    public List<DependencySerialized> references = [];

    protected override void OnCreate() => dependencies.Add(references);

    public void AddDependency(object dependency, string key) => dependencies.Add(dependency, key);

    public new T? Get<T>() where T : class => dependencies.Get<T>();
    public T? Get<T>(string key) where T : class => dependencies.Get<T>(key);

    public T? GetExternal<T>() where T : class => DiNodeExternal.Get<T>();
    public T? GetExternal<T>(string key) where T : class => DiNodeExternal.Get<T>(key);

    T? IInjector.GetExternalLink<T>() where T : class => GetExternal<T>();
    T? IInjector.GetExternalLink<T>(string name) where T : class => GetExternal<T>(name);
    T? IInjector.GetInternalLink<T>() where T : class => Get<T>();
    T? IInjector.GetInternalLink<T>(string name) where T : class => Get<T>(name);
}
