using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Registry;

/// <summary>The scene's registry. It contains everything that any component may need, such as the hero, the cameras and
/// the services, which are found by their class, or by class and key. A scene has only one of these components, on an
/// object that lives as long as the scene, because the registry is emptied when the component is destroyed.</summary>
[ExecutionOrder(Turn.Registry)]
public sealed class DiNodeExternal : Component
{
    static readonly DependencyList shared = new();

    public List<DependencySerialized> references = [];

    static DiNodeExternal() => ProcessState.OnReset(shared.Clear);

    protected override void OnCreate() => shared.Add(references);

    protected override void OnDestroy() => shared.Clear();

    public static void Add(object dependency, string key) => shared.Add(dependency, key);

    /// <summary>Returns the first entry of this class or interface. If there is none, logs an error and returns
    /// null.</summary>
    public static new T? Get<T>() where T : class => shared.Get<T>();
    public static T? Get<T>(string key) where T : class => shared.Get<T>(key);

    /// <summary>Looks for something that not every scene has, so it logs no error if there is none.</summary>
    public static bool TryGet<T>([NotNullWhen(true)] out T? value) where T : class => shared.TryGet(out value);
    public static bool TryGet<T>(string key, [NotNullWhen(true)] out T? value) where T : class =>
        shared.TryGet(key, out value);
}
