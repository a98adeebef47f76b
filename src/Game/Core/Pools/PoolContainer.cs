using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Pools;

/// <summary>Holds all pools of a scene below one inactive object, so that waiting copies can't be seen. It is destroyed
/// with its scene.</summary>
public sealed class PoolContainer : Component
{
    public readonly record struct PoolKey(Template template, Type type);

    static PoolContainer? current;

    readonly Dictionary<PoolKey, PoolInstance> pools = [];

    static PoolContainer() => ProcessState.OnReset(() => current = null);

    /// <summary>The container of the current scene, created when it is first needed.</summary>
    public static PoolContainer instance
    {
        get
        {
            if (current == null)
                current = SceneManager.Active.Add(new SceneObject("PoolContainer", active: false))
                    .AddComponent<PoolContainer>();
            return current!;
        }
    }

    public PoolInstance GetPool(Template template, Type type)
    {
        if (!pools.TryGetValue(new PoolKey(template, type), out var pool))
        {
            pools[new PoolKey(template, type)] = pool =
                new PoolInstance { TemplateObject = template, TypeName = type.Name };
            sceneObject.Add(new SceneObject(template.Name) { pool });
        }
        return pool;
    }
}
