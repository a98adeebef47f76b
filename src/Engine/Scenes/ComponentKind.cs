using System.Reflection;

namespace Dunefall.Engine.Scenes;

/// <summary>What the engine needs to know about a class of components: its execution order, and which calls it
/// overrides. Looked up once for each class.</summary>
internal sealed class ComponentKind
{
    static readonly Dictionary<Type, ComponentKind> known = [];

    public int Order { get; }
    public bool HasInput { get; }
    public bool HasUpdate { get; }
    public bool HasLateUpdate { get; }
    public bool HasStep { get; }
    public bool HasTriggers { get; }

    ComponentKind(Type type)
    {
        Order = type.GetCustomAttribute<ExecutionOrderAttribute>(true)?.Order ?? 0;
        HasInput = Overrides(type, "OnInput");
        HasUpdate = Overrides(type, "Update");
        HasLateUpdate = Overrides(type, "LateUpdate");
        HasStep = Overrides(type, "OnStep");
        HasTriggers = Overrides(type, "OnTriggerEnter") || Overrides(type, "OnTriggerStay")
            || Overrides(type, "OnTriggerExit");
    }

    public static ComponentKind Of(Type type)
    {
        if (!known.TryGetValue(type, out var kind))
            known[type] = kind = new ComponentKind(type);
        return kind;
    }

    static bool Overrides(Type type, string method)
    {
        const BindingFlags ownMethods = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public
            | BindingFlags.DeclaredOnly;
        for (var t = type; t != typeof(Component); t = t.BaseType!)
            if (t.GetMethod(method, ownMethods) != null)
                return true;
        return false;
    }
}
